/*
 * Pins down how raw station values become what the overview page shows: the parts and arrows of
 * the energy picture, the target of a tap, the chart, the summary figures, the time of the last
 * update and the statistics rings. Station records are built by small helpers and passed straight
 * to the functions, so no component is rendered. Several cases join two functions the way a caller
 * has to, for example the diagram choice first and the directions after it. Missing values get as
 * much attention as present ones.
 */
import type { ChartSeriesReply, StationCurrentInfo, StationPowers } from '../../../core/cloud/stationRecords';
import { liveShape } from '../../../core/cloud/stationShapes';
import type { HistoryView } from '../../../ui/charts/history/prepareHistory';
import { isIdle, partsOf, remarkOf } from '../flow/parts';
import { arcsOf, buildPercentageData } from '../statistics/energyRings';
import { chooseDiagram, flowDirections } from './flowDirections';
import { lastUpdateText } from './lastUpdate';
import { nodeTarget } from './nodeTarget';
import { chartFromReply } from './stationSeries';
import { stationSummary } from './stationSummary';

const parts = [
  'pvPower',
  'meterPower',
  'batteryPower',
  'loadPower',
  'totalLoadPower',
  'chargingStationPower',
  'totalThirdPowerGeneration',
] as const;
/** A station that has the parts given here, and no other. */
const station = (powers: Partial<Record<(typeof parts)[number], number>>): StationPowers =>
  Object.fromEntries(
    parts.flatMap((part) => [
      [part, powers[part] ?? null],
      [`${part}Str`, powers[part] === undefined ? null : String(powers[part])],
    ]),
  );

/**
 * Lets the diagram choice decide threeNodes, then writes the six directions as one line of words.
 * Options are spread last, so a case can override threeNodes. The words follow the order in which
 * flowDirections builds its object, so reordering those keys would break the expected strings.
 */
const ways = (powers: StationPowers, options?: Parameters<typeof flowDirections>[1]) => {
  const { threeNodes } = chooseDiagram(powers);
  const all = flowDirections(powers, { threeNodes, ...options });
  return Object.values(all).join(' ').trim();
};

describe('the energy picture', () => {
  // The figures balance: 5.2 from the panels covers 1.1 to the grid, 2.5 into the battery and 1.6
  // for the load. A negative battery power means charging, hence toSide.
  const sunny = station({ pvPower: 5.2, meterPower: 1.1, batteryPower: -2.5, loadPower: 1.6, totalLoadPower: 1.6 });

  // Order of the ways: PV, grid, battery, third party, load, charger.
  test.each([
    ['a full station', sunny, 'PV Grid Battery Load', 'toCenter toSide toSide stop toSide stop'],
    [
      'no battery',
      station({ pvPower: 3.2, meterPower: -1.5, loadPower: 4.7, totalLoadPower: 4.7 }),
      'PV Grid Load',
      'toCenter toCenter stop stop toSide stop',
    ],
    ['nothing known', station({}), 'PV Grid Battery Load', 'stop stop stop stop stop stop'],
    ['only a charger', station({ chargingStationPower: 0 }), 'PV Grid Ev-charger Battery Load', 'stop stop stop stop stop stop'],
    [
      'third party, no battery',
      station({ pvPower: 2, meterPower: 0, loadPower: 3, totalLoadPower: 3, totalThirdPowerGeneration: 1 }),
      'PV Grid Diesel Load',
      'toCenter stop stop toCenter toSide stop',
    ],
    ['only PV: it goes to the grid', station({ pvPower: 2.5 }), 'PV Grid Load', 'toCenter toSide stop stop stop stop'],
    ['PV and load', station({ pvPower: 2.5, loadPower: 1, totalLoadPower: 1 }), 'PV Grid Load', 'toCenter stop stop stop toSide stop'],
  ])('%s', (_, powers, shown, expected) => {
    // Parts and directions are compared together because both depend on which texts are null. With
    // PV alone, meter and load are absent and the grid line is turned toSide; once a load is
    // known, the grid line stays at stop. A charger at 0 still counts as there, since its text is
    // "0".
    expect([
      partsOf(powers, chooseDiagram(powers))
        .map(({ key }) => key)
        .join(' '),
      ways(powers),
    ]).toEqual([shown, expected]);
  });

  test('old values do not move', () => {
    const still = 'stop stop stop stop stop stop';
    // The empty record has no keys at all, so its parts are undefined and not null: they count as
    // there, but without a number their lines stop.
    expect([ways(sunny, { status: 'OFFLINE' }), ways(sunny, { isStale: true }), ways({})]).toEqual([still, still, still]);
  });

  test('what the parts say of themselves', () => {
    // A part without a remark becomes an empty string, which keeps each answer at the position of
    // its part.
    const said = (powers: StationPowers) => partsOf(powers, chooseDiagram(powers)).map((part) => remarkOf(part, powers) ?? '');
    expect(said(sunny)).toEqual(['', 'overView.exportTooltip', 'charging.status.charging', '']);
    // The signs are the reverse of the sunny station: meter -0.2 reads as import and battery 1 as
    // discharging. PV at 0 is present yet idle.
    const night = station({ pvPower: 0, meterPower: -0.2, batteryPower: 1, loadPower: 1.2 });
    expect(said(night)).toEqual(['', 'overView.importTooltip', 'discharging.state', '']);
    expect(partsOf(night, chooseDiagram(night)).map((part) => isIdle(part, night, false))).toEqual([true, false, false, false]);
  });
});

