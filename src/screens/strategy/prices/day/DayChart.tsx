import { useEffect, useMemo, useRef } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useI18nFormat } from '../../../../i18n';
import { APP, type ChartHandle } from '../../../../ui/charts/APP';
import { Loading } from '../../../../ui/look/Busy';
import { Empty } from '../../../../ui/look/Empty';
import { useLook } from '../../../../ui/look/look';
import { showDateSelect } from '../sources';
import { dayChartOption } from './chartOption';
import { pricesOf } from './curve';
import type { PriceDay } from './usePriceDay';

const HEIGHT = 300;
const BESIDE_CARD = 32;

/** Reaches from edge to edge of its card. It is mounted while the day loads: starting its frame takes longer than drawing. */
export function DayChart({ day }: { day: PriceDay | undefined }) {
  const { t } = useI18nFormat();
  const look = useLook();
  const width = useWindowDimensions().width - BESIDE_CARD;
  const chart = useRef<ChartHandle>(null);
  // A day on which every price is 0 is one that the cloud has not filled in.
  const priced = day && pricesOf(day.slots).some(Boolean) ? day : undefined;
  const option = useMemo(
    () => (priced ? dayChartOption(priced, { look, width, hasDetails: showDateSelect() }) : {}),
    [priced, look, width],
  );
  useEffect(() => chart.current?.setNewOption(option, { notMerge: true }), [option]);
  return (
    <View style={styles.chart}>
      <APP ref={chart} option={option} height={HEIGHT} />
      {!priced && <View style={StyleSheet.absoluteFill}>{day ? <Empty text={t('noPriceData')} /> : <Loading />}</View>}
    </View>
  );
}

const styles = StyleSheet.create({ chart: { marginHorizontal: -16, pointerEvents: 'none' } });
