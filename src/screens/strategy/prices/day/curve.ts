import Big from 'big.js';
import type { DynamicAdvancedSetting, PriceStrategy } from '../../../../core/cloud/stationRecords';
import { asNumber } from '../../../../device/settings/rules/judge';
import { DAY, minutesToTime } from '../../time-of-use/dayTime';
import { kindOf } from '../advanced/conditions';

const minuteOf = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3));

/** A day on which the clocks change has more or fewer slots than others: their own names tell when they start. All last equally long. */
export function slotsOf({ points }: PriceStrategy, minutes: number) {
  const known = (points ?? []).filter((point) => !!point);
  const starts = known.map(({ name }, index) => name?.match(/\d\d:\d\d/)?.[0] ?? minutesToTime(Math.min(index * minutes, DAY)));
  const steps = starts.slice(1).map((start, index) => minuteOf(start) - minuteOf(starts[index]));
  const length = Math.min(...steps.filter((step) => step > 0));
  return known.map((point, index) => ({
    ...point,
    index,
    price: asNumber(point.standardPrice),
    start: starts[index],
    end: index < known.length - 1 ? minutesToTime(Math.min(minuteOf(starts[index]) + length, DAY)) : '24:00',
  }));
}
export type Slot = ReturnType<typeof slotsOf>[number];

export const pricesOf = (slots: readonly Slot[]) => slots.map(({ price }) => price).filter(Number.isFinite);

export const generateTimeRangeMap = (slots: readonly Slot[]) => slots.map(({ start, end }) => `${start}-${end}`);

const INWARD = ' '.repeat(8);

/** One label for each edge of a slot. The outer ones are centred on the ends of the axis: blanks move them inward. */
export const generateXAxisLabel = (slots: readonly Slot[]) => [
  ...slots.map(({ start, index }) => (index === 0 ? INWARD + start : start)),
  `24:00${INWARD}`,
];

/** The slot that holds a time of day, written "HH:mm". */
export const slotAt = (slots: readonly Slot[], time: string) => slots.findIndex(({ end }) => end > time);

/** Where the lines of the high and the low price lie. One that no slot reaches is left out. */
export type PriceLevelMarks = { higherValue?: number; lowerValue?: number };
type Calculator = (slots: readonly Slot[], setting: DynamicAdvancedSetting) => PriceLevelMarks;

const spanOf = (slots: readonly Slot[]) => [Math.min(...pricesOf(slots)), Math.max(...pricesOf(slots))];
const given = (value: unknown, otherwise: number) => (Number.isFinite(asNumber(value)) ? asNumber(value) : otherwise);

/** The cloud has marked the slots. */
const calcDurationMaxAndMin: Calculator = (slots) => {
  const level = (type: string) => pricesOf(slots.filter(({ elecPriceType }) => elecPriceType === type)).sort((a, b) => a - b);
  return { higherValue: level('HIGH')[0], lowerValue: level('LOW').at(-1) };
};

const calcPercentageMaxAndMin: Calculator = (slots, { abovePercentage = 80, belowPercentage = 20 }) => {
  const [lowest, highest] = spanOf(slots);
  const at = (percent: unknown) => Big(highest).minus(lowest).times(given(percent, 0)).div(100).plus(lowest).toNumber();
  return { higherValue: at(abovePercentage), lowerValue: at(belowPercentage) };
};

const calcFixedMaxAndMin: Calculator = (slots, { abovePrice, belowPrice }) => {
  const [lowest, highest] = spanOf(slots);
  const [above, below] = [given(abovePrice, 0), given(belowPrice, 0)];
  return {
    higherValue: above > highest ? undefined : Math.max(above, lowest),
    lowerValue: below < lowest ? undefined : Math.min(below, highest),
  };
};

const advancedSettingMap = { TIME_RANGE: calcDurationMaxAndMin, PERCENTAGE: calcPercentageMaxAndMin, FIXED: calcFixedMaxAndMin };

export function calcMarkValue(slots: readonly Slot[], setting: DynamicAdvancedSetting | null | undefined): PriceLevelMarks {
  const kind = kindOf(setting?.ctrlType);
  const isKnown = !setting?.ctrlType || setting.ctrlType === kind;
  return isKnown && pricesOf(slots).length > 0 ? advancedSettingMap[kind](slots, setting ?? {}) : {};
}

/** The places of the first highest and the last lowest price. */
export function calcPrice(slots: readonly Slot[]) {
  const [lowest, highest] = spanOf(slots);
  const prices = slots.map(({ price }) => price);
  return { highest: prices.indexOf(highest), lowest: prices.lastIndexOf(lowest) };
}

/** Neighbours with the same mode and the same details become one period, with the values of the first. */
export function handleDuration<Detail>(slots: readonly Slot[], detailOf: (slot: Slot) => Detail) {
  const periods: (Slot & { count: number; detail: Detail })[] = [];
  for (const slot of slots) {
    const last = periods.at(-1);
    const detail = detailOf(slot);
    if (last && last.workMode === slot.workMode && JSON.stringify(last.detail) === JSON.stringify(detail))
      Object.assign(last, { end: slot.end, count: last.count + 1 });
    else periods.push({ ...slot, count: 1, detail });
  }
  return periods;
}
