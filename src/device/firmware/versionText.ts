import { versionConverse } from '../identity/communicationModule';
import { readsAllOnes } from '../settings/neverSet';
import { getFirmwareVersion } from '../settings/rules/versions';

export type UpgradedDevice = 'SMART_DEVICE_COLLECTOR' | 'STORAGE_INVERTER';

export type DeviceInformation = Readonly<Record<string, unknown>>;

/** The two words that hold a version. */
export const versionFields = (upgraded: UpgradedDevice | string) =>
  upgraded === 'SMART_DEVICE_COLLECTOR'
    ? (['ModuleFirmwareVersionMain', 'ModuleFirmwareVersionInner'] as const)
    : (['firmwareVersion', 'internalFirmwareVersion'] as const);

/** Without both words there is no version to go by. A device that is still starting reports a main one of 0, or all ones in either. */
export function knowsVersion(device: DeviceInformation, upgraded: UpgradedDevice | string) {
  const fields = versionFields(upgraded);
  return device[fields[0]] !== 0 && fields.every((field) => typeof device[field] === 'number' && !readsAllOnes(field, device[field]));
}

export const padZero = (value: unknown, width = 2) => String(value).padStart(width, '0');

/** The firmware of an inverter, such as "V1-0315-0705". */
export function getVersion(firmwareVersion: unknown, internalFirmwareVersion: unknown) {
  const { mainARM, subARM, mainDSP, subDSP } = getFirmwareVersion({ firmwareVersion, internalFirmwareVersion });
  return `V1-${padZero(mainARM)}${padZero(subARM)}-${padZero(mainDSP)}${padZero(subDSP)}`;
}

export const getVersionCommon = (device: DeviceInformation, upgraded: UpgradedDevice | string) =>
  upgraded === 'SMART_DEVICE_COLLECTOR'
    ? versionConverse(device.ModuleFirmwareVersionMain, device.ModuleFirmwareVersionInner)
    : getVersion(device.firmwareVersion, device.internalFirmwareVersion);
