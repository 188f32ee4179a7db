import { floatCalculator } from './arithmetic';
import { currentNumber } from './rules/evaluate';
import { asNumber } from './rules/judge';
import type { DeviceValues, SettingContext } from './types';

// The slopes of the curves that derate power by frequency. They are worked out from the points, never read or written.

type Point = readonly [frequency: string, power: string];
type Line = readonly [from: Point, to: Point];
/** A number by field name, in shown units; NaN when it is missing. */
type NumberOf = (code: string) => number;

/** Power lost for each hertz; 0 for points of one frequency, NaN when one of the four numbers is missing. */
function slope([[fromFrequency, fromPower], [toFrequency, toPower]]: Line, numberOf: NumberOf): number {
  const powers = floatCalculator.minus(numberOf(fromPower), numberOf(toPower));
  const hertz = Math.abs(floatCalculator.minus(numberOf(fromFrequency), numberOf(toFrequency)));
  return hertz === 0 && !Number.isNaN(powers) ? 0 : floatCalculator.accDiv(powers, hertz);
}

const slopeText = (value: number) => (Number.isNaN(value) ? '--' : value.toFixed(2));

/** One curve of the second grid-code set: slope 1, slope 2 and total slope between its start, middle and end. */
function curve(kind: 'Over' | 'Under', device: '' | 'Battery'): Record<string, Line> {
  const point = (name: string): Point => [`${kind}frequency${name}Frequency${device}2`, `${kind}frequency${name}Power${device}2`];
  const [start, middle, end] = ['Start', 'MidPoint', 'End'].map(point);
  const suffix = `${device || 'AC'}2`;
  return {
    [`${kind}frequencySlope1${suffix}`]: [start, middle],
    [`${kind}frequencySlope2${suffix}`]: [middle, end],
    [`${kind}frequencyTotalSlope${suffix}`]: [start, end],
  };
}

const under = (name: string): Point => [`Underfrequency${name}Frequency`, `Underfrequency${name}Power`];
const over = (name: string): Point => [
  `OverFrequencyLoadReduction${name}FrequencyForFP`,
  `OverFrequencyLoadReduction${name}FrequencyPowerForFP`,
];

const SLOPES: Record<string, Line> = {
  // The first set counts power that rises at under-frequency.
  OvershootSlope: [over('Start'), over('End')],
  UnderfrequencySlope1: [under('Midpoint'), under('Starting')],
  UnderfrequencySlope2: [under('Endpoint'), under('Midpoint')],
  ...curve('Over', ''),
  ...curve('Under', ''),
  ...curve('Over', 'Battery'),
  ...curve('Under', 'Battery'),
};

/** A slope as it stands on the page; nothing for any other code. */
export function getSlopeDisplayValue(code: string, context: SettingContext): string | undefined {
  return Object.hasOwn(SLOPES, code) ? slopeText(slope(SLOPES[code], (field) => currentNumber(context, field))) : undefined;
}

/** All slopes of a device as it was read. */
export function assignSlopeValues(values: DeviceValues): Record<string, string> {
  const numberOf = (code: string) => asNumber(values[code]);
  return Object.fromEntries(Object.entries(SLOPES).map(([code, line]) => [code, slopeText(slope(line, numberOf))]));
}
