import { memo, useMemo } from 'react';
import { View } from 'react-native';
import { ChartBody } from '../../../ui/charts/ChartBody';
import { ChartVeil } from '../../../ui/charts/history/ChartVeil';
import type { History } from '../../../ui/charts/history/useHistory';
import type { ChartData, ColoredSeries } from '../../../ui/charts/series';
import { useLook } from '../../../ui/look/look';
import { dayOption } from './dayChart';

type Props = { history: History; chart: ChartData; series: ColoredSeries[]; height: number; isFull?: boolean; fromZero?: boolean };

function Plot({ history, chart, series, height, isFull = false, fromZero = false }: Props) {
  const look = useLook();
  const option = useMemo(() => dayOption(chart, series, { look, isFull, fromZero }), [chart, series, look, isFull, fromZero]);
  return (
    <View>
      <ChartBody option={option} chartHeight={height} />
      <ChartVeil history={history} />
    </View>
  );
}

/** The chart on a card is not redrawn while the full-screen view covers it. */
export const DayPlot = memo(Plot, (_, { history, isFull }) => history.isFull && !isFull);

/** What a window leaves to a chart once `taken` points have gone to the rest of the page. */
export const plotHeight = (window: number, taken: number) => Math.max(220, window - taken);
