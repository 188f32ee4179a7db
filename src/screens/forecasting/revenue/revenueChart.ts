/*
 * Turns a revenue reply into chart data. The shape follows the period and the look: the date type
 * chooses lines or bars and the axis labels, and the look decides on stacking.
 */
import type { ChartSeriesReply } from '../../../core/cloud/stationRecords';
import { formatTime } from '../../../ui/charts/chartTime';
import { legendColor } from '../../../ui/charts/colors';
import type { HistoryView } from '../../../ui/charts/history/prepareHistory';
import type { ChartData } from '../../../ui/charts/series';
import { seriesOf } from '../forecastCharts';

/**
 * Series keys that share one stack; a key that is not listed stands beside them.
 */
const PARTS_OF_PROFIT = ['saveCosts', 'salesRevenue'];

/** Profit is a line through a month or a year, everything else a bar. The dark look stacks the two parts of the profit. */
export function revenueChart(reply: ChartSeriesReply, view: Pick<HistoryView, 'period' | 'look' | 'datePattern'>): ChartData {
  const { dateType } = view.period;
  const isSpan = dateType === 'month' || dateType === 'year';
  // Missing labels stay undefined, and a null label is formatted as an empty one.
  const written = (labels: ChartSeriesReply['xaxis']) =>
    labels?.map((label) => formatTime('', label ?? '', dateType, view.datePattern, false));
  const chartData = seriesOf(reply, written(reply.xaxis), (key) => ({
    type: key === 'profile' && isSpan ? 'line' : 'bar',
    color: legendColor(key),
    stack: view.look === 'new' && dateType !== 'day' && PARTS_OF_PROFIT.includes(key) ? 'total' : undefined,
  }));
  // A month or a year shows its descriptions as they came; other periods format them. Without
  // series the axis has no name.
  return {
    chartData,
    xAxisData: isSpan ? reply.xaxisDesc : written(reply.xaxisDesc),
    axisInterval: dateType === 'month' ? 2 : 0,
    startAxisName: chartData[0]?.unit,
    showEndAxis: false,
  };
}
