/*
 * Checks how a period becomes a query and how a reply becomes a chart: which series are drawn, how
 * axes and points are named, and where the work mode bands lie. Chart cases go through `prepare`,
 * which supplies one fixed day, the classic look and a `t` that returns its key, so expected texts
 * are translation keys. Replies come from `replyOf`, keyed by series with their units.
 */
import type { ChartSeriesReply } from '../../../core/cloud/stationRecords';
import { periodAround, queryOf } from './period';
import { type HistoryView, POWER_DIRECTIONS, prepareHistory, type SeriesRules } from './prepareHistory';

/**
 * Five-minute labels from "00:00" to "23:55": step 13 gives hour 1 and minute 5, so "01:05".
 */
const times = Array.from({ length: 288 }, (_, step) =>
  [Math.floor(step / 12), (step % 12) * 5].map((n) => String(n).padStart(2, '0')).join(':'),
);
/**
 * A series holds just two points, 3 and null, against 288 labels. `more` is spread last, so a case
 * can replace a field.
 */
const replyOf = (units: Record<string, string>, more?: ChartSeriesReply): ChartSeriesReply => ({
  legend: Object.keys(units),
  legendDesc: Object.keys(units).map((key) => `${key} name`),
  unit: Object.values(units),
  data: Object.keys(units).map(() => [{ value: 3 }, null]),
  xaxis: times,
  ...more,
});
const prepare = (reply: ChartSeriesReply, rules?: SeriesRules, view?: Partial<HistoryView>) =>
  prepareHistory(
    reply,
    { period: periodAround('2026-03-07', 'day'), chosen: [], look: 'classic', datePattern: 'DD.MM.YYYY', t: (key) => key, ...view },
    rules,
  );

test('each period is asked for in the words of the cloud', () => {
  expect((['day', 'month', 'year', 'toDate'] as const).map((kind) => queryOf(periodAround('2026-03-07', kind)))).toEqual([
    { date: '2026-03-07', dateType: 'DAY' },
    { date: '2026-03', dateType: 'MONTH' },
    { date: '2026', dateType: 'YEAR' },
    { date: '', dateType: 'ALL_YEAR' },
  ]);
});

// Columns are the title, the rules, the user's choice and the keys expected; `x` is a key the
// reply lacks. A choice filters the reply's own list, so c, x, a comes out as a, c, while `fields`
// is walked itself and gives c, a.
test.each<[string, SeriesRules, string[], string[]]>([
  ['all, without a rule', {}, [], ['a', 'b', 'c']],
  ['the usual ones', { usual: () => ['b'] }, [], ['b']],
  ['all, when the usual ones are missing', { usual: () => ['x'] }, [], ['a', 'b', 'c']],
  ['what is left of the choice, in the order of the reply', { usual: () => ['b'] }, ['c', 'x', 'a'], ['a', 'c']],
  ['the usual ones, when nothing of the choice is left', { usual: () => ['b'] }, ['x'], ['b']],
  ['the fields asked for, in their order', { fields: ['c', 'x', 'a'] }, [], ['c', 'a']],
])('series drawn: %s', (_, rules, chosen, keys) => {
  expect(prepare(replyOf({ a: 'kW', b: 'kW', c: 'kW' }), rules, { chosen }).shown.map(({ key }) => key)).toEqual(keys);
});

test('two units name the axes, a sign has its meaning, and a missing point is a dash', () => {
  const { chart } = prepare(replyOf({ PmeterTotal: 'kW', SOC: '%', U: 'V' }, { utcArr: ['UTC+01:00'] }), { directions: POWER_DIRECTIONS });
  // The third unit, V, names no axis. The interval is 288 / 6 - 1 = 47 labels left out.
  expect(chart).toMatchObject({ startAxisName: 'kW', endAxisName: '%', showEndAxis: true, axisInterval: 47 });
  expect(chart.chartData?.[0].name).toBe('PmeterTotal name,kW,overView.exportTooltip,overView.importTooltip');
  // `utcArr` has one entry, so the second name has no offset and its trailing space is trimmed.
  expect(chart.chartData?.[0].data?.slice(0, 2)).toEqual([
    { name: '00:00 07.03.2026 UTC+01:00', value: 3 },
    { name: '00:05 07.03.2026', value: '--' },
  ]);
});

test('a point has the work mode of its own time, and every band ends at a label', () => {
  // A period without a code counts as the general mode, "nonsense" yields no span, and the last
  // end, 00:00, is read as minute 1440.
  const toUModeArrayList = [
    { timeArray: ['00:00:00-09:58:00'] },
    { modeCode: 'BATTERY_CHARGE', timeArray: ['10:00:00-15:00:00', 'nonsense'] },
    { modeCode: 'NEW_MODE', timeArray: ['15:00:00-20:00:00'] },
    { modeCode: 'FIRST_UP', timeArray: ['20:00:00-00:00:00'] },
  ];
  const { chart } = prepare(replyOf({ a: 'kW' }, { toUModeArrayList }));
  const modeAt = (time: string) => chart.chartData?.[0].data?.[times.indexOf(time)]?.toUText;
  expect(['00:10', '10:00', '15:00', '23:55'].map(modeAt)).toEqual([
    'directConnection.quickSetting.generalMode',
    'toU.batteryCharging',
    undefined,
    'toU.feedIn',
  ]);
  // 09:58 is two minutes from 10:00 and three from 09:55, so the band ends at 10:00. Minute 1440
  // has no label and moves to 23:55. The unknown mode keeps its band, though without a style.
  expect(chart.toUMarkAreaData?.map(([from, to]) => `${from.xAxis}-${to.xAxis}`)).toEqual([
    '00:00-10:00',
    '10:00-15:00',
    '15:00-20:00',
    '20:00-23:55',
  ]);
});

test.each<ChartSeriesReply>([{}, { legend: [] }, { legend: [null], data: [null], xaxis: [null] }])(
  'a reply without series keeps empty axes: %j',
  (reply) => {
    expect(prepare(reply).chart).toMatchObject({ chartData: [], xAxisData: [''] });
  },
);
