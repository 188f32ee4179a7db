/*
 * Tests the dynamic price calls directly through their handlers, without a server. Each test gets
 * its own simulator, set to a chosen time, with price settings already saved for one inverter. The
 * helpers then read the price points of a day, which the tests compare with the clock, the battery
 * and the overview's card.
 */
import type { Call } from './cloud';
import overview from './cloud/overview';
import prices from './cloud/prices';
import { Simulator } from './simulator';
import { flowAt } from './world';

const sn = 'A112407001230037';
const SWEDEN = { source: 'NORDPOOL', countryId: 'config.station.country.171', biddingZone: 'SE3' };

function setUp(time: string, body: object = SWEDEN) {
  const simulator = new Simulator();
  simulator.reset({ time });
  const call = (params = {}, more = {}) =>
    ({ simulator, user: simulator.accounts[0], headers: {}, query: {}, params: { sn, ...params }, ...more }) as unknown as Call;
  const save = (body: object) => prices['POST /dynamic_elec_price/user_settings/:sn'](call({}, { body }));
  save(body);
  const pointsOf = (date: string) => prices['GET /dynamic_elec_price/strategy/:sn/:date'](call({ date })).points ?? [];
  return { simulator, call, save, pointsOf };
}

// Clocks in Sweden skip 02:00 on 29 March 2026, which leaves 23 hours, and repeat it on 25
// October, which makes 25.
test.each([
  ['2026-03-29', 23, '00:00 01:00 03:00 04:00'],
  ['2026-10-25', 25, '00:00 01:00 02:00 02:00'],
  ['2026-10-26', 24, '00:00 01:00 02:00 03:00'],
])('%s has %i hours', (date, hours, first) => {
  const names = setUp(`${date}T10:00:00Z`)
    .pointsOf(date)
    .map(({ name }) => name);
  expect([names.length, names.slice(0, 4).join(' '), names.at(-1)]).toEqual([hours, first, '23:00']);
});

test('a past day keeps its settings', () => {
  const { simulator, save, pointsOf } = setUp('2026-06-14T10:00:00Z');
  simulator.setTime(Date.parse('2026-06-15T10:00:00Z'));
  // Saved on the 15th, quarter hours give that day 24 × 4 = 96 points, while the 14th must keep
  // its 24.
  save({ ...SWEDEN, timeIntervalType: 'MINUTE_15' });
  expect([pointsOf('2026-06-14').length, pointsOf('2026-06-15').length]).toEqual([24, 96]);
});

test("after a run the battery follows the curve, and the overview's card shows its prices", () => {
  // 22:10 UTC is 00:10 on 15 June in Sweden, so adding as many hours as a point's index lands
  // inside that point's hour.
  const { simulator, call, pointsOf } = setUp('2026-06-14T22:10:00Z');
  const points = pointsOf('2026-06-15');
  expect(prices['POST /dynamic_elec_price/strategy/:sn'](call())).toBe(true);
  const cheap = points.findIndex(({ workMode }) => workMode === 'BATTERY_CHARGE');
  expect(cheap).toBeLessThan(6);
  // Battery power is negative while charging.
  expect(flowAt(simulator.sites[0], simulator.now() + cheap * 3_600_000).batteryWatts).toBe(-3000);

  const card = overview['GET /dynamic/manual_control/soc_price_chart/:interval/:sn'](call({ interval: '60' }));
  expect(card).toMatchObject({ unit: ['%', 'Kr/kWh'], data: [expect.anything(), points.map(({ standardPrice: value }) => ({ value }))] });
});
