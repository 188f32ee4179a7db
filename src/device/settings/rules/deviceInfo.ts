import { charsAt, powerCodeOf, type SerialNumber, seriesOf } from '../../identity/snLayout';
import { InverterTypeEnum, SNParseUtil } from '../../identity/snParse';
import type { DeviceValues } from '../types';

/** The kind of device for the rules on settings; a battery cabinet has none here. */
export function getDeviceType(sn: SerialNumber): InverterTypeEnum {
  if (!sn || sn.length <= 3) return InverterTypeEnum.UNKNOWN;
  switch (charsAt(sn, 3)) {
    case '0':
      return InverterTypeEnum.GRID_INVERTER;
    case '1':
      return InverterTypeEnum.STORAGE_INVERTER;
    case 'L':
      return InverterTypeEnum.SMART_DEVICE_COLLECTOR;
    case 'M':
      if (charsAt(sn, 13) === '0') return InverterTypeEnum.SMART_DEVICE_RMM;
      return charsAt(sn, 13) === '1' ? InverterTypeEnum.SMART_DEVICE_METER : InverterTypeEnum.SMART_DEVICE;
    case 'A':
      return InverterTypeEnum.CHARGING_STATION;
    default:
      return InverterTypeEnum.UNKNOWN;
  }
}

export const getXiangBySn = (sn: SerialNumber) => SNParseUtil.parse(sn).xiang;
export const getLuBySn = (sn: SerialNumber) => SNParseUtil.parse(sn).lu;

/** The model of a smart meter, such as "TBQ-5A(3P)". */
export function getSmartModelType(sn: SerialNumber): string {
  const phases = charsAt(sn, 12);
  const maker = charsAt(sn, 1) === 'A' ? 'TBQ' : 'QW';
  return `${maker}-${charsAt(sn, 8) === '0' ? 'MA' : '5A'}${['1', '2', '3'].includes(phases) ? `(${phases}P)` : ''}`;
}

/** Rated power in kW out of "10.00kW"; nothing for "--". */
export function powerInKW(standardPower: unknown): number | undefined {
  const power = Number.parseFloat(String(standardPower));
  return Number.isNaN(power) ? undefined : power;
}

/** One row of the device list on the maker's portal: facts by series and power code. */
export type DeviceMetaRow = { series: string } & Record<string, unknown>;

/** What is known of a device beside its registers. Facts from the maker's portal win over what the serial number tells. */
export function getCurrentDeviceInfo(sn: SerialNumber, metaTable: readonly DeviceMetaRow[] = []): DeviceValues {
  const deviceType = getDeviceType(sn);
  const { standardPower, xiang, lu } = SNParseUtil.parse(sn);
  const modelType = deviceType === InverterTypeEnum.SMART_DEVICE_METER ? getSmartModelType(sn) : '';
  const known = metaTable.find((row) => row.series === seriesOf(sn))?.[`bit15_${powerCodeOf(sn)}`];
  if (known && typeof known === 'object') return { standardPower, modelType, ...known, deviceType };
  if (!standardPower) return { modelType, standardPower, deviceType };
  const kW = powerInKW(standardPower);
  return {
    modelType,
    standardPower,
    deviceType,
    phase: xiang ?? '',
    route: lu ?? 0,
    capacity: kW === undefined ? undefined : kW * 1000,
  };
}
