/*
 * Checks that the simulated world agrees with itself: energy balances, device registers match the
 * site's flow, days follow local time, and commands change only what comes after them. Every
 * moment is fixed, so the results do not depend on when the tests run.
 */
import { give, RESTART_TAKES } from './commands';
import { Simulator } from './simulator';
import { cottage, farm, home, island } from './sites';
import { day, dayStart, energyBetween, energyOf, flowAt, measured, wallClock } from './world';

const now = Date.parse('2026-06-15T11:00:00Z');
/**
 * Midwinter, the two days on which European clocks change, and a summer day.
 */
const days = ['2025-12-21', '2026-03-29', '2026-06-15', '2026-10-25'];

test.each([home, farm])('energy is neither made nor lost: $name', (site) => {
  for (const date of days)
    for (let hour = 0; hour < 24; hour++) {
      const flow = flowAt(site, Date.parse(`${date}T${String(hour).padStart(2, '0')}:10:00Z`));
      // Panels, house and battery are rounded to tens of watts and the grid takes the remainder,
      // so an exact comparison works here; the kWh sums below need a tolerance.
      expect(flow.pvWatts + flow.gridWatts + flow.batteryWatts + flow.generatorWatts).toBe(flow.loadWatts);
      expect(flow.soc).toBeGreaterThanOrEqual(10);
      expect(flow.soc).toBeLessThanOrEqual(100);
    }
  const { pv, load, buy, sell, charge, discharge, generator } = energyOf(site, '2026-06-14', now);
  expect(pv + buy + discharge + generator).toBeCloseTo(load + sell + charge, 6);
  expect(pv).toBeGreaterThan(0);
});

test('the device measures what the site does', () => {
  const flow = flowAt(home, now);
  const values = measured(home, home.devices[0], now);
  // These match exactly only because this inverter has the whole share; beside a second one it
  // would report just its part.
  expect([values.PpvInput, values.Pload, values.SOC]).toEqual([flow.pvWatts / 1000, flow.loadWatts / 1000, flow.soc]);
  expect(values.EpvDay).toBe(energyOf(home, '2026-06-15', now).pv);
});

test('inverters side by side measure the site together', () => {
  const flow = flowAt(island, now);
  // Devices that do not measure this value count as 0.
  const sum = (name: string) => island.devices.reduce((total, device) => total + ((measured(island, device, now)[name] as number) ?? 0), 0);
  expect(sum('PpvInput')).toBeCloseTo(flow.pvWatts / 1000, 6);
  expect(sum('Battery_P')).toBeCloseTo(flow.batteryWatts / 1000, 6);
  for (const device of farm.devices.filter(({ kind }) => kind.endsWith('INVERTER'))) {
    const { PpvInput, Battery_P = 0, PmeterTotal, Pac } = measured(farm, device, now) as Record<string, number>;
    expect(Pac).toBeCloseTo(PpvInput + Battery_P, 6);
    // They share the meter at the grid connection.
    expect(PmeterTotal).toBeCloseTo(-flowAt(farm, now).gridWatts / 1000, 6);
  }
});

test('an inverter that was deleted from its station runs on', () => {
  const simulator = new Simulator();
  const [site] = simulator.sites;
  const [{ sn }] = site.devices;
  site.devices = site.devices.filter((device) => device.sn !== sn);
  expect(simulator.devices.get(sn)?.image()).toBeTruthy();
});

test('what the battery holds at midnight is there in the morning', () => {
  const soc = ['2026-02-21', '2026-02-22'].flatMap((date) => day(cottage, date).map((flow) => flow.soc));
  // Index 287 is the last step of the first day and 288 the first of the next, so the two are five
  // minutes apart.
  expect(Math.abs(soc[287] - soc[288])).toBeLessThan(1);
});

test('days follow the clock on the wall, also when it changes', () => {
  expect(wallClock(home, now)).toEqual({ date: '2026-06-15', hour: 13 });
  // At 18:00Z the clocks have already changed. On 29 March that is 20:00 on the wall, and going
  // back 20 hours gives 22:00Z, an hour too early, which dayStart has to correct.
  expect(days.map((date) => new Date(dayStart(home, Date.parse(`${date}T18:00:00Z`))).toISOString())).toEqual([
    '2025-12-20T23:00:00.000Z',
    '2026-03-28T23:00:00.000Z',
    '2026-06-14T22:00:00.000Z',
    '2026-10-24T22:00:00.000Z',
  ]);
  expect(energyBetween(home, '2026-06-16', '2026-06-30', now).pv).toBe(0);
});

test('a stopped inverter delivers nothing from then on, and the past stays', () => {
  // A deep copy keeps the commands away from home, which serves as the undisturbed comparison
  // below.
  const site = structuredClone(home);
  const [inverter] = site.devices;
  const hour = 3_600_000;
  const seen = (time: number) => {
    const { WorkStatus, PpvInput, Battery_P } = measured(site, inverter, time);
    return [WorkStatus, PpvInput !== 0 || Battery_P !== 0];
  };
  give(site, { kind: 'stop', sn: inverter.sn, at: now });
  give(site, { kind: 'start', sn: inverter.sn, at: now + hour });
  give(site, { kind: 'restart', sn: inverter.sn, at: now + 2 * hour });
  // A command counts from its very millisecond: running at now - 1, stopped at now.
  expect([now - 1, now, now + hour, now + 2 * hour, now + 2 * hour + RESTART_TAKES].map(seen)).toEqual([
    [2, true],
    [0, false],
    [2, true],
    [1, false],
    [2, true],
  ]);
  expect(flowAt(site, now).gridWatts).toBe(flowAt(home, now).loadWatts);

  const [chart, undisturbed] = [day(site, '2026-06-15'), day(home, '2026-06-15')];
  // The step at 13:00 had begun when the stop came, so indexes 0 to 156 stay as they were. Steps
  // 157 to 168 are dark, since the one at 14:00 is still judged a millisecond before the start
  // command; 169 delivers again.
  const begun = 13 * 12 + 1;
  expect(chart.slice(0, begun)).toEqual(undisturbed.slice(0, begun));
  expect(chart.slice(begun, begun + 13).map(({ pvWatts }) => pvWatts > 0)).toEqual([...Array(12).fill(false), true]);
  expect(energyOf(site, '2026-06-15', now + 24 * hour).pv).toBeLessThan(energyOf(home, '2026-06-15', now + 24 * hour).pv);
});
