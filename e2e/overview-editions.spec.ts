/*
 * Checks the variants of the station overview: the drawn house, stations in intelligent mode,
 * another edition and the installer's way in. Tests set the simulator's time and site before
 * opening the app, since the page starts reading as soon as it loads. Held replies fix the order
 * in which answers arrive, and routes are polled because navigation finishes some time after the
 * tap.
 */
import type { Page } from '@playwright/test';
import { flowAt } from '../simulator/world';
import { press, tap, tapTab, text } from './actions';
import { expect, test } from './app';
import { currentRoute, hold } from './session';

const time = '2026-06-15T13:00:00Z';
/**
 * The house is drawn inside an iframe; this marker lies in the outer page and carries the live
 * values as its accessible name.
 */
const scene = (page: Page) => page.getByTestId('scene-drawn');
const scenePage = (page: Page) => page.locator('iframe[title="station"]');

test('the house tells the live values, turns, leads on at a tap, and goes with the page', async ({ app, page }) => {
  app.simulator.reset({ time });
  await app.open({ look: 'new', homeStyle: 'residence' });
  // The expected figure comes from the simulator's own model at its current time, turned from
  // watts into kilowatts with two decimals.
  const pv = (flowAt(app.simulator.sites[0], app.simulator.now()).pvWatts / 1000).toFixed(2);
  await expect(scene(page)).toHaveAccessibleName(new RegExp(`PV ${pv} kW`));

  const box = await scene(page).boundingBox();
  const [x, y] = [box?.x ?? 0, box?.y ?? 0];
  // Captures only the strip of labels along the top of the scene. The drag happens 200 pixels
  // down, so a changed picture means that the labels moved with the turned house.
  const labels = () => page.screenshot({ clip: { x, y, width: 375, height: 56 } });
  const before = await labels();
  await page.mouse.move(x + 150, y + 200);
  await page.mouse.down();
  await page.mouse.move(x + 170, y + 200, { steps: 5 });
  await page.mouse.move(x + 190, y + 200, { steps: 5 });
  await page.mouse.up();
  // Polled, because the scene redraws some time after the mouse is released.
  await expect.poll(async () => (await labels()).equals(before)).toBe(false);

  // The grid's label stands at the upper left.
  await scene(page).click({ position: { x: 40, y: 30 } });
  await expect.poll(() => currentRoute(page)).toBe('/device/real-time');
  await expect(scenePage(page)).toHaveCount(0);
});

test('when the graphics fail, the flat diagram takes the place of the house', async ({ app, page }) => {
  await app.open({ look: 'new', homeStyle: 'residence' });
  await expect(scene(page)).toBeVisible();
  const canvas = scenePage(page).contentFrame().locator('canvas');
  // Losing the WebGL context on purpose imitates a graphics failure. The scene must be drawn
  // first, so that getContext returns the context in use.
  await canvas.evaluate((element: HTMLCanvasElement) => element.getContext('webgl2')?.getExtension('WEBGL_lose_context')?.loseContext());
  await expect(page.getByTestId('node-PV')).toBeVisible();
});

test('instant control opens only once the inverter has been read', async ({ app, page }) => {
  app.simulator.reset({ time });
  app.simulator.sites[0].intelligentMode = true;
  // Set before the app opens, otherwise the first read of the inverter could pass unheld.
  const read = await hold(page, '**/pc/remote/query/params*');
  await app.open();
  await read.asked;
  await expect(page.getByTestId('node-PV')).toBeVisible();
  // disabled: false matches enabled buttons only, so a greyed-out button is fine here. The visible
  // PV node shows that the page is drawn while the read is still open.
  await expect(page.getByRole('button', { name: 'Instant manual control', disabled: false })).toHaveCount(0);
  await read.answer();
  await tap(page, 'Instant manual control');
  await expect.poll(() => currentRoute(page)).toBe('/station/overview/InstantManualControl');
});

test('a price chart that failed says so, and loads again', async ({ app, page }) => {
  app.simulator.reset({ time });
  app.simulator.sites[0].intelligentMode = true;
  // Without times, the refusal lasts until the list is emptied below, so the error cannot vanish
  // by itself before the press.
  app.simulator.faults.push({ match: 'GET */soc_price_chart/*', kind: 'refuse' });
  await app.open();
  await expect(text(page, 'Try again')).toBeVisible();
  app.simulator.faults = [];
  await press(text(page, 'Try again'));
  await expect(text(page, 'Try again')).toBeHidden();
});

test('the full-screen chart shows the periods of the day, and the page goes on with its date', async ({ app, page }) => {
  app.simulator.reset({ time });
  app.simulator.sites[0].intelligentMode = true;
  await app.open();
  await expect(text(page, 'Instant manual control')).toBeVisible();
  await press(page.getByRole('button', { name: 'Full screen' }).last());
  await expect(text(page, 'Feed-in priority')).toBeVisible();
  await press(page.getByRole('dialog').getByText('Month', { exact: true }));
  await expect(text(page, 'Feed-in priority')).toHaveCount(0);
  await press(page.getByRole('dialog').getByRole('button', { name: 'Close' }));
  // The month was chosen in the full-screen dialog, and the page behind must take it over while
  // keeping its two chosen fields.
  await expect(text(page, '06.2026')).toBeVisible();
  await expect(text(page, '2 chosen')).toBeVisible();
});

test('another edition: a part opens its bubble, and a tap closes it', async ({ app, page }) => {
  app.simulator.reset({ time });
  await app.open({}, 'edition=YRV');
  await press(page.getByTestId('node-meter'));
  await press(text(page, 'Feed-in power'));
  // The label exists only while the bubble is open, so its absence shows that the tap closed it.
  await expect(text(page, 'Feed-in power')).toHaveCount(0);
});

test('the installer: dashboard, into a station, the star against a late poll, and back', async ({ app, page }) => {
  await app.open({ account: 'installer' });
  await tapTab(page, 'Overview');
  await expect(page.getByText(/Installed power.\(kWp\)/)).toBeVisible();
  await tapTab(page, 'Stations');
  await press(page.getByRole('button', { name: /^Normal Home/ }));
  await expect(page.getByTestId('node-PV')).toBeVisible();

  // This poll is sent before the tap on Follow, so its answer may not undo the star.
  const late = await hold(page, '**/stationCurrentInfo/1001/*');
  await late.asked;
  await tap(page, 'Follow');
  const unfollow = page.getByRole('button', { name: 'Unfollow' });
  await expect(unfollow).toBeVisible();
  // The following poll is held before the late answer is let go. Once it has been asked for, the
  // late answer is through and no newer one has come, so the star is tested against the late one
  // alone.
  const next = await hold(page, '**/stationCurrentInfo/1001/*');
  await late.answer();
  await next.asked;
  await expect(unfollow).toBeVisible();
  await next.answer();

  await tap(page, 'Back');
  await expect.poll(() => currentRoute(page)).toBe('distributor/station');
});