describe('where a tap leads', () => {
  const station = { stationId: '1001', isShare: true };
  const inverter = { sn: 'A1', deviceName: 'Barn' };
  // The expected params are layered as the rule layers them: the device's own fields, then the
  // name, then the station, so a later layer wins.
  const barn = { page: 'device', screen: '/device/real-time', device: inverter, params: { ...inverter, name: 'Barn', ...station } };
  // The two serial numbers differ on purpose: the device in focus keeps G1, while the page is
  // given the master's A1 as sn.
  const generator = { sn: 'G1', deviceName: 'Diesel', dieselMasterSn: 'A1' };
  // One device of a kind opens its page, and two open the list. With none, battery and meter fall
  // back to the inverter but the charger goes to its list. A meter that is not a tripartiteMeter
  // is filtered out first, so it counts as none.
  test.each([
    ['Grid', { INVERTER: [inverter] }, barn],
    ['PV', { INVERTER: [inverter, inverter] }, { device: null, listTab: 'INVERTER' }],
    ['Battery', { INVERTER: [inverter] }, barn],
    ['Battery', { BATTERY: [inverter, inverter] }, { listTab: 'BATTERY' }],
    ['Ev-charger', { INVERTER: [inverter] }, { listTab: 'CHARGING_STATION' }],
    [
      'generator',
      { DIESEL_GENERATOR: [generator] },
      {
        page: 'deviceDg',
        screen: '/deviceDg/real-time-dg',
        device: generator,
        params: { ...generator, name: 'Diesel', sn: 'A1', ...station },
      },
    ],
    ['meter', { INVERTER: [inverter], SMART_DEVICE_METER: [{ sn: 'M1', meterType: 'onlineMeter' }] }, barn],
    ['elsewhere', { INVERTER: [inverter] }, undefined],
  ])('%s with %j', (key, devices, target) => expect(nodeTarget(key, devices, station)).toEqual(target));
});

