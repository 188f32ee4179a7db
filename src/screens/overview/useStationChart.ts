import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useMemo, useRef, useState } from 'react';
import { Config } from '../../base/config';
import type { ChartSeriesReply, StationPeriod } from '../../core/cloud/stationRecords';
import { useHandlers } from '../../core/hooks/useHandlers';
import { useAppSelector } from '../../core/store';
import { useI18nFormat } from '../../i18n';
import { dateTextOf, dayText, today as phoneToday } from '../../ui/shared/dates/calendar';
import type { DateBarChange } from '../../ui/shared/dates/dateBar';
import { type ChartOfReply, type ChartPeriod, chartFromReply, withoutValues } from './rules/chartFromReply';
import { getTabList } from './rules/tabList';
import { useFigures } from './useFigures';

const NO_SELECTION: string[] = [];

type Input = {
  stationId?: string;
  /** The station's today: the chart stays on it until the user picks another period. */
  stationDate?: string | null;
  /** That day may still come. */
  isDayAwaited: boolean;
  liveAt?: number;
  load: (period: StationPeriod) => Promise<ChartSeriesReply | null>;
};

/** What the user has chosen since the page was last opened, for one station. */
type Choice = { stationId?: string; period?: ChartPeriod; selection: string[] };

/** The station's chart with its date bar and series. Every return to the page starts it on the station's today. */
export function useStationChart({ stationId, stationDate, isDayAwaited, liveAt, load }: Input) {
  const { t } = useI18nFormat();
  const datePattern = useAppSelector((state) => state.app.dateType);
  const [held, setHeld] = useState<Choice>({ selection: NO_SELECTION });
  const [showChartModal, setShowChartModal] = useState(false);
  const choice = held.stationId === stationId ? held : { selection: NO_SELECTION };
  useFocusEffect(useCallback(() => () => setHeld({ selection: NO_SELECTION }), []));

  const today = stationDate || null;
  const { date, dateType } = choice.period ?? { date: today, dateType: 'day' };
  const charParams = useMemo((): ChartPeriod => ({ date, dateType }), [date, dateType]);
  const subjectOf = (period: ChartPeriod) =>
    stationId && period.date !== null ? `${stationId} ${period.dateType} ${period.date}` : undefined;
  const subject = subjectOf(charParams);
  const answer = useFigures(subject, {
    liveAt,
    isPaused: showChartModal,
    keepAs: 'station chart',
    load: () =>
      load({
        stationId: stationId ?? '',
        date: (date ?? '').replaceAll('.', '-'),
        dateType: dateType === 'toDate' ? 'ALL_YEAR' : dateType.toUpperCase(),
      }),
  });

  const { selection } = choice;
  const made = useMemo(
    () =>
      answer.value &&
      chartFromReply(answer.value, {
        period: charParams,
        selection,
        hidesBattery: Config.HEADER_KEY === 'VDR',
        datePattern,
        t,
      }),
    [answer.value, charParams, selection, datePattern, t],
  );
  const { chart, choices, shown } = useLastChart(made, stationId, dateType);

  const choose = (more: Partial<Choice>) => setHeld({ ...choice, stationId, ...more });
  const show = (period: ChartPeriod) => {
    choose({ period });
    if (subjectOf(period) === subject) answer.ask();
  };

  const handlers = useHandlers({
    reload: answer.ask,
    /** A tab always leads back to the present day, month or year. */
    handleTabDateChange: ({ currentType }: Pick<DateBarChange, 'currentType'>) =>
      show({ dateType: currentType, date: currentType === 'toDate' ? '' : dateTextOf(currentType, stationDate || dayText(phoneToday())) }),
    handleDateChange: ({ currentDate, currentType }: Pick<DateBarChange, 'currentDate' | 'currentType'>) =>
      show({ dateType: currentType, date: currentDate }),
    handleParamChange: (list: { key?: unknown }[]) => choose({ selection: list.map(({ key }) => String(key)) }),
    handleShowFullScreen: () => setShowChartModal(true),
    /** Takes over the period and the series that the full-screen chart ended with. */
    handleCloseFullScreen: (ended?: { period: ChartPeriod; selection: string[] }) => {
      if (ended) choose(ended);
      setShowChartModal(false);
    },
  });

  const loading = answer.isWaiting || (date === null && isDayAwaited);
  const { handleTabDateChange, handleDateChange } = handlers;
  // The live values come every few seconds; the chart is drawn anew only for what is its own.
  return useMemo(() => {
    const tabList = getTabList(datePattern, t);
    const shownDate = charParams.date ?? '';
    return {
      ...handlers,
      charParams,
      chartProps: { ...chart, loading },
      dataSource: choices,
      params: shown,
      tabList,
      showChartModal,
      /** What the date bars of both looks are given. */
      dateBar: {
        tabList,
        params: { date: shownDate, dateType: charParams.dateType },
        defaultDate: shownDate,
        defaultDateType: charParams.dateType,
        rightDisabledDate: stationDate || undefined,
        disabled: loading,
        tabCallback: handleTabDateChange,
        previousDayCallback: handleDateChange,
        nextDayCallback: handleDateChange,
        pickerConfirmCallback: handleDateChange,
      },
    };
  }, [
    handlers,
    handleTabDateChange,
    handleDateChange,
    charParams,
    chart,
    loading,
    choices,
    shown,
    datePattern,
    t,
    showChartModal,
    stationDate,
  ]);
}

export type StationChart = ReturnType<typeof useStationChart>;

const empty = (xAxisData: string[]): ChartOfReply => ({ chart: { xAxisData, chartData: [] }, choices: [], shown: [] });
/** Without an axis the chart does not even load its page: the live values come first. */
const nothingYet = empty([]);
const nothingNow = empty(['']);

/** While another period is on its way, the chart keeps its frame and legend, but none of the old values. */
function useLastChart(made: ChartOfReply | undefined, stationId: string | undefined, dateType: string): ChartOfReply {
  const last = useRef<{ made: ChartOfReply; stationId?: string; dateType: string }>(undefined);
  if (made) last.current = { made, stationId, dateType };
  const before = last.current;
  const isSameStation = before?.stationId === stationId;
  const isSameType = before?.dateType === dateType;
  return useMemo(() => {
    if (made) return made;
    if (!before) return nothingYet;
    return isSameStation ? { ...before.made, chart: withoutValues(before.made.chart, isSameType) } : nothingNow;
  }, [made, before, isSameStation, isSameType]);
}
