import { isWexMor } from '../../base/brandFeatures';
import { store } from '../../core/store';
import { simpleActions as deviceActions } from '../../core/store/paramsController';
import { normalizeRegisterSn } from '../../device/identity/communicationModule';
import { charsAt } from '../../device/identity/snLayout';
import { stopConnect } from '../../device/link/ble';
import { changeConnection, directConnect } from '../../device/link/connection';
import { closeTcp } from '../../device/link/tcp';
import { hasCommunicationFunc, hasCustomSwitchFunc, hasSmartLoad, outputConflicts } from '../../device/settings/features';
import { connectedDevice } from '../../device/settings/local/connectedDevice';
import { getArmAndDspVer } from '../../device/settings/rules/versions';
import type { DeviceValues } from '../../device/settings/types';
import type { LoginRole } from './login/loginRegisters';

let hangingUp = Promise.resolve();
/** Settles when the last link has been closed: a device takes no new one before. */
export const bleLinkIsDown = () => hangingUp;

/** Closes the Bluetooth link to a device; without `id`, that of the session. A session with another device goes on as it is. */
export function endBleLink(id = directConnect.device?.id): Promise<void> {
  if (!id) return hangingUp;
  if (id === directConnect.device?.id) changeConnection({ isTcp: true, device: undefined });
  const closed = stopConnect(id).catch((error) => console.log('The device did not hang up:', error));
  hangingUp = Promise.all([hangingUp, closed]).then(() => {});
  return hangingUp;
}

/** Ends the session with a device, whichever way it goes. */
export function endConnection() {
  if (directConnect.isTcp) closeTcp();
  else endBleLink();
  changeConnection({ httpLogin: false });
}

let gridCode: number | undefined;
/** The grid code that the connected device was last known to have. */
export const lastGridCode = () => gridCode;

/** Keeps what the device `sn` is now known to hold, as far as other pages of its session go by it. */
export function keepSessionFacts(sn: string, { antiRefluxState, deviceRole, safetySetting }: DeviceValues) {
  if (sn !== directConnect.sn) return;
  if (typeof antiRefluxState === 'number') changeConnection({ antiRefluxState });
  if (typeof deviceRole === 'number') changeConnection({ deviceRole });
  if (typeof safetySetting === 'number') gridCode = safetySetting;
}

/** A data logger that stands in for an inverter. */
export const isLoggerItself = (sn: string) => charsAt(sn, 12, 13) === '20' && /[0-4]/.test(charsAt(sn, 15));

/** Keeps what the login learned of the device; all pages of the session go by it. */
export function openDeviceSession(sn: string, values: DeviceValues, userRole: LoginRole) {
  gridCode = undefined;
  const { arm, dsp } = getArmAndDspVer(values);
  changeConnection({
    sn,
    ...(isWexMor && { ODM_SN: normalizeRegisterSn(values.ODM_SN) }),
    antiRefluxState: undefined,
    deviceRole: undefined,
    firmwareVersion: Number(values.firmwareVersion) || 0,
    internalFirmwareVersion: Number(values.internalFirmwareVersion) || 0,
    armVer: arm || 0,
    dspVer: dsp || 0,
    userRole,
  });
  keepSessionFacts(sn, values);

  const device = connectedDevice(values);
  store.dispatch(deviceActions.setShowSmartLoad(hasSmartLoad(device)));
  store.dispatch(deviceActions.setDOSetVerConflict(outputConflicts(device)));
  store.dispatch(deviceActions.setShowCustomSwitch(hasCustomSwitchFunc(device)));
  store.dispatch(deviceActions.setShowCommunication(hasCommunicationFunc(device) || { APNRule: false, U7PKPlus: false }));
  store.dispatch(deviceActions.setIsU7PKCaptureRodsForDirect(isLoggerItself(sn)));
}
