/*
 * Sends objects such as an answer may hold through `readAnswerChart` and mostly on through
 * `answerChartOption`, and checks what the chart library would get. The helpers for axes and
 * colours are not mocked, so a change in them can fail these tests too.
 */
import { colors } from '../../../../ui/charts/colors';
import { readAnswerChart } from './answerChart';
import { answerChartOption } from './answerChartOption';

function firstTab(data: object) {
  const chart = readAnswerChart(data);
  if (!chart) throw new Error('This is no chart.');
  return chart.tabs[0];
}

test('a day curve is filled with zeros up to its own labels, then left empty until midnight', () => {
  // There are labels for 120 steps but only 100 values, and the two gaps are filled differently:
  // 20 zeros up to the last label, then 169 nulls up to the 289 points of a day.
  const curve = { interval: 'FIVE_MINUTES', xaxisData: Array(120).fill('x'), datasets: [{ values: Array(100).fill(1) }] };
  const { labels, series } = firstTab({ ...curve, date: '2026-06-15' });
  // Step 13 is one hour of twelve steps and one step more, hence 01:05.
  expect([labels.length, labels[0], labels[13], labels[288]]).toEqual([289, '00:00', '01:05', '24:00']);
  expect(series[0].values).toEqual([...Array(100).fill(1), ...Array(20).fill(0), ...Array(169).fill(null)]);
  // Without a date it is no day curve, and the labels stay as given.
  expect(firstTab(curve).labels).toHaveLength(120);
});

test('nothing that could write markup or fetch a picture reaches the chart', () => {
  const evil = 'image://https://evil.example/a.png';
  const series = {
    values: [1, '2.5', { value: 3, symbol: evil }, [evil], '', true],
    symbol: evil,
    color: evil,
    lineType: evil,
    min: evil,
    itemStyle: { color: { image: evil }, decal: { symbol: evil } },
    tooltip: { formatter: evil },
    markPoint: { symbol: evil },
  };
  // The null and the 7 are no objects and drop out, so a single series is left. Its unknown type
  // falls back to a line, and a value that is no number becomes null, which keeps the others at
  // their places.
  const option = answerChartOption(firstTab({ type: evil, xaxisData: [{ value: evil }], datasets: [series, null, 7] }), []);
  expect(JSON.stringify(option)).not.toContain('evil');
  expect(option.series).toMatchObject([{ type: 'line', data: [1, 2.5, null, null, null, null] }]);
});

test('no text of a chart names the prototype of objects', () => {
  const name = '__proto__';
  const tab = firstTab({ xaxisData: [name], datasets: [{ name, unit: name, stack: name }] });
  expect(JSON.stringify(answerChartOption(tab, []))).not.toContain(name);
});

// A tab without series counts as one, so empty tabs reach the limit of 100 as well.
test.each(['datasets', 'tabs'])('thousands of %s are no chart', (field) => {
  expect(readAnswerChart({ [field]: Array(3000).fill({}) })).toBeUndefined();
});

describe('the option', () => {
  // The first series has no unit and shares the axis of kW, so four series need three axes.
  const datasets = [{ name: 'a' }, { name: 'b', unit: 'kW' }, { name: 'c', unit: '%', min: 0, max: 100 }, { name: 'd', unit: 'V' }];
  const tab = firstTab({ type: 'bar', datasets });

  test('has an axis for each unit', () => {
    const { yAxis, series, tooltip } = answerChartOption(tab, []);
    expect(yAxis).toMatchObject([
      { name: 'kW', position: 'left' },
      { name: '%', position: 'right', offset: 0, min: 0, max: 100 },
      { name: 'V', position: 'right', offset: 60 },
    ]);
    expect(series.map(({ yAxisIndex }) => yAxisIndex)).toEqual([0, 0, 1, 2]);
    expect(tooltip.axisPointer.type).toBe('shadow');
  });

  test('keeps colours and units with their series when others are hidden', () => {
    const { yAxis, series, tooltip } = answerChartOption(tab, ['a', 'b', 'd']);
    // The colour was given by place when the series was read, so the third keeps it, although its
    // axis is now the first.
    expect(series).toMatchObject([{ name: 'c', yAxisIndex: 0, itemStyle: { color: colors[2] } }]);
    expect(yAxis).toMatchObject([{ name: '%' }]);
    expect(tooltip).toMatchObject({ formatter: { units: ['%'] }, axisPointer: { type: 'line' } });
  });

  // The nameless series keeps one axis in place, since the number of axes is taken from the series
  // that are drawn.
  test('has one empty series when all are hidden', () => {
    expect(answerChartOption(tab, ['a', 'b', 'c', 'd'])).toMatchObject({ series: [{ name: '', data: [] }], yAxis: [{ name: '' }] });
  });
});