describe('the chart', () => {
  // Keeps only the last piece of a translation key, so "a.b.exportTooltip" appears as
  // "exportTooltip" in the expected names.
  const t = (key: string) => key.split('.').at(-1) ?? '';
  const view: HistoryView = { period: { date: '2024-05-12', dateType: 'day' }, chosen: [], look: 'classic', datePattern: 'DD.MM.YYYY', t };
  // Each series has a different gap: the first is complete, the second has a null value and the
  // third has no points although the axis has two.
  const day: ChartSeriesReply = {
    legend: ['PV_POWER', 'METER_POWER', 'SOC_A1'],
    legendDesc: ['PV', 'Grid, all phases', 'SOC_A1'],
    unit: ['kW', 'kW', '%'],
    xaxis: ['00:00:00', '00:05:00'],
    utcArr: ['UTC+02:00', 'UTC+02:00'],
    data: [[{ value: 1 }, { value: 0 }], [{ value: null }, { value: -2 }], []],
  };

  test('a day in two units', () => {
    const { chart, options, shown } = chartFromReply(day, view, false);
    // A series name is a comma-separated record of name, unit and two direction texts. The comma
    // inside "Grid, all phases" therefore turns into a space, which leaves two spaces in a row.
    expect(chart.chartData?.map(({ name }) => name)).toEqual(['PV,kW,,', 'Grid  all phases,kW,exportTooltip,importTooltip', 'SOC,%,,']);
    // Null values and absent points both become "--", and the empty series is filled up to the two
    // places of the axis.
    expect(chart.chartData?.map(({ data }) => data?.map((point) => point?.value))).toEqual([
      [1, 0],
      ['--', -2],
      ['--', '--'],
    ]);
    expect(chart.chartData?.[0].data?.[1]?.name).toBe('00:05 12.05.2024 UTC+02:00');
    expect(chart).toMatchObject({
      xAxisData: ['00:00', '00:05'],
      startAxisName: 'kW',
      endAxisName: '%',
      showEndAxis: true,
    });
    // On a day chart the usual choice is an empty list, which means that every offered series is
    // shown.
    expect(shown).toEqual(options);
  });

  test('a reply without lists is an empty chart', () => {
    const { chart, options } = chartFromReply({ legend: null, data: null, xaxis: null }, view, false);
    expect([chart.chartData, chart.xAxisData, options]).toEqual([[], [''], []]);
  });

  // Gives the keys of the shown series; the fields in more replace those of the day view.
  const keysOf = (reply: ChartSeriesReply, more: object, hidesBattery = false) =>
    chartFromReply(reply, { ...view, ...more }, hidesBattery).shown.map(({ key }) => key);
  test('which series are shown', () => {
    const month = { ...day, legend: ['PV_GENERATOR_ELECTRICITY', 'BUY_ELECTRICITY', 'USE_ELECTRICITY'] };
    const period = { date: '2024-05', dateType: 'month' };
    expect(keysOf(month, { period })).toEqual(['PV_GENERATOR_ELECTRICITY', 'USE_ELECTRICITY']);
    // A chosen key that the reply does not offer is dropped. If none of the chosen keys remains,
    // as in the next case, the usual series come back.
    expect(keysOf(month, { period, chosen: ['BUY_ELECTRICITY', 'PV_POWER'] })).toEqual(['BUY_ELECTRICITY']);
    expect(keysOf(month, { period, chosen: ['PV_POWER'] })).toEqual(['PV_GENERATOR_ELECTRICITY', 'USE_ELECTRICITY']);
    // SOC_A1 disappears along with the battery, although nothing was chosen.
    expect(keysOf(day, {}, true)).toEqual(['PV_POWER', 'METER_POWER']);
  });
});

test('a station in short', () => {
  const info: StationCurrentInfo = { co2Reduction: 12.5, weatherInfoPCList: [{ weatherIcon: '101', weather: '21' }] };
  // The weather "21" has no unit, so it is shown as missing. A reduction keeps the space before
  // its absent unit, hence "12.5 " with a blank at the end.
  expect(stationSummary(info, '7')).toMatchObject({
    stationId: '7',
    weatherIcon: '101',
    weather: '--',
    co2Reduction: '12.5 ',
    treeEquals: '--',
  });
  expect(stationSummary({ weatherInfoPCList: [] }, '7')).toMatchObject({ weatherIcon: null, coalReduction: '-- ' });
});

test('the last update keeps the clock of the station', () => {
  const pattern = 'DD.MM.YYYY';
  // The hour stays 14:05 and the zone is only appended as text, so the result does not depend on
  // where the test runs.
  expect(lastUpdateText({ updateTime: '2024-05-06 14:05:09', timeZone: 'UTC+10:00' }, pattern)).toBe('14:05:09 06.05.2024 UTC+10:00');
  expect([lastUpdateText(undefined, pattern), lastUpdateText({ updateTime: '' }, pattern)]).toEqual(['--', '--']);
});

test('the rings of the statistics', () => {
  // One share is given as text and the other as a number, and both must count: 25 becomes a length
  // of 0.25, and 75 starts where that arc ends.
  const [generation, consumption] = buildPercentageData({ selfConsumedPre: '25', exportEnergyPre: 75, elecGeStr: '8.00' }, 'classic');
  expect(generation).toMatchObject({ consumption: '8.00', consumptionUnit: '--' });
  expect(arcsOf(generation.options).map(({ start, length }) => [start, length])).toEqual([
    [0, 0.25],
    [0.25, 0.75],
  ]);
  // No shares were given for the second ring, so it has no arcs at all.
  expect(arcsOf(consumption.options)).toEqual([]);
});

test.each([null, 'many', 1e300])('a power of %p is unknown, and its line stands still', (garbled) => {
  // Only the numbers are garbled; the texts beside them still say "1". The lines must stop because
  // the number is null, even where the text makes the part present.
  const told = { ...station({ meterPower: 1, batteryPower: 1, loadPower: 1 }), meterPower: garbled, batteryPower: garbled, soc: 6553 };
  const live = liveShape(told) as StationPowers;
  expect(live).toMatchObject({ meterPower: null, batteryPower: null, soc: null });
  expect(flowDirections(live)).toMatchObject({ meterDirection: 'stop', batteryDirection: 'stop', loadDirection: 'toSide' });
});
