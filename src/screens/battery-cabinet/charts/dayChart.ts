import type { CabinetChartReply } from '../../../core/cloud/batteryCabinetApi';
import { buildChartOption } from '../../../ui/charts/chartOption';
import { colors } from '../../../ui/charts/colors';
import { type HistoryView, prepareHistory } from '../../../ui/charts/history/prepareHistory';
import type { TooltipFormatter } from '../../../ui/charts/page/formatter';
import type { ChartData, ChartPoint, ChartSeries, ColoredSeries } from '../../../ui/charts/series';
import type { Look } from '../../../ui/look/look';
import { numbered } from '../sections';

/** `index` is the pack or cell that the value comes from. */
type Point = ChartPoint & { index?: number | null };
type Line = ChartSeries & { key?: string | null; cell?: number | null };

/** A line for each series of the reply, or for those of `keys` in their order. Each has the colour of its place. */
export function drawDay(reply: CabinetChartReply, view: HistoryView, keys?: readonly string[]): ChartData {
  const legend = reply.legend ?? [];
  // Series count by their place in the reply, because all cells of a pack have the same key.
  const places = keys?.map((key) => legend.indexOf(key)).filter((place) => place >= 0) ?? legend.map((_, place) => place);
  const { chart } = prepareHistory({ ...reply, legend: legend.map((_, place) => String(place)) }, view, { fields: places.map(String) });
  const chartData = chart.chartData?.map((series, line): Line => {
    const points = reply.data?.[places[line]];
    return {
      ...series,
      key: legend[places[line]],
      cell: points?.find((point) => point?.index)?.index,
      data: series.data?.map((point, step): Point => ({ value: null, ...point, index: points?.[step]?.index })),
    };
  });
  return { ...chart, chartData };
}

export const cellColor = (cell: number) => colors[Math.max(0, cell - 1) % colors.length];

export type CellKinds = { voltage: boolean; temperature: boolean };

export type Place = { look: Look; isFull: boolean };

/** The lines of the kinds that are on. In the full-screen view the axes are those of these lines, on the card those of all. */
export function cellLines(chart: ChartData, kinds: CellKinds, { look, isFull }: Place): ChartData {
  // The classic card takes its colours one entry further on in the palette.
  const shift = look === 'classic' && !isFull ? 1 : 0;
  const width = look === 'new' && isFull ? 1 : 1.5;
  const chartData = (chart.chartData ?? []).flatMap((line: Line): Line[] => {
    const isVoltage = line.key === 'PACK_CELL_VOLTAGE';
    if (!(isVoltage ? kinds.voltage : kinds.temperature)) return [];
    return [{ ...line, color: cellColor((line.cell ?? 0) + shift), lineStyle: { width, type: isVoltage ? 'solid' : 'dashed' } }];
  });
  if (!isFull || kinds.voltage === kinds.temperature) return { ...chart, chartData };
  const unit = chartData[0]?.unit;
  return { ...chart, chartData, startAxisName: unit, endAxisName: unit, showEndAxis: false };
}

type Axis = { name: string; show: boolean; alignTicks: boolean; axisLabel: object };
type Drawn = { data: unknown[]; yAxisIndex: number; lineStyle: { type?: string } };

/** Cells differ by a few millivolts, so the axes fit the data unless they are `fromZero`, and no area covers a line. */
export function dayOption(chart: ChartData, series: ColoredSeries[], { look, isFull, fromZero }: Place & { fromZero: boolean }) {
  const [left, right] = isFull ? [55, chart.showEndAxis ? 55 : 24] : [44, chart.showEndAxis ? 40 : 14];
  const option = buildChartOption(chart, series, {
    look,
    grid: [30, right, 25, left],
    zoom: { least: series.length > 12 ? 2 : undefined },
    labelStep: isFull ? 'auto' : undefined,
  });
  const lines = option.series as Drawn[];
  const hasValues = (axis: number) =>
    lines.some((line, place) => line.yAxisIndex === axis && series[place].data.some(({ value }) => value !== '--'));
  const tooltip = option.tooltip as { formatter: TooltipFormatter };
  const scrolling = !fromZero && { enterable: true, formatter: { ...tooltip.formatter, maxHeight: isFull ? 200 : 300 } };
  return {
    ...option,
    tooltip: { ...tooltip, ...scrolling },
    yAxis: (option.yAxis as Axis[]).map((axis, side) => {
      const isFixed = fromZero && look === 'classic' && (axis.name === '%' || lines.length === 0);
      return {
        ...axis,
        show: side === 0 || !!chart.showEndAxis,
        alignTicks: side === 0 && !isFixed && hasValues(0) && hasValues(1),
        scale: !fromZero,
        min: isFixed ? 0 : null,
        max: isFixed ? 100 : null,
        axisLabel: { ...axis.axisLabel, formatter: { use: 'fixed', digits: axis.name === 'mV' ? 0 : 1 } },
      };
    }),
    series: lines.map((line, place) => ({
      ...line,
      areaStyle: undefined,
      data: line.data.map((drawn, step) => {
        const { value, index }: Point = series[place].data[step];
        if (typeof index !== 'number') return drawn;
        const marker = look === 'classic' ? line.lineStyle.type : undefined;
        return { ...(typeof drawn === 'object' && drawn), value, marker, suffix: ` (${numbered(index)})` };
      }),
    })),
  };
}
