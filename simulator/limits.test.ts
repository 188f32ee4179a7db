/*
 * Checks that a battery's end SOC and an inverter's export limit shape the simulated day. Most
 * tests write register values into a device and look at the flows of the next day; the last one
 * gives orders straight to a copy of the site.
 */
import { give } from './commands';
import { Simulator } from './simulator';
import { farm, home, homeInverter } from './sites';
import { MODE, planGroups, planOrder } from './strategy';
import { day } from './world';

const DATE = '2026-06-15';
const ofSeries41 = farm.devices.find(({ name }) => name === 'Workshop')?.sn ?? '';

/** A summer day of the site whose inverter was written to the day before. */
function dayAfter(sn: string, ...writes: Record<string, string>[]) {
  // The clock is set back first, so that the writes are in force before DATE begins.
  const simulator = new Simulator();
  simulator.reset({ time: '2026-06-14T00:00:00Z' });
  const [site] = simulator.sites.filter(({ devices }) => devices.some((device) => device.sn === sn));
  for (const values of writes) simulator.devices.get(sn)?.write(values);
  return day(site, DATE);
}
/**
 * Export is negative in gridWatts, hence the sign.
 */
const mostExported = (flows: ReturnType<typeof day>) => Math.max(...flows.map(({ gridWatts }) => -gridWatts));

test('the battery charges up to its end SOC and no further', () => {
  // 0x02BC is 700, in tenths of a percent.
  const fullest = Math.max(...dayAfter(homeInverter, { 52506: '02BC' }).map(({ soc }) => soc));
  expect(fullest).toBeCloseTo(70, 0);
  expect(fullest).toBeLessThanOrEqual(70);
});

// 0x0032 is 50 thousandths, which is 500 W of a rated 10 kW; 0x04B0 is 1200 W.
test.each([
  ['a share of the rated power', homeInverter, { 25103: '0032' }, 500],
  ['watts', ofSeries41, { 25101: '000004B0' }, 1200],
])('an export limit in %s holds the panels back until it is switched off', (_, sn, limit, watts) => {
  const flows = dayAfter(sn, limit);
  expect(mostExported(flows)).toBe(watts);
  for (const flow of flows) expect(flow.pvWatts + flow.batteryWatts + flow.gridWatts + flow.generatorWatts).toBe(flow.loadWatts);
  expect(mostExported(dayAfter(sn, limit, { 25100: '0000' }))).toBeGreaterThan(watts);
});

test('a planned discharge keeps the export limit too', () => {
  // Orders are kept on the site, so a copy spares the shared one.
  const site = structuredClone(home);
  const told = { sn: homeInverter, at: Date.parse('2026-06-14T22:00:00Z') };
  const groups = planGroups([{ mode: MODE.discharge, start: 22 * 60, end: 23 * 60, watts: 4000, endSoc: 10 }]);
  give(site, { ...planOrder(groups, 60), ...told });
  give(site, { kind: 'workMode', mode: 1024, ...told });
  give(site, { kind: 'exportLimit', watts: 500, ...told });
  // Step 264 is 22:00, when the plan asks for 4000 W but only 500 W may leave.
  expect(day(site, DATE)[22 * 12]).toMatchObject({ gridWatts: -500, pvWatts: 0 });
});
