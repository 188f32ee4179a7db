/*
 * Lists the owner's stations in a modal window below the header and writes the chosen one to the
 * store. The list and the selected id both come from the store; the parent only decides whether
 * the window is visible. An effect compares the two whenever either changes, and replaces a
 * selection that is not in the list. The inner list component has no state of its own: it draws
 * the same rows in one of two looks and hands presses back to the switcher.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect } from 'react';
import { FlatList, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { navigate } from '../../base/navigationRef';
import type { StationCardInfo } from '../../core/cloud/stationRecords';
import { usePageStyle } from '../../core/session/pageStyle';
import { useAppDispatch, useAppSelector } from '../../core/store';
import { updateOwnerSelectStation } from '../../core/store/user';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { CustomIcon } from '../shared/icons/icons';
import { Backdrop } from '../shared/overlays/Backdrop';
import { ModalWindow } from '../shared/overlays/ModalWindow';

type Props = { visible: boolean; onClose?: () => void };

/**
 * The list from which an owner picks the station that all the owner's pages show. It stays mounted while it is closed: it also keeps the
 * choice within the stations that there are.
 */
export function StationSwitcher({ visible, onClose }: Props) {
  const dispatch = useAppDispatch();
  const stations: StationCardInfo[] | undefined = useAppSelector(({ user }) => user.stationList);
  const selected = useAppSelector(({ user }) => user.ownerSelectStation.id);
  // Until the effect below has put a selection into the store, the first station counts as the
  // chosen one. Without a list and a selection this is an empty string.
  const marked = selected || stations?.[0]?._id || '';

  // The station marked until now goes along as oldId. A press on the marked row dispatches too,
  // with id and oldId equal, and closes the list like any other.
  const choose = ({ _id, stationName }: StationCardInfo) => {
    dispatch(updateOwnerSelectStation({ id: _id ?? '', name: stationName ?? '', oldId: marked }));
    onClose?.();
  };

  // An undefined list leaves the stored choice alone; only an empty one clears it. With stations a
  // and b and a stored c, this dispatches a with oldId c; once the store holds a, the next run
  // finds it and dispatches nothing.
  useEffect(() => {
    if (!stations) return;
    if (stations.length === 0) {
      // Without this condition an empty list would dispatch a fresh empty selection although
      // nothing was selected.
      if (selected) dispatch(updateOwnerSelectStation({ id: '', name: '', oldId: selected }));
    } else if (!stations.some(({ _id }) => _id === selected)) {
      const [{ _id, stationName }] = stations;
      // With nothing selected before, oldId is the new station's own id, so the first automatic
      // choice does not look like a change from another station.
      dispatch(updateOwnerSelectStation({ id: _id ?? '', name: stationName ?? '', oldId: selected || _id || '' }));
    }
  }, [dispatch, stations, selected]);

  // The parent keeps the list's visibility, and navigating does not reset it, so the list is
  // closed explicitly before the page changes.
  const manage = () => {
    onClose?.();
    navigate('owner/station/manage');
  };
  return (
    <ModalWindow visible={visible} onRequestClose={() => onClose?.()}>
      <Backdrop color="rgba(0, 0, 0, 0.5)" onPress={onClose} />
      <List stations={stations ?? []} marked={marked} onChoose={choose} onManage={manage} />
    </ModalWindow>
  );
}

type ListProps = { stations: StationCardInfo[]; marked: string; onChoose: (station: StationCardInfo) => void; onManage: () => void };

function List({ stations, marked, onChoose, onManage }: ListProps) {
  const { t } = useI18nFormat();
  const { useNewUI } = usePageStyle();
  const { top } = useSafeAreaInsets();
  const look = useNewUI ? dark : classic;
  const rows = (
    <>
      <FlatList
        data={stations}
        extraData={marked}
        keyExtractor={({ _id }, place) => _id ?? `row ${place}`}
        getItemLayout={(_, index) => ({ length: ROW_HEIGHT, offset: ROW_HEIGHT * index, index })}
        showsVerticalScrollIndicator={false}
        style={styles.rows}
        renderItem={({ item: station }) => {
          // The data array stays the same when only the choice changes; extraData is what makes
          // the rows render again and move the mark.
          const isMarked = station._id === marked;
          return (
            <TouchableOpacity
              accessibilityRole="button"
              aria-selected={isMarked}
              onPress={() => onChoose(station)}
              style={[styles.row, look.row, isMarked && look.markedRow]}
            >
              <Text numberOfLines={1} style={[styles.name, look.name, isMarked && look.markedName]}>
                {station.stationName}
              </Text>
              {isMarked && !useNewUI && <CustomIcon name="icon_app_check_16" size={16} color={MARKED} />}
            </TouchableOpacity>
          );
        }}
      />
      <TouchableOpacity accessibilityRole="button" onPress={onManage} style={styles.foot}>
        {useNewUI && <CustomIcon name="icon_app_plantsmanage_24" size={24} color={AppTheme.newLabelColor} />}
        <Text style={look.foot}>{t('overView.plantManagement')}</Text>
        {!useNewUI && <CustomIcon name="icon_app_plantsmanage" size={20} color="#646464" />}
      </TouchableOpacity>
    </>
  );
  if (!useNewUI) return <View style={[styles.box, classic.box, { top: top + 56 }]}>{rows}</View>;
  // The outer gradient is the border: its padding of 1 leaves a thin rim around the inner
  // gradient, whose radius is therefore 19 inside 20.
  return (
    <LinearGradient
      colors={['rgba(255, 255, 255, 0.34)', 'rgba(255, 255, 255, 0.04)']}
      style={[styles.box, dark.border, { top: top + 56 }]}
    >
      <LinearGradient colors={['#30353B', '#202227']} style={dark.box}>
        {rows}
      </LinearGradient>
    </LinearGradient>
  );
}

const MARKED = '#5A5EA6';
/**
 * Used by both the row style and getItemLayout, which places row 3 at 132 without measuring it. A
 * separator or margin between rows would make these offsets wrong.
 */
const ROW_HEIGHT = 44;

/**
 * The rows may shrink but not grow: a short list keeps the box small, and a long one scrolls while
 * the foot stays in view. In the classic box, 276 less the foot's 48 leaves 228, so five rows fit
 * whole.
 */
const styles = StyleSheet.create({
  box: { position: 'absolute', left: 12, overflow: 'hidden' },
  rows: { flexGrow: 0, flexShrink: 1 },
  row: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16, borderBottomWidth: 1 },
  name: { flex: 1, fontSize: 14 },
  foot: { height: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
});
const classic = StyleSheet.create({
  box: { width: 190, maxHeight: 276, borderRadius: 8, backgroundColor: '#ffffff' },
  row: { borderBottomColor: '#F6F6F6' },
  markedRow: { backgroundColor: 'rgba(103, 108, 196, 0.10)' },
  name: { color: '#111111' },
  markedName: { color: MARKED, fontWeight: 'bold' },
  foot: { fontSize: 14, color: '#646464' },
});
/**
 * Needs the row, name and foot keys of the classic sheet, because the list reads either through
 * the same variable; hence the empty markedRow.
 */
const dark = StyleSheet.create({
  border: { width: 184, maxHeight: 325, borderRadius: 20, padding: 1 },
  box: { flexShrink: 1, borderRadius: 19, backgroundColor: AppTheme.newCardBackground },
  row: { borderBottomColor: AppTheme.newLineColor },
  markedRow: {},
  name: { color: '#ffffff' },
  markedName: { color: AppTheme.newButtonColor, fontWeight: 'bold' },
  foot: { fontSize: 14, color: '#ffffff' },
});
