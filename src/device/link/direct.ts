import { bleLink, isDeviceConnected, isDeviceWanted, isLinkFree, showBleToast } from './ble';
import { directConnect } from './connection';
import { host, tcpLink, watchTcpDevice } from './tcp';

/** The link to the device on site. */
export const directLink = () => (directConnect.isTcp ? tcpLink : bleLink);

/** Gives a check whether the link of this moment still leads to the device of this moment. */
export function watchDirectDevice(): () => boolean {
  if (directConnect.isTcp) return watchTcpDevice();
  const { device } = directConnect;
  return () => device !== undefined && isDeviceConnected(device.id);
}

/** The connection is over Bluetooth, and its device has hung up or had to give way to another one. */
export const isLinkDown = () => !directConnect.httpLogin && !directConnect.isTcp && !isDeviceConnected(directConnect.device?.id ?? '');

/** Somebody works at a device or a data logger on site, also while it restarts or its link is lost. */
export const isOnSite = () => directConnect.device !== undefined || isDeviceWanted() || host.port > 0;

/**
 * For whoever has found the link closed: opens the dialog about it. Not while a data logger has the link, whose pages lie in front, nor while
 * the device restarts for an upgrade.
 */
export function tellClosed() {
  if (isLinkDown() && isLinkFree() && directConnect.needDisconnectToast) showBleToast();
}
