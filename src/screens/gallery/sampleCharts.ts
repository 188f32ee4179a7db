/*
 * Computes sample data for the gallery's charts once, when the module loads. Sunshine and
 * consumption are curves over the hours of a day; the battery level follows from their difference
 * step by step, and battery and grid power follow from that level. No random numbers are used, so
 * the pictures can be compared between runs. The exported sets are built from these arrays, so the
 * order of the constants matters.
 */
import { twoDigits } from '../../base/numbers';
import { toUModeMap } from '../../ui/charts/chartTime';
import { legendColor } from '../../ui/charts/colors';
import type { ChartData, ChartPoint, ChartSeries, MarkArea } from '../../ui/charts/series';

/**
 * Turns a five-minute step into a time: step 151 gives 12 hours and 7 × 5 minutes, "12:35".
 */
const at = (step: number) => `${twoDigits(Math.floor(step / 12))}:${twoDigits((step % 12) * 5)}`;
const times = Array.from({ length: 288 }, (_, step) => at(step));
const hours = times.map((_, step) => step / 12);
/**
 * A bell curve that is 1 at the middle and about 0.37 one width away from it.
 */
const hill = (hour: number, middle: number, width: number) => Math.exp(-(((hour - middle) / width) ** 2));

/** A clear summer day of a house with a battery, in kW and percent. */
const cloud = (hour: number) => 1 - 0.45 * hill(hour, 14.2, 0.35) - 0.25 * hill(hour, 11, 0.2);
/**
 * Cut to zero before 5.2 and after 20.8 hours. The peak is close to 8.4 at 13 hours, with dips
 * from the clouds around 11 and 14.2.
 */
const pv = hours.map((hour) => (hour > 5.2 && hour < 20.8 ? 8.4 * hill(hour, 13, 3.6) * cloud(hour) : 0));
/**
 * A base of 0.45 with a morning and an evening peak. The sine adds a small ripple that looks
 * irregular but repeats exactly.
 */
const load = hours.map(
  (hour, step) => 0.45 + 2.6 * hill(hour, 7.3, 0.8) + 3.1 * hill(hour, 19, 1.4) + 0.12 * Math.abs(Math.sin(step * 1.7)),
);
const energy: number[] = [];
// Each step needs the level before it, so this cannot be a plain map. Dividing by 12 turns kW over
// five minutes into kWh. Above 7 the charge is throttled: at 8.5 the factor is (10 - 8.5) / 3 =
// 0.5. The level therefore stays below 10, and it never falls under 1.
for (const step of hours.keys()) {
  const before = energy.at(-1) ?? 4.2;
  const surplus = (pv[step] - load[step]) / 12;
  // A nearly full battery takes less and less.
  energy.push(Math.max(1, before + surplus * (surplus > 0 ? Math.min(1, (10 - before) / 3) : 1)));
}
/**
 * Back from energy to power: positive while discharging, negative while charging. A fall from 5 to
 * 4.9 gives 1.2 kW. The first step has no predecessor and gives 0.
 */
const battery = energy.map((level, step) => ((energy[step - 1] ?? level) - level) * 12);

const round = (value: number) => Math.round(value * 1000) / 1000;
/**
 * Null becomes "--", a gap. Steps 204 to 251, from 17:00 to 20:55, also carry a work mode's text
 * and colour.
 */
const points = (values: (number | null)[]): ChartPoint[] =>
  values.map((value, step) => ({
    value: value === null ? '--' : round(value),
    name: `${times[step]} 15.06.2026 UTC+02:00`,
    ...(step >= 204 && step < 252 && { toUText: 'Feed-in priority', toUColor: '#91EC7C' }),
  }));

/**
 * The name packs four parts between commas: name, unit and the words for positive and negative
 * values. The battery gives "Battery power,kW, Discharge, Charge"; the default leaves the two
 * words out.
 */
const line = (name: string, unit: string, values: (number | null)[], key: string, more = ',,'): ChartSeries => ({
  name: `${name},${unit}${more}`,
  unit,
  type: 'line',
  color: legendColor(key),
  data: points(values),
});

/**
 * Grid power is what remains of sun and battery after the load, so positive means export.
 */
const power = [
  line('PV power', 'kW', pv, 'PV_POWER'),
  line('Battery power', 'kW', battery, 'BATTERY_POWER', ', Discharge, Charge'),
  line(
    'Grid power',
    'kW',
    pv.map((value, step) => value + battery[step] - load[step]),
    'METER_POWER',
    ', Export, Import',
  ),
  line('Load power', 'kW', load, 'LOAD_POWER'),
];

