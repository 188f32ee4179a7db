import Big from 'big.js';
import type { DynamicAdvancedSetting as Setting } from '../../../../core/cloud/stationRecords';
import { isPrice } from '../fees';

export const KINDS = { TIME_RANGE: 'strategy.duration', PERCENTAGE: 'strategy.percentage', FIXED: 'strategy.fixed' };
export type Kind = keyof typeof KINDS;
export const kindOf = (ctrlType: string | null | undefined): Kind =>
  ctrlType === 'PERCENTAGE' || ctrlType === 'FIXED' ? ctrlType : 'TIME_RANGE';

export type Side = 'above' | 'below';

export const isPercentage = (side: Side, value: unknown) => (side === 'above' ? /^([1-9]\d?|100)$/ : /^[1-9]?\d$/).test(String(value));

export function hasConditions(setting: Setting): boolean {
  if (setting.ctrlType === 'PERCENTAGE')
    return isPercentage('above', setting.abovePercentage) && isPercentage('below', setting.belowPercentage);
  if (setting.ctrlType === 'FIXED') return isPrice(String(setting.abovePrice), 5) && isPrice(String(setting.belowPrice), 5);
  return !setting.ctrlType || (typeof setting.highPriceCounts === 'number' && typeof setting.lowPriceCounts === 'number');
}

/** The other threshold, moved out of the way where the new one would meet or cross it. */
export function pushed<T>(side: Side, value: number, other: T, gap: number): T | number {
  if ((other ?? '') === '') return other;
  if (side === 'above') return value <= Number(other) ? Big(value).minus(gap).toNumber() : other;
  return value >= Number(other) ? Big(value).plus(gap).toNumber() : other;
}

export const withPrice = ({ abovePrice, belowPrice }: Setting, side: Side, price: number): Setting =>
  side === 'above'
    ? { abovePrice: price, belowPrice: pushed(side, price, belowPrice, 0.01) }
    : { belowPrice: price, abovePrice: pushed(side, price, abovePrice, 0.01) };
