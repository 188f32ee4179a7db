import { useEffect, useLayoutEffect } from 'react';
import { selectedStation, stationOffsets } from '../../../base/records';
import type { Navigation } from '../../../base/routes';
import { OwnerStationApi } from '../../../core/cloud/stationApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useAppDispatch, useAppSelector } from '../../../core/store';
import { updateStationList } from '../../../core/store/user';
import { useI18nFormat } from '../../../i18n';
import { Empty } from '../../../ui/look/Empty';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { stationOffset } from '../../../ui/shared/dates/stationDay';
import { OwnerStationTitle } from '../../../ui/station/OwnerStationTitle';
import { OWNER_LIST } from '../shared/backToDeviceList';
import { fetchFlatList, isStationShared } from '../shared/deviceFacts';
import { AddDeviceMenu } from './AddDeviceMenu';
import { StationDevices } from './StationDevices';
import type { ListParams } from './useStationDevices';

/** The owner's stations, and what the page needs to know of the selected one. */
function useOwnerStation() {
  const dispatch = useAppDispatch();
  const stationId = useAppSelector(({ user }) => user.ownerSelectStation.id);

  // The station switcher keeps the choice within this list.
  const stations = useAnswer('own', { onFocus: true, load: () => OwnerStationApi.getStationList({ searchFilter: '' }) });
  useEffect(() => {
    if (stations.value) dispatch(updateStationList(stations.value));
  }, [dispatch, stations.value]);

  const shared = useAnswer(stationId, { onFocus: true, load: isStationShared });
  const isShare = shared.value ?? true;
  const count = useAnswer(!isShare && stationId, { onFocus: true, load: async (id) => (await fetchFlatList(id, true)).length });

  // The devices' history pages start at the station's own today.
  const live = useAnswer(stationId, { load: (id) => OwnerStationApi.getStationCurrentInfo({ stationId: id }) });
  useEffect(() => {
    const offset = stationOffset(live.value);
    if (!stationId || offset === undefined) return;
    stationOffsets.set(stationId, offset);
    selectedStation.dateOf = stationId;
  }, [live.value, stationId]);

  return { stationId, stations, shared, isShare, deviceNum: count.value };
}

export default function OwnerDeviceScreen({ navigation, route }: { navigation: Navigation; route: { params?: ListParams } }) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const { stationId, stations, shared, isShare, deviceNum } = useOwnerStation();

  useLayoutEffect(() => {
    navigation.setOptions({
      headerTitle: () => null,
      headerLeft: () => <OwnerStationTitle color="#fff" arrow={isNew ? 'icon_app_arrowDrop' : undefined} />,
      headerRight: () => !!stationId && !isShare && <AddDeviceMenu stationId={stationId} deviceNum={deviceNum} from={OWNER_LIST} />,
    });
  }, [navigation, isNew, stationId, isShare, deviceNum]);

  if (stationId && stations.value?.length !== 0)
    return <StationDevices key={stationId} stationId={stationId} isOwner isShare={isShare} shared={shared} params={route.params ?? {}} />;
  const empty = (
    <Empty text={t('overView.noSiteTip')} buttonText={t('overView.addSite')} onPress={() => navigation.navigate('/station/create')} />
  );
  return (
    <Page source={stations} empty={empty}>
      {() => null}
    </Page>
  );
}
