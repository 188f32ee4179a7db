import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useMemo, useRef, useState } from 'react';
import { Config } from '../../base/config';
import type { ChartSeriesReply, StationPeriod } from '../../core/cloud/stationRecords';
import { useHandlers } from '../../core/hooks/useHandlers';
import { useAppSelector } from '../../core/store';
import { useI18nFormat } from '../../i18n';
import {
  ALL_PERIODS,
  type ChosenPeriod,
  chosenPeriod,
  type Period,
  periodAround,
  periodTabs,
  queryOf,
} from '../../ui/charts/history/period';
import { type PreparedHistory, withoutValues } from '../../ui/charts/history/prepareHistory';
import type { History } from '../../ui/charts/history/useHistory';
import { useLook } from '../../ui/look/look';
import { dayText, today as phoneToday } from '../../ui/shared/dates/calendar';
import { chartFromReply } from './rules/stationSeries';
import { useFigures } from './useFigures';

type Input = {
  stationId?: string;
  /** The station's today: the chart stays on it until the user picks another period. */
  stationDate?: string | null;
  /** That day may still come. */
  isDayAwaited: boolean;
  liveAt?: number;
  /** Period and series outlast a visit to another page. */
  keepsChoice?: boolean;
  load: (period: StationPeriod) => Promise<ChartSeriesReply | null>;
};

/** What the user has chosen, for one station. */
type Choice = { stationId?: string; period?: ChosenPeriod; chosen: string[] };
const NO_CHOICE: Choice = { chosen: [] };

/** The station's chart with its period and series. The card and the full-screen view render this one state. */
export function useStationChart({ stationId, stationDate, isDayAwaited, liveAt, keepsChoice, load }: Input): History {
  const { t } = useI18nFormat();
  const look = useLook();
  const datePattern = useAppSelector((state) => state.app.dateType);
  const [held, setHeld] = useState(NO_CHOICE);
  const [isFull, setFull] = useState(false);
  const choice = held.stationId === stationId ? held : NO_CHOICE;
  useFocusEffect(useCallback(() => (keepsChoice ? undefined : () => setHeld(NO_CHOICE)), [keepsChoice]));

  const dateType = choice.period?.dateType ?? 'day';
  // The present period is not known before the station's day is.
  const known = choice.period?.date ?? (stationDate ? periodAround(stationDate, dateType).date : undefined);
  const hasPeriod = known !== undefined;
  const date = known ?? '';
  const period = useMemo((): Period => ({ date, dateType }), [date, dateType]);
  const answer = useFigures(stationId && hasPeriod ? `${stationId} ${dateType} ${date}` : undefined, {
    liveAt,
    isPaused: isFull,
    keepAs: 'station chart',
    load: () => load({ stationId: stationId ?? '', ...queryOf(period) }),
  });

  const { value: reply } = answer;
  const { chosen } = choice;
  const made = useMemo(
    () => reply && chartFromReply(reply, { period, chosen, look, datePattern, t }, Config.HEADER_KEY === 'VDR'),
    [reply, period, chosen, look, datePattern, t],
  );
  const prepared = useLastChart(made, stationId, dateType);

  const handlers = useHandlers({
    refresh: answer.ask,
    setPeriod(next: Period) {
      setHeld({ ...choice, stationId, period: stationDate ? chosenPeriod(next, stationDate) : next });
      if (next.date === date && next.dateType === dateType) answer.ask();
    },
    choose: (list: { key?: unknown }[]) => setHeld({ ...choice, stationId, chosen: list.map(({ key }) => String(key)) }),
  });

  const today = stationDate || dayText(phoneToday());
  const isLoading = answer.isWaiting || (!hasPeriod && isDayAwaited);
  const hasFailed = answer.hasFailed && !made;
  // The live values come every few seconds; the chart is rendered anew only for what is its own.
  return useMemo(() => {
    const tabs = periodTabs(ALL_PERIODS, datePattern, t);
    return {
      ...prepared,
      ...handlers,
      reply,
      period,
      today,
      datePattern,
      tabs,
      isLoading,
      hasFailed,
      isRefreshing: false,
      isFull,
      setFull,
    };
  }, [prepared, handlers, reply, period, today, datePattern, t, isLoading, hasFailed, isFull]);
}

const empty = (xAxisData: string[]): PreparedHistory => ({
  chart: { xAxisData, chartData: [] },
  options: [],
  shown: [],
  processPeakShifting: false,
});
/** Without an axis the chart does not even load its page: the live values come first. */
const nothingYet = empty([]);
const nothingNow = empty(['']);

/** While another period is on its way, the chart keeps its frame and legend, but none of the old values. */
function useLastChart(made: PreparedHistory | undefined, stationId: string | undefined, dateType: string): PreparedHistory {
  const last = useRef<{ made: PreparedHistory; stationId?: string; dateType: string }>(undefined);
  if (made) last.current = { made, stationId, dateType };
  const before = last.current?.made;
  const isSameStation = last.current?.stationId === stationId;
  const isSameType = last.current?.dateType === dateType;
  return useMemo(() => {
    if (made) return made;
    if (!before) return nothingYet;
    return isSameStation ? withoutValues(before, isSameType) : nothingNow;
  }, [made, before, isSameStation, isSameType]);
}
