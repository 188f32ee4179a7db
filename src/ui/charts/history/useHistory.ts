import { useMemo, useRef, useState } from 'react';
import type { ChartSeriesReply } from '../../../core/cloud/stationRecords';
import { type Given, type Subject, subjectKey } from '../../../core/hooks/subject';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { useLook } from '../../look/look';
import type { DateKind } from '../../shared/dates/calendar';
import type { ChartData } from '../series';
import { ALL_PERIODS, chosenPeriod, type Period, type PeriodQuery, periodAround, periodTabs, queryOf, useStationToday } from './period';
import { type HistoryView, type PreparedHistory, prepareHistory, type SeriesRules, withoutValues } from './prepareHistory';

export type HistoryOptions<S extends Subject, R extends ChartSeriesReply = ChartSeriesReply> = {
  load: (subject: Given<S>, query: PeriodQuery) => Promise<R | null | undefined>;
  rules?: SeriesRules;
  /** Builds the chart in place of the rules, where there is no choice of series. The same function at every render. */
  draw?: (reply: R, view: HistoryView) => ChartData;
  /** The first period shown, where that is not the present one. */
  start?: Period;
  /** The days that can be chosen, where they are not all until today. */
  bounds?: { first: string; last: string };
  /** Fetches again whenever the user comes back to the page. */
  onFocus?: boolean;
  /** The tabs of the date bar; with one there are none. */
  periods?: readonly DateKind[];
  /** The first day shown, and the last that can be chosen. Without it, that of the station in focus when the page opened. */
  today?: string;
  /** Polls at this interval, in milliseconds. */
  every?: number;
};

const NOTHING: PreparedHistory = { chart: { chartData: [], xAxisData: [''] }, options: [], shown: [], processPeakShifting: false };
const NONE: string[] = [];

/**
 * The history of a subject (a device, or a device with some fields): its period, its series and its chart. The card and the full-screen
 * view draw the same state, and the chart always belongs to the period: while another one loads, or after it has failed, it has no values.
 */
export function useHistory<S extends Subject, R extends ChartSeriesReply = ChartSeriesReply>(subject: S, options: HistoryOptions<S, R>) {
  const inFocus = useStationToday();
  const { load, rules, draw, start, bounds, onFocus, periods = ALL_PERIODS, today = inFocus, every } = options;
  const { t } = useI18nFormat();
  const look = useLook();
  const datePattern = useAppSelector((state) => state.app.dateType);
  const [picked, setPeriod] = useState(start && chosenPeriod(start, today));
  const [chosen, setChosen] = useState(NONE);
  const [isFull, setFull] = useState(false);
  const dateType = picked?.dateType ?? periods[0];
  const date = picked?.date ?? periodAround(today, dateType).date;

  const key = subjectKey(subject);
  const answer = useAnswer(key && { key, date, dateType }, {
    every,
    onFocus,
    load: () => load(subject as Given<S>, queryOf({ date, dateType })),
  });
  const made = useMemo(() => {
    if (!answer.value) return undefined;
    const view = { period: { date, dateType }, chosen, look, datePattern, t };
    return draw ? { ...NOTHING, chart: draw(answer.value, view) } : prepareHistory(answer.value, view, rules);
  }, [answer.value, date, dateType, chosen, look, datePattern, t, rules, draw]);

  const last = useRef<{ made: PreparedHistory; key?: string; dateType: DateKind }>(undefined);
  if (made && last.current?.made !== made) last.current = { made, key, dateType };
  const before = last.current?.key === key ? last.current : undefined;
  const prepared = useMemo(
    () => made ?? (before ? withoutValues(before.made, before.dateType === dateType) : NOTHING),
    [made, before, dateType],
  );

  const isLoading = answer.isWaiting || (answer.isRefreshing && !made);
  return {
    ...prepared,
    /** For a page that reads more of it than the chart. */
    reply: answer.value,
    period: { date, dateType },
    today,
    ...(bounds && { bounds }),
    datePattern,
    tabs: useMemo(() => periodTabs(periods, datePattern, t), [periods, datePattern, t]),
    isLoading,
    hasFailed: answer.hasFailed && !made && !isLoading,
    isRefreshing: answer.isRefreshing,
    refresh: answer.refresh,
    setPeriod: (period: Period) => setPeriod(chosenPeriod(period, today)),
    choose: (list: { key?: unknown }[]) => setChosen(list.map((option) => String(option.key))),
    isFull,
    setFull,
  };
}

export type History = ReturnType<typeof useHistory<Subject, ChartSeriesReply>>;
