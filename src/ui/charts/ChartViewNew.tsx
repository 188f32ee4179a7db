/*
 * Draws a line or bar chart in the dark look. Series get their colours first, then pass through
 * useLegend, whose visible part feeds the option while its items feed the custom legend, so a
 * press there changes what is plotted. The finished option goes to ChartArea, which also receives
 * the legend and the spinner.
 */
import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { pxToDp } from '../../theme/style';
import { Card } from '../classic/Card';
import { Loading } from '../newui/Loading';
import { ChartArea, type ChartCardProps, cardStyles } from './ChartCard';
import { CustomLegend } from './CustomLegend';
import { useChartOption } from './chartOption';
import { useColoredSeries, useLegend } from './series';

type Props = ChartCardProps & {
  /** A legend below the chart whose entries hide and show series. */
  customLegend?: boolean;
};

/**
 * Above this count the zoom gets a lower limit of two categories; with exactly 12 series it has
 * none.
 */
const MANY_SERIES = 12;

/** The line and bar chart of the dark screens. */
export function ChartViewNew({ chartHeight = pxToDp(220), customLegend = true, pure = false, loading = false, ...props }: Props) {
  const { legendShow = false, legendRow, enableSocBadge = false, legendProps, isFullScreen = false, useSelfModal = false } = props;
  const { showStartAxis = true, showEndAxis = true, fullScreenBefore } = props;
  const window = useWindowDimensions();
  // Taken once at mount: a later change of useSelfModal leaves the layout as it was.
  const [isFullLayout] = useState(useSelfModal);
  const series = useColoredSeries(props.chartData, props.color);
  const { legendItems, toggleLegend, visible } = useLegend(series);
  const left = showStartAxis ? 45 : 0;
  // With the custom legend switched off, its hidden state is ignored and all series are plotted.
  const option = useChartOption(props, customLegend ? visible : series, {
    look: 'new',
    grid: isFullLayout
      ? [legendShow ? pxToDp(fullScreenBefore ? 70 : 110) : 25, showEndAxis ? 60 : 45, pxToDp(45), left]
      : [legendShow ? 50 : 25, showEndAxis ? 40 : 16, 25, left],
    legend:
      legendShow === false
        ? undefined
        : {
            top: isFullLayout ? pxToDp(fullScreenBefore ? 15 : 64) : 0,
            left: legendRow ?? (isFullLayout ? 'center' : 12),
            fontSize: 14,
            color: '#fff',
            scroll: false,
          },
    zoom: { least: series.length > MANY_SERIES ? 2 : undefined },
    enableSocBadge,
  });
  const spinner = loading && <Loading />;
  const legend = customLegend && (
    <CustomLegend
      legendItems={legendItems}
      toggleLegend={toggleLegend}
      isFullScreen={isFullScreen}
      enableSocBadge={enableSocBadge}
      legendProps={legendProps}
    />
  );
  const area = (
    <ChartArea
      {...props}
      look="new"
      option={option}
      chartHeight={chartHeight}
      chartWidth={window.width - 48}
      fullSize={{ width: window.height - 60, height: window.width - 130 }}
      spinner={spinner}
      legend={legend}
    />
  );
  // Outside full screen the legend follows the chart here, in addition to being passed to
  // ChartArea; in full screen it is left to ChartArea.
  if (pure) {
    return (
      <View>
        {area}
        {!isFullScreen && legend}
      </View>
    );
  }
  return (
    <Card containerStyle={cardStyles.card} contentStyle={cardStyles.content}>
      {spinner}
      {props.before}
      {area}
      {props.after}
    </Card>
  );
}
