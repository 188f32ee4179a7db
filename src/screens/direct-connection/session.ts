import { directConnect, isWexMor } from '../../base/records';
import { StorageUtils } from '../../base/storage';
import { store } from '../../core/store';
import { simpleActions } from '../../core/store/app';
import { simpleActions as deviceActions } from '../../core/store/paramsController';
import { normalizeRegisterSn } from '../../device/identity/communicationModule';
import { charsAt } from '../../device/identity/snLayout';
import { SNParseUtil } from '../../device/identity/snParse';
import { clearBleTimer, getCurrentDevice, isDeviceConnected, stopConnect } from '../../device/link/ble';
import { hasCommunicationFunc, hasCustomSwitchFunc, hasSmartLoad, outputConflicts } from '../../device/settings/features';
import { connectedDevice } from '../../device/settings/local/connectedDevice';
import { getArmAndDspVer } from '../../device/settings/rules/versions';
import type { DeviceValues } from '../../device/settings/types';
import type { LoginRole } from './login/loginRegisters';

/** Where registers are read and written from now on: through the cloud, or over the local link. */
export function setHttpMode(isOn: boolean) {
  directConnect.httpLogin = isOn;
  store.dispatch(simpleActions.setHttpLogin(isOn));
  StorageUtils.add('httpLogin', String(isOn));
}

let hangingUp = Promise.resolve();
/** Settles when the last link has been closed: a device takes no new one before. */
export const bleLinkIsDown = () => hangingUp;

async function hangUp(device: string | undefined | Promise<string | undefined>) {
  try {
    const id = await device;
    if (id) await stopConnect(id);
  } catch (error) {
    console.log('The device did not hang up:', error);
  }
}

/**
 * Closes the Bluetooth link to a device, or to the one that was connected last. The next session is over TCP, unless it says otherwise;
 * a session with another device goes on as it is.
 */
export function endBleLink(id?: string): Promise<void> {
  if (id === undefined || id === getCurrentDevice()?.id) {
    clearBleTimer();
    directConnect.isTcp = true;
  }
  hangingUp = Promise.all([hangingUp, hangUp(id ?? StorageUtils.get<string>('bleConnectDeviceId'))]).then(() => {});
  return hangingUp;
}

/** The session is over Bluetooth, and the device has hung up. */
export const isLinkDown = () => !directConnect.httpLogin && !directConnect.isTcp && !isDeviceConnected(getCurrentDevice()?.id ?? '');

let gridCode: number | undefined;
/** The grid code that the connected device was last known to have. */
export const lastGridCode = () => gridCode;

/** Keeps what the device `sn` is now known to hold, as far as other pages of its session go by it. */
export function keepSessionFacts(sn: string, { antiRefluxState, deviceRole, safetySetting }: DeviceValues) {
  if (sn !== directConnect.sn) return;
  if (typeof antiRefluxState === 'number') directConnect.antiRefluxState = antiRefluxState;
  if (typeof deviceRole === 'number') directConnect.deviceRole = deviceRole;
  if (typeof safetySetting === 'number') gridCode = safetySetting;
}

/** A data logger that stands in for an inverter. */
export const isLoggerItself = (sn: string) => charsAt(sn, 12, 13) === '20' && /[0-4]/.test(charsAt(sn, 15));

/** Keeps what the login learned of the device; all pages of the session go by it. */
export function openDeviceSession(sn: string, values: DeviceValues, userRole: LoginRole) {
  gridCode = undefined;
  const { arm, dsp } = getArmAndDspVer(values);
  Object.assign(directConnect, {
    sn,
    SNInfo: SNParseUtil.parse(sn),
    ...(isWexMor && { ODM_SN: normalizeRegisterSn(values.ODM_SN) }),
    antiRefluxState: values.antiRefluxState ?? undefined,
    deviceRole: values.deviceRole ?? undefined,
    firmwareVersion: Number(values.firmwareVersion) || 0,
    internalFirmwareVersion: Number(values.internalFirmwareVersion) || 0,
    armVer: arm || 0,
    dspVer: dsp || 0,
    userRole,
  });

  const device = connectedDevice(values);
  store.dispatch(deviceActions.setShowSmartLoad(hasSmartLoad(device)));
  store.dispatch(deviceActions.setDOSetVerConflict(outputConflicts(device)));
  store.dispatch(deviceActions.setShowCustomSwitch(hasCustomSwitchFunc(device)));
  store.dispatch(deviceActions.setShowCommunication(hasCommunicationFunc(device) || { APNRule: false, U7PKPlus: false }));
  store.dispatch(deviceActions.setIsU7PKCaptureRodsForDirect(isLoggerItself(sn)));
}
