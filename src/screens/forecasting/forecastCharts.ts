import { toRgba } from '../../base/numbers';
import type { ChartSeriesReply } from '../../core/cloud/stationRecords';
import type { ChartData, ChartSeries } from '../../ui/charts/series';

const MEASURED = '#3D4FDB';
const FORECAST = '#32E0CC';

/** The series of a reply. `heads` are the names of the points, `styleOf` draws a series by its key. */
export function seriesOf(
  reply: ChartSeriesReply,
  heads: ChartSeriesReply['xaxis'],
  styleOf: (key: string) => Omit<ChartSeries, 'name' | 'data'>,
): ChartSeries[] {
  return (reply.data ?? []).map((points, place) => {
    const key = reply.legend?.[place] ?? '';
    const unit = reply.unit?.[place] ?? '';
    const data = points?.map((point, at) => ({ value: point?.value ?? '--', name: heads?.[at] ?? '' })) ?? [];
    return { name: `${reply.legendDesc?.[place] ?? key},${unit}`, unit, data, ...styleOf(key) };
  });
}

function curve(key: string) {
  const color = key === 'ACTUAL' ? MEASURED : FORECAST;
  const colorStops = [0.45, 0].map((alpha, offset) => ({ offset, color: toRgba(color, alpha) }));
  return {
    type: 'line' as const,
    color,
    lineStyle: { type: key === 'ACTUAL' ? 'solid' : 'dashed', color },
    areaStyle: { color: { type: 'linear', x: 0, y: 0, x2: 0, y2: 1, colorStops } },
  };
}

/** One day: the measured curve solid, the forecast dashed. */
export function dealChartData(reply: ChartSeriesReply): ChartData {
  const chartData = seriesOf(reply, reply.xaxisDesc, curve);
  return { chartData, xAxisData: reply.xaxisDesc, axisInterval: 3, startAxisName: chartData[0]?.unit, showEndAxis: false };
}

/** The coming days as bars. Two weeks label every second day. */
export function energyChart(reply: ChartSeriesReply): ChartData {
  const chartData = seriesOf(reply, reply.xaxisDesc, () => ({ type: 'bar', color: FORECAST }));
  const [startAxisName, endAxisName] = new Set(chartData.map(({ unit }) => unit));
  const axisInterval = (reply.xaxisDesc?.length ?? 0) > 7 ? 1 : 0;
  return { chartData, xAxisData: reply.xaxisDesc, axisInterval, startAxisName, endAxisName, showEndAxis: endAxisName !== undefined };
}
