import { type SerialNumber, seriesOf } from '../../identity/snLayout';
import type { SettingContext } from '../types';
import { arm, dsp, is, isNot, never, type PrejudgementRule } from './conditions';

type Conditions = readonly PrejudgementRule[];

/** The entry for the series of a device. Keys name one or more series: { '30 31': ..., '43': ... }. */
export function ofSeries<T>(table: Record<string, T>, sn: SerialNumber): T | undefined {
  const series = seriesOf(sn);
  return series ? Object.entries(table).find(([key]) => key.split(' ').includes(series))?.[1] : undefined;
}

/** Conditions that differ by series; a series that is not named never shows the setting. */
export const bySeries =
  (table: Record<string, Conditions>, otherwise: Conditions = never) =>
  ({ sn }: SettingContext): Conditions =>
    ofSeries(table, sn) ?? otherwise;

/** These conditions and, but for series 43, whose first firmware has it all, this ARM version. */
export const since =
  (version: string, ...conditions: PrejudgementRule[]) =>
  ({ sn }: SettingContext): Conditions =>
    seriesOf(sn) === '43' ? conditions : [...conditions, arm(version)];

const notSlave = isNot('deviceRole', 1);

// Both sets of settings show these alike.
const delaysOutput = is('outputDelay', 1);
export const outputDelayTimeShown = bySeries({
  '30 31 42 43 44 46': [delaysOutput],
  32: [arm(6), dsp(5), delaysOutput],
  40: [arm(4), dsp(1), delaysOutput],
  41: [arm(4), dsp(2), delaysOutput],
});

export const antiRefluxModeShown = bySeries({
  30: [arm('8.08'), dsp('4.00'), notSlave],
  31: [arm('8.08'), dsp('2.20'), notSlave],
  40: [arm('8.20'), dsp('2.20'), notSlave],
  42: [arm('8.20'), notSlave],
  '43 44': [arm('8.20'), dsp('1.10'), notSlave],
});