const base: ChartData = { xAxisData: times, axisInterval: 47, startAxisName: 'kW', endAxisName: 'kW', showEndAxis: false };
/**
 * The model's upper limit of 10 kWh stands for 100 percent, so a level of 4.2 gives 42.
 */
const soc = energy.map((level) => level * 10);

/** Six work modes one after the other. */
const bands = Object.values(toUModeMap).map(
  ({ color }, place): MarkArea => [{ xAxis: times[place * 48], itemStyle: { color } }, { xAxis: times[place * 48 + 47] }],
);

/**
 * SOC needs a scale of its own, so the second axis is shown and named in percent. Each of the six
 * bands covers 48 steps, which fills the 288 of the day exactly.
 */
export const oneDay: ChartData = {
  ...base,
  toUMarkAreaData: bands,
  chartData: [...power, line('SOC', '%', soc, 'SOC')],
  showEndAxis: true,
  endAxisName: '%',
};

/** Two days with six series, to change from one to the other. */
const withCharger = (power: number): ChartData => ({
  ...oneDay,
  chartData: [
    ...(oneDay.chartData ?? []),
    line(
      'EV charger',
      'kW',
      hours.map((hour) => power * hill(hour, 22 - power, 1)),
      'CP_CHARGER_OUT_POWER',
    ),
  ],
});
/**
 * The charger's power also moves its peak: 7 kW lies around 15:00, 3.6 kW around 18:24. The two
 * days therefore differ visibly.
 */
export const twoDays = [withCharger(7), withCharger(3.6)];

/** Two inverters in parallel; the second was offline for a while. */
export const twoDevices: ChartData = {
  ...base,
  chartData: [
    line('SOC_1', '%', soc, 'SOC'),
    line(
      'SOC_2',
      '%',
      soc.map((level, step) => (step > 130 && step < 170 ? null : level * 0.9)),
      '',
    ),
  ],
  startAxisName: '%',
  legendProps: {
    SOC_1: { deviceRole: 'DEVICE_ROLE_P_MASTER', deviceName: 'Garage' },
    SOC_2: { deviceRole: 'DEVICE_ROLE_P_FOLLOWER', deviceName: 'Barn <north> "old" & far away' },
  },
};

const days = Array.from({ length: 30 }, (_, day) => twoDigits(day + 1));
/**
 * The squared sine keeps each bar between 55 and 100 percent of the given maximum; 46 gives 25.3
 * to 46.
 */
const bars = (name: string, key: string, most: number): ChartSeries => ({
  name: `${name},kWh,,`,
  unit: 'kWh',
  type: 'bar',
  color: legendColor(key),
  data: days.map((day, i) => ({ value: round(most * (0.55 + 0.45 * Math.sin(i * 2.3) ** 2)), name: `${day}.06.2026` })),
});

export const oneMonth: ChartData = {
  xAxisData: days,
  axisInterval: 1,
  startAxisName: 'kWh',
  endAxisName: 'kWh',
  showEndAxis: false,
  chartData: [bars('PV generation', 'PV_GENERATOR_ELECTRICITY', 46), bars('Consumption', 'USE_ELECTRICITY', 21)],
};

/**
 * One value at 12:30 among 287 gaps.
 */
const single = pv.map((value, step) => (step === 150 ? value : null));

/**
 * Edge cases, keyed by the title shown above each. In the last one 14 of every 60 steps are gaps,
 * and kW values are multiplied by 1000 to fit the unit W.
 */
export const odd: Record<string, ChartData> = {
  'No series': { ...base, chartData: [] },
  'No values yet': {
    ...base,
    chartData: [
      line(
        'PV power',
        'kW',
        pv.map(() => null),
        'PV_POWER',
      ),
    ],
  },
  'One point': { ...base, chartData: [line('PV power', 'kW', single, 'PV_POWER')] },
  'Names that look like code': {
    ...twoDevices,
    legendProps: {
      SOC_1: { deviceRole: 'DEVICE_ROLE_P_MASTER', deviceName: '</script><script>window.hacked=1</script>' },
      SOC_2: { deviceRole: 'DEVICE_ROLE_SINGLE', deviceName: '<img src=x onerror=window.hacked=1>' },
    },
  },
  'Gaps, and names that look like markup': {
    ...base,
    startAxisName: 'W',
    chartData: [
      line(
        'Roof <b>south</b> "upper" & lower strings of the long barn behind the house',
        'W',
        pv.map((value, step) => (step % 60 > 45 ? null : value * 1000)),
        '',
      ),
      line(
        'function(){window.hacked=1;return "x"}',
        'W',
        load.map((value) => value * 1000),
        '',
      ),
    ],
  },
};
