import Big from 'big.js';
import type { DynamicAdvancedSetting as Setting } from '../../../../core/cloud/stationRecords';
import { isPrice } from '../fees';

export const KINDS = { TIME_RANGE: 'strategy.duration', PERCENTAGE: 'strategy.percentage', FIXED: 'strategy.fixed' };
export type Kind = keyof typeof KINDS;
export const kindOf = (ctrlType: string | null | undefined): Kind =>
  ctrlType === 'PERCENTAGE' || ctrlType === 'FIXED' ? ctrlType : 'TIME_RANGE';

export type Side = 'above' | 'below';

export const OTHER = { above: 'below', below: 'above' } as const;
export const COUNTS = { above: 'highPriceCounts', below: 'lowPriceCounts' } as const;
export const HOURS = 24;

const regexMap = { isInt1To100: /^([1-9]\d?|100)$/, isInt0To99: /^[1-9]?\d$/ };

export const isPercentage = (side: Side, value: unknown) => regexMap[side === 'above' ? 'isInt1To100' : 'isInt0To99'].test(String(value));

const hasPercentages = (setting: Setting) =>
  isPercentage('above', setting.abovePercentage) && isPercentage('below', setting.belowPercentage);

/** `decimals` are those that a fixed price may have. */
export function hasConditions(setting: Setting, decimals: number): boolean {
  if (setting.ctrlType === 'PERCENTAGE') return hasPercentages(setting);
  if (setting.ctrlType === 'FIXED') return isPrice(String(setting.abovePrice), decimals) && isPrice(String(setting.belowPrice), decimals);
  return !setting.ctrlType || (typeof setting.highPriceCounts === 'number' && typeof setting.lowPriceCounts === 'number');
}

/** The whole record is saved, so percentages that were left wrong must not stay in it once their fields are gone. */
export function withKind(setting: Setting, stored: Setting, ctrlType: Kind): Setting {
  if (ctrlType === 'PERCENTAGE' || hasPercentages(setting)) return { ctrlType };
  return { ctrlType, abovePercentage: stored.abovePercentage, belowPercentage: stored.belowPercentage };
}

/** The other threshold, moved out of the way where the new one would meet or cross it. */
export function pushed<T>(side: Side, value: number, other: T, gap: number): T | number {
  if ((other ?? '') === '') return other;
  if (side === 'above') return value <= Number(other) ? Big(value).minus(gap).toNumber() : other;
  return value >= Number(other) ? Big(value).plus(gap).toNumber() : other;
}

/** Both counts together never exceed a day. */
export function withHours(setting: Setting, side: Side, hours: number): Setting {
  const other = COUNTS[OTHER[side]];
  return { [COUNTS[side]]: hours, [other]: setting[other] && Math.min(setting[other], HOURS - hours) };
}

export type PriceType = `${Side}Price`;

export function withPrice({ abovePrice, belowPrice, sourceScala }: Setting, priceType: PriceType, price: number): Setting {
  // A cent, where the source's prices have cents.
  const gap = 1 / 10 ** Math.min(sourceScala ?? 2, 2);
  return priceType === 'abovePrice'
    ? { abovePrice: price, belowPrice: pushed('above', price, belowPrice, gap) }
    : { belowPrice: price, abovePrice: pushed('below', price, abovePrice, gap) };
}
