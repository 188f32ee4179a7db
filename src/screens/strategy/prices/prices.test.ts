/*
 * Checks the price rules without a network: rounding of fees, slots and threshold lines of a day,
 * limits between thresholds, the move of register values between modes, and the defaults of a
 * market. Most cases call pure functions with small records; the last one looks at the request
 * itself.
 */
import { apiRequest } from '../../../core/cloud/http';
import { hasConditions, withHours, withKind, withPrice } from './advanced/conditions';
import { buildAddressMapFromCurToUWorkModel, buildCurToUWorkModelFromAddressMap } from './advanced/workModels';
import { calcMarkValue, calcPrice, generateTimeRangeMap, handleDuration, slotAt, slotsOf } from './day/curve';
import { handleTOUParams } from './day/slotDetails';
import { queryParams } from './directCommands';
import { actualPrices } from './fees';
import { formOf, handleRegion, withMarket } from './set-up/basicForm';

// Jest lifts this above the imports, so every module gets the mocked request function.
jest.mock('../../../core/cloud/http');

/**
 * Two serial numbers that differ in one digit, enough to give different registers further down.
 */
const D41 = 'A112407001241037';
const D44 = 'A112407001244037';
/**
 * Points without names start at multiples of 60 minutes, in order.
 */
const priced = (...prices: number[]) => slotsOf({ points: prices.map((standardPrice) => ({ standardPrice })) }, 60);

test('actual prices are rounded exactly', () => {
  const fees = { handlingFee: '0.125', distributionFee: '0.04', taxRate: '25' };
  // 0.30 - 0.125 is 0.175, a tie that is rounded up; binary floats would fall just below it and
  // give 0.17.
  expect(actualPrices('0.30', fees, 2).exportPrice).toBe('0.18');
  // (0.02 + 0.04) × 1.25 = 0.075, again a tie.
  expect(actualPrices('0.02', fees, 2).importPrice).toBe('0.08');
});

describe('the day', () => {
  // With prices of 0.1 and 0.3, 80 % lies at 0.1 + 0.2 × 0.8 = 0.26. Fixed limits beyond the
  // prices give no line, while limits that all prices pass are moved to the nearest price. Without
  // a type the cloud's HIGH mark decides.
  test.each([
    [{ ctrlType: 'PERCENTAGE' }, { higherValue: 0.26, lowerValue: 0.14 }],
    [{ ctrlType: 'FIXED', abovePrice: 0.5, belowPrice: 0.05 }, {}],
    [
      { ctrlType: 'FIXED', abovePrice: 0.05, belowPrice: 0.5 },
      { higherValue: 0.1, lowerValue: 0.3 },
    ],
    [{ ctrlType: 'OTHER' }, {}],
    [{}, { higherValue: 0.3 }],
  ])('the threshold lines of %j', (setting, lines) => {
    const slots = slotsOf({ points: [{ standardPrice: 0.1 }, { standardPrice: 0.3, elecPriceType: 'HIGH' }] }, 60);
    // `toEqual` ignores undefined properties, so {} stands for two absent lines.
    expect(calcMarkValue(slots, setting)).toEqual(lines);
  });

  test('of equal prices the first highest and the last lowest are marked', () => {
    expect(calcPrice(priced(-0.1, 0.3, 0, 0.3, -0.1))).toEqual({ highest: 1, lowest: 4 });
  });

  // In the first case an hour is skipped, in the second 02:00 comes twice. The shortest step above
  // zero, 60 minutes, is the length of each slot but the last, which ends at 24:00.
  test.each([
    [
      ['00:00', '01:00', '03:00'],
      ['00:00-02:00', '03:00-24:00'],
    ],
    [
      ['01:00', '02:00', '02:00', '03:00'],
      ['01:00-03:00', '02:00-24:00'],
    ],
  ])('slots keep their length when the clocks change: %j', (names, periods) => {
    const points = names.map((name, index) => ({ name, workMode: index < 2 ? 'BATTERY_CHARGE' : 'FIRST_UP' }));
    const slots = slotsOf({ points }, 60);
    expect(generateTimeRangeMap(handleDuration(slots, () => undefined))).toEqual(periods);
    // 03:10 is past the end of each slot but the last, also where starts repeat.
    expect(slotAt(slots, '03:10')).toBe(names.indexOf('03:00'));
  });

  test('slots of one mode are split where their details differ', () => {
    // 0384 is 900 and 03E8 is 1000, in tenths of a percent. The first two half hours are equal and
    // merge, so the second period starts at 01:00.
    const points = ['0384', '0384', '03E8'].map((soc) => ({ workMode: 'GENERAL_MODE', workModel: { 53076: '0401', 53080: soc } }));
    const periods = handleDuration(slotsOf({ points }, 30), ({ workModel }) => handleTOUParams(workModel, undefined));
    expect(periods.map(({ start, detail }) => [start, detail[0].text])).toEqual([
      ['00:00', '90.0 %'],
      ['01:00', '100.0 %'],
    ]);
  });

  test('only the power to the grid has a sign', () => {
    // FFFFEC78 read with a sign is -5000, which gives -5.000 kW. 80E8 has its top bit set too, but
    // is read as 33000 and gives 3300.0 kW. The levels that are not given show as "--".
    const details = handleTOUParams({ 53076: '0401', 53077: 'FFFFEC78', 53079: '80E8' }, { sn: D44, values: { DemandControlMode: 1 } });
    expect(details.map(({ text }) => text)).toEqual(['-- %', '-- %', '-5.000 kW', '3300.0 kW']);
  });
});

