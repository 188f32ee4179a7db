/*
 * Checks the charger pages: starting and stopping, schedules, settings, records, and who may do
 * what. Time stands at a fixed morning and is moved by the tests themselves, so energies and
 * durations can be compared with exact figures. Charger settings and schedules are written to the
 * farm's first device, the master, and are read back from its register image, while
 * `chargerStaging` sets what the cloud says of the charger. Faults and staged answers are put in
 * place before the request that they are meant for.
 */
import type { Page } from '@playwright/test';
import { chargerStaging } from '../simulator/cloud/charging';
import { farm } from '../simulator/sites';
import { flowAt } from '../simulator/world';
import { button, choose, field, press, tap, tapTab, tapText, text } from './actions';
import { expect, test } from './app';
import { openRoute } from './session';

const sn = 'A1A2407010510017';
/**
 * The charger's settings and schedule are looked for in this device's registers and not under the
 * charger's own number.
 */
const master = farm.devices[0].sn;
/**
 * The confirming button does not have the same name in all dialogs and looks.
 */
const YES = /^(OK|Yes|Confirm)$/;
const time = '2026-06-15T08:00:00Z';
/**
 * What is given in `more` is added to the route's parameters, as a link could carry them.
 */
const openCharger = (page: Page, more = {}) => openRoute(page, 'charging', { screen: '/charging/home', params: { sn, ...more } });

// Runs after the page fixture's own reset and before the app opens, so the app sees this time from
// its first request on.
test.beforeEach(({ app }) => app.simulator.reset({ time }));

for (const look of ['classic', 'new'] as const) {
  test(`a charge is started, runs, is stopped and leaves a record: ${look} look`, async ({ app, page }) => {
    await app.open({ look });
    await openCharger(page);
    await tap(page, 'Start charging');
    await expect(button(page, 'Stop charging')).toBeVisible();
    // Ninety minutes at 11 kW make 16.5 kWh, the figure expected next.
    app.simulator.setTime('2026-06-15T09:30:00Z');
    await expect(text(page, '16.5 kWh')).toBeVisible();
    await expect(text(page, '1 hr 30 min')).toBeVisible();
    expect(flowAt(app.simulator.sites[1], app.simulator.now()).chargerWatts).toBe(11_000);
    await tap(page, 'Stop charging');
    await expect(text(page, 'Ready to charge')).toBeVisible();
    await tapTab(page, 'Records');
    await expect(text(page, '16.50 kWh')).toBeVisible();
    await tap(page, 'More');
    await tap(page, 'Filter');
    // The charge that was just recorded ran in another mode, so this filter leaves no record.
    await tapText(page, /-Green charging$/);
    await tap(page, YES);
    await expect(text(page, 'No data')).toBeVisible();
  });

  test(`a group is edited, and the schedule charges over midnight: ${look} look`, async ({ app, page }) => {
    await app.open({ look });
    await openCharger(page);
    await tapTab(page, 'Scheduled charging');
    await tapText(page, '22:00');
    await tapText(page, '10:00');
    await choose(page, 'Fast and eco mode');
    await tap(page, YES);
    // The three registers of the edited group, matching the three successes that the page reports.
    await expect.poll(() => app.simulator.devices.get(master)?.image()).toMatchObject({ 63250: '0003', 63255: '0A00', 63257: '0002' });
    await expect(page.getByText(/Succeed 3/)).toBeVisible();
    await tap(page, YES);
    const second = page.getByRole('switch', { name: 'Period 2' });
    await expect(second).toBeChecked();
    await press(second);
    await tap(page, YES);
    // With both periods on the word was 0003; with the second switched off it is 0001, so the
    // first period stays on.
    await expect.poll(() => app.simulator.devices.get(master)?.image()[63250]).toBe('0001');
    await tap(page, YES);
    await tap(page, 'Back');
    await tap(page, 'Start schedule');
    await expect(button(page, 'Cancel schedule')).toBeVisible();
    app.simulator.setTime('2026-06-15T23:00:00Z');
    // Three hours after 22:00 it is 01:00 on the station's clock, which is two hours ahead of UTC
    // here: the charge has passed midnight.
    await expect(text(page, '3 hr 0 min')).toBeVisible();
    await expect(button(page, 'Stop and cancel')).toBeVisible();
  });

  test(`a refused enable word never looks written: ${look} look`, async ({ app, page }) => {
    // The device refuses this one register, the one that holds which periods are on.
    app.simulator.devices.get(master)?.faults.push({ kind: 'refuseWrite', address: 63250 });
    await app.open({ look });
    await openRoute(page, '/charging/timecontrol', { sn });
    const first = page.getByRole('switch', { name: 'Period 1' });
    await press(first);
    await tap(page, YES);
    await expect(page.getByText(/Succeed 0, Fail 1/)).toBeVisible();
    await tap(page, YES);
    // The switch is back on after the refusal, since nothing was written.
    await expect(first).toBeChecked();

    await tapText(page, '10:00');
    await choose(page, 'Fast and eco mode');
    await tap(page, YES);
    // One refused register fails the whole group of three, so no part of it may look saved.
    await expect(page.getByText(/Succeed 0, Fail 3/)).toBeVisible();
    await tap(page, YES);
    await expect(page.getByRole('switch', { name: 'Period 2' })).not.toBeChecked();
  });
}

test('an owner whose station has not told whose it is can stop a charge', async ({ app, page }) => {
  // The station's detail is refused, so the app has no word on the owner; that alone must not lock
  // the buttons.
  app.simulator.faults = [{ match: 'GET /app/owner/station/query/detail', kind: 'refuse' }];
  await app.open();
  await page.getByRole('button', { name: 'Home' }).first().click();
  await tapText(page, 'Farm');
  await press(page.getByRole('button', { name: /EV charger$/ }).last());
  await tap(page, 'Start charging');
  await expect(button(page, 'Stop charging')).toBeEnabled();
});

