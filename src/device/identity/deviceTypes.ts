import { isWexMor } from '../../base/brandFeatures';
import { DeviceType } from '../../base/config';
import { brandCodeOf, charsAt, powerCodeOf, type SerialNumber, seriesOf } from './snLayout';
import { InverterTypeEnum, SNParseUtil } from './snParse';
import { validtorWexSmartCollectorSn, validtorWexStorageSn, WEXMOR_LOGGER_MODEL } from './wexmorSn';

/** A device type as the cloud sends it, or "" for none. */
export type DeviceTypeCode = (typeof DeviceType)[keyof typeof DeviceType] | '';

const isCabinetSn = (sn: SerialNumber, ...sizes: string[]) =>
  charsAt(sn, 3) === 'B' && seriesOf(sn) === '21' && sizes.includes(powerCodeOf(sn));

/** The kind of an "L" device: a data collector in the station, or a logger plugged into an inverter. */
function loggerType(sn: SerialNumber): 'SMART_DEVICE_COLLECTOR' | 'CAPTURE_RODS' | undefined {
  if (['1', '5'].includes(charsAt(sn, 1)) || charsAt(sn, 8, 12) === '00') return 'SMART_DEVICE_COLLECTOR';
  return charsAt(sn, 8, 12) === '10' ? 'CAPTURE_RODS' : undefined;
}

/** The cloud's type of the device with this serial number. */
export function getDeviceTypeBySn(sn: SerialNumber): DeviceTypeCode {
  if (!sn || sn.length <= 3) return '';
  if (isWexMor) {
    if (validtorWexStorageSn(sn)) return DeviceType.storageInverter;
    return validtorWexSmartCollectorSn(sn) ? DeviceType.captureRods : '';
  }
  switch (charsAt(sn, 3)) {
    case '0':
      return DeviceType.gridInverter;
    case '1':
      return DeviceType.storageInverter;
    case 'L':
      return loggerType(sn) ?? '';
    case 'M':
      if (charsAt(sn, 13) === '0') return DeviceType.SMART_DEVICE_RMM;
      return charsAt(sn, 13) === '1' ? DeviceType.smartMeter : DeviceType.SMART_DEVICE;
    case 'A':
      return DeviceType.chargingStation;
    default:
      return isCabinetSn(sn, '2', '3') ? DeviceType.batteryCabinet : '';
  }
}

export type ScanType =
  | 'INVERTER'
  | 'SECOND_INVERTER'
  | 'SMART_DEVICE_METER'
  | 'CHARGING_STATION'
  | 'SMART_DEVICE_COLLECTOR'
  | 'CAPTURE_RODS'
  | 'GHJ_Device'
  | 'Y4NK';

const FIRST_GENERATION = ['01', '02', '03', '04', '12', '16', '21', '30', '31', '32'];
const SECOND_GENERATION = ['40', '41', '42', '43', '44', '46'];

/** What a scanned code is. Takes the serial number alone: scanners cut off what stands behind it. */
export function getScanSnType(sn: SerialNumber): ScanType | undefined {
  if (isWexMor) {
    if (validtorWexStorageSn(sn ?? '')) return 'SECOND_INVERTER';
    return validtorWexSmartCollectorSn(sn ?? '') ? 'CAPTURE_RODS' : undefined;
  }
  const kind = charsAt(sn, 3);
  const series = seriesOf(sn);
  if (kind === '0' || kind === '1') {
    if (FIRST_GENERATION.includes(series)) return 'INVERTER';
    if (SECOND_GENERATION.includes(series)) return 'SECOND_INVERTER';
  }
  if (kind === 'M' && charsAt(sn, 13) === '1') return 'SMART_DEVICE_METER';
  if (kind === 'A') return 'CHARGING_STATION';
  const logger = kind === 'L' ? loggerType(sn) : undefined;
  if (logger) return logger;
  if (series === '20') return 'CAPTURE_RODS';
  if (brandCodeOf(sn) === '10') return 'GHJ_Device';
  return isCabinetSn(sn, '2', '3') ? 'Y4NK' : undefined;
}