describe('thresholds', () => {
  test('a new one pushes the other out of its way', () => {
    // The gap is one step of the last decimal: 0.01 here, and 1 in the next case, where
    // `sourceScala` is 0.
    expect(withPrice({ belowPrice: 0.1 }, 'abovePrice', 0)).toEqual({ abovePrice: 0, belowPrice: -0.01 });
    expect(withPrice({ abovePrice: 3, sourceScala: 0 }, 'belowPrice', 3)).toEqual({ abovePrice: 4, belowPrice: 3 });
    // High and low hours share one day, so 10 high hours leave at most 14 low ones.
    expect(withHours({ highPriceCounts: 2, lowPriceCounts: 20 }, 'above', 10)).toEqual({ highPriceCounts: 10, lowPriceCounts: 14 });
  });

  test('another kind keeps sound percentages, and drops those that were left wrong', () => {
    const stored = { abovePercentage: 80, belowPercentage: 20 };
    // The result holds only what changes: sound percentages are not mentioned, and those out of
    // range are replaced by the stored ones.
    expect(withKind({ abovePercentage: 60, belowPercentage: 40 }, stored, 'FIXED')).toEqual({ ctrlType: 'FIXED' });
    expect(withKind({ abovePercentage: 101, belowPercentage: 40 }, stored, 'FIXED')).toEqual({ ctrlType: 'FIXED', ...stored });
  });

  // The refused cases are limits that cross, a third decimal where 2 are allowed, a missing price,
  // and no hours at all.
  test.each([
    [{ ctrlType: 'PERCENTAGE', abovePercentage: 100, belowPercentage: 0 }, true],
    [{ ctrlType: 'PERCENTAGE', abovePercentage: 80, belowPercentage: 100 }, false],
    [{ ctrlType: 'FIXED', abovePrice: 0.25, belowPrice: -1 }, true],
    [{ ctrlType: 'FIXED', abovePrice: 0.255, belowPrice: -1 }, false],
    [{ ctrlType: 'FIXED', abovePrice: 0.25, belowPrice: null }, false],
    [{ ctrlType: 'TIME_RANGE', highPriceCounts: 0 }, false],
  ])('%j can be saved: %s', (setting, isValid) => expect(hasConditions(setting, 2)).toBe(isValid));
});

test.each([
  [D44, ['01F4', '0384', '0064']],
  [D41, ['0000', '0000', '0000']],
])('a level that changes its mode on %s moves its fields to the registers of that mode', (sn, [peak, full, empty]) => {
  // In mode 0406 the three values lie in 53081 to 53083; mode 0401, which is 1025, expects them in
  // 53079 to 53081.
  const stored = { 53076: '0406', 53077: '00000DAC', 53079: '0032', 53080: '0064', 53081: '01F4', 53082: '0384', 53083: '0064' };
  const form = { ...buildCurToUWorkModelFromAddressMap(stored), toUWorkMode: 1025 };
  // The whole map is compared, so registers that the new mode does not use must be present as
  // zeros.
  expect(buildAddressMapFromCurToUWorkModel(form, { sn, ratedPower: 10, values: { DemandControlMode: 1 } })).toEqual({
    ...{ 53076: '0401', 53077: '00000DAC', 53079: peak, 53080: full, 53081: empty },
    ...{ 53082: '0000', 53083: '0000', 53084: '0000' },
  });
});

test.each([
  ['NORDPOOL', { countryId: 'config.station.country.171', biddingZone: 'SE3', unit: 'Kr', distributionFee: '0.80', taxRate: '25.00' }],
  ['OCTOPUS', { countryId: 'config.station.country.186', biddingZone: '', distributionFee: '0.00', taxRate: '5.000' }],
  ['UNLISTED', { countryId: '', biddingZone: '', handlingFee: '0.00' }],
])('the source %s brings its own market and fees', (source, expected) => {
  // The form starts in a market with a typed handling fee of 0.05, which the unlisted source has
  // to reset to 0.00.
  const countryKey = 'config.station.country.171';
  const sources = { NORDPOOL: [{ countryKey, biddingZone: ['SE3', 'SE4'], unit: 'Kr' }] };
  const form = formOf({ countryId: countryKey, biddingZone: 'SE3', handlingFee: '0.05' }, sources);
  // `toMatchObject` compares just the named fields, so each row lists what matters for its source.
  expect(withMarket(form, source, handleRegion(form.countryId, source, sources))).toMatchObject(expected);
});

test('a direct query repeats its key for each name', () => {
  // Not awaited: the request has to go out during the call itself. The "&" within a name must be
  // encoded, or it would split the query.
  queryParams(['a&b', 'c'], D41);
  expect(apiRequest).toHaveBeenCalledWith(expect.objectContaining({ url: `/iot/direct/queryParams?sn=${D41}&array=a%26b&array=c` }));
});
