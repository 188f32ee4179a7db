/*
 * Joins a day's chart with a legend that hides and shows its lines, and places both in the day
 * card. Colours are given to the series first, then the legend splits off the visible ones for the
 * plot. The card and the full-screen view read the same history, but each keeps its own set of
 * hidden lines.
 */
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { History } from '../../../ui/charts/history/useHistory';
import { useColoredSeries, useLegend } from '../../../ui/charts/series';
import { useOnChange } from '../../../ui/forms/useOnChange';
import { DayCard } from './DayCard';
import { DayPlot } from './DayPlot';
import { Legend } from './Legend';

type Props = {
  history: History;
  /** With another one, hidden lines show again. */
  query: string;
  head: ReactNode;
  controls?: ReactNode;
  height: number;
  isLegendAbove?: boolean;
};

/** A day's chart whose lines are hidden and shown by a legend. */
export function LinesCard({ history, query, head, controls, height, isLegendAbove }: Props) {
  const { visible, legendItems, toggleLegend } = useLegend(useColoredSeries(history.chart.chartData));
  // Toggles only the inactive lines, since a toggle on a visible one would hide it.
  useOnChange(query, () => {
    for (const { name, active } of legendItems) if (!active) toggleLegend(name);
  });
  const legend = <Legend legendItems={legendItems} toggleLegend={toggleLegend} />;
  return (
    <DayCard history={history} head={head} controls={controls} full={<FullLines history={history} />}>
      {isLegendAbove && legend}
      <DayPlot history={history} chart={history.chart} series={visible} height={height} />
      {!isLegendAbove && legend}
    </DayCard>
  );
}

/**
 * Has a legend state of its own, which is lost on closing, so lines hidden here stay visible on
 * the card.
 */
function FullLines({ history }: { history: History }) {
  // The view is turned, so the window's width is its height: a phone 390 wide leaves 390 - 116 =
  // 274 for the plot.
  const { width } = useWindowDimensions();
  const { visible, legendItems, toggleLegend } = useLegend(useColoredSeries(history.chart.chartData));
  return (
    <>
      <View style={styles.legend}>
        <Legend isFull legendItems={legendItems} toggleLegend={toggleLegend} />
      </View>
      <DayPlot isFull fromZero history={history} chart={history.chart} series={visible} height={width - 116} />
    </>
  );
}

const styles = StyleSheet.create({ legend: { maxHeight: 50, maxWidth: '100%', alignSelf: 'center' } });
