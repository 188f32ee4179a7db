import { useMemo } from 'react';
import { listOf } from '../../base/lists';
import { toRgba } from '../../base/numbers';
import { AppTheme } from '../../theme';
import { colors } from './colors';
import type { Formatter, TooltipFormatter, TooltipHead } from './page/formatter';
import type { ChartOption } from './page/messages';
import type { ChartData, ChartPoint, ColoredSeries } from './series';
import { type SocLegendProps, socLegendRich } from './socNames';

/** How a card draws its chart. Everything that two cards have in common stands in the builder. */
export type ChartSettings = {
  look: 'classic' | 'new';
  /** Distances of the plot from the edges: top, right, bottom, left. */
  grid: [number, number, number, number];
  /** Absent, the chart has no legend of its own. */
  legend?: {
    top?: number;
    left?: number | string;
    fontSize?: number;
    color?: string;
    scroll?: boolean;
    /** Shows again what was hidden by a press in the legend. */
    showsAll?: boolean;
  };
  /** Draws the time-of-use bands behind the lines. */
  hasBands?: boolean;
  enableSocBadge?: boolean;
  /** Pinch and pan inside the plot, down to so many categories. `dateType` tells how the labels follow the zoom. */
  zoom?: { least?: number; dateType?: string; start?: number; end?: number };
  /** "auto" leaves the step of the x labels to the chart. */
  labelStep?: number | 'auto';
  /** The card draws the tooltip itself, from the events of the chart. */
  hasOwnTooltip?: boolean;
  /** Amounts on the right axis as "1.5k" and "12.50". */
  shortEndLabels?: boolean;
};

const SKINS = {
  classic: { color: '#111', xSize: 8, ySize: 8, splitLine: { color: '#969696', width: 0.5 }, pointerGap: [10, 0] },
  new: {
    color: AppTheme.newLabelColor,
    xSize: 10,
    ySize: 10,
    splitLine: { color: '#3F4144', width: 1, type: 'dashed' },
    pointerGap: 0,
  },
};

/** The value box of the dark charts, for options that are not built here. */
export const getTooltipContent: TooltipFormatter = { use: 'tooltip', look: 'new' };
export const getTooltipContentWithSocBadge = (legendProps?: SocLegendProps | null): TooltipFormatter => ({
  ...getTooltipContent,
  legendProps: legendProps ?? {},
});

/** The box that holds the tooltip: in the dark look only what the formatter draws is seen. */
export const tooltipBox = (look: ChartSettings['look']) => ({
  ...(look === 'new' && {
    backgroundColor: 'transparent',
    borderColor: 'transparent',
    borderRadius: 8,
    borderWidth: 0,
    shadowColor: 'transparent',
  }),
  padding: SKINS[look].pointerGap,
});

const isMissing = (point?: ChartPoint) => !point || point.value === null || point.value === '' || !Number.isFinite(Number(point.value));

/** Bare numbers draw quickest. A line needs two points: a value that stands alone is drawn as a dot. */
const plotted = ({ type, data }: ColoredSeries) =>
  data.map(({ value }, i) =>
    type === 'line' && !isMissing(data[i]) && isMissing(data[i - 1]) && isMissing(data[i + 1])
      ? { value, symbol: 'circle', symbolSize: 5 }
      : value,
  );

/** The heads of the tooltip, from the series that reaches furthest. */
function headsOf(series: ColoredSeries[]): TooltipHead[] {
  const longest = series.reduce<ChartPoint[]>((most, { data }) => (data.length > most.length ? data : most), []);
  return longest.map(({ name, toUText, toUColor }) => ({ name, ...(toUText && { toUText, toUColor }) }));
}

const fading = (color: string) => ({
  color: {
    type: 'linear',
    x: 0,
    y: 0,
    x2: 0,
    y2: 1,
    colorStops: [
      { offset: 0, color: toRgba(color, 0.85) },
      { offset: 1, color: toRgba(color, 0) },
    ],
  },
});

