import { useState } from 'react';
import { CreatType } from '../../../base/config';
import type { Navigation, ScreenProps } from '../../../base/routes';
import { OwnerStationApi, StationApi } from '../../../core/cloud/stationApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { useDraft } from '../../../core/hooks/useDraft';
import { useRights } from '../../../core/session/rights';
import { useAppDispatch } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { useHeaderAction } from '../../../navigation/useHeaderAction';
import { Loaded } from '../../../ui/look/Loaded';
import { PageFrame } from '../../../ui/look/PageFrame';
import { useToast } from '../../../ui/look/useToast';
import { dropStation, renameStation, selectFirstStation } from '../ownerStations';
import { ConfirmDelete } from '../questions';
import { useUser } from '../useUser';
import { ALL_LOCKED, editLimits } from './fields';
import { StationForm } from './StationForm';
import { partiesOf, requestOf, type StationValues, valuesOf } from './stationValues';

declare module '../../../base/routes' {
  interface RouteParams {
    /** `from` is "homepage" when the detail below was opened from the overview. */
    '/station/edit': { stationId: string; type?: 'edit'; isShared?: boolean; from?: string };
  }
}

type Edited = StationValues & { isByOwner: boolean; isShared: boolean };

const OWNER_LIST = 'owner/station/manage';

/** Where the list was not on the way here, the pages of the station make room for it. */
function toOwnerList(navigation: Navigation) {
  if (navigation.getState().routes.some(({ name }) => name === OWNER_LIST)) return navigation.popTo(OWNER_LIST);
  navigation.popToTop();
  navigation.navigate(OWNER_LIST);
}

export default function StationEdit({ navigation, route }: ScreenProps<'/station/edit'>) {
  const { stationId, from } = route.params;
  const { t } = useI18nFormat();
  const toast = useToast();
  const dispatch = useAppDispatch();
  const user = useUser();
  const { isOwner } = user;

  const draft = useDraft<Edited, string>(stationId, {
    async load() {
      const station = await (isOwner ? OwnerStationApi.getOwnerStationDetail : StationApi.getDisStationDetail)({ stationId });
      if (!station?._id) return undefined;
      return { ...valuesOf(station), isByOwner: station.createType === CreatType.byOwner, isShared: isOwner && !!station.isShared };
    },
    async save(values) {
      const request = requestOf(values, isOwner);
      if (!isOwner) return StationApi.DisEditStation({ stationId, ...partiesOf(values) }, request).then(() => true);
      await OwnerStationApi.OwnerEditStation({ stationId }, request);
      dispatch(renameStation(stationId, request.name));
    },
    onSaved() {
      toast(t('base.editSuccess'), 'success');
      if (!navigation.isFocused()) return;
      if (!isOwner) navigation.popTo('/distributor/station-Gl', { screen: '/distributor/station/detail', params: { needRefresh: 'true' } });
      else if (from === 'homepage') navigation.goBack();
      else toOwnerList(navigation);
    },
  });
  const isOwn = !!draft.stored && !draft.stored.isShared && !route.params.isShared;

  const mayEdit = useRights()('station_info_edit') === 'full';

  const [isAsking, setAsking] = useState(false);
  const [isDeleting, run] = useBusy();
  useHeaderAction(isOwn && 'delete', () => setAsking(!draft.isSaving), { action: 'station_list_delete' });
  const remove = () =>
    run(
      async () => {
        await (isOwner ? OwnerStationApi.OwnerDeleteStation(stationId) : StationApi.DisDeleteStation({ stationId }));
        toast(t('base.deleteSuccess'), 'success');
        setAsking(false);
        if (isOwner) {
          dispatch(dropStation(stationId));
          dispatch(selectFirstStation());
        }
        if (!navigation.isFocused()) return;
        if (isOwner) toOwnerList(navigation);
        else navigation.popTo('distributor', { screen: 'distributor/station', params: { needRefresh: 'true' } });
      },
      () => setAsking(false),
    );

  return (
    <PageFrame>
      <Loaded source={draft}>
        {(values) => (
          <StationForm
            values={values}
            limits={isOwn && mayEdit ? editLimits(user, values.isByOwner, !!draft.stored?.date) : ALL_LOCKED}
            action="station_info_edit"
            isBusy={draft.isSaving || isDeleting}
            onChange={draft.change}
            onSubmit={isOwn ? draft.save : undefined}
          />
        )}
      </Loaded>
      <ConfirmDelete
        about={draft.stored?.name}
        visible={isAsking}
        disabled={isDeleting}
        onConfirm={remove}
        onCancel={() => setAsking(false)}
      />
    </PageFrame>
  );
}
