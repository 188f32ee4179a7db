/*
 * Checks the way from a chart's data to what is drawn and said: colours, axes, label steps, number
 * formats, the value box and the spoken summary. Most option tests go through built, which colours
 * the series, lets a test leave some out as if hidden, and reads the resulting option. Formatters
 * are described as plain data and turned into functions by withFunctions, which written uses to
 * try a single one. Several tests feed null, gaps or markup, and so fix what must be dropped, kept
 * or escaped.
 */
import { buildChartOption, type ChartSettings } from './chartOption';
import { colors, legendColor } from './colors';
import { assignYAxisIndex, createYAxisConfig, generateSeriesConfig, getDefaultColor, getUnits, hexToRgba } from './multiAxis';
import type { Formatter } from './page/formatter';
import { withFunctions } from './page/formatters';
import { tooltipHtml } from './page/tooltip';
import { labelStep } from './page/zoom';
import { type ChartData, type ChartSeries, withColors } from './series';
import { spokenChart } from './spoken';

// The palette is 13 colours, two more, then the same 13 again, which makes 28. Place 15 therefore
// repeats place 0, and place 28 starts over. "constructor" gives null because keys are looked up
// among the table's own properties.
test('series colours: by key, else by place', () => {
  expect([legendColor('SOC'), legendColor('soc'), legendColor('constructor'), legendColor()]).toEqual(['#F4B986', null, null, null]);
  expect(colors).toHaveLength(28);
  expect([getDefaultColor(14), getDefaultColor(15), getDefaultColor(27), getDefaultColor(28)]).toEqual([
    '#681261',
    '#17C2E1',
    '#CC2EBF',
    '#17C2E1',
  ]);
});

// A point may be a bare number, an object or a pair of time and value. Going back from the end,
// the pair with null, "--" and null are passed over until 2.5 is found. The series without points
// and the one without a name add nothing.
test('a chart in words: each series with its latest value', () => {
  const data = [1, { value: ['12:00', 2.5], symbol: 'circle' }, null, '--', ['12:05', null]];
  expect(spokenChart({ series: [{ name: 'PV,kW,,', data }, { name: 'SOC', data: [] }, { data }] })).toBe('PV: 2.5 kW');
  expect(spokenChart({})).toBe('');
});

/**
 * Puts the description of a formatter on an axis and calls the function that withFunctions leaves
 * in its place.
 */
const written = (formatter: Formatter, value: number, language = 'en') => {
  const { yAxis } = withFunctions({ yAxis: [{ axisLabel: { formatter } }] }, language) as {
    yAxis: { axisLabel: { formatter: (value: number) => string } }[];
  };
  return yAxis[0].axisLabel.formatter(value);
};

test.each([
  [999, '999.00', '999.00'],
  [0, '0.00', '0.00'],
  [12.3456, '12.346', '12.35'],
  [1250, '1.25K', '1.25k'],
  [-1500, '-1.5K', '-1.5k'],
  [250e6, '250M', '250M'],
  [2e9, '2G', '2G'],
])('%d on a value axis', (value, standard, short) => {
  expect(written({ use: 'amount' }, value)).toBe(standard);
  expect(written({ use: 'amount', thousand: 'k', exact: true }, value)).toBe(short);
});

test('axis labels keep to the language; percents are whole', () => {
  expect(written({ use: 'amount' }, 1250, 'de')).toBe('1,25K');
  expect(written({ use: 'fixed', digits: 0 }, 37.4, 'de')).toBe('37');
  expect(written({ use: 'fixed', digits: 1 }, 24, 'de')).toBe('24,0');
});

// The step is the number of labels skipped between two shown, so 47 means every 48th and 0 means
// all. With 288 points a day they lie five minutes apart: 47 is a label every four hours, 23 every
// two hours and 11 every hour.
test.each([
  // a day shows every 48th label while all of it is seen
  [288, 100, 47, 47],
  [288, 83, 47, 23],
  [288, 40, 47, 11],
  [288, 4, 47, 1],
  [288, 3.7, 47, 0],
  [30, 51, 1, 1],
  [30, 50, 1, 0],
  [12, 20, 0, 0],
])('of %d points, %d percent are seen', (points, span, step, shown) => {
  expect(labelStep(points, span, step)).toBe(shown);
});

const line = (name: string, unit: string, values: (number | string | null)[]): ChartSeries => ({
  name: `${name},${unit},,`,
  unit,
  type: 'line',
  data: values.map((value) => ({ value, name: 'then' })),
});

/**
 * Just the fields of the option that these tests read.
 */
type Built = {
  yAxis: { show: boolean; min: number | null; max: number | null }[];
  series: { color: string; yAxisIndex: number; data: unknown[] }[];
};
const settings: ChartSettings = { look: 'new', grid: [0, 0, 0, 0] };
/**
 * Colours are given before series are left out, so a test hides series by passing a part of the
 * coloured list.
 */
const built = (data: ChartData, shown = withColors(data.chartData)) => buildChartOption(data, shown, settings) as unknown as Built;

test('series stand on the axis of their unit and keep their colour when others are hidden', () => {
  const data: ChartData = {
    chartData: [line('a', 'kW', [1]), line('b', '%', [50]), line('c', 'V', [3])],
    startAxisName: 'kW',
    endAxisName: '%',
  };
  // Without the first series, the one in % goes to the end axis. The one in V matches neither axis
  // name and falls to the start axis.
  const { series, yAxis } = built(data, withColors(data.chartData).slice(1));
  expect(series.map(({ color, yAxisIndex }) => [color, yAxisIndex])).toEqual([
    [colors[1], 1],
    [colors[2], 0],
  ]);
  expect([yAxis[1].show, yAxis[1].max]).toEqual([true, 100]);
  // An end axis that no series uses stays hidden, though it has a name.
  expect(built({ ...data, chartData: data.chartData?.slice(0, 1) }).yAxis[1].show).toBe(false);
});

