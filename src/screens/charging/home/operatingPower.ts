/*
 * Checks a typed stand-alone charging power and turns it into a setting item. Both exports parse
 * through `kWOf`, so they accept the same notation.
 */
import { decimalFormatter, msgDescFormatter } from '../../../base/numbers';
import type { ChargerState } from '../../../core/cloud/deviceRecords';
import { toRegisterNumber } from '../../../device/link/units';
import { settingMap } from '../../../device/settings/catalogue';
import type { SettingListItem } from '../../../device/settings/types';
import { i18nFormat } from '../../../i18n';

/**
 * "3,5" gives 3.5 and "3." gives 3; "", "-1" and ".5" give NaN.
 */
const kWOf = (text: string) => (/^\d+([.,]\d*)?$/.test(text.trim()) ? Number(text.replace(',', '.')) : Number.NaN);

/** What is wrong with a typed stand-alone power; empty when it can be written. */
export function powerMessage(text: string, { minimumChargingPower, ratedChargingPower }: ChargerState): string {
  const [least, most] = [Number(minimumChargingPower) || 0, Number(ratedChargingPower) || 0];
  const kW = kWOf(text);
  // The negated form matters: NaN fails both comparisons and is reported as out of range.
  if (!(kW >= least && kW <= most))
    return `${i18nFormat('directConnection.basicParams.range')} ${msgDescFormatter(`[${least.toFixed(1)}, ${most.toFixed(1)}]`)}`;
  // 3.55 changes when rounded to one decimal and is refused; 3.5 passes.
  return Number(kW.toFixed(1)) === kW ? '' : i18nFormat('reserveDecimalPlaces').replace('xxx', '1');
}

/**
 * Checks nothing itself, so `powerMessage` must have returned an empty text first.
 */
export const powerItem = (text: string): SettingListItem => ({
  ...settingMap.chargeAloneRunPower,
  settingCode: 'chargeAloneRunPower',
  value: toRegisterNumber('chargeAloneRunPower', kWOf(text)),
  valueName: decimalFormatter(text),
});