export const isBleRequiredScanType = (type: ScanType | undefined) =>
  type === 'INVERTER' || type === 'SECOND_INVERTER' || type === 'SMART_DEVICE_METER';

/** Which actual types a page takes that asks for one of these. */
const ACCEPTED_TYPES: Record<string, string[]> = {
  INVERTER: ['GRID_INVERTER', 'STORAGE_INVERTER'],
  SMART_DEVICE_METER: ['SMART_DEVICE_METER', 'SMART_DEVICE'],
  SMART_DEVICE_COLLECTOR: ['SMART_DEVICE_COLLECTOR', 'CAPTURE_RODS'],
};

/** Whether a device of the actual type is what the page asks for; a page that asks for "" takes everything. */
export function isSameType(actual: string | null | undefined, wanted: string | null | undefined): boolean {
  return !wanted || (ACCEPTED_TYPES[wanted] ?? [wanted]).includes(actual ?? '');
}

/** A device of the second manufacturer; the brand decides, not the generation. */
export const isSecondDevice = (sn: SerialNumber) => !isWexMor && ['50', 'Z1', '70', '84'].includes(brandCodeOf(sn));
export { isSecondDevice as isGen2Device };

/** A storage inverter of the second generation; the series decides, not the manufacturer. */
export const gen2StorageDevice = (sn: SerialNumber) => SECOND_GENERATION.includes(seriesOf(sn));
export { gen2StorageDevice as isSecondGenDevice };

/** A storage inverter of the first generation. */
export const gen1StorageDevice = (sn: SerialNumber) => ['30', '31', '32'].includes(seriesOf(sn));

/** A logger that keeps its network in registers of its own. */
export const isU7PKLogger = (sn: SerialNumber) => seriesOf(sn) === '20';

/** The series with two battery inputs, whether or not both are in use. */
export const hasTwoBatteries = (sn: SerialNumber) => ['43', '44'].includes(seriesOf(sn));

/** Can resume an interrupted data transfer. */
export const hasBreakPoint = (sn: SerialNumber) =>
  ['40', '41', '42', '01', '02', '04', '12', '30', '31', '32', '43', '46', '44'].includes(seriesOf(sn));

/** Second generation without PV inputs of its own. */
export const isGen2AC = (sn: SerialNumber) => ['42A', '42B', '42C', '42D', '42E', '460'].includes(charsAt(sn, 12, 13, 15));

const hasProductType = (type: InverterTypeEnum) => (sn: SerialNumber) => SNParseUtil.parse(sn).productType === type;
export const isGridInverter = hasProductType(InverterTypeEnum.GRID_INVERTER);
export const isStorageInverter = hasProductType(InverterTypeEnum.STORAGE_INVERTER);
export const isCHARGING_STATION = hasProductType(InverterTypeEnum.CHARGING_STATION);

/** By serial number. */
export const isJ7PCDevice = (sn: SerialNumber) => (SNParseUtil.parse(sn).parentBrand ?? '').includes('J7PC');
/** By model name, as the cloud sends it in `machineType`. */
export const isJ7PC = (model: string | null | undefined) => (isWexMor ? model === WEXMOR_LOGGER_MODEL : !!model?.includes('J7PC'));

export const isY4NPBattery = (sn: SerialNumber) => charsAt(sn, 3) === 'B' && seriesOf(sn) === '02' && ['1', '2'].includes(powerCodeOf(sn));
/** The battery cabinet of the largest build. */
export const is257Battery = (sn: SerialNumber) => isCabinetSn(sn, '3');
/** A cabinet whose appearance the user picks when adding it. */
export const showBatteryAppearance = (sn: SerialNumber) => isCabinetSn(sn, '2');
/** A plug-in logger without mobile network. The Wexmor edition has no other. */
export const isCaptureRodsNon4G = (sn: SerialNumber) =>
  getDeviceTypeBySn(sn) === DeviceType.captureRods && (isWexMor || powerCodeOf(sn) === 'A');

/** One of the maker's own house batteries, whose capacity is known and cannot be corrected by hand. */
export const judgeHouseBatteryBand = (sn: SerialNumber = '') =>
  charsAt(sn, 3) === 'B' && ['21', '22', '10', '11', '02', '01'].includes(seriesOf(sn));
