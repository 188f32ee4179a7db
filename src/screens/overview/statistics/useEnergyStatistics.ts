import { OwnerStationApi, StationApi } from '../../../core/cloud/stationApi';
import { useAppSelector } from '../../../core/store';
import { useFigures } from '../useFigures';

type Input = {
  stationId?: string;
  /** Nothing is asked before the station's day is known. */
  stationDate?: string | null;
  liveAt?: number;
  /** A day, a month, a year, or empty for the whole life. */
  date: string;
};

/** The energy and money figures of one period; none while those of another one are on their way. */
export function useEnergyStatistics({ stationId, stationDate, liveAt, date }: Input) {
  const userType = useAppSelector(({ app }) => app.appUserInfo?.userType);
  const calls: Record<string, typeof OwnerStationApi.getPercentageDataByOwner | undefined> = {
    OWNER: OwnerStationApi.getPercentageDataByOwner,
    DISTRIBUTOR: StationApi.getPercentageDataByDis,
    PLANT: StationApi.getPercentageDataByDis,
  };
  const load = calls[userType ?? ''];
  const subject = load && stationId && stationDate ? `${stationId} ${date}` : undefined;
  return useFigures(subject, {
    liveAt,
    keepAs: 'station statistics',
    load: async () => load?.({ stationId: stationId ?? '', date }),
  });
}
