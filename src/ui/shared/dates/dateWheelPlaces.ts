import { type CalendarDay, daysInMonth, dayText } from './calendar';
import { clampRow } from './wheelRows';

/** The calendar wheel: what its three columns offer, and what a turn of one column does to the others. */
export type DateWheelLimits = { min: CalendarDay | null; max: CalendarDay | null; yearRange?: { start: number; end: number } };
export type DateWheelColumn = 'year' | 'month' | 'day';
/** The selection, kept as places in the lists: a turn of the year keeps the month's place, not its name. */
export type DateWheelPlaces = Record<DateWheelColumn, number>;

const range = (first: number, last: number) => Array.from({ length: Math.max(0, last - first + 1) }, (_, i) => first + i);

const yearsOf = ({ min, max, yearRange = { start: 1900, end: 2100 } }: DateWheelLimits) =>
  range(min?.year ?? yearRange.start, max?.year ?? yearRange.end);

const monthsOf = ({ min, max }: DateWheelLimits, year: number) =>
  range(year === min?.year ? min.month : 1, year === max?.year ? max.month : 12);

function daysOf({ min, max }: DateWheelLimits, year: number, month: number) {
  const first = year === min?.year && month === min.month ? min.day : 1;
  const last = year === max?.year && month >= max.month ? max.day : daysInMonth(year, month);
  return range(first, last);
}

/** The three lists as they stand for a selection. */
export function dateWheelLists(limits: DateWheelLimits, places: DateWheelPlaces): Record<DateWheelColumn, number[]> {
  const year = yearsOf(limits);
  const month = monthsOf(limits, year[places.year]);
  return { year, month, day: daysOf(limits, year[places.year], month[places.month]) };
}

/** The selection for a day; what the lists do not hold opens on their first entry. */
export function dateWheelPlaces(limits: DateWheelLimits, value: CalendarDay): DateWheelPlaces {
  const find = (list: number[], entry: number) => Math.max(0, list.indexOf(entry));
  const years = yearsOf(limits);
  const year = find(years, value.year);
  const months = monthsOf(limits, years[year]);
  const month = find(months, value.month);
  return { year, month, day: find(daysOf(limits, years[year], months[month]), value.day) };
}

export function turnDateWheel(limits: DateWheelLimits, places: DateWheelPlaces, column: DateWheelColumn, place: number): DateWheelPlaces {
  const next = { ...places, [column]: place };
  next.year = clampRow(next.year, yearsOf(limits).length);
  next.month = clampRow(next.month, dateWheelLists(limits, next).month.length);
  next.day = clampRow(next.day, dateWheelLists(limits, next).day.length);
  return next;
}

/** The selected day, or null when the limits leave no day to choose. */
export function selectedDay(limits: DateWheelLimits, places: DateWheelPlaces): CalendarDay | null {
  const lists = dateWheelLists(limits, places);
  const [year, month, day] = [lists.year[places.year], lists.month[places.month], lists.day[places.day]];
  return year === undefined || month === undefined || day === undefined ? null : { year, month, day };
}

/** The columns that a format shows, in its order, and the length of the date text that the choice is handed back in. */
export function dateWheelFormat(format: string): { columns: DateWheelColumn[]; textOf: (day: CalendarDay) => string } {
  const layout = format.toUpperCase();
  const fields: [DateWheelColumn, number][] = [
    ['year', layout.indexOf('YYYY')],
    ['month', layout.indexOf('MM')],
    ['day', layout.indexOf('DD')],
  ];
  const shown = fields.filter(([, at]) => at >= 0).sort((a, b) => a[1] - b[1]);
  const columns = shown.length ? shown.map(([column]) => column) : fields.map(([column]) => column);
  const has = (column: DateWheelColumn) => columns.includes(column);
  const length = has('year') && !has('day') ? (has('month') ? 7 : 4) : 10;
  return { columns, textOf: (day) => dayText(day).slice(0, length) };
}
