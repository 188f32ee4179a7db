/*
 * Drives a device's live, history and settings pages in a browser against a simulator whose clock,
 * faults and recorded requests the tests reach through app.simulator. A test usually sets the
 * simulated time or account, opens the app, and jumps straight to a device with openDevice instead
 * of walking through menus. Faults are queued, and replies held, before the tap that triggers the
 * request. Results are then read from the page, and where the page cannot show them, from the
 * simulator's request log.
 */
import type { Page } from '@playwright/test';
import { farm } from '../simulator/sites';
import { measured } from '../simulator/world';
import { button, press, pressBack, reachRoute, tap, tapAgain, tapTab, tapText, text } from './actions';
import { clockTest, expect, test } from './app';
import { hold, openRoute, pause } from './session';
import { expectChartOf } from './steps';

/**
 * The page shows this instant as 13:00:00, two hours ahead of UTC, so dates near midnight differ
 * from the UTC ones.
 */
const time = '2026-06-15T11:00:00Z';
/**
 * The cast hides a missing name: find would give undefined, which fails only where a property such
 * as sn is first read.
 */
const named = (wanted: string) => farm.devices.find(({ name }) => name === wanted) as (typeof farm.devices)[number];
const [barn, meter, roof, logger] = ['Barn', 'Meter', 'Stable roof', 'Data logger'].map(named);
const POWER = '/app/owner/inverter/power_generate/selective';

/**
 * The serial number alone picks the route; an overridden sn, as in the link test, therefore goes
 * to the inverter's route.
 */
const openDevice = (page: Page, { sn, name } = barn, screen = '/device/real-time') =>
  openRoute(page, sn === meter.sn ? 'smartDevice' : 'device', {
    screen,
    params: { sn, name, stationId: farm.id, meterType: 'onlineMeter' },
  });
const first = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first();

for (const look of ['classic', 'new'] as const) {
  test(`from a meter to its inverter and back, each with its own tabs: ${look} look`, async ({ app, page }) => {
    app.simulator.reset({ time });
    await app.open({ look });
    await openDevice(page, meter);
    await tapText(page, roof.name);
    // The expected power is computed for the same instant the simulator was reset to, so the check
    // follows the simulated world instead of a fixed number.
    const { PpvInput } = measured(farm, roof, Date.parse(time)) as Record<string, number>;
    await expect(text(page, `${PpvInput.toFixed(2)} kW`)).toBeVisible();
    await tapTab(page, 'Basic Info');
    await expect(text(page, 'Rated power')).toBeVisible();
    await tap(page, 'Back');
    await reachRoute(page, '/device/real-time');
    await tapTab(page, 'Basic Info');
    // Both devices use the same route, so only this text proves that Back led to the meter and not
    // to the inverter.
    await expect(text(page, 'Online meter')).toBeVisible();
  });

  test(`the chart belongs to its date, however late or badly the replies come: ${look} look`, async ({ app, page }) => {
    const { simulator } = app;
    simulator.reset({ time });
    await app.open({ look });
    await expect(page.getByText('13:00:00 15.06.2026')).toBeVisible();
    await openRoute(page, 'device', { screen: '/device/history', params: { sn: barn.sn, name: barn.name } });
    await expect(text(page, 'Export >')).toBeVisible();
    await expectChartOf(page, '15.06.2026');

    // The hold has to stand before the tap that sends the request. The reply for 14.06 is let go
    // only after the full-screen chart is closed, and the page's own chart must still take it.
    const late = await hold(page, `**${POWER}*`);
    await press(page.getByRole('button', { name: 'Full screen' }).nth(-2));
    await tap(page, 'Previous');
    await late.asked;
    await tap(page, 'Close');
    await late.answer();
    await expectChartOf(page, '14.06.2026');

    const overtaken = await hold(page, `**${POWER}*`);
    // Ten steps, from 13 down to 4, each waiting for its date before the next press. The held
    // reply is released only afterwards, so the chart must stay with 04.06.2026.
    for (let day = 13; day > 3; day--) {
      await press(first(page, 'Previous'));
      await expect(page.getByText(`${String(day).padStart(2, '0')}.06.2026`, { exact: true })).toBeVisible();
    }
    await overtaken.answer();
    await expectChartOf(page, '04.06.2026');

    // One refusal only: the step to 03.06 fails, and the second try gets through for that same
    // date.
    simulator.faults.push({ match: `GET ${POWER}`, kind: 'refuse', times: 1 });
    await press(first(page, 'Previous'));
    await tapText(page, 'Try again');
    await expectChartOf(page, '03.06.2026');
    await tapTab(page, 'Total');
    await expect
      .poll(() => simulator.requests.findLast(({ path }) => path === POWER)?.query)
      .toEqual({ sn: barn.sn, date: '', dateType: 'ALL_YEAR' });
  });
}

