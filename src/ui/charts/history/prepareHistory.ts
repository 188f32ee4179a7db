import type { ChartSeriesReply } from '../../../core/cloud/stationRecords';
import type { Look } from '../../look/look';
import type { DateKind } from '../../shared/dates/calendar';
import { formatTime } from '../chartTime';
import { colors, legendColor } from '../colors';
import type { ChartData, ChartSeries } from '../series';
import type { Period } from './period';
import { bandsOf, modeAt, modeSpans } from './workModes';

/** A series that can be chosen. */
export type SeriesOption = { key: string; header: string };

/** What one history differs in from another. Keep it in a constant or a memo: a new one prepares the chart anew. */
export type SeriesRules = {
  /** The fields that were asked for. They are drawn in this order, each in the colour of its place, and there is nothing to choose. */
  fields?: readonly string[];
  /** The keys drawn until the user chooses; where the reply has none of them, all are. */
  usual?: (dateType: DateKind) => readonly string[];
  /** Without it every series of the reply is offered. */
  isOffered?: (key: string, dateType: DateKind) => boolean;
  /** Text keys of what a positive and a negative value mean, by series key. */
  directions?: Readonly<Record<string, readonly [positive: string, negative: string]>>;
  /** The last word on a series: its colour, stack, line. */
  restyle?: (series: ChartSeries, key: string) => ChartSeries;
};

export type HistoryView = {
  period: Period;
  /** The keys that the user chose; those that the reply lacks count for nothing. */
  chosen: readonly string[];
  look: Look;
  /** The user's pattern of a day, such as "DD.MM.YYYY". */
  datePattern: string;
  t: (key: string) => string;
};

export type PreparedHistory = {
  chart: ChartData;
  options: SeriesOption[];
  shown: SeriesOption[];
  /** The device has no peak-shift mode. */
  processPeakShifting: boolean;
};

const GRID = ['overView.exportTooltip', 'overView.importTooltip'] as const;
const BATTERY = ['directConnection.params.discharge', 'directConnection.params.charge'] as const;
/** For `directions`: the powers of devices and stations that flow both ways. */
export const POWER_DIRECTIONS = { PmeterTotal: GRID, METER_POWER: GRID, Battery_P: BATTERY, BATTERY_POWER: BATTERY };

/** Labels left out between two: every fourth hour of a day, every second day of a month. */
function labelGap(dateType: DateKind, points: number) {
  if (dateType === 'day') return Math.max(0, Math.round(points / 6) - 1);
  return dateType === 'month' ? 1 : 0;
}

function shownKeys(offered: string[], { period, chosen }: HistoryView, { fields, usual }: SeriesRules) {
  if (fields) return [...new Set(fields)].filter((key) => offered.includes(key));
  const among = (keys: readonly string[] = []) => offered.filter((key) => keys.includes(key));
  return [among(chosen), among(usual?.(period.dateType))].find((keys) => keys.length > 0) ?? offered;
}

/** The chart of a period out of the cloud's reply. A reply without series gives empty axes. */
export function prepareHistory(reply: ChartSeriesReply, view: HistoryView, rules: SeriesRules = {}): PreparedHistory {
  const { period, look, datePattern, t } = view;
  const { fields, isOffered, directions = {}, restyle } = rules;
  const isDay = period.dateType === 'day';
  const legend = reply.legend?.map((key) => key ?? '') ?? [];
  const xaxis = reply.xaxis?.map((label) => label ?? '') ?? [];
  const offered = [...new Set(legend)].filter((key) => key && (isOffered?.(key, period.dateType) ?? true));
  const optionOf = (key: string) => ({ key, header: reply.legendDesc?.[legend.indexOf(key)] || key });
  const shown = shownKeys(offered, view, rules).map(optionOf);

  const spans = isDay ? modeSpans(reply.toUModeArrayList, look) : [];
  const heads = xaxis.map((label, place) => {
    const mode = modeAt(spans, label);
    const name = `${formatTime(period.date, label, period.dateType, datePattern)} ${reply.utcArr?.[place] ?? ''}`.trimEnd();
    return { name, ...(mode && { toUColor: mode.backgroundColor, toUText: t(mode.text) }) };
  });
  const chartData = shown.map(({ key, header }) => {
    const index = legend.indexOf(key);
    const unit = reply.unit?.[index] ?? '';
    const signs = Object.hasOwn(directions, key) ? directions[key].map((text) => t(text)) : ['', ''];
    const series: ChartSeries = {
      // The parts of a name are told apart by commas.
      name: [header, unit, ...signs].map((part) => part.replaceAll(',', ' ')).join(),
      color: fields ? colors[fields.indexOf(key) % colors.length] : legendColor(key),
      type: isDay ? 'line' : 'bar',
      unit,
      data: heads.map((head, place) => ({ ...head, value: reply.data?.[index]?.[place]?.value ?? '--' })),
    };
    return restyle?.(series, key) ?? series;
  });

  const units = [...new Set(chartData.map(({ unit }) => unit ?? ''))];
  const labels = xaxis.map((label, place) => (isDay ? label.slice(0, 5) : (reply.xaxisDesc?.[place] ?? label)));
  return {
    options: offered.map(optionOf),
    shown,
    processPeakShifting: reply.processPeakShifting === true,
    chart: {
      chartData,
      xAxisData: labels.length > 0 ? labels : [''],
      axisInterval: labelGap(period.dateType, labels.length),
      startAxisName: units[0] ?? '',
      endAxisName: units[1] ?? units[0] ?? '',
      showEndAxis: units.length > 1,
      toUMarkAreaData: bandsOf(spans, labels),
      legendProps: reply.legendProps,
    },
  };
}

/** What stands in a chart's place until the values of another period have come: its axes and its legend. */
export const withoutValues = (prepared: PreparedHistory, keepsAxis: boolean): PreparedHistory => ({
  ...prepared,
  chart: {
    ...prepared.chart,
    chartData: prepared.chart.chartData?.map((series) => ({ ...series, data: [] })),
    xAxisData: keepsAxis ? prepared.chart.xAxisData : [''],
    toUMarkAreaData: [],
  },
});
