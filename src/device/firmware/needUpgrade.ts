import { FirmwareApi, type FirmwareOffer } from '../../core/cloud/firmwareApi';
import { isSecondDevice } from '../identity/deviceTypes';
import type { DeviceInformation, UpgradedDevice } from './versionText';

export interface UpgradeCheckResult {
  firmwareType: UpgradedDevice;
  firmwareInfo: FirmwareOffer;
}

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
