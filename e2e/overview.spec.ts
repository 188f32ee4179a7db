/*
 * Checks the owner's overview as time passes, stations change and answers fail or come late. The
 * expected values are computed from the simulator's model, not written down, so a test resets the
 * clock first and calls live afterwards. Hold, act, release is the usual pattern for late answers,
 * and replacing the simulator's fault list switches failures on and off. Where a page must recover
 * by itself, the test clears the faults and merely waits for the next poll.
 */
import type { Page } from '@playwright/test';
import type { Simulator } from '../simulator/simulator';
import { flowAt } from '../simulator/world';
import { press, tapTab, text } from './actions';
import { expect, test } from './app';
import { currentRoute, hold } from './session';

// A summer afternoon, so that everything is in motion.
const now = '2026-06-15T13:00:00Z';
/**
 * Gathers what a test needs to know about one station at the moment of the call: the figure in pv
 * is fixed then and does not follow later clock changes. An unknown name throws at once, which is
 * clearer than a later timeout.
 */
const live = (simulator: Simulator, name: string) => {
  const site = simulator.sites.find((one) => one.name === name);
  if (!site) throw new Error(`There is no ${name}.`);
  return { site, calls: `**/stationCurrentInfo/${site.id}/*`, pv: (flowAt(site, simulator.now()).pvWatts / 1000).toFixed(2) };
};
const node = (page: Page, name: string) => page.getByTestId(`node-${name}`);
/**
 * Matches only lines with a direction, so a count of zero means that nothing is in motion.
 */
const moving = (page: Page) => page.locator('[data-flow="toCenter"], [data-flow="toSide"]');
/**
 * The button that opens the list carries the name of the current station, so from must be the one
 * shown now.
 */
const switchTo = async (page: Page, from: string, to: string) => {
  await press(page.getByRole('button', { name: from }));
  await press(page.getByRole('button', { name: to }));
};

for (const { look, chosen } of [
  { look: 'classic', chosen: '5 chosen' },
  { look: 'new', chosen: '5/5' },
] as const)
  test(`the owner sees the house live, and a tap leads on: ${look} look`, async ({ app, page }) => {
    app.simulator.reset({ time: now });
    await app.open({ look });
    const { pv } = live(app.simulator, 'Home');
    await expect(node(page, 'PV')).toContainText(`${pv} kW`);
    // 13:00 UTC appears as 15:00 because the station's time is two hours ahead.
    await expect(page.getByText('15:00:00 15.06.2026 UTC+02:00')).toBeVisible();
    await expect(moving(page).first()).toBeVisible();
    await expect(page.getByText('Feed-in income')).toBeVisible();
    await expect(page.getByText(chosen)).toBeVisible();
    await press(node(page, 'PV'));
    await expect.poll(() => currentRoute(page)).toBe('/device/real-time');
  });

test('a slow answer about the former station never shows under the new one, nor does a failed one leave it there', async ({
  app,
  page,
}) => {
  const { simulator } = app;
  simulator.reset({ seed: 'stations', time: now });
  const [home, cottage, farm] = ['Home', 'Cottage', 'Farm'].map((name) => live(simulator, name));
  await app.open();
  await expect(node(page, 'PV')).toContainText(home.pv);

  // The request for Home must be on its way before the switch; otherwise there would be no late
  // answer to test.
  const late = await hold(page, home.calls);
  await late.asked;
  await switchTo(page, 'Home', 'Cottage');
  await expect(node(page, 'PV')).toContainText(cottage.pv);
  await late.answer();
  // The check after this would pass at once even if the old answer were about to land, so it gets
  // a moment to arrive first.
  await page.waitForTimeout(100);
  await expect(node(page, 'PV')).toContainText(cottage.pv);

  // The same URL pattern serves for holding and for faults. With Farm refused, dashes must replace
  // Cottage's figure, since old values under a new name would mislead.
  simulator.faults = [{ match: `GET ${farm.calls}`, kind: 'refuse' }];
  await switchTo(page, 'Cottage', 'Farm');
  await expect(node(page, 'PV')).toContainText('--');
  await expect(moving(page)).toHaveCount(0);
  simulator.faults = [];
  // No tap is needed: once the fault is gone, a later poll brings the values.
  await expect(node(page, 'PV')).toContainText(farm.pv);
});

