import { withPrice } from './advanced/conditions';
import { periodsOf, slotsOf, thresholdsOf } from './day/curve';
import { actualPrices } from './fees';

test('actual prices are rounded exactly', () => {
  const fees = { handlingFee: '0.125', distributionFee: '0.04', taxRate: '25' };
  expect(actualPrices('0.30', fees, 2).exportPrice).toBe('0.18');
  expect(actualPrices('0.02', fees, 2).importPrice).toBe('0.08');
});

test.each([
  [{ ctrlType: 'PERCENTAGE' }, { higherValue: 0.26, lowerValue: 0.14 }],
  [{ ctrlType: 'FIXED', abovePrice: 0.5, belowPrice: 0.05 }, {}],
  [{}, { higherValue: 0.3 }],
])('the threshold lines of %j', (setting, lines) => {
  const slots = slotsOf({ points: [{ standardPrice: 0.1 }, { standardPrice: 0.3, elecPriceType: 'HIGH' }] }, 60);
  expect(thresholdsOf(slots, setting)).toEqual(lines);
});

test('a high price of 0 pushes the low one below it', () => {
  expect(withPrice({ belowPrice: 0.1 }, 'above', 0)).toEqual({ abovePrice: 0, belowPrice: -0.01 });
});

test('periods keep their times when the clocks skip an hour', () => {
  const points = ['00:00', '01:00', '03:00'].map((name, index) => ({ name, workMode: index < 2 ? 'BATTERY_CHARGE' : 'FIRST_UP' }));
  const periods = periodsOf(slotsOf({ points }, 60), ({ workMode }) => workMode);
  expect(periods.map(({ start, end }) => `${start}-${end}`)).toEqual(['00:00-03:00', '03:00-24:00']);
});
