/*
 * Checks the rules that turn a station's figures into what the overview shows: numbers, topology,
 * strategy entry and scene. The rules are called directly, without rendering; `station` builds
 * their input from a few powers. The number language is shared by all tests and is put back after
 * each.
 */
import { createOneIntlNumber } from '../../../base/numbers';
import type { StationCurrentInfo } from '../../../core/cloud/stationRecords';
import { setUnitConversion, setValueConversion, shownFigure } from '../installer/portfolioFigures';
import { spread } from '../scene3d/page/spread';
import { sceneState } from '../scene3d/sceneState';
import { modeText, strategyEntry } from '../strategy/strategyRules';
import { gaugeFill, nodeCount } from '../topology/topologyRules';

/**
 * Each name stands for three fields. A `pvPower` of 3.2 also gives the text "3.20" and the unit
 * "kW"; an unnamed power gets null for number and text, but keeps its unit.
 */
const POWERS = [
  'pvPower',
  'meterPower',
  'batteryPower',
  'loadPower',
  'totalLoadPower',
  'chargingStationPower',
  'totalThirdPowerGeneration',
  'dgPower',
  'threeWayPowerGeneration',
] as const;
type Powers = Partial<Record<(typeof POWERS)[number], number>>;

/** Parts that are not named are absent. */
const station = (powers: Powers, more: StationCurrentInfo = {}): StationCurrentInfo =>
  Object.assign(
    {},
    ...POWERS.map((name) => ({ [name]: powers[name] ?? null, [`${name}Str`]: powers[name]?.toFixed(2) ?? null, [`${name}Unit`]: 'kW' })),
    more,
  );

// Without this, the German decimal comma would remain set for the tests that follow.
afterEach(() => createOneIntlNumber('en'));

// The count is not simply the number of powers given: an empty station expects 4, one with three
// known powers 3. A battery at 0 is passed as a number, unlike an absent one, which is null.
test.each<[Powers, number]>([
  [{ pvPower: 3.2, meterPower: -1.5, totalLoadPower: 4.7 }, 3],
  [{}, 4],
  [{ chargingStationPower: 0 }, 4],
  [{ pvPower: 1, batteryPower: 0 }, 4],
  [{ pvPower: 2, totalThirdPowerGeneration: 1 }, 5],
])('the topology of %j has %i parts', (powers, count) => expect(nodeCount(station(powers))).toBe(count));

test('the gauge shows a nearly empty battery, and stays within the outline', () => {
  // A charge of 3 is lifted to 0.05, but 0 stays 0, so an empty battery still looks empty. 140 and
  // -8 are held to 1 and 0.
  expect([0, 3, 50, 140, -8].map((soc) => gaugeFill(soc, true, 5))).toEqual([0, 0.05, 0.5, 1, 0]);
});

// Rounding comes after the prefix is chosen: "999,999" becomes 999.999 and is shown as "1000.00"
// with "k", not as "1.00" with "M". The figure of six digit groups has no prefix left and stays
// whole.
test.each([
  ['856.4', '856.40', ''],
  ['1,234.56', '1.23', 'k '],
  ['999,999', '1000.00', 'k '],
  ['1,999,999', '2.00', 'M '],
  ['5,432,109,876', '5.43', 'G '],
  ['1,234,567,890,123', '1.23', 'T '],
  ['1,000,000,000,000,000', '1000000000000000.00', ''],
  ['n/a, sorry', '--', ''],
  [null, '--', ''],
])('the generation %s is shown as %s %s', (text, value, prefix) => {
  // Both are compared together, since a value is right just with the prefix that belongs to it.
  expect([setValueConversion(text), setUnitConversion(text)]).toEqual([value, prefix]);
});

// In German "1,234.56" first loses its comma and then has its point changed, giving "1234,56". The
// plain 0 makes sure that zero is not taken for a missing figure.
test('digit groups never pass for decimals', () => {
  const shown = (language: string) => {
    createOneIntlNumber(language);
    return ['1,234.56', '12,345', 0].map(shownFigure);
  };
  expect(shown('en')).toEqual(['1,234.56', '12,345', '0']);
  expect(shown('de')).toEqual(['1234,56', '12345', '0']);
});

