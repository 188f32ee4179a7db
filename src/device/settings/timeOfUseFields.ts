import { settingMap } from './catalogue';
import { isVisible } from './setting';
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
