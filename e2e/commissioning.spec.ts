import { farm, homeInverter } from '../simulator/sites';
import { button, press, pressBack, tap, tapAgain, text } from './actions';
import { expect, test } from './app';
import { openRoute } from './session';

const at = (name: string) => `/screens/paramsController/${name}`;

test('the automatic check stops at a faulty inverter, and then finds swapped phases and a turned transformer', async ({ app, page }) => {
  const [inverter] = app.simulator.sites.find(({ id }) => id === farm.id)?.devices ?? [];
  inverter.status = 'FAULT';
  await app.open({ account: 'installer' });
  await openRoute(page, at('ctCheckAuto'), { sn: inverter.sn });
  await tap(page, 'Check');
  await expect(text(page, /The inverter is not generating/)).toBeVisible();
  inverter.status = 'NORMAL';
  await tapAgain(page, 'Test again');
  await tap(page, 'Next');
  await tap(page, 'Start CT check');
  await expect(text(page, 'L2 and L3 are swapped.')).toBeVisible();
  await expect(page.getByRole('row', { name: /Meter current/ })).toHaveText('Meter currentL1L3L2');
  await expect(page.getByRole('table').getByRole('img', { name: 'error' })).toHaveCount(1);
});

test('the manual check unlocks one step at a time, and a visitor starts nothing', async ({ app, page }) => {
  await app.open({ account: 'visitor' });
  await openRoute(page, at('ctCheck'), { sn: homeInverter });
  await tap(page, 'Check');
  await expect(page.getByRole('alert')).toBeVisible();
  expect(app.simulator.requests.filter(({ path }) => path.includes('meterCheck'))).toEqual([]);

  await app.open({ account: 'installer' });
  await openRoute(page, at('ctCheck'), { sn: homeInverter });
  for (const _ of ['inverter', 'battery', 'meter']) {
    await expect(button(page, 'Next')).toBeDisabled();
    await tapAgain(page, 'Check');
    await tap(page, 'Next');
  }
  await tapAgain(page, 'Start CT check');
  await expect(text(page, 'The check has passed.')).toBeVisible();
  await expect(page.getByRole('table').getByRole('img', { name: 'correct' })).toHaveCount(3);
});

test('arc fault detection is switched on at the device, and its test passes', async ({ app, page }) => {
  const device = app.simulator.devices.get(homeInverter);
  device?.write({ 21300: '0000' });
  await app.open({ account: 'installer' });
  await openRoute(page, at('AFCI'), { sn: homeInverter });
  await press(page.getByRole('switch'));
  await tap(page, 'Yes');
  await tap(page, 'Confirm');
  expect(device?.image()[21300]).toBe('0001');
  await tap(page, 'Arc fault test');
  await tap(page, 'Start test');
  await expect(text(page, 'Test passed')).toBeVisible();
  await pressBack(page);
  await expect(page.getByRole('switch')).toBeChecked();
});

test('CT adaptation names a turned transformer and ends adapted', async ({ app, page }) => {
  const sn = 'A112407030744077';
  app.simulator.reset({ seed: 'miswired' });
  app.simulator.devices.get(sn)?.write({ 25124: '0001' });
  await app.open({ look: 'new' });
  await openRoute(page, at('ctAdaptive'), { sn });
  await tap(page, 'Confirm');
  await tap(page, 'Start');
  await expect(text(page, /^Direction error/)).toBeVisible();
  await expect(text(page, 'Adaptation complete')).toBeVisible({ timeout: 60_000 });
});

test("the auto test's report opens with its whole signed link once it exists", async ({ app, page }) => {
  await app.open({ account: 'installer' });
  await page.evaluate(() => Object.assign(window, { open: (url: string) => Object.assign(window, { opened: url }) }));
  await openRoute(page, at('autoTest'), { sn: homeInverter, locale: 'en' });
  await expect(page.frameLocator('iframe').last().getByText(`Auto test of ${homeInverter}`)).toBeVisible();
  await tap(page, 'Download report');
  await expect.poll(() => page.evaluate(() => (window as { opened?: string }).opened)).toMatch(/reports\/.*&signature=a%2Bb$/);
});
