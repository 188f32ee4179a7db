import { decimalFormatter } from '../../base/numbers';
import { isGiven, isRecord } from '../../base/values';
import type { ChartOption } from './page/messages';

type Series = { name?: unknown; data?: unknown };

/** A point is a value, `[x, value]`, or either of them with its own style. */
const pointValue = (point: unknown): unknown => {
  if (Array.isArray(point)) return point.at(-1);
  return isRecord(point) ? pointValue(point.value) : point;
};
const isNumber = (value: unknown) => isGiven(value) && Number.isFinite(Number(value));

/** A chart in words, for a screen reader: each series with its latest value. */
export function spokenChart({ series }: ChartOption): string {
  return (Array.isArray(series) ? (series as Series[]) : [])
    .flatMap(({ name, data }) => {
      // "label,unit,…", as `ChartSeries` has it.
      const [label, unit = ''] = String(name ?? '').split(',');
      const latest = (Array.isArray(data) ? data : []).map(pointValue).findLast(isNumber);
      if (!label || latest === undefined) return [];
      return [`${label}: ${decimalFormatter(latest)} ${unit}`.trim()];
    })
    .join('; ');
}
