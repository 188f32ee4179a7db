import { twoDigits } from '../../base/numbers';

/** Minutes since midnight of "08:30"; NaN for anything else. */
export function timeToMinutes(time: string): number {
  const parts = /^([01]?\d|2[0-4]):([0-5]?\d)$/.exec(time);
  return parts ? Number(parts[1]) * 60 + Number(parts[2]) : Number.NaN;
}

/** The two bytes of a time register. */
export interface TimePair {
  time1?: number | string;
  time2?: number | string;
}

/** A time of day as a register holds it: the hour in the high byte, the minute in the low one. Null for no time. */
export function timeToRegister(time: string): number | null {
  const minutes = timeToMinutes(time);
  return Number.isNaN(minutes) ? null : Math.floor(minutes / 60) * 256 + (minutes % 60);
}

export const readTimePair = (register: number): Required<TimePair> => ({ time1: register >> 8, time2: register & 0xff });

/** "08:05"; "--:--" when it is no time of day, "" when nothing was read. */
export function formaTime({ time1, time2 }: TimePair = {}): string {
  if (time1 === undefined && time2 === undefined) return '';
  const [hour, minute] = [Number(time1 ?? Number.NaN), Number(time2 ?? Number.NaN)];
  if (!(hour >= 0 && hour <= 23 && minute >= 0 && minute <= 59)) return '--:--';
  return [hour, minute].map(twoDigits).join(':');
}

/** The switches in an enable word. One that was never set holds all ones, and switches nothing on. */
export const switchesOf = (word: number) => (word === 0xffff ? 0 : word);

/** The lowest bits of a number as "0" and "1", bit 0 first. */
export const formatEnableBits = (bits = 0, width = 2): string[] =>
  Array.from({ length: width }, (_, index) => String(Math.floor(bits / 2 ** index) % 2));

type Interval = readonly [from: number, to: number];

/** A range whose end is not after its start runs over midnight; it then covers the whole day when both are the same. */
const intervals = (start: number, end: number): Interval[] =>
  end <= start
    ? [
        [start, 1440],
        [0, end],
      ]
    : [[start, end]];

const overlap = (some: Interval[], others: Interval[]) => some.some(([a, b]) => others.some(([c, d]) => a < d && b > c));

/** Whether a time range overlaps one of the groups. A group from 00:00 to 00:00 is not set. */
export function isTimeRangeOverlap<Start extends string = 'startTime', End extends string = 'endTime'>(
  groups: readonly Readonly<Record<Start | End, string>>[],
  start: string,
  end: string,
  startKey = 'startTime' as Start,
  endKey = 'endTime' as End,
): boolean {
  const wanted = intervals(timeToMinutes(start), timeToMinutes(end));
  return groups.some((group) => {
    const [from, to] = [timeToMinutes(group[startKey]), timeToMinutes(group[endKey])];
    return !(from === 0 && to === 0) && overlap(wanted, intervals(from, to));
  });
}

const SAME_TIMES = 'directConnection.chargeManager.startAndEndTimeCannotRepeated';
const OVERLAP = 'directConnection.chargeManager.daySelectError';

/** The first problem among several groups: one that starts when it ends, or two that overlap. */
export function isTimeOverlap(groups: readonly { startTime: string; endTime: string }[] = []): { flag: boolean; tip?: string } {
  if (groups.length < 2) return { flag: false };
  const times = groups.map(({ startTime, endTime }) => [timeToMinutes(startTime), timeToMinutes(endTime)] as const);
  const isPoint = ([start, end]: Interval) => start === end;
  for (const [index, group] of times.entries()) {
    if (isPoint(group)) return { flag: true, tip: SAME_TIMES };
    for (const later of times.slice(index + 1)) {
      if (isPoint(later)) return { flag: true, tip: SAME_TIMES };
      if (overlap(intervals(...group), intervals(...later))) return { flag: true, tip: OVERLAP };
    }
  }
  return { flag: false };
}
