import { offsetMinutes } from '../../../base/cloudTime';
import { twoDigits } from '../../../base/numbers';
import { DAY, minutesToTime, type Span } from '../time-of-use/dayTime';

export const slotLength = (dynamicInterval: string | undefined) => (dynamicInterval === 'MINUTE_15' ? 15 : 60);

/** A span of a certain day: the number of days since 1970, where the station stands. */
export type DaySpan = Span & { day: number };

/** The price slot of this moment where the station stands. `zone` is a label such as "UTC+01:00"; without one the phone's clock counts. */
export function currentSlot(now: Date, interval: number, zone?: string | null): DaySpan {
  const minutes = Math.floor(now.getTime() / 60_000) + offsetMinutes(zone, now);
  const start = Math.floor((minutes % DAY) / interval) * interval;
  return { start, end: start + interval, day: Math.floor(minutes / DAY) };
}

export const isOver = ({ day, end }: DaySpan, slot: DaySpan) => day < slot.day || (day === slot.day && end <= slot.start);

/** The times that one side can be set to: none lies before the current slot. */
export function offeredTimes(side: keyof Span, earliest: number, interval: number): number[] {
  const first = side === 'start' ? earliest : earliest + interval;
  return Array.from({ length: (DAY - earliest) / interval }, (_, index) => first + index * interval);
}

export interface TimeColumn {
  unit: 'hour' | 'minute';
  texts: string[];
  /** The time that each row sets. */
  times: number[];
  index: number;
}

const hourOf = (time: number) => Math.floor(time / 60);

/** The wheels of one side. Another hour keeps the minute where it has it, else takes its first: what is held is always what is shown. */
export function generatePickerData(held: number, offered: readonly number[], interval: number): TimeColumn[] {
  const inHour = (hour: number) => offered.filter((time) => hourOf(time) === hour);
  const column = (unit: TimeColumn['unit'], times: number[], textOf: (time: number) => string) => ({
    unit,
    times,
    texts: times.map(textOf),
    index: times.indexOf(held),
  });
  if (interval === 60) return [column('hour', [...offered], minutesToTime)];
  const hours = [...new Set(offered.map(hourOf))].map((hour) => inHour(hour).find((time) => time % 60 === held % 60) ?? inHour(hour)[0]);
  return [column('hour', hours, (time) => twoDigits(hourOf(time))), column('minute', inHour(hourOf(held)), (time) => twoDigits(time % 60))];
}

export const validateTimeSelection = ({ start, end }: Span) => start < end;
