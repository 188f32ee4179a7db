import { twoDigits } from '../../../base/numbers';

/**
 * Calendar arithmetic on date texts ("2024-05-06", "2024-05", "2024"). It never goes through local midnight of a
 * time zone, so a change of summer time cannot move a day.
 */
export type DateKind = 'day' | 'month' | 'year' | 'toDate';
export type CalendarDay = { year: number; month: number; day: number };

const four = (value: number) => String(value).padStart(4, '0');

export const daysInMonth = (year: number, month: number) => new Date(Date.UTC(year, month, 0)).getUTCDate();

export const dayText = ({ year, month, day }: CalendarDay) => `${four(year)}-${twoDigits(month)}-${twoDigits(day)}`;

/** The day that a text names; a missing month or day counts as the first. */
export function readDay(text: string | null | undefined): CalendarDay | null {
  const match = /^\s*(\d{4})(?:[-./](\d{1,2}))?(?:[-./](\d{1,2}))?/.exec(text ?? '');
  if (!match) return null;
  return { year: Number(match[1]), month: Number(match[2] ?? 1), day: Number(match[3] ?? 1) };
}

/** Reads a text or a date of the phone's time zone. */
export function toDay(value: Date | string | number | null | undefined): CalendarDay | null {
  if (value === null || value === undefined || value === '') return null;
  if (typeof value === 'string') return readDay(value);
  const date = new Date(value);
  if (Number.isNaN(date.getTime())) return null;
  return { year: date.getFullYear(), month: date.getMonth() + 1, day: date.getDate() };
}

/** Local midnight of a day. */
export const toLocalDate = ({ year, month, day }: CalendarDay) => new Date(year, month - 1, day);

export const today = (): CalendarDay => toDay(new Date()) as CalendarDay;

/** The phone's present time as "YYYY-MM-DD HH:mm:ss". */
export const nowText = (now = new Date()) =>
  `${dayText(toDay(now) as CalendarDay)} ${[now.getHours(), now.getMinutes(), now.getSeconds()].map(twoDigits).join(':')}`;

/** A date text cut or filled to the layout of a kind; any kind but day, month and year gives the empty text. */
export function dateTextOf(kind: string, value: Date | string | null | undefined): string {
  const day = toDay(value);
  if (!day) return '';
  const text = dayText(day);
  if (kind === 'day') return text;
  if (kind === 'month') return text.slice(0, 7);
  return kind === 'year' ? text.slice(0, 4) : '';
}

export function addDays(text: string, count: number): string {
  const day = readDay(text);
  if (!day) return '';
  return new Date(Date.UTC(day.year, day.month - 1, day.day + count)).toISOString().slice(0, 10);
}

export function addMonths(text: string, count: number): string {
  const day = readDay(text);
  if (!day) return '';
  return new Date(Date.UTC(day.year, day.month - 1 + count, 1)).toISOString().slice(0, 7);
}

const FIELDS = ['YYYY', 'MM', 'DD'];
const FIELD_COUNT: Record<string, number> = { day: 3, month: 2, year: 1, toDate: 0, ALL_YEAR: 0 };

/**
 * Shows a date text in a pattern such as "DD.MM.YYYY". Fields that the text or the kind does not have are left out
 * with their separator: the month "2024-05" shows as "05.2024".
 */
export function formatDateString(text: string | null | undefined, kind: string, pattern?: string | null): string {
  const parts = (text ?? '').trim().split(/[-./ T]/, 3);
  if (!/^\d{4}$/.test(parts[0])) return '';
  const known = Math.min(parts.length, FIELD_COUNT[kind] ?? 3);
  let shown = '';
  let last = 0;
  const layout = pattern || 'YYYY-MM-DD';
  for (const match of layout.matchAll(/YYYY|MM|DD/g)) {
    const field = FIELDS.indexOf(match[0]);
    if (field < known) shown += (shown && layout.slice(last, match.index)) + parts[field].padStart(2, '0');
    last = match.index + match[0].length;
  }
  return shown;
}
