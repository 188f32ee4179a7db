/*
 * Shows the packs of one device on a picture of their housing, with the values of the chosen one
 * in a drawer over the lower part of the page. The route's serial picks the build and is the key
 * of the request. `place`, an index from 0, is the choice that the picture sets and that the
 * drawer's head and lists read. The first load and a manual refresh go through the same fetch, and
 * the refresh puts its result into the answer itself.
 */
import { useIsFocused } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { useLayoutEffect, useState } from 'react';
import { ScrollView, StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';
import { listOf } from '../../../base/lists';
import type { ScreenProps } from '../../../base/routes';
import { BatteryCabinetApi } from '../../../core/cloud/batteryCabinetApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { useI18nFormat } from '../../../i18n';
import { BackButton } from '../../../navigation/BackButton';
import { Loading } from '../../../ui/look/Busy';
import { FailedLine } from '../../../ui/look/Empty';
import { useLook } from '../../../ui/look/look';
import { useToast } from '../../../ui/look/useToast';
import { plainSn } from '../../monitor/shared/usePageDevice';
import { fieldOf } from '../sections';
import { PackDrawer, RESTING } from './PackDrawer';
import { PackPicture } from './PackPicture';
import { PackHead, PackLists } from './PackValues';
import { buildOf } from './slots';

declare module '../../../base/routes' {
  interface RouteParams {
    '/batteryCabinet/batterPack/detail': { sn: string; appearance?: string; batteryPackCount?: number };
  }
}

type Props = ScreenProps<'/batteryCabinet/batterPack/detail'>;

const fetchPacks = async (sn: string) => listOf((await BatteryCabinetApi.getBatteryPackOverview(sn))?.data);

/** The packs on the picture of their cabinet, and the chosen one's values in a drawer. */
export default function BatteryPackDetail({ navigation, route }: Props) {
  const { t } = useI18nFormat();
  const look = useLook();
  const toast = useToast();
  // On a window 800 high the picture gets 288 of padding below it, as much as the resting drawer
  // covers, so its last row can be scrolled clear.
  const window = useWindowDimensions();
  const sn = plainSn(route.params?.sn);
  // The serial decides first. `appearance` counts only when the serial fits neither special type,
  // and then anything but 'RACK' gives the cabinet.
  const build = buildOf(sn, route.params?.appearance);
  const answer = useAnswer(sn, { load: fetchPacks });
  const packs = answer.value ?? [];
  const [place, pick] = useState(0);
  const [, run] = useBusy();
  const refresh = () =>
    run(async () => {
      // An empty reply doesn't replace the packs on show; it ends in the 'noData' toast alone.
      const fresh = sn ? await fetchPacks(sn) : [];
      if (fresh.length > 0) answer.set(fresh);
      // The request may outlast the visit, so a page that has lost focus keeps the new packs but
      // shows no toast.
      if (navigation.isFocused()) toast(t(fresh.length > 0 ? 'operate.success' : 'noData'), fresh.length > 0 ? 'success' : 'error');
    });

  // Undefined when the list has no entry at `place`, so what reads `pack` has to allow for that.
  const pack = packs.at(place);
  const packSN = packs.length > 0 ? String(fieldOf(pack?.device_baseInfo, build === 'stack' ? 'BATPACK_SN' : 'sn') ?? '--') : '';
  // The other page counts packs from 1: the pack at place 2 goes out as `packIndex` 3. A stack's
  // head isn't given this function and so shows no link.
  const open = () => navigation.navigate('/batteryCabinet/batterPack/overview', { sn, packSN, packIndex: place + 1 });
  return (
    <View style={styles.page}>
      {look === 'classic' && <LightRoom navigation={navigation} />}
      {answer.isWaiting ? (
        <Loading />
      ) : (
        <>
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ paddingBottom: window.height * RESTING }}>
            <PackPicture build={build} packs={packs} declared={route.params?.batteryPackCount} selected={place} onSelect={pick} />
          </ScrollView>
          <PackDrawer head={<PackHead pack={pack} number={place + 1} sn={packSN} onOpen={build === 'stack' ? undefined : open} />}>
            {answer.hasFailed && <FailedLine onRetry={answer.refresh} />}
            <PackLists pack={pack} onRefresh={refresh} />
          </PackDrawer>
        </>
      )}
    </View>
  );
}

/**
 * Shared by the header and the top of the gradient, so that no seam shows between them.
 */
const WALL = '#DCE7EC';

/** The classic look's backdrop, which goes on behind the header. */
function LightRoom({ navigation }: Pick<Props, 'navigation'>) {
  // A screen stays mounted while another lies on top of it, so the dark status bar is tied to
  // focus or it would carry over to that screen.
  const isFocused = useIsFocused();
  // A layout effect sets the header before the first paint, so the default one doesn't flash up.
  useLayoutEffect(
    () =>
      navigation.setOptions({
        headerStyle: { height: 98, backgroundColor: WALL },
        headerShadowVisible: false,
        headerLeft: () => <BackButton navigation={navigation} isNew={false} color="#111111" />,
      }),
    [navigation],
  );
  return (
    <LinearGradient colors={[WALL, '#F4F7F8', '#E3E8EB']} style={StyleSheet.absoluteFill}>
      {isFocused && <StatusBar barStyle="dark-content" />}
    </LinearGradient>
  );
}

/**
 * The drawer hangs a little below the page, and `overflow` cuts that part off.
 */
const styles = StyleSheet.create({ page: { flex: 1, overflow: 'hidden' } });
