/*
 * Describes where the charge and discharge periods of the battery lie in the registers, and turns
 * one period into a line of text. Periods carry raw register words. A power limit passes through
 * powerLimitOf, which drops null and 0xffff, and then powerLimitText, which fixes one decimal.
 */
import { numberFormatter } from '../../base/numbers';
import { i18nFormat } from '../../i18n';
import { type RegisterNumber, toShownNumber } from '../link/units';
import type { TimeGroup, TimeGroupLayout } from './timeGroupModel';

export type ChargeField = 'chargeType' | 'chargeModeType' | 'disChargeModeType' | 'chargePowerLimit' | 'daySelection';
export type ChargePeriod = TimeGroup<ChargeField>;

/** The six periods in which the economic mode charges or discharges the battery. */
export const chargePeriods: TimeGroupLayout<ChargeField> = {
  count: 6,
  mask: 'cycleEnableFlag',
  mode: 'economicTimeGroupEnable',
  registers: {
    chargeType: 'chargeType',
    chargeModeType: 'chargeModeType',
    disChargeModeType: 'disChargeModeType',
    chargePowerLimit: 'chargePowerLimit',
    daySelection: 'daySelection',
    start: 'startTime',
    end: 'endTime',
  },
  touchingOverlaps: true,
};

export const CHARGE = 1;
export const chargeTypes = [
  { value: CHARGE, text: 'directConnection.params.charge' },
  { value: 2, text: 'directConnection.params.discharge' },
];
export const chargeModes = [
  { value: 0, text: 'directConnection.chargeManager.PVchargingPriority' },
  { value: 1, text: 'directConnection.chargeManager.PVGridCharging' },
];

/** In per cent; nothing for a limit that was never set. */
export const powerLimitOf = (word: RegisterNumber | null) =>
  word === null || word === 0xffff ? undefined : toShownNumber('chargePowerLimit1', word);
/** With one decimal, or "". */
export const powerLimitText = (word: RegisterNumber | null) => powerLimitOf(word)?.toFixed(1) ?? '';

/** "Charge: PV charging priority | Power limit 50.0%". */
export function describePeriod({ words }: ChargePeriod): string {
  const charges = words.chargeType === CHARGE;
  // Only an unread type, null, shows "--"; every word other than CHARGE reads as discharging.
  const type = words.chargeType === null ? '--' : i18nFormat(chargeTypes[charges ? 0 : 1].text);
  // Stays false for a discharging period and undefined for an unknown mode; either way the line
  // goes without the mode and its bar.
  const mode = charges && chargeModes.find(({ value }) => value === words.chargeModeType);
  // An unset limit arrives as "" and shows "--". A limit of 0 arrives as "0.0", which is not
  // empty, and is kept.
  const limit = numberFormatter({ value: powerLimitText(words.chargePowerLimit) || '--' });
  return `${type}: ${mode ? `${i18nFormat(mode.text)} | ` : ''}${i18nFormat('directConnection.chargeManager.powerLimit')} ${limit}%`;
}
