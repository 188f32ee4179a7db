import { isGiven } from '../../base/values';
import { floatCalculator } from './arithmetic';
import type { Conversion, SettingContext } from './types';

const NEVER_SET = 0xffff;
/** Grid codes of 60 Hz grids. */
const GRID_CODES_60HZ = [11, 19, 20, 22, 34, 38, 39];

/** Grid periods in a millisecond, by the grid code of the device; NaN while that is unknown. */
const getProtectTimeCoeffBySafetyCode = ({ values: { safetySetting } }: SettingContext): number => {
  if (!isGiven(safetySetting) || Number(safetySetting) === NEVER_SET) return Number.NaN;
  return GRID_CODES_60HZ.includes(Number(safetySetting)) ? 0.06 : 0.05;
};

const periods = (perMs: (context: SettingContext) => number): Conversion => ({
  toRegister: (ms, context) => Math.round(floatCalculator.accMul(ms, perMs(context))),
  toShown: (count, context) => Math.round(floatCalculator.accDiv(count, perMs(context))),
  textOf: (ms, count) => `${ms}ms (${count}Prd)`,
});

/** Trip times: typed in milliseconds, held as grid periods. */
export const gridPeriods = periods(getProtectTimeCoeffBySafetyCode);
/** The second set of grid-code pages counts periods of 20 ms on every grid. */
export const periodsOf20ms = periods(() => 0.05);
