import { FirmwareApi, type FirmwareOffer } from '../../core/cloud/firmwareApi';
import { versionConverse } from '../identity/communicationModule';
import { isSecondDevice } from '../identity/deviceTypes';
import { getFirmwareVersion } from '../settings/rules/versions';

export type UpgradedDevice = 'SMART_DEVICE_COLLECTOR' | 'STORAGE_INVERTER';

export interface UpgradeCheckResult {
  firmwareType: UpgradedDevice;
  firmwareInfo: FirmwareOffer;
}

export type DeviceInformation = Readonly<Record<string, unknown>>;

/** Modules that speak MQTT can be upgraded from another version on than those that speak Modbus TCP. */
const canBeUpgraded = ({ protocolVersion, ModuleFirmwareVersionMain }: DeviceInformation) => {
  const oldest = Number(protocolVersion) & 1 ? 21 : 4;
  return !(Number(ModuleFirmwareVersionMain) < oldest);
};

/** Asks the cloud whether the device, or its communication module, must get another firmware before it is used. */
export async function checkNeedUpgrade(device: DeviceInformation): Promise<UpgradeCheckResult | false | 'error'> {
  const sn = String(device.sn ?? device.SN ?? '');
  if (!canBeUpgraded(device) || isSecondDevice(sn)) return false;
  const { firmwareVersion, internalFirmwareVersion, DeviceSN, ModuleFirmwareVersionMain, ModuleFirmwareVersionInner } = device;
  try {
    const [inverter, module] = await Promise.all([
      FirmwareApi.checkUpgradeNew({ sn, firmwareVersion, internalFirmwareVersion }),
      FirmwareApi.checkUpgradeNew({
        sn: DeviceSN,
        firmwareVersion: ModuleFirmwareVersionMain,
        internalFirmwareVersion: ModuleFirmwareVersionInner,
        inverterSn: sn,
      }),
    ]);
    if (module?.firmwareUrl) return { firmwareType: 'SMART_DEVICE_COLLECTOR', firmwareInfo: module };
    return inverter?.firmwareUrl ? { firmwareType: 'STORAGE_INVERTER', firmwareInfo: inverter } : false;
  } catch {
    // The HTTP client has told the user.
    return 'error';
  }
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
