import type { AddDeviceEntry } from '../../../core/cloud/deviceRecords';
import { normalizeRegisterSn, registerText } from '../../../device/identity/communicationModule';
import { getBessSN } from '../../../device/identity/deviceTree';
import { getDeviceTypeBySn, isU7PKLogger } from '../../../device/identity/deviceTypes';
import { InverterTypeEnum, SNParseUtil } from '../../../device/identity/snParse';
import { findInTree, nodesAt } from '../shared/deviceFacts';
import { isMeterSn } from './entries';

/** A device that was read over Bluetooth. `deviceType`, its model, and `bessSN` are only shown. */
export type FoundEntry = AddDeviceEntry & { deviceType?: string; bessSN?: string };

/** Where the linked device keeps the serial numbers. A series-20 device is its own logger. */
export const LINK_FIELDS = {
  wexmor: ['ODM_SN', 'Communication_ODM_SN'],
  cabinet: ['BatteryCabinetY4NKSN', 'BatteryCabinetBESS', 'DeviceSN', 'DeviceCheckCode'],
  U7PK: ['SN', 'checkCode'],
  meter: ['SN', 'checkCode', 'DeviceSN', 'DeviceCheckCode'],
  logger: ['SN', 'checkCode', 'DeviceSN', 'DeviceCheckCode'],
};
export type LinkKind = keyof typeof LINK_FIELDS;

export function linkKind(sn: string | undefined, isWexMor: boolean): LinkKind {
  if (isWexMor) return 'wexmor';
  if (getDeviceTypeBySn(sn) === 'BATTERY') return 'cabinet';
  if (isU7PKLogger(sn)) return 'U7PK';
  return isMeterSn(sn) ? 'meter' : 'logger';
}

const KINDS = ['STORAGE_INVERTER', 'GRID_INVERTER', 'BATTERY', 'SMART_DEVICE_METER'];
const kindOf = (sn: string) =>
  KINDS.find((kind) => kind === InverterTypeEnum[SNParseUtil.parse(sn).productType ?? InverterTypeEnum.UNKNOWN]);

/**
 * The linked device and its module. One whose serial number is empty is not there; a cabinet that was never given one goes by `name`, which
 * it shows over Bluetooth.
 */
export function foundEntries(link: LinkKind, values: Record<string, unknown>, stationId: string, name = ''): FoundEntry[] {
  const snIn = (field: string) => normalizeRegisterSn(values[field]);
  const codeIn = (field: string) => registerText(values[field]).trim();
  const entry = (sn: string, code: string, type: string | undefined, bessSN?: string): FoundEntry => ({
    stationId,
    deviceSource: 'AUTO_DISCOVERY',
    sn,
    deviceName: sn,
    code: code || null,
    type,
    deviceType: SNParseUtil.parse(sn, bessSN).parentBrand,
    bessSN,
  });
  const sn = snIn(LINK_FIELDS[link][0]) || (link === 'cabinet' ? name : '');
  const type = link === 'U7PK' && kindOf(sn) !== 'STORAGE_INVERTER' ? 'GRID_INVERTER' : kindOf(sn);
  const device = entry(sn, codeIn('checkCode'), type, getBessSN(values) || undefined);
  const moduleSn = snIn(link === 'wexmor' ? 'Communication_ODM_SN' : 'DeviceSN');
  const module = entry(moduleSn, codeIn('DeviceCheckCode'), link === 'meter' ? 'SMART_DEVICE_METER' : 'CAPTURE_RODS');
  const entries = link === 'meter' ? [module, device] : [device, module];
  return entries.filter((one, index) => one.sn && one.sn !== entries[index - 1]?.sn);
}

export const addBody = (entries: FoundEntry[]): AddDeviceEntry[] =>
  entries.map(({ stationId, deviceSource, sn, deviceName, code, meterType, type }) => ({
    ...{ stationId, deviceSource, sn, deviceName, code, meterType },
    appearance: type === 'BATTERY' ? 'CABINET' : null,
  }));

/**
 * The cloud refuses all when the station has one of them already, as a logger whose inverter was replaced. When nothing would be left, or
 * nobody can tell, it is asked all the same, and says why not.
 */
export async function withoutListed(entries: FoundEntry[], stationId: string): Promise<FoundEntry[]> {
  const devices = await nodesAt(stationId).catch(() => undefined);
  const left = entries.filter(({ sn }) => !sn || !findInTree(devices, sn));
  return left.length > 0 ? left : entries;
}
