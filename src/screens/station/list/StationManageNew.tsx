import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { navigate } from '../../../base/navigationRef';
import { OwnerStationApi } from '../../../core/cloud/stationApi';
import type { StationCardInfo } from '../../../core/cloud/stationRecords';
import { useBusy } from '../../../core/hooks/useBusy';
import { useRights, whenAllowed } from '../../../core/session/rights';
import { useAppDispatch } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Page } from '../../../ui/look/Page';
import { useToast } from '../../../ui/look/useToast';
import { type SwipeAction, SwipeableList, type SwipeableListHandle } from '../../../ui/newui/SwipeableList';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import type { ControlRight } from '../../../ui/shared/rights/permissions';
import { dropStation } from '../ownerStations';
import { ConfirmDelete, ConfirmUnbind } from '../questions';
import { useUser } from '../useUser';
import { StationCard } from './StationCard';
import { StationSearchBar } from './StationSearchBar';
import { useOwnerStations } from './useOwnerStations';

const open = ({ _id, isShared }: StationCardInfo) =>
  _id && navigate('/station/detail', { type: 'detail', stationId: _id, isShared: !!isShared });

export default function StationManageNew() {
  const { stations, search } = useOwnerStations();
  const removal = useRemoval((id) => {
    stations.edit((list) => list.filter(({ _id }) => _id !== id));
    stations.ask();
  });
  const actionsOf = useActions(removal.ask);
  const rows = useRef<SwipeableListHandle>(null);
  useFocusEffect(useCallback(() => rows.current?.closeAllCards(), []));
  const Question = removal.isShared ? ConfirmUnbind : ConfirmDelete;
  return (
    <>
      <Page source={stations} header={<StationSearchBar {...search} />}>
        {(list) => (
          <SwipeableList
            ref={rows}
            data={list}
            keyExtractor={(station) => station._id ?? list.indexOf(station)}
            actionButtons={actionsOf}
            renderItem={(station) => <StationCard station={station} onOpen={open} />}
          />
        )}
      </Page>
      <Question {...removal.question} />
    </>
  );
}

/** Deletes an own station, or gives up a shared one, after a question. */
function useRemoval(onRemoved: (id: string) => void) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const dispatch = useAppDispatch();
  const { userId } = useUser();
  // The station stays while its question closes.
  const [station, setStation] = useState<StationCardInfo>({});
  const [visible, setVisible] = useState(false);
  const [disabled, run] = useBusy();
  const onConfirm = () =>
    run(async () => {
      const stationId = station._id ?? '';
      if (station.isShared) await OwnerStationApi.giveUpShare({ stationId, toUserId: userId, fromUserId: station.fromUserId ?? '' });
      else await OwnerStationApi.OwnerDeleteStation(stationId);
      toast(t('base.deleteSuccess'));
      setVisible(false);
      dispatch(dropStation(stationId));
      onRemoved(stationId);
    });
  const ask = (about: StationCardInfo) => {
    setStation(about);
    setVisible(true);
  };
  return {
    ask,
    isShared: !!station.isShared,
    question: { about: station.stationName, visible, disabled, onConfirm, onCancel: () => setVisible(false) },
  };
}

function useActions(askToRemove: (station: StationCardInfo) => void) {
  const { t } = useI18nFormat();
  const rightTo = useRights();
  type More = { isDanger?: boolean; needs?: ControlRight };
  const action = (label: string, glyph: string, act: () => void, { isDanger, needs }: More = {}): SwipeAction<StationCardInfo> => ({
    id: glyph,
    text: t(label),
    icon: <CustomIcon name={`icon_app_button_${glyph}`} size={22} color={isDanger ? '#fff' : AppTheme.newLabelColor} />,
    isDanger,
    hidden: rightTo(needs) === 'deny',
    onPress: () => whenAllowed(needs, act),
  });
  return (station: StationCardInfo) => {
    const stationId = station._id;
    const remove = () => askToRemove(station);
    if (!stationId) return [];
    if (station.isShared) return [action('owner.unbindBtn', 'remove', remove, { isDanger: true })];
    return [
      action('base.edit', 'edit', () => navigate('/station/edit', { type: 'edit', stationId }), { needs: 'station_info_edit' }),
      action(
        'setting.share',
        'share',
        () => navigate('/station/share', { type: 'share', stationId, name: station.stationName, isShared: false }),
        { needs: 'control' },
      ),
      action('base.del', 'delete', remove, { isDanger: true, needs: 'station_list_delete' }),
    ];
  };
}
