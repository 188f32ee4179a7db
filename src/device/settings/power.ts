import { isWexMor } from '../../base/brandFeatures';
import { brandCodeOf, powerCodeOf, type SerialNumber, seriesOf } from '../identity/snLayout';
import { between, type SettingRange } from './range';
import { ofSeries } from './rules/bySeries';
import { ratedPowerOf } from './rules/evaluate';
import type { SettingContext } from './types';

/** Stands in where nobody knows the rated power; wide enough for every device. */
const ANY_POWER = 1000;
export const ratedPowerOrAny = (context: SettingContext) => ratedPowerOf(context) ?? ANY_POWER;

/** From 0 to the rated power times a factor, in kW. */
export const createRatedPowerRangeSetting =
  (factor = 1.1, decimals = 1) =>
  (context: SettingContext): SettingRange =>
    between(0, Number((ratedPowerOrAny(context) * factor).toFixed(decimals)), decimals);

/** How much a device may feed in, in kW; a negative end asks it to draw power. */
export function getUpPowerPctRange(sn: SerialNumber, ratedPower: number): { start: number; end: number } {
  const feedsInOnly = !isWexMor && ['50', 'Z1', '70', '84', '60'].includes(brandCodeOf(sn));
  return feedsInOnly ? { start: 0, end: ratedPower } : { start: -Number(ratedPower.toFixed(1)), end: 5 * ratedPower };
}

/** The charging power that a charger of this power class takes, in kW; nothing for an unknown class. */
export function chargerPowerRange(chargerSn: SerialNumber): SettingRange | undefined {
  const powerClass = powerCodeOf(chargerSn);
  if (['3', '6'].includes(powerClass)) return between(1.4, 7, 1);
  if (['4', '7'].includes(powerClass)) return between(4.2, 11, 1);
  return ['5', '8'].includes(powerClass) ? between(4.2, 22, 1) : undefined;
}

const MOST_CURRENT = { 32: 100, 43: 300, '40 42': 30, 41: 150 };

/** In amperes; the small machines of series 30 take less. */
export function forceChargeCurrent({ sn }: SettingContext) {
  const isSmall = seriesOf(sn) === '30' && ['0', '1', '2', '3', '4', '5'].includes(powerCodeOf(sn));
  return between(5, isSmall ? 25 : (ofSeries(MOST_CURRENT, sn) ?? 40), 1);
}
