import { expect, test } from './app';
import { currentRoute } from './session';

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
  expect(app.simulator.requests.filter(({ path }) => path.includes('getAppVersionsById'))).toEqual([]);
});