test('the reminder leads to the settings, which ask about the breaker and go to the master that the cloud names', async ({ app, page }) => {
  chargerStaging(app.simulator, sn).reminds = true;
  await app.open();
  // The link names another device than the master. The registers checked at the end are the
  // master's, so the link's word does not decide where the settings go.
  await openCharger(page, { dataLoggerFlag: 'A112407001230037' });
  await tap(page, 'Open settings');
  await field(page, /breaker/i).fill('40');
  await field(page, 'Power in independent operation').fill('6.5');
  await tap(page, 'Confirm');
  await expect(page.getByText(/must not exceed/)).toBeVisible();
  await tap(page, YES);
  // The values are in hexadecimal: 40 is 0028, and 6.5 is written in tenths, 65 or 0041.
  await expect.poll(() => app.simulator.devices.get(master)?.image()).toMatchObject({ 63203: '0028', 63206: '0041' });
});

test('a stand-alone charger gets its power, and a refused start ends its mask', async ({ app, page }) => {
  chargerStaging(app.simulator, sn).reply.operationMode = 'StandAlone';
  // Holds for one request, so just the first start is refused. The page must be usable again
  // afterwards, which the edit below shows.
  app.simulator.faults = [{ match: 'POST /station/device/charge/start/charging', kind: 'refuse', times: 1 }];
  await app.open({ look: 'new' });
  await openCharger(page);
  await tap(page, 'Start charging');
  await expect(text(page, '4.2 kW')).toBeVisible();
  await tap(page, 'Edit');
  await field(page, 'Power in independent operation').fill('12');
  // 12 is out of range, so it cannot be confirmed.
  await expect(button(page, 'Confirm')).toBeDisabled();
  await field(page, 'Power in independent operation').fill('3,5');
  await tap(page, 'Confirm');
  // 3,5 with a decimal comma is 35 tenths, 0023 in hexadecimal.
  await expect.poll(() => app.simulator.devices.get(master)?.image()[63206]).toBe('0023');
});

test('a schedule without a period that is on can be cancelled', async ({ app, page }) => {
  // No period is on, while the cloud's answer below still says that a schedule is running.
  app.simulator.devices.get(master)?.write({ 63250: '0000' });
  chargerStaging(app.simulator, sn).reply = { chargerStatus: 'SCHEDULE', csRunControlModelEnum: 'SCHEDULE_CHARGE' };
  await app.open();
  await openCharger(page);
  await tap(page, 'Cancel schedule');
  await expect.poll(() => app.simulator.devices.get(master)?.image()[63200]).toBe('0001');
});

test('figures that are no longer live say when the charger was last heard', async ({ app, page }) => {
  await app.open();
  await openCharger(page);
  // The charger has to be heard once, or there would be no time to tell when the figures stop.
  await expect(text(page, 'Ready to charge')).toBeVisible();
  app.simulator.faults = [{ match: 'GET /station/device/charge/*/basic_info', kind: 'refuse' }];
  await expect(page.getByText(/^Last updated \d\d:\d\d:\d\d/).last()).toBeVisible();
  // Nothing is tapped in between: the page keeps asking by itself, and the note goes away with the
  // next good answer.
  app.simulator.faults = [];
  await expect(page.getByText(/^Last updated \d\d:\d\d:\d\d/)).toHaveCount(0);
});

test('green charging takes what the sun leaves over, and nothing at night', async ({ app, page }) => {
  await app.open();
  await openCharger(page);
  await choose(page, 'Green charging');
  await tap(page, 'Start charging');
  await expect(button(page, 'Stop charging')).toBeVisible();
  // Works out the flow for a given time without moving the simulator's clock.
  const flow = (time: string) => flowAt(app.simulator.sites[1], Date.parse(time));
  const noon = flow('2026-06-15T11:00:00Z');
  expect(noon.chargerWatts).toBeGreaterThan(0);
  // The load stays within what the sun gives at that hour.
  expect(noon.loadWatts).toBeLessThanOrEqual(noon.pvWatts);
  expect(flow('2026-06-15T22:00:00Z').chargerWatts).toBe(0);
});

test('a guest of a shared station controls nothing, also by a link that says otherwise', async ({ app, page }) => {
  // Replaces the reset made before each test, so the time has to be given again along with the
  // seed.
  app.simulator.reset({ seed: 'stations', time });
  await app.open();
  // The link claims that the station is not shared; the buttons must stay disabled all the same.
  await openCharger(page, { isShare: 'false' });
  await tapTab(page, 'Scheduled charging');
  await expect(button(page, 'Start schedule')).toBeDisabled();
  await tapTab(page, 'Charge now');
  await expect(button(page, 'Start charging')).toBeDisabled();
  await openRoute(page, '/charging/timecontrol', { sn });
  // The switch can be moved on the page, but the change cannot be confirmed.
  await press(page.getByRole('switch', { name: 'Period 1' }));
  await expect(button(page, YES)).toBeDisabled();
  await openRoute(page, '/charging/advanceSetting', { sn });
  await field(page, /breaker/i).fill('40');
  await expect(button(page, 'Confirm')).toBeDisabled();
});

test('the demo account starts nothing, and has the history in place of records', async ({ app, page }) => {
  await app.open({ account: 'demo' });
  await openCharger(page, { isShare: false });
  await expect(button(page, 'Start charging')).toBeDisabled();
  // The demo account finds this tab where others have "Records".
  await expect(page.getByRole('tab', { name: 'Historical info' })).toBeVisible();
});