test('figures of another period give way at once, and a late answer does not bring them back', async ({ app, page }) => {
  app.simulator.reset({ time: now });
  await app.open();
  // The label alone holds no number, so the step to its parent takes in the figure beside it.
  const generated = page.getByText('Generation', { exact: true }).locator('..');
  await expect(generated).toContainText(/\d/);
  const today = await generated.innerText();

  // Only the Month request is held; the one for Year gets through, which makes the older answer
  // arrive last.
  const month = await hold(page, '**/percentage*');
  await press(page.getByRole('tab', { name: 'Month' }));
  await expect(generated).toContainText('--');
  await press(page.getByRole('tab', { name: 'Year' }));
  await expect(generated).toContainText(/\d/);
  const year = await generated.innerText();
  // parseFloat reads a number at the start of the text, so the figure has to come before the
  // label. More than ten times the day's amount rules out that today's figure was left standing.
  expect(Number.parseFloat(year)).toBeGreaterThan(Number.parseFloat(today) * 10);
  await month.answer();
  await page.waitForTimeout(100);
  expect(await generated.innerText()).toBe(year);

  // Total is refused, so the year's figure must go as well and not stay under the new heading.
  app.simulator.faults = [{ match: 'GET */percentage', kind: 'refuse' }];
  await press(page.getByRole('tab', { name: 'Total' }));
  await expect(generated).toContainText('--');
});

test('at midnight the page goes on to the new day', async ({ app, page }) => {
  // This is 23:59:30 at the station; the jump below lands at 00:01 on 16 June.
  app.simulator.reset({ time: '2026-06-15T21:59:30Z' });
  await app.open();
  const generated = page.getByText('Generation', { exact: true }).locator('..');
  // A digit other than zero is required, so that the 0.00 after midnight is a real change.
  await expect(generated).toContainText(/[1-9]/);
  app.simulator.setTime('2026-06-15T22:01:00Z');
  await expect(page.getByText('16.06.2026', { exact: true })).toBeVisible();
  await expect(generated).toContainText('0.00');
});

test('another tab and back: the values are there at once, and move when they are confirmed', async ({ app, page }) => {
  app.simulator.reset({ time: now });
  const home = live(app.simulator, 'Home');
  await app.open();
  await expect(node(page, 'PV')).toContainText(home.pv);
  await press(page.getByText('Settings', { exact: true }));
  await expect(node(page, 'PV')).toHaveCount(0);
  // Taken before the return, so that the first refresh is held. The values shown meanwhile are
  // remembered ones, and the flows stand still until a fresh answer confirms them.
  const confirmation = await hold(page, home.calls);
  // Home is the name of the station as well as of the tab, so the last match is pressed.
  await press(page.getByText('Home', { exact: true }).last());
  await expect(node(page, 'PV')).toContainText(home.pv);
  await expect(moving(page)).toHaveCount(0);
  await confirmation.answer();
  await expect(moving(page).first()).toBeVisible();
});

test('an offline station stands still, with the time of its last data', async ({ app, page }) => {
  app.simulator.reset({ time: now });
  // 08:30 UTC appears as 10:30 on 13 June; the page must show this time and not the present one.
  app.simulator.sites[0].offlineSince = '2026-06-13T08:30:00Z';
  await app.open();
  await expect(page.getByText('Offline', { exact: true })).toBeVisible();
  await expect(page.getByText('10:30:00 13.06.2026 UTC+02:00')).toBeVisible();
  await expect(node(page, 'Load')).toContainText('-- kW');
  // A station without data may claim neither a direction nor a battery level, so these words and
  // any percentage with a digit are ruled out.
  await expect(page.getByTestId('energy-flow')).not.toContainText(/Charging|Feed-in|\d%/);
  await expect(moving(page)).toHaveCount(0);
  await app.open({ look: 'new' });
  await expect(page.getByText('-- %', { exact: true })).toBeVisible();
});

