/*
 * Checks how chart replies become chart data, using small hand-made replies without rendering or
 * requests.
 */
import { dealChartData, energyChart } from './forecastCharts';
import { revenueChart } from './revenue/revenueChart';

test('the measured curve is solid, a forecast dashed, and a missing value no zero', () => {
  const { chartData } = dealChartData({
    legend: ['FORECAST', 'ACTUAL'],
    legendDesc: ['Forecast', 'Measured'],
    unit: ['kW', 'kW'],
    data: [[{ value: 0 }], [{ value: null }]],
    xaxisDesc: ['12:00'],
  });
  // The 0 has to stay a 0 while null becomes '--'; a test for truthiness instead of ?? would blank
  // both.
  expect(chartData).toMatchObject([
    { name: 'Forecast,kW', lineStyle: { type: 'dashed' }, data: [{ value: 0, name: '12:00' }] },
    { name: 'Measured,kW', lineStyle: { type: 'solid' }, data: [{ value: '--' }] },
  ]);
});

test('a second unit gets the right axis', () => {
  // Equal units fold into one axis name, so two kWh series need no right axis, while kWh and % do.
  expect(energyChart({ unit: ['kWh', 'kWh'], data: [[], []] })).toMatchObject({ startAxisName: 'kWh', showEndAxis: false });
  expect(energyChart({ unit: ['kWh', '%'], data: [[], []] })).toMatchObject({ endAxisName: '%', showEndAxis: true });
});

test.each([
  ['day', '2026-03-07', '07.03.2026', 'bar', undefined],
  ['month', '2026-03-07', '07.03.2026', 'line', 'total'],
  ['year', '2026-03', '03.2026', 'line', 'total'],
  ['toDate', '2026', '2026', 'bar', 'total'],
] as const)('revenue by %s', (dateType, time, name, type, stack) => {
  // The time of the table row is the only point on the axis, so the expected name checks how each
  // kind of period writes its dates.
  const reply = { legend: ['profile', 'saveCosts'], data: [[{ value: 3 }], [{ value: 1 }]], xaxis: [time] };
  const { chartData } = revenueChart(reply, { period: { date: '', dateType }, look: 'new', datePattern: 'DD.MM.YYYY' });
  expect(chartData).toMatchObject([
    { type, stack: undefined, data: [{ name }] },
    { type: 'bar', stack },
  ]);
});
