import { isWexMor } from '../../../base/brandFeatures';
import { getHighByte, normalizeRegisterSn, registerText } from '../../../device/identity/communicationModule';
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

/** A module that is still starting reports 0, an old one refuses to tell. */
export const knowsModuleVersion = (version: unknown) => asVersion(version) > 0 && !readsAllOnes('ModuleFirmwareVersionMain', version);

/** Whether the device is known to keep its own passwords: its module's firmware tells. */
export const getDirectLoginShowPWD = (moduleVersion: unknown, name: string | undefined): boolean =>
  knowsModuleVersion(moduleVersion) &&
  (isTBQDirectDevice(name) ? getTBQEspMajorVersion(moduleVersion) > 0 : asVersion(moduleVersion) >= 23);

export const getDirectLoginAttemptsKey = (role: LoginRole) =>
  role === 'DISTRIBUTOR' ? 'distributorPasswordAttempts' : 'ownerPasswordAttempts';

export function getDirectLoginPasswordWriteKey(role: LoginRole, isTBQ: boolean) {
  if (isTBQ) return role === 'DISTRIBUTOR' ? 'CaptureRodsPassword1' : 'CaptureRodsPassword2';
  return role === 'DISTRIBUTOR' ? 'distributorPassword' : 'ownerPassword';
}

export function getDirectLoginPasswordReadParams(role: LoginRole, { showPWD, isTBQ }: PasswordPlace): string[] {
  if (showPWD) return [getDirectLoginPasswordWriteKey(role, isTBQ), getDirectLoginAttemptsKey(role)];
  return role === 'DISTRIBUTOR' && !isTBQ ? ['distributorPassword'] : [];
}

/** The password of a role as the device holds it; nothing when it was not read, or never set. */
export function getDirectLoginStoredPassword(values: DeviceValues, role: LoginRole, isTBQ: boolean): string | undefined {
  return registerText(values[getDirectLoginPasswordWriteKey(role, isTBQ)]) || undefined;
}

export const getDirectLoginPasswordWriteParams = (
  role: LoginRole,
  password: string,
  { isTBQ, resetAttempts = false }: { isTBQ: boolean; resetAttempts?: boolean },
): Record<string, string | number> => ({
  [getDirectLoginPasswordWriteKey(role, isTBQ)]: password,
  ...(resetAttempts && { [getDirectLoginAttemptsKey(role)]: 0 }),
});
