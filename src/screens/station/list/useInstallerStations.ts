import { useEffect, useState } from 'react';
import { showTag_ODM } from '../../../base/brandFeatures';
import { StationApi } from '../../../core/cloud/stationApi';
import type { StationCardInfo, StationCounts, StationSearch } from '../../../core/cloud/stationRecords';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { useLatest } from '../../../core/hooks/useLatest';
import { usePagedList } from '../../../core/hooks/usePagedList';
import { useAppDispatch, useAppSelector } from '../../../core/store';
import { getStationTypeListData } from '../../../core/store/common';
import { useI18nFormat } from '../../../i18n';
import type { FilterValues } from '../../../ui/forms/rules/filterValues';
import { loadTags } from '../tags/tagList';
import { filterOptions, filtersOf } from './filters';

/** The installer's stations page by page, what narrows them, and their stars. */
export function useInstallerStations() {
  const [status, setStatus] = useState<StationSearch['status']>('ALL');
  const [applied, apply] = useState<FilterValues>({});
  const [counts, setCounts] = useState<StationCounts>({});
  const latest = useLatest();
  const list = usePagedList(
    { ...filtersOf(applied), status },
    {
      onFocus: true,
      keyOf: (station: StationCardInfo) => station.stationId,
      async load(search, pageNo, pageSize) {
        const request = StationApi.getStationCardList({ ...search, sortRule: 'DESC', pageNo, pageSize });
        // The list tells of a failure.
        latest(request).then(
          (reply) => reply && setCounts(reply.stationStatus ?? {}),
          () => {},
        );
        const reply = await request;
        return reply && { items: reply.pageVO?.content, pageCount: reply.pageVO?.totalPageCount };
      },
    },
  );

  const [isFollowing, run] = useBusy();
  const { follow } = useHandlers({
    follow: ({ stationId, isFollowed }: StationCardInfo) =>
      run(async () => {
        if (!stationId) return;
        await (isFollowed ? StationApi.unfollowStation : StationApi.followStation)(stationId);
        list.edit((stations) => stations.map((one) => (one.stationId === stationId ? { ...one, isFollowed: !isFollowed } : one)));
      }),
  });
  return { list, status, setStatus, counts, apply, options: useFilterOptions(), follow, isFollowing };
}

function useFilterOptions() {
  const { t } = useI18nFormat();
  const dispatch = useAppDispatch();
  const types = useAppSelector(({ common }) => common.stationTypeList);
  const hasTypes = types.length > 0;
  useEffect(() => {
    if (!hasTypes) dispatch(getStationTypeListData());
  }, [dispatch, hasTypes]);
  const tags = useAnswer('tags', { onFocus: true, load: loadTags }).value ?? [];
  return filterOptions(t, types, showTag_ODM ? tags.map(({ id, name }) => ({ value: id, text: name })) : undefined);
}
