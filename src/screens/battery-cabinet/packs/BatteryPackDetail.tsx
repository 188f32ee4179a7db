import { useState } from 'react';
import { ScrollView, StyleSheet, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { listOf } from '../../../base/lists';
import type { ScreenProps } from '../../../base/routes';
import { BatteryCabinetApi } from '../../../core/cloud/batteryCabinetApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { useI18nFormat } from '../../../i18n';
import { Loading } from '../../../ui/look/Busy';
import { useColors } from '../../../ui/look/colors';
import { Empty, Failed } from '../../../ui/look/Empty';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { InfoCardView } from '../../monitor/shared/InfoCards';
import { plainSn } from '../../monitor/shared/usePageDevice';
import { LastUpdate } from '../LastUpdate';
import { fieldOf, numbered, rowsOf } from '../sections';
import { PackDrawer, RESTING } from './PackDrawer';
import { PackPicture } from './PackPicture';
import { buildOf } from './slots';

declare module '../../../base/routes' {
  interface RouteParams {
    '/batteryCabinet/batterPack/detail': { sn: string; appearance?: string };
  }
}

const fetchPacks = async (sn: string) => listOf((await BatteryCabinetApi.getBatteryPackOverview(sn))?.data);

/** The packs on the picture of their cabinet, and the chosen one's values in a drawer. */
export default function BatteryPackDetail({ navigation, route }: ScreenProps<'/batteryCabinet/batterPack/detail'>) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const toast = useToast();
  const window = useWindowDimensions();
  const sn = plainSn(route.params?.sn);
  const build = buildOf(sn, route.params?.appearance);
  const packs = useAnswer(sn, { load: fetchPacks });
  const [picked, pick] = useState(0);
  const [, run] = useBusy();
  const refresh = () =>
    run(async () => {
      const fresh = await fetchPacks(sn);
      if (fresh.length > 0) packs.set(fresh);
      if (navigation.isFocused()) toast(t(fresh.length > 0 ? 'operate.success' : 'noData'), fresh.length > 0 ? 'success' : 'error');
    });

  if (!packs.value?.length) {
    const nothing = packs.hasFailed ? <Failed onRetry={packs.refresh} /> : <Empty buttonText={t('base.retry')} onPress={packs.refresh} />;
    return <PageFrame>{packs.isWaiting || packs.isRefreshing ? <Loading /> : nothing}</PageFrame>;
  }
  const place = Math.min(picked, packs.value.length - 1);
  const { device_realInfo: real, device_baseInfo: base } = packs.value[place];
  const packSN = String(fieldOf(base, build === 'stack' ? 'BATPACK_SN' : 'sn') ?? '');
  const open = () => navigation.navigate('/batteryCabinet/batterPack/overview', { sn, packSN, packIndex: place + 1 });
  const head = (
    <View style={styles.head}>
      <View style={styles.row}>
        <Text kind="title" style={styles.fill}>{`${t('BatteryCabinet.BatteryPack')} ${numbered(place + 1)}`}</Text>
        {build !== 'stack' && (
          <TouchableOpacity accessibilityRole="link" hitSlop={12} onPress={open} style={styles.row}>
            <Text color="accent">{t('BatteryCabinet.Details')}</Text>
            <CustomIcon name="icon_app_goto_16" size={16} color={colors.accent} />
          </TouchableOpacity>
        )}
      </View>
      <View style={styles.row}>
        <View style={[styles.dot, { backgroundColor: fieldOf(base, 'status') === 'Offline' ? colors.hint : colors.success }]} />
        <Text kind="label">{packSN || '--'}</Text>
      </View>
    </View>
  );
  const refreshButton = (
    <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('base.refresh')} hitSlop={12} onPress={refresh}>
      <CustomIcon name="icon_app_refresh_18" size={18} color={colors.hint} />
    </TouchableOpacity>
  );
  return (
    <PageFrame>
      <ScrollView contentContainerStyle={{ paddingBottom: window.height * RESTING }}>
        <PackPicture build={build} packs={packs.value} selected={place} onSelect={pick} />
      </ScrollView>
      <PackDrawer head={head}>
        <InfoCardView card={{ key: 'real', title: t('device.realInfo'), rows: rowsOf(real, 'lastUpdateTime') }} action={refreshButton} />
        <LastUpdate time={fieldOf(real, 'lastUpdateTime')} />
        <InfoCardView card={{ key: 'base', title: t('warn.basicInfo'), rows: rowsOf(base, 'status', 'index') }} />
      </PackDrawer>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  head: { gap: 6, marginHorizontal: 16, padding: 14, borderRadius: 8, backgroundColor: 'rgba(113, 193, 185, 0.12)' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  fill: { flex: 1 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
