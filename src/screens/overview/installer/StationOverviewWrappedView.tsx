/*
 * Shows one station to its installer and looks after the page's header. `StationOverview` takes
 * the station from the tabs, writes it into the shared `selectedStation` and sets title and back
 * arrow; `Station` loads the live data, sets the star at the right and hands everything to
 * `LightOverview`. Both parts call `setOptions` on the same screen, which merges the options, so
 * each must leave the other's alone. Without a station id there is just an empty card.
 */
import { StackActions } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { showTag_ODM } from '../../../base/brandFeatures';
import { listOf } from '../../../base/lists';
import { selectedStation } from '../../../base/records';
import type { ScreenProps } from '../../../base/routes';
import { acceptTap } from '../../../base/taps';
import { StationApi } from '../../../core/cloud/stationApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { useIsOwner } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { useTabsStation } from '../../../navigation/tabsStation';
import { Empty } from '../../../ui/classic/Empty';
import { Busy } from '../../../ui/look/Busy';
import { withGradientBackground } from '../../../ui/newui/withGradientBackground';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { hasOwnLook, LightOverview, lightFrame } from '../LightOverview';
import { useKVRCheck } from '../useKVRCheck';
import type { Navigation } from '../useOwnerOverview';
import { type OverviewCalls, useStationOverviewCore } from '../useStationOverviewCore';
import { StationTagBar } from './StationTagBar';
import { useFollow } from './useFollow';

type Opening = {
  /** For the station's alarm tab. */
  domChange?: string;
  /** The station list has opened the page: the back arrow leads there, whatever lies between. */
  isOverView?: boolean;
};
/** Where another tab of the station was opened first, the parameters lie one level down. */
type Params = Opening & { params?: Opening };
type Props = ScreenProps<'/distributor/station/overview'>;

/**
 * Built once, so that each render passes the same object to `useStationOverviewCore`.
 */
const calls: OverviewCalls = { currentInfo: StationApi.StationDetail, chart: StationApi.StationChartData, totals: StationApi.getTotalGe };
const HEADER_COLOR = hasOwnLook ? '#111111' : '#ffffff';

/** One station as its installer sees it. */
function StationOverview({ route, navigation }: Props) {
  const { t } = useI18nFormat();
  const given: Params = route.params ?? {};
  // The outer parameters win over the nested ones: `{ isOverView: true, params: { domChange: 'a' }
  // }` gives both values. An outer key that is present but undefined also hides the nested one.
  const { domChange, isOverView }: Opening = { ...given.params, ...given };
  const { id, name } = useTabsStation();

  // A layout effect runs before the screen is painted, so a change of station does not flash the
  // old title. It also runs before ordinary effects, which therefore find the new
  // `selectedStation`. Without an id the former selection stays.
  useLayoutEffect(() => {
    if (id) Object.assign(selectedStation, { id, name, domChange });
    // A tap that `acceptTap` refuses does nothing, so it cannot leave a second page as well.
    const goBack = () => {
      if (!acceptTap()) return;
      if (isOverView) navigation.dispatch(StackActions.popTo('distributor', { screen: 'distributor/station' }));
      else navigation.goBack();
    };
    navigation.setOptions({
      headerTitle: name,
      headerTitleStyle: [styles.title, { color: HEADER_COLOR }],
      headerLeft: () => <HeaderIcon icon="icon_app_arrow-back_24" label={t('base.back')} color={HEADER_COLOR} onPress={goBack} />,
    });
  }, [navigation, id, name, domChange, isOverView, t]);

  // The key makes a change of station start `Station` afresh. Otherwise the tap stored in
  // `useFollow`, which is not tied to an id, would be shown for the next station.
  return id ? <Station key={id} stationId={id} navigation={navigation} /> : <Empty isCard text={t('noData')} />;
}

function Station({ stationId, navigation }: { stationId: string; navigation: Props['navigation'] }) {
  const { t } = useI18nFormat();
  const routes = navigation as Navigation;
  const core = useStationOverviewCore(stationId, calls, { isShare: false, keepsChoice: true });
  const upgrade = useKVRCheck(stationId, routes, '/distributor/station/overview');
  const [refreshLoading, refresh] = useBusy();
  const isInstaller = !useIsOwner();
  const { powerData, askedAt } = core.live;

  // `askedAt` decides between the tap and the poll. With a tap stored at 5000, a poll asked at
  // 4000 does not change the star; one asked at 6000 does.
  const { isFollowed, isBusy, toggle } = useFollow(stationId, { isFollowed: !!powerData?.isFollowed, askedAt });
  // `useFollow` makes a new `toggle` at each render, so the effect below depends on what
  // `useHandlers` returns for it instead.
  const { follow } = useHandlers({ follow: toggle });
  useLayoutEffect(() => {
    // Icon and colour show the present state, while the label names what a tap will do: a followed
    // station reads "unfollow".
    const star = isFollowed
      ? { icon: 'followed_18', color: '#FFC23E', label: t('overview.unfollow') }
      : { icon: 'follow_18', color: '#ffffff', label: t('overview.follow') };
    // For an owner the function returns false, which draws nothing.
    navigation.setOptions({ headerRight: () => isInstaller && <HeaderIcon {...star} onPress={follow} /> });
  }, [navigation, isInstaller, isFollowed, follow, t]);

  const stationTags = listOf(powerData?.stationTags);
  const editTags = () => routes.navigate('distributor/station/editTag', { stationId });
  const onRefresh = () => refresh(core.reload);
  return (
    <>
      <LightOverview
        {...core}
        {...upgrade}
        navigation={routes}
        isShare={false}
        isEmpty={false}
        hasNoList={false}
        refreshLoading={refreshLoading}
        onRefresh={onRefresh}
        tags={showTag_ODM && isInstaller && <StationTagBar stationTags={stationTags} onPress={editTags} />}
      />
      <Busy visible={isBusy} />
    </>
  );
}

/**
 * The icon has no text of its own, so `label` is all that a screen reader can announce.
 */
const HeaderIcon = ({ icon, label, color, onPress }: { icon: string; label: string; color: string; onPress: () => void }) => (
  <TouchableOpacity accessibilityRole="button" accessibilityLabel={label} onPress={onPress} style={styles.button}>
    <CustomIcon name={icon} size={22} color={color} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({ title: { fontSize: 16 }, button: { paddingHorizontal: 16, paddingVertical: 10 } });

/**
 * `navBar` stands after the spread and so replaces one from `lightFrame`, even when it is
 * undefined. The empty `headerOptions` leave title, arrow and star to the `setOptions` calls
 * above.
 */
export default withGradientBackground(StationOverview, { ...lightFrame, navBar: hasOwnLook ? { headerOptions: {} } : undefined });
