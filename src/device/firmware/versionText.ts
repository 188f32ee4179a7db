import { versionConverse } from '../identity/communicationModule';
import { getFirmwareVersion } from '../settings/rules/versions';

export type UpgradedDevice = 'SMART_DEVICE_COLLECTOR' | 'STORAGE_INVERTER';

export type DeviceInformation = Readonly<Record<string, unknown>>;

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
