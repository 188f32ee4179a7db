/*
 * Checks a charge plan from the order through the flow, the chart bands and the day's energy.
 * Comparing with the untouched home shows what the plan alone changed.
 */
import { give } from './commands';
import { home, type Site } from './sites';
import { MODE, modeBands, planGroups, planOrder } from './strategy';
import { day, dayStart, energyOf, flowAt } from './world';

test('a plan moves the battery from its moment on, while the inverter is in time of use', () => {
  // 22:00 on the site's clock: the battery supplies the house.
  const at = Date.parse('2026-06-15T20:00:00Z');
  const site: Site = { ...home };
  const [inverter] = site.devices;
  const groups = planGroups([{ mode: MODE.charge, start: 21 * 60, end: 23 * 60, watts: 2000, endSoc: 100 }]);
  give(site, { ...planOrder(groups, 60), sn: inverter.sn, at });
  // A plan alone changes nothing: plannedDuty ignores it until the work mode is 1024 or prices are
  // followed.
  expect(flowAt(site, at + 60_000).batteryWatts).toBeGreaterThan(0);

  give(site, { kind: 'workMode', mode: 1024, sn: inverter.sn, at });
  const { batteryWatts, gridWatts, loadWatts, pvWatts } = flowAt(site, at + 60_000);
  expect([batteryWatts, gridWatts + pvWatts]).toEqual([-2000, loadWatts + 2000]);
  // 61 minutes later it is 23:01, past the plan's exclusive end, so the general duty applies
  // again.
  expect(flowAt(site, at + 61 * 60_000).batteryWatts).toBeGreaterThan(0);
  expect(day(site, '2026-06-15').slice(0, 22 * 12)).toEqual(day(home, '2026-06-15').slice(0, 22 * 12));
  expect(modeBands(site, inverter, dayStart(site, at))).toEqual([
    { modeCode: 'GENERAL_MODE', timeArray: ['23:00:00-00:00:00'] },
    { modeCode: 'BATTERY_CHARGE', timeArray: ['22:00:00-23:00:00'] },
  ]);
  // What the battery takes from the grid is bought, but not used.
  const [charged, usual] = [site, home].map((one) => energyOf(one, '2026-06-15', at + 86_400_000));
  // The step at 22:00 has already begun, so 11 steps from 22:05 to 22:55 charge: 11 × 2000 /
  // 12,000 = 1.83 kWh.
  expect(charged.charge - usual.charge).toBeGreaterThan(1.8);
  expect(charged.buy - charged.fromGrid).toBeCloseTo(charged.charge - usual.charge, 6);
});