test('a chart without values has an axis all the same, and a value between gaps is a dot', () => {
  const [empty, full] = [
    ['--', null],
    ['--', 5, null, 6, 7],
  ].map((values) => built({ chartData: [line('a', 'kW', values)], startAxisName: 'kW' }));
  // A max of null leaves the scale to the chart library; without values there is nothing to scale
  // by, hence the fixed 100.
  expect([empty.yAxis[0].max, full.yAxis[0].max]).toEqual([100, null]);
  // 5 has a gap on both sides, so no line would reach it and it needs a symbol. 6 and 7 are joined
  // by a line and stay bare.
  expect(full.series[0].data).toEqual(['--', expect.objectContaining({ value: 5, symbol: 'circle' }), null, 6, 7]);
});

test('the value box names the work mode and the direction, and takes all it is given as text', () => {
  const evil = '<img src=x onerror=alert(1)>';
  const head = { name: '12:30', toUText: evil, toUColor: 'red;background:url(x)' };
  // After the name and the unit come the words for a positive and for a negative value.
  const entry = (value: unknown) => ({ seriesName: `${evil},kW, Discharge, Charge`, value, color: '#123456', dataIndex: 0 });
  const html = (value: unknown) => tooltipHtml([entry(value)], { use: 'tooltip', look: 'new', heads: [head] });
  expect(html(-3)).toContain('>Charge<');
  expect(html(3)).toContain('>Discharge<');
  // The lookahead rejects either direction word after the unit, since a gap has no sign.
  expect(html('--')).toMatch(/--&nbsp;kW(?!.*harge)/);
  expect(html(3)).not.toMatch(/<img|url\(/);
  expect(html(3)).toContain('&lt;img');
});

test('no text of an option becomes a function, markup or style', () => {
  const evil = '<meta http-equiv="refresh" content="0;url=https://example.com">';
  const option = {
    legend: { formatter: evil, tooltip: { show: true, content: evil, encodeHTMLContent: false } },
    tooltip: { extraCssText: evil, formatter: { use: 'amount', thousand: evil } },
    series: [{ name: 'a', tooltip: { trigger: 'item', formatter: evil }, data: [{ value: 1, tooltip: evil }, null] }],
  };
  // Unreadable formatters go as a whole, also the described one whose thousand is markup. Plain
  // settings such as show and trigger stay, and so does the null that marks a gap.
  expect(withFunctions(option, 'en')).toEqual({
    legend: { tooltip: { show: true } },
    tooltip: {},
    series: [{ name: 'a', tooltip: { trigger: 'item' }, data: [{ value: 1 }, null] }],
  });
});

test('null is a gap or nothing, and what is no colour gives way to the palette', () => {
  const chartData = [
    { ...line('a', 'kW', []), color: 'no colour', data: [{ value: 1 }, { value: 2 }, null] },
    null as never,
    { ...line('b', 'kW', []), data: null },
  ];
  // The null entry is removed before places are counted, so the third entry takes colors[1].
  // Points that carry just a value come out as bare numbers.
  const { series } = built({ chartData, xAxisData: null, startAxisName: null, legendProps: null, toUMarkAreaData: null });
  expect(series.map(({ color, data }) => [color, data])).toEqual([
    [colors[0], [1, 2, null]],
    [colors[1], []],
  ]);
  expect(built({ chartData: null }).series).toEqual([]);
});

test('a day with few points gets more labels too when it is zoomed', () => {
  expect([100, 5].map((span) => labelStep(24, span, 3, 'day'))).toEqual([3, 1]);
});

test('one axis for each unit', () => {
  const series = ['kW', undefined, 'kW', '%'].map((unit) => ({ name: 'a', unit }));
  expect(getUnits(series)).toEqual(['kW', '%']);
  // A series without a unit adds no axis and stands on the first one.
  expect(assignYAxisIndex(series).map((one) => one.yAxisIndex)).toEqual([0, 0, 0, 1]);
  // The first two axes need no offset; later ones move out by 60 each.
  expect([0, 1, 2, 3].map((index) => createYAxisConfig({}, index).offset)).toEqual([0, 0, 60, 120]);
  // A min of 0 must survive although it is falsy, while a max of null is left out altogether.
  expect(createYAxisConfig({ min: 0, max: null }, 0, true, { show: false })).toMatchObject({ min: 0, show: false });
  expect(createYAxisConfig({ max: null }, 0)).not.toHaveProperty('max');
  expect(hexToRgba('#17C2E1', 0.45)).toBe('rgba(23, 194, 225, 0.45)');
});

test('series of several axes bring their own line, or take the given one', () => {
  const [own, given] = generateSeriesConfig(
    [
      { name: 'a', lineWidth: 2, symbol: null },
      { name: 'b', step: 'end' },
    ],
    'line',
    { lineWidth: 3 },
  );
  // The series' own width of 2 wins over the shared 3, and its null symbol is kept instead of the
  // default circle.
  expect(own).toMatchObject({ lineStyle: { width: 2 }, symbol: null, data: [] });
  expect(given).toMatchObject({ lineStyle: { width: 3, type: 'solid' }, symbol: 'circle', step: 'end', itemStyle: { color: colors[1] } });
});
