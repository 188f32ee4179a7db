/*
 * Draws a dark chart in a card and, in a turned modal, once more over the whole screen. The series
 * are coloured once and pass through `useLegend`; the small and the large `Plot` receive the same
 * list, so a change in either legend shows in both. Each `Plot` builds its own chart option and
 * keeps the last touched point, from which it places a tooltip above the chart.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppTheme } from '../../theme';
import { pxToDp } from '../../theme/style';
import { Card } from '../newui/Card';
import { CustomTooltip } from '../newui/CustomTooltip';
import { Loading } from '../newui/Loading';
import { ChartBodyNew } from './ChartBody';
import { cardStyles } from './ChartCard';
import { CustomLegend } from './CustomLegend';
import { useChartOption } from './chartOption';
import type { ChartEvent } from './page/messages';
import { type ChartData, type ColoredSeries, useColoredSeries, useLegend } from './series';
import { FullScreenButton, TurnedModal } from './TurnedScreen';
import { type FullScreenProps, useFullScreen } from './useFullScreen';

type Props = ChartData &
  FullScreenProps & {
    charParams: { date?: string; dateType?: string };
    /** The palette for series without a colour. */
    color?: readonly string[];
    loading?: boolean;
    chartHeight?: number;
    /** The card's legend in place of the chart's own. */
    customLegend?: boolean;
    /** Only the chart and its legend. */
    pure?: boolean;
    before?: ReactNode;
    after?: ReactNode;
    /**
     * Its presence also changes the full view's layout: the first grid number falls from 110 to 30
     * design points, the chart legend's top from 64 to 15, and the modal gets no `edge`.
     */
    fullScreenBefore?: ReactNode;
    showFullIcon?: boolean;
  };

const BAND_LEGEND = 227;

/** A dark chart card with a full-screen view and a tooltip of its own. */
export function ChartView(props: Props) {
  const {
    customLegend = true,
    pure = false,
    showFullIcon = true,
    chartHeight = pxToDp(200),
    loading,
    before,
    after,
    fullScreenBefore,
  } = props;
  // The full view swaps the two sides, as it is turned. In a window 390 wide and 844 high its
  // chart is 300 high and 844 wide, or 617 wide when there are both content before it and mark
  // areas.
  const window = useWindowDimensions();
  const full = useFullScreen(props);
  const series = useColoredSeries(props.chartData, props.color);
  const { legendItems, toggleLegend, visible } = useLegend(series);
  // With the chart's own legend all series must reach the chart; only the card's legend filters
  // them beforehand.
  const shown = customLegend ? visible : series;
  const legend = (isFullScreen: boolean) =>
    customLegend && <CustomLegend legendItems={legendItems} toggleLegend={toggleLegend} isFullScreen={isFullScreen} />;

  const chart = (
    <View style={{ height: chartHeight }}>
      <Plot {...props} series={shown} height={chartHeight} />
      <TurnedModal
        look="new"
        visible={full.isFull}
        isFading
        onClose={full.close}
        onExport={full.onExport}
        edge={fullScreenBefore ? undefined : 10}
      >
        {fullScreenBefore}
        {loading && <Loading />}
        <Plot
          {...props}
          isFull
          series={shown}
          height={window.width - 90}
          width={window.height - (fullScreenBefore && props.toUMarkAreaData?.length ? BAND_LEGEND : 0)}
        />
        <View style={styles.fullLegend}>{legend(true)}</View>
      </TurnedModal>
    </View>
  );
  // The full-screen modal is part of `chart`, so it still works here, but nothing in this form
  // draws the button that opens it.
  if (pure) {
    return (
      <View>
        {chart}
        {legend(false)}
      </View>
    );
  }
  return (
    <Card style={cardStyles.card} contentStyle={cardStyles.content}>
      {loading && (
        <View style={cardStyles.loading}>
          <Loading />
        </View>
      )}
      <View style={styles.header}>
        <View style={styles.title}>{before}</View>
        {showFullIcon && <FullScreenButton onPress={full.open} color={AppTheme.newLabelColor} />}
      </View>
      {chart}
      {legend(false)}
      <View style={styles.after}>{after}</View>
    </Card>
  );
}

type PlotProps = Props & { series: ColoredSeries[]; isFull?: boolean; height: number; width?: number };

function Plot({ series, isFull = false, height, width, ...props }: PlotProps) {
  // `ChartView` hands on its props without its defaults, so `customLegend` needs the same default
  // in both places. If they differed, a chart could end up with two legends or none.
  const { showStartAxis = true, showEndAxis = true, customLegend = true, fullScreenBefore, charParams } = props;
  // Separate for the small and the large chart; an empty object means that no point is touched.
  const [touched, setTouched] = useState<ChartEvent>({});
  const { x, y, dataIndex } = touched;
  // The second and fourth grid numbers shrink when their axis is hidden: in the card from 40 to 20
  // and from 40 to 0. The chart's own legend is requested only when the card draws none.
  const option = useChartOption(props, series, {
    look: 'new',
    grid: isFull
      ? [pxToDp(fullScreenBefore ? 30 : 110), showEndAxis ? 75 : 40, pxToDp(45), showStartAxis ? 75 : 0]
      : [30, showEndAxis ? 40 : 20, 20, showStartAxis ? 40 : 0],
    legend: customLegend ? undefined : isFull ? { top: pxToDp(fullScreenBefore ? 15 : 64), left: 'center' } : {},
    zoom: { dateType: charParams.dateType, least: charParams.dateType === 'day' ? 2 : undefined },
    hasOwnTooltip: true,
    hasBands: isFull,
    shortEndLabels: true,
  });
  // The tooltip tests against undefined because 0 is a valid coordinate and the index of the first
  // point. A series with no entry at that index gets an undefined value instead of failing.
  return (
    <View>
      <ChartBodyNew
        option={option}
        chartHeight={height}
        charWidth={width}
        eventActions={{ showTip: setTouched, hideTip: () => setTouched({}) }}
      />
      {x !== undefined && y !== undefined && dataIndex !== undefined && (
        <CustomTooltip
          position={[x, y]}
          isFull={isFull}
          params={series.map((one) => ({ ...one, dataIndex, value: one.data[dataIndex]?.value }))}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'flex-start', marginHorizontal: 12 },
  title: { flex: 1 },
  after: { marginHorizontal: 12 },
  fullLegend: { marginLeft: 40 },
});
