/*
 * Shows one pack under three tabs. The route's serial and pack number are made into the `pack`
 * object that is handed to whichever content is chosen. The state holds the entry of `TABS`
 * itself, and its `Content` is rendered directly, so a change of tab unmounts one component and
 * mounts another. Without a serial the tabs stay, but an empty state takes the place of the
 * content.
 */
import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import type { Pack } from '../../../core/cloud/batteryCabinetApi';
import { useI18nFormat } from '../../../i18n';
import { Empty } from '../../../ui/look/Empty';
import { PageFrame } from '../../../ui/look/PageFrame';
import { plainSn } from '../../monitor/shared/usePageDevice';
import { PackHistoryChart } from '../charts/PackHistoryChart';
import { PackOverviewChart } from '../charts/PackOverviewChart';
import { numbered } from '../sections';
import { CellTable } from './CellTable';
import { PackTab } from './PackTab';

declare module '../../../base/routes' {
  interface RouteParams {
    '/batteryCabinet/batterPack/overview': Pack & { packSN?: string };
  }
}

/**
 * Entries are compared by identity to find the selected tab, so the array has to stay outside the
 * component. Each `Content` must make do with the one prop `pack`.
 */
const TABS = [
  { title: 'owner.navOverview', Content: PackOverviewChart },
  { title: 'device.realInfo', Content: CellTable },
  { title: 'device.historyInfo', Content: PackHistoryChart },
];

/** One pack: its day, its cells now, and the day of chosen cells. A tab starts afresh each time. */
export default function BatteryPackOverview({ navigation, route }: ScreenProps<'/batteryCabinet/batterPack/overview'>) {
  const { t } = useI18nFormat();
  // Packs count from 1, so a number that is missing, unreadable or 0 becomes 1.
  const pack = { sn: plainSn(route.params?.sn), packIndex: Number(route.params?.packIndex) || 1 };
  const headerTitle = `${t('BatteryCabinet.BatteryPack')} ${numbered(pack.packIndex)}`;
  useLayoutEffect(() => navigation.setOptions({ headerTitle }), [navigation, headerTitle]);
  const [shown, show] = useState(TABS[0]);
  const tabs = (
    <View style={styles.tabs}>
      {TABS.map((tab) => (
        <PackTab key={tab.title} title={t(tab.title)} isSelected={tab === shown} onPress={() => show(tab)} />
      ))}
    </View>
  );
  return <PageFrame header={tabs}>{pack.sn ? <shown.Content pack={pack} /> : <Empty />}</PageFrame>;
}

const styles = StyleSheet.create({ tabs: { flexDirection: 'row', gap: 12, marginHorizontal: 16, marginTop: 12 } });
