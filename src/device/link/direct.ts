import { directConnect } from '../../base/records';
import { bleLink, getCurrentDevice, isDeviceConnected } from './ble';
import { tcpLink, watchTcpDevice } from './tcp';

/** The link to the device on site. */
export const directLink = () => (directConnect.isTcp ? tcpLink : bleLink);

/** Gives a check whether the link of this moment still leads to the device of this moment. */
export function watchDirectDevice(): () => boolean {
  if (directConnect.isTcp) return watchTcpDevice();
  const id = getCurrentDevice()?.id;
  return () => id !== undefined && isDeviceConnected(id);
}
