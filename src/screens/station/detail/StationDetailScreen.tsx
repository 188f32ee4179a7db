/*
 * Shows a station's picture with round buttons over it and the record in a drawer below. The
 * loaded record decides what is offered: a guest of a shared station can unbind from it and sees
 * the person who shares it, others can edit and share. Unbinding asks first, then removes the
 * share, drops the station from the store and leaves the screen. The parts stand in a provider
 * fixed to the new look, whatever look is used elsewhere.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ScreenProps } from '../../../base/routes';
import { OwnerStationApi } from '../../../core/cloud/stationApi';
import { useAppDispatch } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { lookColors } from '../../../ui/look/colors';
import { Failed, FailedLine } from '../../../ui/look/Empty';
import { LookProvider } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { InfoList } from '../../../ui/newui/InfoList';
import { GlassButton } from '../GlassButton';
import { dropStation } from '../ownerStations';
import { StationPicture } from '../pictures';
import { ConfirmUnbind } from '../questions';
import { Person } from '../sharing/Person';
import { useShares } from '../sharing/useShares';
import { useUser } from '../useUser';
import { Drawer, RESTING } from './Drawer';
import { useStationDetail } from './useStationDetail';

/**
 * Adds this route's parameters to the shared RouteParams by declaration merging, so ScreenProps
 * and navigate can check them.
 */
declare module '../../../base/routes' {
  interface RouteParams {
    /** Whether the station is shared is taken from the cloud's record, not from here. */
    '/station/detail': { stationId: string; type?: 'detail'; isShared?: boolean; from?: string };
  }
}

/** An owner's view of a station's record. It is dark for everybody. */
export default function StationDetailScreen({ navigation, route }: ScreenProps<'/station/detail'>) {
  const { stationId, from = '' } = route.params;
  const { t } = useI18nFormat();
  const dispatch = useAppDispatch();
  const { top } = useSafeAreaInsets();
  const { isOwner, userId } = useUser();
  // The screen draws its own buttons over the picture, so the navigator's header is hidden before
  // the first paint.
  useLayoutEffect(() => navigation.setOptions({ headerShown: false }), [navigation]);

  const { detail, rows } = useStationDetail(stationId, OwnerStationApi.getOwnerStationDetail, 'overView.siteAddress');
  const station = detail.value;
  // False until the record is there. Together with the test for station below, this means that
  // neither the guest's button nor the other two appear while loading, so no wrong action is
  // offered for a moment.
  const isShared = !!station?.isShared;
  // isOwner is about the user and not about this station: useUser is not given the station's id.
  // Both conditions are needed to be a guest.
  const isGuest = isShared && isOwner;
  // The id is passed on only after the record has said that the station is shared; until then the
  // hook gets undefined.
  const { shares, remove, isRemoving } = useShares(isShared ? stationId : undefined, true);
  // The first share is taken as the owner. It is undefined while the shares load or when the list
  // is empty, and spreading it further down then adds nothing.
  const owner = shares.value?.[0];
  const [isAsking, setAsking] = useState(false);
  // The owner is spread last, so a field of the same name in it wins over the toUserId given here.
  const unbind = () =>
    remove({ toUserId: userId, ...owner }, () => {
      // These steps run from the callback handed to remove, so a question that was confirmed stays
      // open until then, with its button disabled by isRemoving.
      setAsking(false);
      dispatch(dropStation(stationId));
      // The user may have moved to another screen by the time the removal is done; going back then
      // would close that one instead.
      if (navigation.isFocused()) navigation.goBack();
    });
  const edit = () => navigation.navigate('/station/edit', { stationId, type: 'edit', from });
  const share = () => navigation.navigate('/station/share', { type: 'share', stationId, name: station?.name, isShared });

  // The full failure notice needs three things: no record, a failed load and no refresh under way.
  // A failed refresh with a record at hand therefore keeps the rows on screen. The owner's part
  // follows the same idea and shows its error line only when there is no owner to show.
  return (
    <LookProvider look="new">
      <View style={styles.page}>
        {station && <StationPicture isDark isWide uri={station.imgUrl} style={styles.picture} />}
        <LinearGradient colors={['rgba(0, 0, 0, 0.55)', 'rgba(0, 0, 0, 0)']} style={[styles.header, { paddingTop: Math.max(top + 8, 44) }]}>
          <GlassButton glyph="back" label={t('base.back')} onPress={navigation.goBack} />
          <View style={styles.gap} />
          {isGuest && <GlassButton glyph="remove" label={t('owner.unbindBtn')} onPress={() => setAsking(true)} />}
          {station && !isGuest && (
            <>
              <GlassButton glyph="edit" label={t('base.edit')} action="station_info_edit" onPress={edit} />
              <GlassButton glyph="share" label={t('setting.share')} action="control" onPress={share} />
            </>
          )}
        </LinearGradient>
        <Drawer>
          {!station && detail.hasFailed && !detail.isRefreshing ? (
            <Failed onRetry={detail.refresh} />
          ) : (
            <>
              <InfoList noSplitLine isInCard={false} options={rows} labelStyle={styles.label} valueStyle={styles.value} />
              <Text kind="title" style={styles.heading}>
                {t('device.notes')}
              </Text>
              <Text kind="label">{station?.remark || '--'}</Text>
            </>
          )}
          {isGuest && (
            <>
              <Text kind="title" style={styles.heading}>
                {t('stationShare.owner')}
              </Text>
              {shares.hasFailed && !owner ? <FailedLine onRetry={shares.refresh} /> : <Person {...owner} />}
            </>
          )}
        </Drawer>
        <ConfirmUnbind
          about={station?.name}
          visible={isAsking}
          disabled={isRemoving}
          onConfirm={unbind}
          onCancel={() => setAsking(false)}
        />
      </View>
    </LookProvider>
  );
}

/**
 * The picture's height follows the drawer's: resting at 0.7 leaves 30% of the page free, and 104 -
 * 70 = 34% lets the picture run 4% beneath it. A change of RESTING moves both.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: lookColors.new.page },
  // It reaches behind the drawer's round corners.
  picture: { position: 'absolute', top: 0, left: 0, right: 0, height: `${104 - RESTING * 100}%` },
  header: { flexDirection: 'row', gap: 16, paddingHorizontal: 16, paddingBottom: 24 },
  gap: { flex: 1 },
  label: { color: lookColors.new.hint },
  value: { color: lookColors.new.text },
  heading: { marginTop: 20, marginBottom: 8 },
});
