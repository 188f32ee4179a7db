import { asList } from '../../../../base/lists';
import { twoDigits } from '../../../../base/numbers';
import { isRecord } from '../../../../base/values';
import { getDefaultColor } from '../../../../ui/charts/multiAxis';
import { isColor } from '../../../../ui/charts/series';
import { textOf } from '../../chat/records';

export type AnswerChartSeries = {
  name: string;
  values: (number | null)[];
  unit: string;
  color: string;
  min?: number;
  max?: number;
  lineType?: string;
  lineWidth?: number;
  lineDashOffset?: number;
  symbol?: string;
  symbolSize?: number;
  stack?: string;
  itemStyle: { color?: string; opacity?: number };
};

export type AnswerChartTab = { name: string; type: 'line' | 'bar'; labels: string[]; series: AnswerChartSeries[] };

/** A chart of an answer, checked. It has at least one tab. */
export type AnswerChart = { title: string; note: string; tabs: AnswerChartTab[] };

type Fields = Record<string, unknown>;

/** The chart library keys plain objects by labels and stacks: "__proto__" would write to every object of its page. */
const asText = (value: unknown) => textOf(value).replaceAll('__proto', '_\u200B_proto');
const asOneOf = (allowed: string[], value: unknown) => allowed.find((one) => one === value);

function asNumber(value: unknown, least = -Infinity, most = Infinity) {
  const number = asText(value).trim() ? Number(value) : Number.NaN;
  return Number.isFinite(number) && number >= least && number <= most ? number : undefined;
}

/** The object that a text holds, once it is complete. The service breaks its lines anywhere, also inside texts. */
export function safeParseJSON(text: string): Fields | null {
  const line = text.replace(/\\n|\r?\n/g, '').trim();
  if (!line.endsWith('}')) return null;
  try {
    const value: unknown = JSON.parse(line);
    return isRecord(value) ? value : null;
  } catch {
    return null;
  }
}

const LONGEST_UNIT = 12;
const LINE_TYPES = ['solid', 'dashed', 'dotted'];
const SYMBOLS = ['circle', 'emptyCircle', 'rect', 'roundRect', 'triangle', 'diamond', 'pin', 'arrow', 'none'];

/** Only these fields pass. The chart library has others that write markup or fetch pictures, and so do a symbol and a colour of free form. */
function readSeries(fields: Fields, place: number): AnswerChartSeries {
  const style = isRecord(fields.itemStyle) ? fields.itemStyle : {};
  return {
    name: asText(fields.name),
    values: asList(fields.values).map((value) => asNumber(value) ?? null),
    // It names an axis, which pushes the plot aside to make room.
    unit: asText(fields.unit).slice(0, LONGEST_UNIT),
    color: isColor(fields.color) ? fields.color : getDefaultColor(place),
    min: asNumber(fields.min),
    max: asNumber(fields.max),
    lineType: asOneOf(LINE_TYPES, fields.lineType),
    lineWidth: asNumber(fields.lineWidth, 0, 20),
    lineDashOffset: asNumber(fields.lineDashOffset),
    symbol: asOneOf(SYMBOLS, fields.symbol),
    symbolSize: asNumber(fields.symbolSize, 0, 40),
    // Never the name of something that every object has, such as "constructor": the series would vanish.
    stack: fields.stack ? `stack ${asText(fields.stack)}` : undefined,
    itemStyle: { ...(isColor(style.color) && { color: style.color }), opacity: asNumber(style.opacity, 0, 1) },
  };
}

const readTab = (fields: Fields): AnswerChartTab => ({
  name: asText(fields.name),
  type: fields.type === 'bar' ? 'bar' : 'line',
  labels: asList(fields.xaxisData).map(asText),
  series: asList(fields.datasets).filter(isRecord).map(readSeries),
});

const filledUp = <T>(values: T[], length: number, filler: T) => [...values, ...Array<T>(Math.max(0, length - values.length)).fill(filler)];

/** From "00:00" to "24:00" in steps of five minutes. What the tab has a label for has passed; the rest of the day stays empty. */
function overWholeDay(tab: AnswerChartTab): AnswerChartTab {
  const labels = Array.from({ length: 24 * 12 + 1 }, (_, step) => `${twoDigits(Math.floor(step / 12))}:${twoDigits((step % 12) * 5)}`);
  const series = tab.series.map((one) => ({ ...one, values: filledUp(filledUp(one.values, tab.labels.length, 0), labels.length, null) }));
  return { ...tab, labels, series };
}

/** Over all tabs. An empty series costs an answer three characters, and the app a whole day of points and an entry of the legend. */
const MOST_SERIES = 100;

/** The chart that an answer's object describes, or nothing when it describes none that can be drawn. */
export function readAnswerChart(data: unknown): AnswerChart | undefined {
  if (!isRecord(data) || !(data.tabs || data.datasets)) return undefined;
  const given = asList(data.tabs).filter(isRecord);
  const tabs = (given.length ? given : [data]).map(readTab);
  if (tabs.reduce((count, { series }) => count + (series.length || 1), 0) > MOST_SERIES) return undefined;
  const isDayCurve = data.interval === 'FIVE_MINUTES' && !!data.date;
  return { title: asText(data.title), note: asText(data.sub_title), tabs: isDayCurve ? tabs.map(overWholeDay) : tabs };
}