test('inverters that need the common upgrade are told at their own station', async ({ app, page }) => {
  app.simulator.reset({ seed: 'stations', time: now });
  await page.route('**/kvr/check//*', (route) => {
    // Only the station whose id ends the address as 1003 has a device to upgrade; the others get
    // an empty list. Cottage is that station, as the notice after the switch shows.
    const deviceList = route.request().url().endsWith('/1003') ? [{ deviceSn: 'A112407001230047' }] : [];
    return route.fulfill({ json: { successful: true, errorCode: 0, info: null, body: { deviceList } } });
  });
  await app.open();
  await expect(node(page, 'PV')).toContainText('kW');
  // The live values are awaited first, so that the missing notice is not just a page still
  // loading.
  await expect(page.getByText('need a firmware upgrade')).toHaveCount(0);
  await switchTo(page, 'Home', 'Cottage');
  await expect(page.getByText('need a firmware upgrade')).toBeVisible();
  await press(page.getByRole('button', { name: 'Confirm' }));
  await expect.poll(() => currentRoute(page)).toBe('/screens/paramsController/firmwareUpdateForKVR_25_50k');
});

test('without a station, or without a network, there is a way on', async ({ app, page }) => {
  app.simulator.reset({ seed: 'empty' });
  app.simulator.faults = [{ match: 'GET */myList', kind: 'empty' }];
  await app.open();
  await expect(page.getByText('You have no station yet')).toBeVisible();
  await tapTab(page, 'Devices');
  await expect(text(page, 'You have no station yet')).toBeVisible();

  app.simulator.reset({ time: now });
  // A refused list differs from an empty one: the page cannot know whether there are stations, so
  // it offers both a new station and another try.
  app.simulator.faults = [{ match: 'GET */myList', kind: 'refuse' }];
  await app.open();
  await expect(page.getByRole('button', { name: 'New power station' })).toBeVisible();
  app.simulator.faults = [];
  await press(page.getByRole('button', { name: 'Try again' }));
  await expect(node(page, 'PV')).toContainText('kW');

  // A body that is no list at all takes no station away.
  await page.route('**/myList*', (route) => route.fulfill({ json: { successful: true, body: {} } }), { times: 1 });
  await tapTab(page, 'Devices');
  await expect(text(page, /^The server does not answer properly/)).toBeVisible();
});

test("yesterday's totals do not stand under today's date, and their empty reply is told", async ({ app, page }) => {
  app.simulator.reset({ time: '2026-06-15T21:00:00Z' });
  await app.open();
  const today = page.getByText('E-today', { exact: true }).locator('..');
  await expect(today).toContainText(/[1-9]/);
  // Set before the clock jumps, so that the first totals asked for the new day already come back
  // empty.
  app.simulator.faults = [{ match: 'GET */total/ge/*', kind: 'empty' }];
  app.simulator.setTime('2026-06-16T05:00:00Z');
  // The new date has to be on the page before the totals are checked, otherwise the dashes could
  // belong to an earlier state.
  await expect(page.getByText('07:00:00 16.06.2026 UTC+02:00')).toBeVisible();
  await expect(today).toContainText('--');
  await expect(page.getByRole('alert')).toBeVisible();
});

test("yesterday's profit does not stand as today's", async ({ app, page }) => {
  app.simulator.reset({ time: '2026-06-15T19:00:00Z' });
  app.simulator.sites[0].intelligentMode = true;
  await app.open();
  const profit = page.getByText("Today's", { exact: true });
  await expect(profit).toBeVisible();
  // The overview is left before the day changes, so the remembered profit is a day old on return,
  // and the refusal keeps a new one from replacing it.
  await press(page.getByText('Settings', { exact: true }));
  app.simulator.setTime('2026-06-16T05:00:00Z');
  app.simulator.faults = [{ match: 'GET /station_forecast/station_info/*', kind: 'refuse' }];
  await press(page.getByText('Home', { exact: true }).last());
  await expect(page.getByText('07:00:00 16.06.2026 UTC+02:00')).toBeVisible();
  await expect(profit).toHaveCount(0);
  app.simulator.faults = [];
  // Nothing is tapped to reload, so the long timeout leaves room for the page's own next attempt.
  await expect(profit).toBeVisible({ timeout: 40_000 });
});

test('the power of a charging vehicle runs out to the charger', async ({ app, page }) => {
  app.simulator.reset({ seed: 'stations', time: '2026-06-15T17:00:00Z' });
  await app.open();
  await switchTo(page, 'Home', 'Farm');
  // The charger's node is awaited before the flows are counted, so the count belongs to Farm and
  // not to Home.
  await expect(node(page, 'Ev-charger')).toContainText('7.70');
  // Load and charger take; PV and battery give.
  await expect(page.locator('[data-flow="toSide"]')).toHaveCount(2);
});
