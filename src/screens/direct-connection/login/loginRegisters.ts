import { isWexMor } from '../../../base/brandFeatures';
import { Config } from '../../../base/config';
import { isGiven } from '../../../base/values';
import { getHighByte, isNeverWritten, normalizeRegisterSn, registerText } from '../../../device/identity/communicationModule';
import { isGridInverter, isStorageInverter } from '../../../device/identity/deviceTypes';
import { isTBQDirectDevice } from '../../../device/identity/directDevice';
import { seriesOf } from '../../../device/identity/snLayout';
import { readsAllOnes } from '../../../device/settings/neverSet';
import type { DeviceValues } from '../../../device/settings/types';

// Newer devices keep a password for each role and count its failed logins; energy modules keep theirs in other registers.

/** Who logs in to a device: its owner or an installer. */
export type LoginRole = 'OWNER' | 'DISTRIBUTOR';

export interface PasswordPlace {
  /** The device keeps its own passwords, and counts. */
  showPWD: boolean;
  /** An energy module. */
  isTBQ: boolean;
}

/** Who and what the device is. */
export const identity = [
  'SN',
  ...(isWexMor ? ['ODM_SN'] : []),
  ...['antiRefluxState', 'deviceRole', 'firmwareVersion', 'internalFirmwareVersion', 'CommunicationMode'],
  ...['DeviceSN', 'protocolVersion', 'ModuleFirmwareVersionMain', 'ModuleFirmwareVersionInner'],
];

/**
 * The serial number that a device tells. After a change of its main board it may have none: then the name that an inverter shows over
 * Bluetooth, which is its number, stands in. A device that reads empty is still starting.
 */
export function serialNumberOf(told: unknown, name: string | undefined): string {
  const sn = normalizeRegisterSn(told);
  const isEmpty = /^[\0\s]*$/.test(String(told ?? ''));
  return sn || isEmpty || !name || !seriesOf(name) || !(isGridInverter(name) || isStorageInverter(name)) ? sn : name;
}

const asVersion = (version: unknown) => Number(version) || 0;
export const getTBQEspMajorVersion = (version: unknown) => getHighByte(asVersion(version));

const knowsVersion = (moduleVersion: unknown) => asVersion(moduleVersion) > 0 && !readsAllOnes('ModuleFirmwareVersionMain', moduleVersion);

/** Whether the device is known to keep its own passwords: its module's firmware tells. */
export const getDirectLoginShowPWD = (moduleVersion: unknown, name: string | undefined): boolean =>
  knowsVersion(moduleVersion) && (isTBQDirectDevice(name) ? getTBQEspMajorVersion(moduleVersion) > 0 : asVersion(moduleVersion) >= 23);

export const getDirectLoginAttemptsKey = (role: LoginRole) =>
  role === 'DISTRIBUTOR' ? 'distributorPasswordAttempts' : 'ownerPasswordAttempts';

export function getDirectLoginPasswordWriteKey(role: LoginRole, isTBQ: boolean) {
  if (isTBQ) return role === 'DISTRIBUTOR' ? 'CaptureRodsPassword1' : 'CaptureRodsPassword2';
  return role === 'DISTRIBUTOR' ? 'distributorPassword' : 'ownerPassword';
}

/** The password of the role is read of every device: one whose module tells no version may keep it all the same. */
export const getDirectLoginPasswordReadParams = (role: LoginRole, { showPWD, isTBQ }: PasswordPlace): string[] => [
  getDirectLoginPasswordWriteKey(role, isTBQ),
  ...(showPWD ? [getDirectLoginAttemptsKey(role)] : []),
];

/**
 * The password of a role as the device holds it; nothing when the device did not tell. One that was never written is still that of the
 * factory.
 */
export function getDirectLoginStoredPassword(values: DeviceValues, role: LoginRole, isTBQ: boolean): string | undefined {
  const held = values[getDirectLoginPasswordWriteKey(role, isTBQ)];
  if (held === null || held === undefined) return undefined;
  return isNeverWritten(held) ? Config.DEFAULT_DEVICE_PASSWORD : registerText(held);
}

/** By what one read of the device tells. */
export type Keeper =
  /** The device keeps its own passwords. */
  | 'device'
  /** It keeps one for this role; about the other nobody knows. */
  | 'role'
  /** Owners need no password, installers that of the factory. */
  | 'nobody'
  /** The device is still starting, and reads empty. */
  | 'unknown';

export function keeperOf(values: DeviceValues, name: string | undefined, role: LoginRole, isTBQ: boolean): Keeper {
  const version = values.ModuleFirmwareVersionMain;
  if (knowsVersion(version)) return getDirectLoginShowPWD(version, name) ? 'device' : 'nobody';
  const password = getDirectLoginStoredPassword(values, role, isTBQ);
  if (password) return password === Config.DEFAULT_DEVICE_PASSWORD ? 'nobody' : 'role';
  // An old module refuses to tell its version.
  return password === '' && isGiven(version) ? 'unknown' : 'nobody';
}

export const getDirectLoginPasswordWriteParams = (
  role: LoginRole,
  password: string,
  { isTBQ, resetAttempts = false }: { isTBQ: boolean; resetAttempts?: boolean },
): Record<string, string | number> => ({
  [getDirectLoginPasswordWriteKey(role, isTBQ)]: password,
  ...(resetAttempts && { [getDirectLoginAttemptsKey(role)]: 0 }),
});
