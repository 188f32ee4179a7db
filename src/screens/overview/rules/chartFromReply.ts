import type { ChartSeriesReply } from '../../../core/cloud/stationRecords';
import { formatTime } from '../../../ui/charts/chartTime';
import { legendColor } from '../../../ui/charts/colors';
import type { ChartData, ChartSeries } from '../../../ui/charts/series';
import { handleSocName, isSocName } from '../../../ui/charts/socNames';

/** The period of a chart. `date` is null until the station's day is known, and empty for the whole life. */
export type ChartPeriod = { date: string | null; dateType: string };
/** A series that can be chosen. */
export type SeriesChoice = { header: string; key: string };

export type ChartView = {
  period: ChartPeriod;
  /** Keys of the series that the user has chosen; those that the reply lacks count for nothing. */
  selection: readonly string[];
  /** The edition shows no battery on its day charts. */
  hidesBattery: boolean;
  /** The user's pattern of a day, such as "DD.MM.YYYY". */
  datePattern: string;
  t: (key: string) => string;
};

const SHOWN_FIRST = ['PV_GENERATOR_ELECTRICITY', 'USE_ELECTRICITY'];
const BATTERY_KEYS = ['SOC', 'BATTERY_POWER', 'LOAD_POWER'];
/** What the two directions of a power are called. */
const DIRECTIONS: Record<string, [positive: string, negative: string]> = {
  METER_POWER: ['overView.exportTooltip', 'overView.importTooltip'],
  BATTERY_POWER: ['directConnection.params.discharge', 'directConnection.params.charge'],
};
/** Labels left out between two: every fourth hour of a day, every second day of a month. */
const LABEL_GAPS: Record<string, number> = { day: 47, month: 1 };

export type ChartOfReply = {
  chart: ChartData;
  /** All series that can be chosen, and those that are shown. */
  choices: SeriesChoice[];
  shown: SeriesChoice[];
};

/** The chart of a station or a device out of the cloud's reply. */
export function chartFromReply(reply: ChartSeriesReply, { period, selection, hidesBattery, datePattern, t }: ChartView): ChartOfReply {
  const { legend, legendDesc } = handleSocName({ legend: reply.legend?.map((key) => key ?? '') ?? [], legendDesc: reply.legendDesc ?? [] });
  const [unit, data, xaxis] = [reply.unit ?? [], reply.data ?? [], reply.xaxis?.map((label) => label ?? '') ?? []];
  const isDay = period.dateType === 'day';
  const isOffered = (key: string) => !(hidesBattery && isDay) || !(BATTERY_KEYS.includes(key) || isSocName(key));
  const keys = legend.filter((key) => key && isOffered(key));
  const choices = keys.map((key) => ({ key, header: legendDesc[legend.indexOf(key)] ?? key }));

  const chosen = keys.filter((key) => selection.includes(key));
  const usual = isDay ? keys : keys.filter((key) => SHOWN_FIRST.includes(key));
  const shownKeys = [chosen, usual, keys].find((list) => list.length > 0) ?? [];

  const pointNames = xaxis.map((label, place) => {
    const name = formatTime(period.date ?? '', label, period.dateType, datePattern);
    return reply.utcArr?.length ? `${name} ${reply.utcArr[place] ?? ''}`.trimEnd() : name;
  });
  const chartData = shownKeys.map((key): ChartSeries => {
    const index = legend.indexOf(key);
    // The parts of a name are told apart by commas.
    const label = (legendDesc[index] ?? key).replaceAll(',', ' ');
    const directions = Object.hasOwn(DIRECTIONS, key) ? `, ${DIRECTIONS[key].map(t).join(', ')}` : ',,';
    return {
      name: `${label},${unit[index] ?? ''}${directions}`,
      color: legendColor(key),
      type: isDay ? 'line' : 'bar',
      unit: unit[index],
      data: pointNames.map((name, place) => ({ name, value: data[index]?.[place]?.value ?? '--' })),
    };
  });

  const units = [...new Set(chartData.map((series) => series.unit))];
  return {
    choices,
    shown: choices.filter(({ key }) => shownKeys.includes(key)),
    chart: {
      chartData,
      xAxisData: isDay ? xaxis.map((time) => time.slice(0, 5)) : (reply.xaxisDesc ?? xaxis),
      axisInterval: LABEL_GAPS[period.dateType] ?? 0,
      startAxisName: units[0] ?? '',
      endAxisName: units[1] ?? units[0] ?? '',
      showEndAxis: units.length > 1,
      legendProps: reply.legendProps ?? {},
    },
  };
}

/** The same chart without its values: what stands there until those of another period have come. */
export function withoutValues(chart: ChartData, keepsAxis: boolean): ChartData {
  return {
    ...chart,
    chartData: chart.chartData?.map((series) => ({ ...series, data: [] })),
    xAxisData: keepsAxis ? chart.xAxisData : [''],
  };
}
