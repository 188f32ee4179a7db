import { useEffect, useRef } from 'react';
import { OwnerStationApi } from '../../core/cloud/stationApi';
import { useAnswer } from '../../core/hooks/useAnswer';
import { useBusy } from '../../core/hooks/useBusy';
import { useExitOnBack } from '../../core/hooks/useExitOnBack';
import { useAppDispatch, useAppSelector } from '../../core/store';
import { listedAsShared, updateStationList } from '../../core/store/user';
import { countsAsShared } from '../device/shared/deviceFacts';
import { type OverviewCalls, useStationOverviewCore } from './useStationOverviewCore';

const LIST_MS = 600_000;
/** While there is no station to show. */
const FIRST_STATION_MS = 30_000;
const DETAIL_MS = 30_000;

const calls: OverviewCalls = {
  currentInfo: OwnerStationApi.getStationCurrentInfo,
  chart: OwnerStationApi.getStationPowerAndElectric,
  totals: OwnerStationApi.getTotalGe,
};

export type Navigation = { navigate: (name: string, params?: object) => void };

/** The owner's overview: the station that the owner has chosen, and what only owners have. */
export function useOwnerOverview() {
  const dispatch = useAppDispatch();
  const ownerSelectStation = useAppSelector(({ user }) => user.ownerSelectStation);
  const stationList = useAppSelector(({ user }) => user.stationList);
  const stationId = ownerSelectStation.id || undefined;
  useExitOnBack();

  // The station switcher keeps the choice within this list.
  const stations = useAnswer('own', {
    every: stationId ? LIST_MS : FIRST_STATION_MS,
    load: async () => {
      const list = await OwnerStationApi.getStationList({ searchFilter: '' });
      if (!list) return null;
      // Stations without an id cannot be shown, and do not mean that the owner has none.
      const usable = list.filter(({ _id }) => _id);
      return usable.length === 0 && list.length > 0 ? null : usable;
    },
  });
  useEffect(() => {
    if (stations.value) dispatch(updateStationList(stations.value));
  }, [dispatch, stations.value]);
  // Another station: the list may have changed since it came.
  const formerStation = useRef(stationId);
  useEffect(() => {
    if (formerStation.current && stationId && formerStation.current !== stationId) stations.ask();
    formerStation.current = stationId;
  });

  const detail = useAnswer(stationId, {
    every: DETAIL_MS,
    load: () => OwnerStationApi.getOwnerStationDetail({ stationId: stationId ?? '' }),
  });
  const listed = useAppSelector(({ user }) => listedAsShared(user, stationId));
  /** Whoever a station is shared with only reads it; so does everybody until the cloud has said whose it is. */
  const isShare = countsAsShared(detail.value, listed);

  const core = useStationOverviewCore(stationId, calls, { isShare });

  const [refreshLoading, refresh] = useBusy();
  return {
    ...core,
    ownerSelectStation,
    isShare,
    isEmpty: !stationId && stationList?.length === 0,
    /** There is no station to show, and the list of stations has not come. */
    hasNoList: !stationId && !stationList && stations.hasFailed,
    refreshLoading,
    onRefresh: () =>
      refresh(async () => {
        const list = stations.ask();
        detail.ask();
        await (stationId ? core.reload() : list);
      }),
  };
}

export type OwnerOverview = ReturnType<typeof useOwnerOverview>;
