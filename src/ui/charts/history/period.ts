import { useState } from 'react';
import { selectedStation, stationOffsets } from '../../../base/records';
import { type DateKind, dateTextOf } from '../../shared/dates/calendar';
import type { DateTab } from '../../shared/dates/dateBar';
import { useDay } from '../../shared/dates/stationDay';
import { getDateFormatByDateType } from '../chartTime';

type StationId = string | number | null | undefined;

/** `date` is "2026-06-15", "2026-06", "2026", or empty for the whole life. */
export type Period = { date: string; dateType: DateKind };

/** A chosen period. Without a date it is the present one, also after midnight. */
export type ChosenPeriod = { dateType: DateKind; date?: string };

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

/** What is kept of a choice: the press of a tab, which leads to the present period, picks no date. */
export const chosenPeriod = (period: Period, today: string): ChosenPeriod =>
  period.date === periodAround(today, period.dateType).date ? { dateType: period.dateType } : period;

export const queryOf = ({ date, dateType }: Period): PeriodQuery => ({ date: date.replaceAll('.', '-'), dateType: KINDS[dateType].cloud });

export const periodTabs = (kinds: readonly DateKind[], datePattern: string, t: (key: string) => string): DateTab[] =>
  kinds.map((dateType) => ({
    dateType,
    name: t(KINDS[dateType].name),
    pickerType: dateType === 'toDate' ? '' : getDateFormatByDateType(datePattern || 'YYYY.MM.DD', dateType),
  }));

/** The date where a page's station stands: that of the station in focus when the page opened, if it names none. Unknown, it is the phone's. */
export function useStationToday(stationId?: StationId): string {
  const [inFocus] = useState(selectedStation.dateOf);
  return useDay(stationOffsets.get(String(stationId || inFocus)));
}
