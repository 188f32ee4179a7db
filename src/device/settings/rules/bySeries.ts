import { type SerialNumber, seriesOf } from '../../identity/snLayout';
import type { SettingContext } from '../types';
import { arm, never, type PrejudgementRule } from './conditions';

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
