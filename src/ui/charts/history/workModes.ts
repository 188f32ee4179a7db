import { listOf } from '../../../base/lists';
import type { ChartSeriesReply } from '../../../core/cloud/stationRecords';
import type { Look } from '../../look/look';
import { type ToUModeCode, type ToUModeStyle, toUModeMap, toUModeMapForNewUI } from '../chartTime';
import type { MarkArea } from '../series';

/** A stretch of the day in one time-of-use mode, in minutes, without its end. A mode that the app does not know has no style. */
export type ModeSpan = { from: number; to: number; style?: ToUModeStyle };

const DAY = 24 * 60;

export const workModeStyles = (look: Look) => (look === 'new' ? toUModeMapForNewUI : toUModeMap);

function minutesOf(time: string | undefined) {
  const found = /^(\d{1,2}):(\d{2})/.exec(time?.trim() ?? '');
  return found ? Number(found[1]) * 60 + Number(found[2]) : Number.NaN;
}

/** A range that runs over midnight is two spans; an end at 00:00 is the end of the day. */
function stretches(range: string): [from: number, to: number][] {
  const [start, end] = range.split('-');
  const [from, to] = [minutesOf(start), minutesOf(end) || (minutesOf(end) === 0 ? DAY : Number.NaN)];
  if (from < to) return [[from, to]];
  if (!(from > to)) return [];
  return [
    [from, DAY],
    [0, to],
  ];
}

export function modeSpans(periods: ChartSeriesReply['toUModeArrayList'], look: Look): ModeSpan[] {
  const styles = workModeStyles(look);
  return listOf(periods).flatMap(({ modeCode, timeArray }) => {
    const code = modeCode || 'GENERAL_MODE';
    const style = Object.hasOwn(styles, code) ? styles[code as ToUModeCode] : undefined;
    return listOf(timeArray).flatMap((range) => stretches(range).map(([from, to]) => ({ from, to, style })));
  });
}

export function modeAt(spans: ModeSpan[], time: string) {
  const minute = minutesOf(time);
  return spans.find(({ from, to }) => from <= minute && minute < to)?.style;
}

const fillOf = ({ areaColor, color }: ToUModeStyle) =>
  areaColor
    ? {
        type: 'linear',
        x: 0,
        y: 0,
        x2: 0,
        y2: 1,
        colorStops: [0.3, 0.02].map((a, offset) => ({ offset, color: `rgba(${areaColor}, ${a})` })),
      }
    : color;

/** The chart draws a band only between two labels of its axis, so each end moves to the nearest one. */
export function bandsOf(spans: ModeSpan[], labels: string[]): MarkArea[] {
  const times = labels.map((label) => ({ label, minute: minutesOf(label) })).filter(({ minute }) => !Number.isNaN(minute));
  if (times.length === 0) return [];
  const nearest = (minute: number) =>
    times.reduce((best, one) => (Math.abs(one.minute - minute) < Math.abs(best.minute - minute) ? one : best)).label;
  return spans.map(({ from, to, style }) => [
    { xAxis: nearest(from), ...(style && { itemStyle: { color: fillOf(style) } }) },
    { xAxis: nearest(to) },
  ]);
}
