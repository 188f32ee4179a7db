import { decimalFormatter } from '../../base/numbers';
import type { ChartOption } from './page/messages';

type Series = { name?: unknown; data?: unknown };

const pointValue = (point: unknown) => (point && typeof point === 'object' && 'value' in point ? point.value : point);
const isValue = (value: unknown) => value !== null && value !== '' && Number.isFinite(Number(Array.isArray(value) ? value.at(-1) : value));

/** A chart in words, for a screen reader: each series with its latest value. */
export function spokenChart({ series }: ChartOption): string {
  return (Array.isArray(series) ? (series as Series[]) : [])
    .flatMap(({ name, data }) => {
      // "label,unit,…", as `ChartSeries` has it.
      const [label, unit = ''] = String(name ?? '').split(',');
      const latest = (Array.isArray(data) ? data : []).map(pointValue).findLast(isValue);
      if (!label || latest === undefined) return [];
      return [`${label}: ${decimalFormatter(Array.isArray(latest) ? latest.at(-1) : latest)} ${unit}`.trim()];
    })
    .join('; ');
}
