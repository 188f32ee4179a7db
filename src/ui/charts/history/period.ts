import { selectedStation } from '../../../base/records';
import { type DateKind, dateTextOf, dayText, today } from '../../shared/dates/calendar';
import type { DateTab } from '../../shared/dates/dateBar';
import { getDateFormatByDateType } from '../chartTime';

/** `date` is "2026-06-15", "2026-06", "2026", or empty for the whole life. */
export type Period = { date: string; dateType: DateKind };

/** A period as the cloud takes it. */
export type PeriodQuery = { date: string; dateType: 'DAY' | 'MONTH' | 'YEAR' | 'ALL_YEAR' };

const KINDS = {
  day: { name: 'past.day', cloud: 'DAY' },
  month: { name: 'past.month', cloud: 'MONTH' },
  year: { name: 'past.year', cloud: 'YEAR' },
  toDate: { name: 'overView.total', cloud: 'ALL_YEAR' },
} as const;

export const ALL_PERIODS: readonly DateKind[] = ['day', 'month', 'year', 'toDate'];
export const DAYS_ONLY: readonly DateKind[] = ['day'];

/** The day, month, year or life that holds a day. */
export const periodAround = (day: string, dateType: DateKind): Period => ({ date: dateTextOf(dateType, day), dateType });

export const queryOf = ({ date, dateType }: Period): PeriodQuery => ({ date: date.replaceAll('.', '-'), dateType: KINDS[dateType].cloud });

export const periodTabs = (kinds: readonly DateKind[], datePattern: string, t: (key: string) => string): DateTab[] =>
  kinds.map((dateType) => ({
    dateType,
    name: t(KINDS[dateType].name),
    pickerType: dateType === 'toDate' ? '' : getDateFormatByDateType(datePattern || 'YYYY.MM.DD', dateType),
  }));

/** The date where the station stands. Only that of the station in focus is known; for any other it is the phone's. */
export function stationToday(stationId?: string | number | null): string {
  const isInFocus = !stationId || String(stationId) === String(selectedStation.dateOf);
  return (isInFocus && dateTextOf('day', selectedStation.stationDate)) || dayText(today());
}
