/*
 * Shows a charger's charging records in a tab: the month's figures, a week chart and the latest
 * charges, with ways to the full list and to the history. `ChargeRecordTab` first decides between
 * this view and the plain device history. The record view loads the overview and the latest
 * records separately, both again on focus, and refreshes them together. The page takes its state
 * from the overview, while the short list follows its own answer.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type Animated from 'react-native-reanimated';
import { navigate, openRoute } from '../../../base/navigationRef';
import { numberFormatter } from '../../../base/numbers';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../i18n';
import { useChargingDevice } from '../../../navigation/chargingDevice';
import { useHeaderButton } from '../../../navigation/useHeaderButton';
import { Loading } from '../../../ui/look/Busy';
import { Card } from '../../../ui/look/Card';
import { useColors } from '../../../ui/look/colors';
import { Loaded } from '../../../ui/look/Loaded';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';
import { DeviceHistoryView } from '../../monitor/shared/DeviceHistoryView';
import { usePageDevice } from '../../monitor/shared/usePageDevice';
import { INK, LightPage, useChargerTitle } from '../chrome';
import { ChargeRecordItem } from './ChargeRecordItem';
import { fetchRecords } from './records';
import { WeekChart } from './WeekChart';

/** The charger's records, or its history where the master keeps none. */
export default function ChargeRecordTab() {
  const { showChargeRecord } = useChargingDevice();
  const { sn, stationId } = usePageDevice();
  // Null means that it is not yet known which view applies, so neither is mounted; a plain falsy
  // test would show the history too early.
  if (showChargeRecord === null) return <Loading />;
  if (showChargeRecord) return <ChargeRecordHome sn={sn} stationId={stationId} />;
  return (
    <>
      <NamedHeader />
      <DeviceHistoryView sn={sn} stationId={stationId} />
    </>
  );
}

/** Apart from the page, which the poll then leaves alone. */
function NamedHeader() {
  // The hook sits in a component that draws nothing, so its updates render this component and not
  // the history beside it.
  useChargerTitle();
  return null;
}

/**
 * Used both as the page size requested and as the cap when drawing, so a longer reply still shows
 * two cards.
 */
const LATEST = 2;

function ChargeRecordHome({ sn, stationId }: { sn: string; stationId?: string }) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const isClassic = useLook() === 'classic';
  const navigation = useNavigation();
  // An empty reply becomes an empty object, which counts as a value: the page can then draw its
  // cards without figures.
  const overview = useAnswer(sn, { onFocus: true, load: async (sn) => (await DeviceApi.getChargeRecordOverview(sn)) ?? {} });
  const latest = useAnswer(sn, { onFocus: true, load: (chargerSn) => fetchRecords({ chargerSn, pageSize: LATEST }) });
  // Waits for both answers and drops their results, so the caller gets a promise without a value.
  const refresh = () => Promise.all([overview.refresh(), latest.refresh()]).then(() => {});
  const headerName = t('device.historyInfo');
  const scroll = useRef<Animated.ScrollView>(null);

  // Returns to the top when either answer's value changes; before the first one arrives there is
  // nothing to scroll for.
  useEffect(() => {
    if (overview.value || latest.value) scroll.current?.scrollTo({ y: 0 });
  }, [overview.value, latest.value]);
  // The tab may have shown the history, under the charger's name, while the cloud was away.
  useLayoutEffect(() => navigation.setOptions({ headerTitle: undefined }), [navigation]);
  useHeaderButton({
    icon: 'icon_app_history_24',
    newIcon: 'icon_app_history_24',
    color: INK,
    label: headerName,
    // The title goes along as a parameter, the same text that labels the button.
    onPress: () => openRoute('/charging/history', { sn, stationId, headerName }),
  });

  // The unit is drawn smaller, after a space, and is left out when null or empty, as for the
  // number of charges, which passes none.
  const figure = (caption: string, value: unknown, unit?: string | null) => (
    <View style={styles.figure}>
      <Text style={styles.value}>
        {numberFormatter({ value })}
        {!!unit && <Text kind="label">{` ${unit}`}</Text>}
      </Text>
      <Text kind="hint">{t(caption)}</Text>
    </View>
  );
  // `refresh` is spread in after `overview` and so replaces the overview's own: refreshing the
  // page reloads the records too. When there are no records, an empty one is drawn as a
  // placeholder card. A record without a start time falls back to its position as the key.
  return (
    <LightPage isTab>
      <Page source={{ ...overview, refresh }} scrollRef={scroll} contentStyle={styles.page}>
        {(month) => (
          <>
            <Card title={t('charge.monthly')}>
              <View style={styles.row}>
                {figure('BatteryCabinet.ChargingTimes', month.chargeCount)}
                <View style={[styles.divider, { backgroundColor: colors.line }]} />
                {figure('BatteryCabinet.TotalCharge', month.chargeCap, month.chargeCapUnit)}
              </View>
            </Card>
            <Card title={t('charge.weekly')}>
              <WeekChart overview={month} stationId={stationId} />
            </Card>
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={t('setting.more')}
              hitSlop={10}
              onPress={() => navigate('/charging/record/list', { sn })}
              style={[styles.row, styles.more]}
            >
              <Text kind="title" style={styles.fill}>
                {t('charge.detail')}
              </Text>
              {isClassic && <Text color="accent">{t('setting.more')}</Text>}
              <ChevronRightGlyph size={16} color={isClassic ? colors.accent : colors.hint} />
            </Pressable>
            <Loaded source={latest} empty={<ChargeRecordItem record={{}} />}>
              {(records) =>
                records.slice(0, LATEST).map((record, place) => <ChargeRecordItem key={record.startChargeTime || place} record={record} />)
              }
            </Loaded>
          </>
        )}
      </Page>
    </LightPage>
  );
}

/**
 * These styles hold for both looks; the divider's colour depends on the look and is therefore
 * added where it is drawn.
 */
const styles = StyleSheet.create({
  page: { paddingBottom: 16 },
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  figure: { flex: 1, alignItems: 'center' },
  value: { fontSize: 24, lineHeight: 32, fontWeight: 'bold' },
  divider: { width: 1, height: 32 },
  more: { marginTop: 20, marginHorizontal: 20 },
});