test.each([
  [{ isShare: true }, ['strategy', 'workMode']],
  [{ isDemo: true }, ['strategy', undefined]],
  [{ isOwnerOfOtherBrand: true, isDemo: true }, ['strategy', 'workMode']],
  [{ isOwnerOfOtherBrand: true, isShare: true }, [undefined, undefined]],
])('the entry of %j, with and without the strategy', (more, entries) => {
  const viewer = { isOwnerOfOtherBrand: false, isShare: false, isDemo: false, ...more };
  // The two entries are for a station with a strategy and one without, in this order.
  expect([true, false].map((hasStrategy) => strategyEntry(true, hasStrategy, viewer))).toEqual(entries);
  expect(strategyEntry(false, true, viewer)).toBeUndefined();
});

// The intelligent mode goes before the work mode. With the system strategy shown, 0 has a name of
// its own and 258 has none; without it, the text comes from `workModes`.
test('the mode in force', () => {
  const modes = { showSystemStrategy: true, isIntelligent: false, workModes: [{ value: 258, text: 'peak' }] };
  expect(modeText({ ...modes, workMode: 258, isIntelligent: true })).toBe('intelligent.mode');
  expect([0, 258, undefined].map((workMode) => modeText({ ...modes, workMode }))).toEqual(['self.defined.mode', undefined, undefined]);
  expect(modeText({ ...modes, showSystemStrategy: false, workMode: 258 })).toBe('peak');
});

describe('the scene', () => {
  // The translator returns the last part of a key, so the expected labels are key endings and not
  // words of a language.
  const scene = (data: StationCurrentInfo, isStale = false) => sceneState(data, isStale, (key) => key.split('.').at(-1) ?? '');
  const noon = { pvPower: 5.2, meterPower: 1.1, batteryPower: -2.5, loadPower: 1.6 };

  // The sign picks the direction: a meter power of 1.1 flows as `grid`, -2 as `gridReverse`. A
  // solar power of -0.1, a meter at 0 and a charger at -1 give no flow.
  test.each<[Powers, string[]]>([
    [noon, ['pvReverse', 'grid', 'load', 'battery']],
    [{ pvPower: -0.1, meterPower: -2, batteryPower: 1, chargingStationPower: 7.4 }, ['gridReverse', 'batteryReverse', 'charger']],
    [{ meterPower: 0, chargingStationPower: -1, totalThirdPowerGeneration: 3 }, ['thirdPartyReverse']],
  ])('%j flows as %j', (powers, flows) => expect(scene(station(powers)).flows).toEqual(flows));

  // Direction is told in words, so the battery's -2.5 is written "2.50 kW" with "charging". Parts
  // without a power get no label.
  test('labels tell what the flows show', () => {
    const { labels } = scene(station(noon, { soc: 56, showSOC: true }));
    expect(labels.battery?.map(({ text }) => text)).toEqual(['2.50 kW', 'BATTERY 56%', 'charging']);
    expect(labels.grid?.map(({ text }) => text)).toEqual(['1.10 kW', 'Grid', 'exportTooltip']);
    expect(Object.keys(labels)).toEqual(['pv', 'grid', 'load', 'battery']);
  });

  test('nothing moves that is offline, old or without a number', () => {
    const offline = scene(station(noon, { status: 'OFFLINE' }));
    // `more` is applied last, so the number becomes null while its text remains "1.00". The label
    // must still show "--".
    const garbled = scene(station({ meterPower: 1 }, { meterPower: null }));
    expect([offline.flows, garbled.flows, scene(station(noon), true).flows]).toEqual([[], [], []]);
    for (const { labels } of [offline, garbled]) expect(labels.grid).toEqual([{ text: '-- kW' }, { text: 'Grid' }]);
  });

  test('labels of one row keep apart and on the screen', () => {
    // Three labels of 100 want nearly the same place. Together they need 300 of the 375, so there
    // is room to part them.
    const lefts = spread(
      [0, 5, 10].map((at) => ({ at, width: 100 })),
      375,
    );
    expect(lefts[0]).toBeGreaterThanOrEqual(0);
    expect(Math.min(lefts[1] - lefts[0], lefts[2] - lefts[1])).toBeGreaterThanOrEqual(100);
  });
});
