/*
 * Checks on which route the app opens, with and without a stored session or on a device hotspot,
 * and how a tab gets back from a further page to its first one.
 */
import { press } from './actions';
import { expect, test } from './app';
import { currentRoute, openRoute } from './session';

test('a first start leads to the login, a stored session to its home', async ({ app, page }) => {
  await app.open(null);
  expect(await currentRoute(page)).toBe('login');
  await app.open({ account: 'installer' });
  expect(await currentRoute(page)).toMatch(/^distributor\/station/);
  await page.reload();
  await expect.poll(() => currentRoute(page)).toMatch(/^distributor\/station/);
});

test('the phone on a device hotspot starts at the direct connection', async ({ app, page }) => {
  app.simulator.phone.ip = '10.10.100.5';
  await app.open(null);
  expect(await currentRoute(page)).toBe('directConnection/login');
  // The page alone would not show a needless call, so the simulator's request log has to prove
  // that none was made.
  expect(app.simulator.requests.filter(({ path }) => path.includes('getAppVersionsById'))).toEqual([]);
});

test('a further page of a tab lies over its first one, until back or the tab leads there', async ({ app, page }) => {
  await app.open();
  const tab = page.getByRole('tab', { name: 'Devices' });
  await press(tab);
  // Each pass lays the detail over the list afresh, since the way back before it has taken the
  // detail away.
  for (const wayBack of [page.getByRole('button', { name: /back/i }), tab]) {
    await openRoute(page, 'owner', { screen: 'owner/device', params: { screen: '/station/device/detail' } });
    await expect.poll(() => currentRoute(page)).toBe('/station/device/detail');
    await press(wayBack);
    await expect.poll(() => currentRoute(page)).toBe('owner/device_stack');
  }
});
