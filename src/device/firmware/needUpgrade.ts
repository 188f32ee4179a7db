import { FirmwareApi, type FirmwareOffer } from '../../core/cloud/firmwareApi';
import { normalizeRegisterSn } from '../identity/communicationModule';
import { isSecondDevice } from '../identity/deviceTypes';
import { readsAllOnes } from '../settings/neverSet';
import { type DeviceInformation, knowsVersion, type UpgradedDevice } from './versionText';

export interface UpgradeCheckResult {
  firmwareType: UpgradedDevice;
  firmwareInfo: FirmwareOffer;
}

/** Modules that speak MQTT can be upgraded from another version on than those that speak Modbus TCP. */
const canBeUpgraded = ({ protocolVersion, ModuleFirmwareVersionMain }: DeviceInformation) => {
  const oldest = Number(protocolVersion) & 1 ? 21 : 4;
  return Number(ModuleFirmwareVersionMain) >= oldest && !readsAllOnes('ModuleFirmwareVersionMain', ModuleFirmwareVersionMain);
};

/**
 * Asks the cloud whether the device, or its communication module, must get another firmware before it is used. Not where number or
 * present version is unknown: nobody could tell afterwards whether the upgrade was installed.
 */
export async function checkNeedUpgrade(device: DeviceInformation): Promise<UpgradeCheckResult | false | 'error'> {
  const sn = normalizeRegisterSn(device.sn ?? device.SN);
  const moduleSn = normalizeRegisterSn(device.DeviceSN);
  if (!canBeUpgraded(device) || isSecondDevice(sn)) return false;
  const { firmwareVersion, internalFirmwareVersion, ModuleFirmwareVersionMain, ModuleFirmwareVersionInner } = device;
  const ofModule = { firmwareVersion: ModuleFirmwareVersionMain, internalFirmwareVersion: ModuleFirmwareVersionInner };
  try {
    const [inverter, module] = await Promise.all([
      sn && knowsVersion(device, 'STORAGE_INVERTER') ? FirmwareApi.checkUpgradeNew({ sn, firmwareVersion, internalFirmwareVersion }) : null,
      moduleSn && knowsVersion(device, 'SMART_DEVICE_COLLECTOR')
        ? FirmwareApi.checkUpgradeNew({ sn: moduleSn, ...ofModule, ...(sn && { inverterSn: sn }) })
        : null,
    ]);
    if (module?.firmwareUrl) return { firmwareType: 'SMART_DEVICE_COLLECTOR', firmwareInfo: module };
    return inverter?.firmwareUrl ? { firmwareType: 'STORAGE_INVERTER', firmwareInfo: inverter } : false;
  } catch {
    // The HTTP client has told the user.
    return 'error';
  }
}
