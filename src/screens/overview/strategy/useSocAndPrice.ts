/*
 * Loads the state of charge and prices of one inverter and turns them into chart data. The slot
 * length comes from the user's pick or else from the tariff, and is part of what is asked. The
 * look, the date pattern and the language enter only when the chart is prepared, so changing them
 * redraws the last reply.
 */
import { useMemo, useState } from 'react';
import { StationApi } from '../../../core/cloud/stationApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { useStationToday } from '../../../ui/charts/history/period';
import { prepareHistory, type SeriesRules } from '../../../ui/charts/history/prepareHistory';
import type { ChartData } from '../../../ui/charts/series';
import { type Look, useLook } from '../../../ui/look/look';
import { withSocName } from '../rules/stationSeries';

/**
 * The order matters to `IntervalSwitcher`, which translates between places and lengths.
 */
export const INTERVALS = [15, 60] as const;
export type Interval = (typeof INTERVALS)[number];

const EVERY_MS = 30_000;
/**
 * One shared object, so the chart gets the same reference for as long as there is no reply.
 */
const NO_VALUES: ChartData = { chartData: [], xAxisData: [''] };

/** In the dark look a shadow lies under the lines: fills in their own colours would cover each other. */
const SHADOW = {
  color: {
    type: 'linear',
    x: 0,
    y: 0,
    x2: 0,
    y2: 1,
    colorStops: [0.85, 0].map((alpha, offset) => ({ offset, color: `rgba(15, 15, 16, ${alpha})` })),
  },
};
const RULES: Record<Look, SeriesRules> = { classic: {}, new: { restyle: (series) => ({ ...series, areaStyle: SHADOW }) } };

/** The day's state of charge and prices of one inverter, in slots of the tariff's length until the user picks the other. */
export function useSocAndPrice(sn: string, dynamicInterval: string, stationDate: string | undefined) {
  const { t } = useI18nFormat();
  const look = useLook();
  const datePattern = useAppSelector((state) => state.app.dateType);
  const [picked, setPicked] = useState<{ minutes: Interval; under: string }>();
  // A pick counts only under the tariff interval it was made for. With 'MINUTE_60' the start is
  // 60, and picking 15 holds until the interval changes; 'MINUTE_15' then gives 15 by itself.
  const minutes: Interval = picked?.under === dynamicInterval ? picked.minutes : dynamicInterval.includes('15') ? 15 : 60;
  const today = useStationToday();
  const date = stationDate ?? today;

  // The request carries no date, but the date is part of the subject, so a reply belongs to one
  // day.
  const answer = useAnswer({ sn, minutes, date }, { every: EVERY_MS, load: () => StationApi.GetSocAndPrice(minutes, sn) });
  const { value, hasFailed, refresh } = answer;
  const chart = useMemo(
    () =>
      value
        ? prepareHistory(withSocName(value), { period: { date, dateType: 'day' }, chosen: [], look, datePattern, t }, RULES[look]).chart
        : NO_VALUES,
    [value, date, look, datePattern, t],
  );
  const isLoading = answer.isWaiting || answer.isRefreshing;
  return {
    chart,
    isLoading,
    hasFailed,
    refresh,
    minutes,
    setMinutes: (next: Interval) => setPicked({ minutes: next, under: dynamicInterval }),
  };
}
