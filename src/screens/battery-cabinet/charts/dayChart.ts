import type { CabinetChartReply } from '../../../core/cloud/batteryCabinetApi';
import type { ChartSettings } from '../../../ui/charts/chartOption';
import { buildChartOption } from '../../../ui/charts/chartOption';
import { colors } from '../../../ui/charts/colors';
import { type HistoryView, prepareHistory } from '../../../ui/charts/history/prepareHistory';
import type { ChartData, ChartPoint, ChartSeries, ColoredSeries } from '../../../ui/charts/series';
import { numbered } from '../sections';

export const CELL_VOLTAGE = 'PACK_CELL_VOLTAGE';

/** `suffix` names the pack or cell that the value comes from. */
type Point = ChartPoint & { suffix?: string };

export const cellColor = (cell: number) => colors[Math.max(0, cell - 1) % colors.length];

/** A line for each series of the reply. They count by their place, because all cells of a pack have the same key. */
export function drawDay(reply: CabinetChartReply, view: HistoryView): ChartData {
  const places = (reply.legend ?? []).map((_, place) => String(place));
  const { chart } = prepareHistory({ ...reply, legend: places }, view, { fields: places });
  const chartData = chart.chartData?.map((series, place) => ({
    ...series,
    data: series.data?.map((point, step): Point => {
      const index = reply.data?.[place]?.[step]?.index;
      return { value: null, ...point, suffix: typeof index === 'number' ? ` (${numbered(index)})` : undefined };
    }),
  }));
  return { ...chart, chartData };
}

export type CellKinds = { voltage: boolean; temperature: boolean };

/** The lines of the kinds that are on, each in its cell's colour. The axes are named by what is left. */
export function drawCells(reply: CabinetChartReply, view: HistoryView, kinds: CellKinds): ChartData {
  const chart = drawDay(reply, view);
  const chartData = (chart.chartData ?? []).flatMap((series, place): ChartSeries[] => {
    const isVoltage = reply.legend?.[place] === CELL_VOLTAGE;
    if (!(isVoltage ? kinds.voltage : kinds.temperature)) return [];
    const cell = reply.data?.[place]?.find((point) => point?.index)?.index ?? 1;
    return [{ ...series, color: cellColor(cell), lineStyle: { width: 1.5, type: isVoltage ? 'solid' : 'dashed' } }];
  });
  const [first = '', second] = [...new Set(chartData.map(({ unit }) => unit ?? ''))];
  return { ...chart, chartData, startAxisName: first, endAxisName: second ?? first, showEndAxis: second !== undefined };
}

type Axis = { name: string; axisLabel: object };

/** Cells differ by a few millivolts, so the axes fit the data instead of starting at zero, and no area covers a line. */
export function dayOption(chart: ChartData, series: ColoredSeries[], settings: ChartSettings) {
  const option = buildChartOption(chart, series, settings);
  return {
    ...option,
    animation: false,
    tooltip: { ...(option.tooltip as object), enterable: true, extraCssText: 'max-height:220px;overflow-y:auto' },
    yAxis: (option.yAxis as Axis[]).map((axis) => ({
      ...axis,
      scale: true,
      axisLabel: { ...axis.axisLabel, formatter: { use: 'fixed', digits: axis.name === 'mV' ? 0 : 1 } },
    })),
    series: (option.series as { data: unknown[] }[]).map((line, place) => ({
      ...line,
      areaStyle: undefined,
      data: line.data.map((drawn, step) => {
        const { value, suffix }: Point = series[place].data[step];
        return suffix ? { ...(typeof drawn === 'object' && drawn), value, suffix } : drawn;
      }),
    })),
  };
}
