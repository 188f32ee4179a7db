import { type ReactNode, useMemo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ChartBody } from '../../../ui/charts/ChartBody';
import { CustomLegend } from '../../../ui/charts/CustomLegend';
import { ChartVeil } from '../../../ui/charts/history/ChartVeil';
import { HistoryDateBar } from '../../../ui/charts/history/controls';
import { HistoryTitle } from '../../../ui/charts/history/HistoryCard';
import type { History } from '../../../ui/charts/history/useHistory';
import { type ColoredSeries, useColoredSeries, useLegend } from '../../../ui/charts/series';
import { TurnedModal } from '../../../ui/charts/TurnedScreen';
import { Card } from '../../../ui/look/Card';
import { useLook } from '../../../ui/look/look';
import { dayOption } from './dayChart';
import { LightLegend } from './LightLegend';

type Props = {
  title: string;
  history: History;
  /** Below the title of the card. */
  picker?: ReactNode;
  /** Above the chart, here and in the full-screen view, which then has no legend. */
  toggles?: ReactNode;
  /** Beside the full-screen chart. */
  side?: ReactNode;
};

const SIDE_WIDTH = 110;

/** One day of a cabinet or a pack. Card and full-screen view show the same state. */
export function DayCard({ title, history, picker, toggles, side }: Props) {
  const look = useLook();
  const window = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const { visible, legendItems, toggleLegend } = useLegend(useColoredSeries(history.chart.chartData));
  const Legend = look === 'new' ? CustomLegend : LightLegend;
  const legend = <Legend legendItems={legendItems} toggleLegend={toggleLegend} />;
  return (
    <Card contentStyle={styles.card}>
      <View style={styles.sides}>
        <HistoryTitle title={title} history={history} />
        {picker}
        <HistoryDateBar history={history} />
        {toggles}
      </View>
      <Plot history={history} series={visible} height={Math.max(220, window.height - 520)} />
      {legend}
      {history.isFull && (
        <TurnedModal look={look} visible isFading isTranslucent={look === 'new'} onClose={() => history.setFull(false)}>
          <View style={[styles.fill, { marginLeft: top + 16, marginRight: bottom + 16 }]}>
            <View style={styles.bar}>
              <HistoryDateBar history={history} isFullScreen />
            </View>
            <View style={[styles.fill, styles.row]}>
              {!!side && <View style={styles.side}>{side}</View>}
              <View style={styles.fill}>
                {toggles ?? legend}
                <Plot history={history} series={visible} height={window.width - 130} />
              </View>
            </View>
          </View>
        </TurnedModal>
      )}
    </Card>
  );
}

function Plot({ history, series, height }: { history: History; series: ColoredSeries[]; height: number }) {
  const look = useLook();
  const { chart } = history;
  const option = useMemo(
    () => dayOption(chart, series, { look, grid: [30, chart.showEndAxis ? 45 : 16, 25, 45], zoom: { least: 2 } }),
    [chart, series, look],
  );
  return (
    <View>
      <ChartBody option={option} chartHeight={height} />
      <ChartVeil history={history} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 4 },
  sides: { marginHorizontal: 12, gap: 8 },
  fill: { flex: 1 },
  row: { flexDirection: 'row' },
  side: { width: SIDE_WIDTH },
  bar: { minHeight: 50, justifyContent: 'center', marginTop: 10, marginRight: 80 },
});
