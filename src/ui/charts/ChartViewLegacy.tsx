/*
 * Draws a light line or bar chart: the props' data become coloured series, then one chart option,
 * then a ChartArea, which stands alone when pure and otherwise in a card between before and after.
 */
import { useWindowDimensions, View } from 'react-native';
import { pxToDp } from '../../theme/style';
import { Card } from '../classic/Card';
import { LoadingIndicator } from '../classic/LoadingIndicator';
import { ChartArea, type ChartCardProps, cardStyles } from './ChartCard';
import { useChartOption } from './chartOption';
import { useColoredSeries } from './series';

/** The line and bar chart of the light screens. */
export function ChartViewLegacy({ chartHeight = pxToDp(200), pure = false, loading = false, ...props }: ChartCardProps) {
  const { legendShow = true, legendRow, showStartAxis = true, showEndAxis = true, enableSocBadge } = props;
  const window = useWindowDimensions();
  const series = useColoredSeries(props.chartData, props.color);
  const hasLegend = legendShow !== false;
  // Grid distances run top, right, bottom, left. A hidden legend lowers the top from 50 to 25, and
  // a hidden axis gives room on its side back to the plot.
  const option = useChartOption(props, series, {
    look: 'classic',
    grid: [hasLegend ? 50 : 25, showEndAxis ? 40 : 10, 20, showStartAxis ? 45 : 0],
    legend: hasLegend ? { left: legendRow } : undefined,
    enableSocBadge,
  });
  const spinner = loading && <LoadingIndicator loadStyle={cardStyles.spinner} />;
  // The full size swaps the window's sides for a turned view: a window 400 wide and 800 high gives
  // 740 by 320.
  const area = (
    <ChartArea
      {...props}
      look="classic"
      option={option}
      chartHeight={chartHeight}
      fullSize={{ width: window.height - 60, height: window.width - 80 }}
      spinner={spinner}
    />
  );
  if (pure) return <View>{area}</View>;
  return (
    <Card containerStyle={cardStyles.card}>
      {!!spinner && <View style={cardStyles.loading}>{spinner}</View>}
      {props.before}
      {area}
      {props.after}
    </Card>
  );
}
