import { emitEvent } from '../../base/events';
import { logLine } from '../../base/log';
import { currentRouteName } from '../../base/navigationRef';
import { toastHost } from '../../base/toast';
import { i18nFormat } from '../../i18n';
import { type BleConnection, type BleDevice, ble } from '../../platform/ble';
import { type InverterTypeEnum, SNParseUtil } from '../identity/snParse';
import { isValidSN } from '../identity/validators';
import { directConnect } from './connection';
import { Line, type Transport } from './line';
import { DeviceLink } from './link';
import { linkLog } from './log';
import { failUpload } from './state';

/** A device in reach; its name is its serial number. */
export interface ScannedDevice extends Pick<BleDevice, 'id' | 'name'> {
  /** Model name. */
  deviceType?: string;
  productType?: InverterTypeEnum;
}

type OnFailed = (reason: string, error?: unknown) => void;

const DIALOG_DELAY = 1000;

/** Pages of a data logger: they tell a lost link in a toast of their own, and lead back to the scan. */
const loggerLinkRoutes = [
  '/common/wifiList',
  '/station/device/communicationMethod',
  '/station/device/captureRodsWiFiSetting',
  '/station/device/captureRodsLanSetting',
  '/station/device/internetConfiguration',
  '/station/device/addCaptureRods',
  '/station/device/captureRodsBase',
  '/station/device/editDeviceName',
];

let connection: BleConnection | undefined;
/** The newest connect wins. */
let attempt = 0;
/** The address that it is for. A link to any other one hangs up when it comes through. */
let wantedId: string | undefined;
/** The connects that are under way. The phone keeps one link for each address, so attempts at the same device share theirs. */
const opening = new Map<string, Promise<void>>();
let isLost = false;
let onLost = () => {};
let dialogTimer: ReturnType<typeof setTimeout> | undefined;
/** The notice on a logger's pages; it goes with the session that it is about. */
let lossToast: string | undefined;
let endScan: (() => void) | undefined;
/** Counts the scans: one that was stopped finds nothing more. */
let scan = 0;

const overBle: Transport = {
  async write(frame, withResponse) {
    if (!connection) throw new Error('No device is connected.');
    await connection.write(frame, withResponse);
  },
  isUp: () => connection !== undefined,
};

export const bleLink = new DeviceLink(new Line(overBle, linkLog(logLine)));

/** Hands over one device after the other, as a change of the list that the page keeps. */
export async function scanDevices(onUpdate: (add: (list: ScannedDevice[]) => ScannedDevice[]) => void): Promise<void> {
  stopScan();
  const own = scan;
  const end = await ble
    .scan(({ id, name }) => {
      if (own !== scan || !isValidSN(name)) return;
      const { parentBrand: deviceType, productType } = SNParseUtil.parse(name);
      onUpdate((list) => (list.some((known) => known.name === name) ? list : [...list, { id, name, deviceType, productType }]));
    })
    .catch((error) => console.log('Bluetooth scan:', error));
  if (own === scan) endScan = end ?? undefined;
  else end?.();
}

export function stopScan() {
  scan++;
  endScan?.();
  endScan = undefined;
}

/** Connects to a device, or goes on with the connection that stands. Ends in one of the two callbacks. */
export async function connectAndBound(
  device: ScannedDevice,
  onConnected: (device: ScannedDevice) => void,
  onFailed: OnFailed,
  useLinkLostDialog = false,
  forceReconnect = false,
): Promise<void> {
  const own = ++attempt;
  wantedId = device.id;
  onLost = () => linkLost(useLinkLostDialog, onFailed);
  const goOn = () => {
    if (own !== attempt) throw new Error('Another device was chosen.');
  };
  try {
    if (connection && (forceReconnect || connection.id !== device.id)) await hangUp();
    goOn();
    // A shared connect may just be hanging up.
    while (!connection) {
      await open(device.id);
      goOn();
    }
  } catch (error) {
    return onFailed('连接失败', error);
  }
  forgetLoss();
  onConnected(device);
}

function open(id: string): Promise<void> {
  const connect = async () => {
    let opened: BleConnection | undefined;
    // An attempt that was given up may still come through, and end: that concerns nobody.
    const isCurrent = () => opened !== undefined && opened === connection;
    opened = await ble.connect(id, {
      data: (bytes) => isCurrent() && overBle.onData?.(bytes),
      close: () => isCurrent() && onLost(),
    });
    if (id === wantedId) connection = opened;
    else await opened.close();
  };
  const underWay = opening.get(id) ?? connect().finally(() => opening.delete(id));
  opening.set(id, underWay);
  return underWay;
}

async function hangUp() {
  const closing = connection;
  connection = undefined;
  clearBleTimer();
  overBle.onClose?.();
  await closing?.close();
}

export const isDeviceConnected = (id: string) => connection?.id === id;

/** No device has the link. */
export const isLinkFree = () => connection === undefined;

/** A page holds on to a device, also while that restarts or its link is lost. */
export const isDeviceWanted = () => wantedId !== undefined;

/** The device has hung up in a session, and is not back. Pages without the dialog about it miss the event. */
export const isLinkLost = () => isLost;

/** Opens the dialog about a lost link: at once, or on the next page that has one. */
export function showBleToast() {
  isLost = true;
  emitEvent('linkLost', true);
}

function forgetLoss() {
  clearTimeout(dialogTimer);
  if (lossToast) toastHost.hide(lossToast);
  lossToast = undefined;
  isLost = false;
}

/** Closes the link to a device, also one that is still opening. */
export async function stopConnect(id: string): Promise<void> {
  if (id === wantedId) {
    attempt++;
    wantedId = undefined;
  }
  // Another device may have had the link meanwhile: the notice about this one goes all the same.
  if (!wantedId) forgetLoss();
  if (isDeviceConnected(id)) await hangUp();
}

function linkLost(useLinkLostDialog: boolean, onFailed: OnFailed) {
  connection = undefined;
  clearBleTimer();
  overBle.onClose?.();
  clearTimeout(dialogTimer);
  if (failUpload(undefined, 'disconnected')) return;
  if (useLinkLostDialog) {
    if (directConnect.needDisconnectToast) dialogTimer = setTimeout(showBleToast, DIALOG_DELAY);
  } else if (loggerLinkRoutes.includes(currentRouteName() ?? '')) {
    lossToast = toastHost.show(i18nFormat('direct.bluetooth.disconnected'), {
      type: 'warn_can_close',
      placement: 'top',
      duration: 0,
      swipeEnabled: false,
      onPress: (id) => {
        toastHost.hide(id);
        onFailed('gobackToScanCaptureRods');
      },
    });
  }
}

const KEEP_ALIVE = 20_000;
let keepAlive: ReturnType<typeof setInterval> | undefined;

export const getSN = () => {
  bleLink.read(['SN']);
};

/** Devices hang up when they hear nothing for long. */
export function startBleTimer(read = getSN) {
  keepAlive ??= setInterval(read, KEEP_ALIVE);
}

export function clearBleTimer() {
  clearInterval(keepAlive);
  keepAlive = undefined;
}