test('a page without values loads again, and its links, notes and settings lead on', async ({ app, page }) => {
  await app.open({ account: 'installer' });
  app.simulator.faults.push({ match: 'GET */current_info_plus/*', kind: 'refuse', times: 1 });
  await openDevice(page);
  await tap(page, 'Try again');
  await tap(page, 'Sub-status');
  await expect(page.getByText('Nothing needs to be done.')).toBeVisible();
  await pressBack(page);
  await tapText(page, logger.sn);
  await expect(text(page, 'Farm-Net')).toBeVisible();
  await tapAgain(page, 'Back');
  await reachRoute(page, '/device/real-time');
  await tapAgain(page, 'Parameter Settings');
  await reachRoute(page, '/screens/paramsController/index');
});

test('a serial number from a link cannot turn into another call', async ({ app, page }) => {
  await app.open();
  await openDevice(page, { ...barn, sn: '../../station/delete/1001' });
  await expect(text(page, 'No data')).toBeVisible();
  // The wait for "No data" comes first, because an empty log would prove nothing while the page is
  // still loading.
  expect(app.simulator.requests.filter(({ path }) => path.includes('/station/delete/'))).toEqual([]);
});

test('the chosen fields are drawn and exported; a refused order keeps them', async ({ app, page }) => {
  const { simulator } = app;
  await app.open({ account: 'installer' });
  await openDevice(page, barn, '/device/history');
  await tapText(page, '4 chosen');
  await tapText(page, 'Current PV1');
  await expect(text(page, 'Choose values with at most two different units')).toBeVisible();
  // Waiting starts before the taps so that the request cannot slip by. The $ demands that the
  // newly chosen field comes last in the query.
  const asked = page.waitForRequest(/typeIds=Vpv2&typeIds=PpvInput$/);
  await tapText(page, 'PV power');
  await tapText(page, 'Yes');
  await asked;

  // Right after a scroll the browser still sends a click to the chart's frame that stood there.
  await text(page, 'Export >').scrollIntoViewIfNeeded();
  await pause(page);
  await tapText(page, 'Export >');
  await expect(page.getByRole('checkbox', { name: 'PV side' })).toHaveAttribute('aria-checked', 'mixed');
  await press(page.getByRole('checkbox', { name: 'Temperature (°C)' }));
  simulator.faults.push({ match: 'POST */history/export', kind: 'refuse', times: 1 });
  await tap(page, 'Export');
  await expect(text(page, 'The server refuses this.')).toBeVisible();
  await tapAgain(page, 'Export');
  await tap(page, 'View now');
  await reachRoute(page, '/setting/export-record');
  await expect(page.getByText(/^Barn \d{4}-\d\d-\d\d - /)).toBeVisible();
  // Without a matching request, the fallback leaves body undefined, and the expectation below
  // fails instead of the destructuring.
  const { body } = simulator.requests.findLast(({ path }) => path.endsWith('/export')) ?? {};
  // Extra keys in the body are allowed, but typeIds must match in length and order. PpvInput leads
  // here although it came last in the chart's query, so the export does not follow the order of
  // the taps.
  expect(body).toMatchObject({
    sn: barn.sn,
    endTDate: expect.any(String),
    typeIds: ['PpvInput', 'Ppv1', 'Ppv2', 'Vpv1', 'Vpv2', 'temperature'],
  });
  await tapAgain(page, 'Back');
  await reachRoute(page, '/device/history');
});

test('who may neither set nor export sees no way to', async ({ app, page }) => {
  await app.open({ account: 'denied' });
  await openDevice(page);
  // Something that belongs to the loaded page is awaited first, since toBeHidden also passes while
  // nothing is drawn yet.
  await expect(text(page, 'Insulation resistance')).toBeVisible();
  await expect(button(page, 'Parameter Settings')).toBeHidden();
  await tapTab(page, 'Historical info');
  await expect(text(page, '4 chosen')).toBeVisible();
  await expect(page.getByText('Export >')).toHaveCount(0);
});

clockTest("the morning after, a device's history begins today", async ({ app, page }) => {
  // In local time these are 23:50 on 15 June and 08:05 on 16 June, so the date changes while the
  // device list is open.
  const [evening, morning] = ['2026-06-15T21:50:00Z', '2026-06-16T06:05:00Z'];
  app.simulator.reset({ time: evening });
  await page.clock.setSystemTime(evening);
  await app.open();
  await press(page.getByText('Devices', { exact: true }));
  await expect(text(page, 'Inverter').first()).toBeVisible();
  app.simulator.setTime(morning);
  // Both clocks must move together, the simulator's and the browser's. setSystemTime changes the
  // page's date without firing its timers, so the history has to work out the day when it opens.
  await page.clock.setSystemTime(morning);
  await press(text(page, 'Inverter').first());
  await tapTab(page, 'Historical info');
  await expect(text(page, '16.06.2026').first()).toBeVisible();
});
