import { useMemo, useState } from 'react';
import { StationApi } from '../../../core/cloud/stationApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { stationToday } from '../../../ui/charts/history/period';
import { prepareHistory } from '../../../ui/charts/history/prepareHistory';
import type { ChartData } from '../../../ui/charts/series';
import { useLook } from '../../../ui/look/look';
import { withSocName } from '../rules/stationSeries';

export const INTERVALS = [15, 60] as const;
export type Interval = (typeof INTERVALS)[number];

const EVERY_MS = 30_000;
const NO_VALUES: ChartData = { chartData: [], xAxisData: [''] };

/** The day's state of charge and prices of one inverter, in slots of the tariff's length until the user picks the other. */
export function useSocAndPrice(sn: string, dynamicInterval: string, stationDate: string | undefined) {
  const { t } = useI18nFormat();
  const look = useLook();
  const datePattern = useAppSelector((state) => state.app.dateType);
  const [picked, setPicked] = useState<{ minutes: Interval; under: string }>();
  const minutes: Interval = picked?.under === dynamicInterval ? picked.minutes : dynamicInterval.includes('15') ? 15 : 60;
  const date = stationDate ?? stationToday();

  const { value, isWaiting } = useAnswer({ sn, minutes, date }, { every: EVERY_MS, load: () => StationApi.GetSocAndPrice(minutes, sn) });
  const chart = useMemo(
    () =>
      value ? prepareHistory(withSocName(value), { period: { date, dateType: 'day' }, chosen: [], look, datePattern, t }).chart : NO_VALUES,
    [value, date, look, datePattern, t],
  );
  return { chart, isWaiting, minutes, setMinutes: (next: Interval) => setPicked({ minutes: next, under: dynamicInterval }) };
}
