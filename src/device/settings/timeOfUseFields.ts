import { fieldAddressMap } from '../link/registers/table';
import { decodeValue, fromHex } from '../link/values';
import { settingMap } from './catalogue';
import { toUWorkModes } from './deviceOptions';
import { isVisible } from './setting';
import { formaTime, readTimePair } from './timeGroups';
import type { DeviceValues, SettingContext } from './types';

// A period of the time-of-use plan has a work mode, and registers whose meaning depends on it.

/** The settings of a period, by its work mode. */
export const showAllModeOptionsMap: Readonly<Record<number, readonly string[]>> = {
  1025: ['toUChargingEndSoc', 'toUDischargingEndSoc', 'toUUpPower', 'MaxPeakPower'],
  1026: ['toUPowerChargeLimit', 'toUGridChargingEndSoc', 'toUChargingEndSoc', 'toUPVForbidden', 'toUUpPower', 'MaxPeakPower'],
  1027: ['toUPowerChargeLimit', 'toUChargingEndSoc', 'toUUpPower', 'MaxPeakPower'],
  1028: ['toUUpPower'],
  1029: ['toUChargingEndSoc', 'toUDischargingEndSoc', 'toUUpPower', 'MaxPeakPower'],
  1030: ['toUOutputTargetPower', 'toUDischargeEndSoc', 'toUChargingEndSoc', 'toUDischargingEndSoc', 'toUUpPower', 'MaxPeakPower'],
};

/** The settings whose register field moves with the mode. All others keep the one of their `submitSettingCode`. */
export const TOU_DYNAMIC_SUBMIT_SETTING_CODES_MAP: Readonly<Record<string, Readonly<Record<number, string>>>> = {
  MaxPeakPower: { 1025: 'toUParameter3', 1026: 'toUParameter6', 1027: 'toUParameter5', 1029: 'toUParameter3', 1030: 'toUParameter5' },
  toUChargingEndSoc: { 1025: 'toUParameter4', 1026: 'toUParameter7', 1027: 'toUParameter4', 1029: 'toUParameter4', 1030: 'toUParameter6' },
  toUDischargingEndSoc: { 1025: 'toUParameter5', 1029: 'toUParameter5', 1030: 'toUParameter7' },
};

/** The register field that holds a setting in a period of this mode; "" when there is none. */
export function getToUSubmitSettingCode(code: string, mode: number | string): string {
  const moving = TOU_DYNAMIC_SUBMIT_SETTING_CODES_MAP[code];
  if (moving) return moving[Number(mode)] ?? '';
  return settingMap[code] ? (settingMap[code].submitSettingCode ?? code) : '';
}

/** The registers whose meaning depends on the mode. */
export const TOU_DYNAMIC_ADDRESSES = ['53079', '53080', '53081', '53082', '53083', '53084'];

/** The register address of a setting in a period of this mode; where it has no place there, the address of the setting itself. */
export function getDynamicSettingAddress(code: string, mode: number | string, addresses: ReadonlyMap<string, number> = fieldAddressMap) {
  const slot = TOU_DYNAMIC_SUBMIT_SETTING_CODES_MAP[code]?.[Number(mode)];
  return String((slot && addresses.get(slot)) ?? settingMap[code]?.settingAddress ?? '');
}

/** The modes in which a moving setting has a place, in ascending order. */
export const getDynamicWorkModes = (code: string): number[] => Object.keys(TOU_DYNAMIC_SUBMIT_SETTING_CODES_MAP[code] ?? {}).map(Number);

/** The settings that the device offers for a period of this mode. */
export function shownPeriodSettings(mode: number | string, { sn, device, ratedPower, values }: SettingContext): string[] {
  const context = { sn, device, ratedPower, values: { ...values, toUWorkMode: Number(mode) } };
  return (showAllModeOptionsMap[Number(mode)] ?? []).filter((code) => settingMap[code] && isVisible(settingMap[code], context));
}

export type ToUFieldRecord = { id: number; toUWorkMode: unknown } & Record<string, unknown>;

/** The periods that were read, each value under its setting instead of its register field. */
export const dealToUResultArr = (groups: readonly DeviceValues[]): ToUFieldRecord[] =>
  groups.map((group, id) => {
    const mode = Number(group.toUWorkMode);
    const values = (showAllModeOptionsMap[mode] ?? []).map((code) => [code, group[getToUSubmitSettingCode(code, mode)]]);
    return { id, toUWorkMode: group.toUWorkMode, ...Object.fromEntries(values) };
  });

/** The colour of a mode in charts and on the bar of the day. */
export const colorMap: Readonly<Record<number, string>> = {
  1025: '#5A7BFF',
  1026: '#FF6E49',
  1027: '#FFEE2C',
  1028: '#A155FF',
  1029: '#6AD252',
  1030: '#32E0CC',
};

export const converteWorkMode = (mode: number | string): { text: string; color?: string } => ({
  text: toUWorkModes.find(({ value }) => value === Number(mode))?.text ?? '--',
  color: colorMap[Number(mode)],
});

/** A time of day in four hexadecimal digits, as a log keeps it: "0A1E" is 10:30. A period may end at 24:00. */
export function parseHexToTimeStr(hex = ''): string {
  if (hex.length < 4) return '--';
  const time = readTimePair(Number.parseInt(hex.slice(0, 4), 16));
  return time.time1 === 24 && time.time2 === 0 ? '24:00' : formaTime(time);
}

/** The signed number in one or two registers: "FFFF" is -1. */
export const hexToSignedIntAuto = (hex: string) => Number(decodeValue('I', fromHex(hex.replace(/\s/g, ''))));
