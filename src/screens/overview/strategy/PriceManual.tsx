/*
 * Draws one inverter's state of charge and prices as a chart, with a switch for the slot length
 * and a button to instant control. The `strategy` prop supplies the serial number, the price
 * setting and the handlers, while `useSocAndPrice` supplies the chart data and the slot length in
 * use. A tap on the switch goes back into that hook, which then loads slots of the new length. The
 * button depends on two separate facts: `isRead` enables it, and `priceSetting.online` decides
 * between opening the page and a toast.
 */
import { memo, useState } from 'react';
import { TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { pxToDp } from '../../../theme/style';
import { ChartViewLegacy } from '../../../ui/charts/ChartViewLegacy';
import { ChartViewNew } from '../../../ui/charts/ChartViewNew';
import { ChartVeil } from '../../../ui/charts/history/ChartVeil';
import { Card } from '../../../ui/look/Card';
import { lookStyles } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { TabPicker } from '../../../ui/newui/TabPicker';
import { Enlarge } from '../ChartPlace';
import { INTERVALS, type Interval, useSocAndPrice } from './useSocAndPrice';
import type { Strategy } from './useStrategy';

/** The day's state of charge against its prices, and the way to overrule the plan for the present slot. */
export const PriceManual = memo(function PriceManual({ strategy }: { strategy: Strategy }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const toast = useToast();
  const isNew = useLook() === 'new';
  const { sn, isRead, priceSetting, stationDate, openInstantControl } = strategy;
  // The `||` also replaces an empty text. 'MINUTE_60' contains no '15', so the chart then starts
  // with slots of 60 minutes, and the same text goes to the instant control page.
  const dynamicInterval = priceSetting?.timeIntervalType || 'MINUTE_60';
  // `minutes` and `setMinutes` are split off for the switcher; the rest (chart, loading, failure
  // and refresh) goes to `ChartVeil` as its history.
  const { minutes, setMinutes, ...prices } = useSocAndPrice(sn, dynamicInterval, stationDate);
  // Held here because `Enlarge` sits outside the chart: the card opens full screen, and the chart
  // asks to close it through `onClose`.
  const [isFullScreen, setFullScreen] = useState(false);

  const Chart = isNew ? ChartViewNew : ChartViewLegacy;
  // One element is used in the card and in the full screen. Neither place stores the choice, so a
  // change made in one shows in the other.
  const switcher = <IntervalSwitcher minutes={minutes} onChange={setMinutes} />;
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Text kind="title" accessibilityRole="header" style={styles.title}>
          {t('AImode.SocAndPrice')}
        </Text>
        <Enlarge onPress={() => setFullScreen(true)} />
      </View>
      <View style={styles.switcher}>{switcher}</View>
      <View style={styles.chart}>
        <Chart
          {...prices.chart}
          pure
          enableSocBadge
          chartHeight={pxToDp(300)}
          isFullScreen={isFullScreen}
          fullScreenBefore={<View style={styles.fullSwitcher}>{switcher}</View>}
          onClose={() => setFullScreen(false)}
        />
        <ChartVeil history={prices} />
      </View>
      {/* The page behind it works on the registers in the store: they must be this inverter's. */}
      <TouchableOpacity
        accessibilityRole="button"
        aria-disabled={!isRead}
        disabled={!isRead}
        onPress={() => (priceSetting?.online ? openInstantControl(dynamicInterval) : toast(t('deviceMaintainOffLine')))}
        style={[styles.entry, !isRead && styles.disabled]}
      >
        <Text color={isNew ? 'text' : 'accent'}>{t('AImode.InstantManualControl')}</Text>
      </TouchableOpacity>
    </Card>
  );
});

/**
 * Must keep the order of `INTERVALS`, since `TabPicker` is served by place and not by key.
 */
const TABS = INTERVALS.map((minutes) => ({ key: minutes, name: `${minutes} min` }));

function IntervalSwitcher({ minutes, onChange }: { minutes: Interval; onChange: (minutes: Interval) => void }) {
  const styles = useStyles();
  // `useStyles` and `useLook` both run before this early return, so the order of hooks is the same
  // in either look.
  if (useLook() === 'new') {
    // The picker reports a place, not a length: place 1 becomes `INTERVALS[1]`, which is 60.
    // `activeKey` goes the other way and turns 60 into 1.
    const choose = (place: unknown) => onChange(INTERVALS[Number(place)]);
    return <TabPicker tabList={TABS} activeKey={INTERVALS.indexOf(minutes)} onChange={choose} containerStyle={styles.tabs} />;
  }
  return (
    <View accessibilityRole="tablist" style={styles.pills}>
      {TABS.map(({ key, name }) => (
        <TouchableOpacity
          key={key}
          accessibilityRole="tab"
          aria-selected={key === minutes}
          hitSlop={8}
          onPress={() => onChange(key)}
          style={[styles.pill, key === minutes && styles.activePill]}
        >
          <Text kind="hint" color={key === minutes ? 'card' : 'label'}>
            {name}
          </Text>
        </TouchableOpacity>
      ))}
    </View>
  );
}

/**
 * The chart's minimum height equals the `chartHeight` given above, so the area under the veil does
 * not shrink below the chart.
 */
const useStyles = lookStyles((colors, look) => ({
  card: look === 'new' ? { marginTop: 0, marginBottom: 16 } : {},
  head: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  title: { flex: 1 },
  switcher: {
    alignItems: 'center',
    marginTop: 18,
    marginBottom: 12,
    paddingBottom: 12,
    borderBottomWidth: look === 'new' ? 0 : 1,
    borderBottomColor: '#F5F5F5',
  },
  fullSwitcher: { alignItems: 'flex-start', marginLeft: 24, marginBottom: 8 },
  tabs: { width: 193 },
  pills: { flexDirection: 'row', gap: 20 },
  pill: { paddingHorizontal: 20, paddingVertical: 4, borderRadius: 14, borderWidth: 1, borderColor: colors.accent },
  activePill: { backgroundColor: colors.accent },
  chart: { minHeight: pxToDp(300) },
  entry: {
    alignSelf: 'center',
    marginTop: 16,
    paddingHorizontal: 24,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: look === 'new' ? 24 : 8,
    borderColor: look === 'new' ? colors.hint : colors.accent,
  },
  disabled: { opacity: 0.4 },
}));
