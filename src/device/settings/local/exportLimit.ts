import { InverterTypeEnum } from '../../identity/snParse';
import { floatCalculator } from '../arithmetic';
import { getUpPowerPctRange } from '../power';
import { between, range, type SettingRange } from '../range';
import { ROLE } from '../role';
import { currentNumber, currentValue, holds, ratedPowerOf, versionsOf } from '../rules/evaluate';
import { asNumber } from '../rules/judge';
import { holdsExportLimitInWatts } from '../shownWhen';
import type { Conversion, SettingContext, ValueRule } from '../types';

// The export limit of a connected device. Its register holds a share of the rated power, of the device or of the whole parallel
// system; pages show kW. Where that power is unknown, and with old firmware, the limit stays a percentage on the page too.

export type ExportLimitCode = 'upPowerPct' | 'upPowerPct2';
/** The register that holds the limit of this device. The newer series hold it in W. */
export const exportLimitCode = (context: SettingContext): ExportLimitCode =>
  holds(holdsExportLimitInWatts, context) ? 'upPowerPct2' : 'upPowerPct';

/** The power in kW that a limit of this device relates to; nothing when nobody knows it. */
export function getStandardPower(context: SettingContext): number | undefined {
  const { device, values } = context;
  const role = asNumber(device?.deviceRole);
  const isIndependent = device?.deviceType === InverterTypeEnum.GRID_INVERTER || role === ROLE.independent;
  if (isIndependent) return ratedPowerOf(context) || undefined;
  const isNewMaster = role === ROLE.master && versionsOf(context).arm >= 2;
  return (isNewMaster && asNumber(values.systemRatedPower) / 1000) || undefined;
}

const isPercentage = (context: SettingContext) => exportLimitCode(context) === 'upPowerPct' && getStandardPower(context) === undefined;

export const exportLimitTitle = (context: SettingContext) =>
  isPercentage(context) ? 'directConnection.index.feedInGrid' : 'inverter.upPowerPct';
export const exportLimitUnit = (context: SettingContext) => (isPercentage(context) ? '%' : 'kW');

const ANY_POWER = range('[-5000.0, 5000.0]');

export function dealUpPowerPctRange(context: SettingContext): SettingRange {
  if (isPercentage(context)) return between(-100, 100, 1);
  const power = getStandardPower(context);
  if (power === undefined) return ANY_POWER;
  const { start, end } = getUpPowerPctRange(context.sn, power);
  return between(start, end, 1);
}

/** What the register of a share holds at most. */
export const MOST_SHARE = 32767;
const roundFromZero = (value: number) => Math.sign(value) * Math.round(Math.abs(value));

/** Tenths of a per cent of the power in the register; kW on the page, or per cent. */
export const shareOfPower: Conversion = {
  toShown(share, context) {
    return floatCalculator.accDiv(floatCalculator.accMul(share, getStandardPower(context) ?? 100), 1000);
  },
  toRegister(shown, context) {
    const share = floatCalculator.accDiv(floatCalculator.accMul(shown, 1000), getStandardPower(context) ?? 100);
    return Math.max(-MOST_SHARE, Math.min(MOST_SHARE, roundFromZero(share)));
  },
};

// The limits to and from the grid must leave room for each other. Old firmware does not mind; a percentage cannot be compared.

const comparesLimits = (context: SettingContext) => versionsOf(context).arm >= 2 && !isPercentage(context);
const isOn = (context: SettingContext, code: string) => asNumber(currentValue(context, code)) === 1;

export const exportLimitRules: readonly ValueRule[] = [
  {
    invalidCheck: (value, context) =>
      comparesLimits(context) && isOn(context, 'compensate') && value < -currentNumber(context, 'powerFromGrid'),
    msg: 'AIMode.gridPowerConflict',
  },
];
export const importLimitRules: readonly ValueRule[] = [
  {
    invalidCheck: (value, context) =>
      comparesLimits(context) && isOn(context, 'antiRefluxState') && -value > currentNumber(context, exportLimitCode(context)),
    msg: 'AIMode.gridPowerConflict',
  },
];
