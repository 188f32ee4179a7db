import { OwnerStationApi, StationApi } from '../../../core/cloud/stationApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useAppSelector } from '../../../core/store';
import type { ChartPeriod } from '../rules/chartFromReply';

/** As often as the totals and the chart beside them, so that the page agrees with itself. */
const EVERY = 30_000;

export type StatisticsProps = {
  stationId?: string;
  /** Nothing is asked before the station's day is known. */
  stationDate?: string;
  charParams: ChartPeriod;
  /** The rings are shown. */
  showPercent?: boolean;
};

/** The energy and money figures of one period; none while those of another one are on their way. */
export function useEnergyStatistics({ stationId, stationDate, charParams: { date } }: StatisticsProps) {
  const userType = useAppSelector(({ app }) => app.appUserInfo?.userType);
  const calls: Record<string, typeof OwnerStationApi.getPercentageDataByOwner | undefined> = {
    OWNER: OwnerStationApi.getPercentageDataByOwner,
    DISTRIBUTOR: StationApi.getPercentageDataByDis,
    PLANT: StationApi.getPercentageDataByDis,
  };
  const load = calls[userType ?? ''];
  const subject = load && stationId && stationDate && date !== null ? `${stationId} ${date}` : undefined;
  const answer = useAnswer(subject, {
    every: EVERY,
    keepAs: 'station statistics',
    load: async () => load?.({ stationId: stationId ?? '', date: date ?? '' }),
  });
  return answer.value;
}