/** The option of every line and bar chart over time. The series have their colours already, see `withColors`. */
export function buildChartOption(data: ChartData, series: ColoredSeries[], settings: ChartSettings): ChartOption {
  const {
    look,
    grid,
    legend,
    enableSocBadge,
    zoom,
    labelStep = data.axisInterval ?? 0,
    hasOwnTooltip,
    hasBands,
    shortEndLabels,
  } = settings;
  const { showStartAxis = true, showEndAxis = true, toUMarkAreaData } = data;
  const startAxisName = data.startAxisName ?? '';
  const endAxisName = data.endAxisName ?? '';
  const skin = SKINS[look];
  const legendProps = enableSocBadge ? (data.legendProps ?? {}) : undefined;
  const [top, right, bottom, left] = grid;

  const axisOf = ({ unit }: ColoredSeries) => (showEndAxis && endAxisName && unit === endAxisName ? 1 : 0);
  const hasValues = (axis: number) => series.some((one) => axisOf(one) === axis && one.data.some((point) => !isMissing(point)));

  const hasEndAxis = showEndAxis && listOf(data.chartData).length > 1;
  const valueAxis = (name: string, show: boolean, isFixed: boolean, side: 'left' | 'right', amounts: Formatter) => ({
    type: 'value',
    show,
    name,
    nameLocation: 'end',
    nameTextStyle: {
      fontSize: 10,
      color: skin.color,
      align: side === 'left' ? 'right' : 'left',
      padding: side === 'left' ? [0, 8, 0, 0] : [0, 0, 0, 8],
    },
    // The steps of the right axis decide: a percentage has round ones.
    alignTicks: side === 'left' && hasEndAxis,
    min: isFixed ? 0 : null,
    max: isFixed ? 100 : null,
    axisLabel: {
      fontSize: skin.ySize,
      color: skin.color,
      formatter: name === '%' ? ({ use: 'fixed', digits: 0 } satisfies Formatter) : amounts,
    },
    splitLine: { lineStyle: skin.splitLine },
  });

  return {
    color: colors,
    grid: { top, right, bottom, left },
    tooltip: {
      show: true,
      trigger: 'axis',
      confine: true,
      enterable: false,
      axisPointer: { type: 'shadow' },
      textStyle: { fontSize: 12 },
      ...(hasOwnTooltip
        ? { showContent: false }
        : { ...tooltipBox(look), formatter: { use: 'tooltip', look, legendProps, heads: headsOf(series) } satisfies Formatter }),
    },
    legend: {
      show: !!legend,
      type: legend?.scroll === false ? 'plain' : 'scroll',
      top: legend?.top ?? 0,
      left: legend?.left ?? 12,
      right: 12,
      ...(legend?.showsAll && { selected: {} }),
      icon: 'circle',
      itemWidth: 8,
      itemHeight: 8,
      textStyle: {
        fontSize: legend?.fontSize ?? 12,
        lineHeight: 16,
        color: legend?.color ?? skin.color,
        ...(legendProps && { rich: socLegendRich }),
      },
      formatter: { use: 'label', legendProps } satisfies Formatter,
    },
    dataZoom: zoom ? [{ type: 'inside', minValueSpan: zoom.least, start: zoom.start, end: zoom.end, dateType: zoom.dateType }] : [],
    xAxis: {
      type: 'category',
      axisTick: { show: false, alignWithLabel: true },
      axisLabel: { interval: labelStep, fontSize: skin.xSize, color: skin.color },
      data: data.xAxisData?.map((label) => label ?? '') ?? [],
    },
    yAxis: [
      valueAxis(startAxisName, showStartAxis, startAxisName === '%' || !hasValues(0), 'left', { use: 'amount' }),
      valueAxis(endAxisName, hasEndAxis, endAxisName === '%' || !hasValues(1), 'right', {
        use: 'amount',
        ...(shortEndLabels && { thousand: 'k', exact: true }),
      }),
    ],
    series: series.map((one) => ({
      name: one.name,
      type: one.type,
      color: one.color,
      data: plotted(one),
      yAxisIndex: axisOf(one),
      areaStyle: one.areaStyle ?? (look === 'new' ? fading(one.color) : undefined),
      lineStyle: { width: 1, ...one.lineStyle },
      stack: one.stack,
      z: one.z,
      barMaxWidth: 10,
      smooth: true,
      symbol: 'none',
      showAllSymbol: true,
      markArea:
        hasBands && toUMarkAreaData?.length
          ? { silent: true, itemStyle: { color: 'rgba(255, 0, 0, 0.2)', opacity: 0.2 }, data: toUMarkAreaData }
          : undefined,
    })),
  };
}

/** The same option as long as neither data nor settings change: a chart that is only drawn again keeps its tooltip and zoom. */
export function useChartOption(data: ChartData, series: ColoredSeries[], settings: ChartSettings) {
  const { chartData, xAxisData, axisInterval, showStartAxis, startAxisName, showEndAxis, endAxisName, legendProps, toUMarkAreaData } = data;
  const wanted = JSON.stringify(settings);
  return useMemo(
    () =>
      buildChartOption(
        { chartData, xAxisData, axisInterval, showStartAxis, startAxisName, showEndAxis, endAxisName, legendProps, toUMarkAreaData },
        series,
        JSON.parse(wanted) as ChartSettings,
      ),
    [
      chartData,
      xAxisData,
      axisInterval,
      showStartAxis,
      startAxisName,
      showEndAxis,
      endAxisName,
      legendProps,
      toUMarkAreaData,
      series,
      wanted,
    ],
  );
}
