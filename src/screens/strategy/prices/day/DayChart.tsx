import { useEffect, useMemo, useRef } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useI18nFormat } from '../../../../i18n';
import { APP, type ChartHandle } from '../../../../ui/charts/APP';
import { Empty } from '../../../../ui/look/Empty';
import { useLook } from '../../../../ui/look/look';
import { showDateSelect } from '../sources';
import { dayChartOption } from './chartOption';
import { pricesOf } from './curve';
import type { PriceDay } from './usePriceDay';

const HEIGHT = 300;
const BESIDE_CARD = 32;

/** Reaches from edge to edge of its card. A day on which every price is 0 is one that the cloud has not filled in. */
export function DayChart({ day }: { day: PriceDay }) {
  const { t } = useI18nFormat();
  return <View style={styles.chart}>{pricesOf(day.slots).some(Boolean) ? <Curve day={day} /> : <Empty text={t('noPriceData')} />}</View>;
}

function Curve({ day }: { day: PriceDay }) {
  const look = useLook();
  const width = useWindowDimensions().width - BESIDE_CARD;
  const chart = useRef<ChartHandle>(null);
  const option = useMemo(() => dayChartOption(day, { look, width, hasDetails: showDateSelect() }), [day, look, width]);
  useEffect(() => chart.current?.setNewOption(option, { notMerge: true }), [option]);
  return <APP ref={chart} option={option} height={HEIGHT} />;
}

const styles = StyleSheet.create({ chart: { height: HEIGHT, marginHorizontal: -16, pointerEvents: 'none' } });
