import Big from 'big.js';
import type { DynamicAdvancedSetting, PriceStrategy } from '../../../../core/cloud/stationRecords';
import { asNumber } from '../../../../device/settings/rules/judge';
import { DAY, minutesToTime } from '../../time-of-use/dayTime';

const mode = (text: string, backgroundColor: string, darkColor: string) => ({ text, backgroundColor, darkColor });

/** By the keys as the cloud spells them. */
const toUModeMap: Record<string, ReturnType<typeof mode>> = {
  GENERAL_MODE: mode('directConnection.quickSetting.generalMode', '#81ABFF', '#548CF5'),
  BATTERY_CHARGE: mode('toU.batteryCharging', '#FF7B7B', '#E45454'),
  PH_CHARGE: mode('toU.batteryForceCharge', '#EBE574', '#BFB508'),
  OVERLOAD: mode('toU.peakShift', '#CF93FF', '#BB67FF'),
  FIRST_UP: mode('toU.feedIn', '#91EC7C', '#70D95A'),
  BATTER_DISCHARGE: mode('toU.batteryDischarge', '#9CF1F9', '#1998A2'),
};
const UNKNOWN_MODE = mode('--', '#C4C4C6', '#969696');
export const modeOf = (key: string | null | undefined) => toUModeMap[key ?? ''] ?? UNKNOWN_MODE;

/** A day on which the clocks change has more or fewer slots than others: their own names tell the time. */
export function slotsOf({ points }: PriceStrategy, minutes: number) {
  const known = (points ?? []).filter((point) => !!point);
  const starts = known.map(({ name }, index) => name?.match(/\d\d:\d\d/)?.[0] ?? minutesToTime(Math.min(index * minutes, DAY)));
  return known.map((point, index) => ({
    ...point,
    index,
    price: asNumber(point.standardPrice),
    start: starts[index],
    end: starts[index + 1] ?? '24:00',
  }));
}
export type Slot = ReturnType<typeof slotsOf>[number];

export const pricesOf = (slots: readonly Slot[]) => slots.map(({ price }) => price).filter(Number.isFinite);

export type Thresholds = { higherValue?: number; lowerValue?: number };

/** Where the lines of the high and the low price lie. One that no slot reaches is left out. */
export function thresholdsOf(slots: readonly Slot[], setting: DynamicAdvancedSetting | null | undefined): Thresholds {
  const prices = pricesOf(slots);
  if (prices.length === 0) return {};
  const [lowest, highest] = [Math.min(...prices), Math.max(...prices)];
  const given = (value: unknown, otherwise: number) => (Number.isFinite(asNumber(value)) ? asNumber(value) : otherwise);
  if (setting?.ctrlType === 'PERCENTAGE') {
    const at = (percent: number) => Big(highest).minus(lowest).times(percent).div(100).plus(lowest).toNumber();
    return { higherValue: at(given(setting.abovePercentage, 80)), lowerValue: at(given(setting.belowPercentage, 20)) };
  }
  if (setting?.ctrlType === 'FIXED') {
    const [above, below] = [given(setting.abovePrice, 0), given(setting.belowPrice, 0)];
    return {
      higherValue: above > highest ? undefined : Math.max(above, lowest),
      lowerValue: below < lowest ? undefined : Math.min(below, highest),
    };
  }
  const level = (type: string) => pricesOf(slots.filter(({ elecPriceType }) => elecPriceType === type)).sort((a, b) => a - b);
  return { higherValue: level('HIGH')[0], lowerValue: level('LOW').at(-1) };
}

/** Neighbours that are alike become one period, with the values of the first. */
export function periodsOf(slots: readonly Slot[], likeness: (slot: Slot) => unknown) {
  const periods: (Slot & { count: number; likeness: unknown })[] = [];
  for (const slot of slots) {
    const last = periods.at(-1);
    const own = likeness(slot);
    if (last && last.likeness === own) Object.assign(last, { end: slot.end, count: last.count + 1 });
    else periods.push({ ...slot, count: 1, likeness: own });
  }
  return periods;
}
