import { editions } from '../config/editions';
import { raiseAlarm } from '../simulator/alarms';
import { farm } from '../simulator/sites';
import { button, press, pressBack, reachRoute, tap, tapTab, tapText, text } from './actions';
import { expect, test } from './app';
import { currentRoute, hold, openRoute, signIn, storedToken } from './session';
import { signInAs, tapNotice } from './steps';

test('without a network the app starts from what the phone remembers, and asks later', async ({ app, page }) => {
  app.simulator.faults = [{ match: 'GET *', kind: 'drop' }];
  await app.open();
  expect(await currentRoute(page)).toMatch(/^owner\/overview/);
  expect(await page.evaluate(() => JSON.parse(localStorage.userDetail).userType)).toBe('OWNER');
});

test('an expired session ends at the sign-in page, with the reason', async ({ app, page }) => {
  await signIn(page, app.simulator);
  app.simulator.sessions.clear();
  await page.goto(app.url);
  await expect.poll(() => currentRoute(page)).toBe('login');
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
  await expect(page.getByText('Your session has expired.')).toBeVisible();
  await expect.poll(() => storedToken(page)).toBeNull();
});

test('damaged records on the phone are put aside', async ({ app, page }) => {
  await signIn(page, app.simulator, { account: 'installer' });
  await page.evaluate(() => {
    for (const key of ['userDetail', 'language', 'defaultSite', 'downloadUrl', 'country']) localStorage[key] = '{"half":';
    for (const key of ['rememberAccount', 'stationType']) localStorage[key] = '[1]';
  });
  await app.open(null);
  expect(await currentRoute(page)).toMatch(/^distributor\/station/);
});

test('a tapped notice opens what it is about, at the start and later', async ({ app, page }) => {
  await app.open();
  await tapNotice(page, { type: 'announcement', announcementId: '8' });
  await expect.poll(() => currentRoute(page)).toBe('message/list');

  const version = await hold(page, '**/getAppVersionsById*');
  await page.reload();
  await expect.poll(() => currentRoute(page)).toBe('loading');
  await version.answer();
  // The app may not be listening yet.
  const tapAndLook = async () => {
    await tapNotice(page, { type: 'warn', warnId: '7' });
    return currentRoute(page);
  };
  await expect.poll(tapAndLook).toBe('distributor/warn/detail');
});

test('no question stands over a page that it is not about', async ({ app, page }) => {
  const question = page.getByRole('dialog').filter({ hasText: 'Delete this device from the station?' });
  await app.open({ account: 'installer' });
  await tapTab(page, 'Stations');
  await tapText(page, 'Home');
  await tapTab(page, 'Devices');
  await tap(page, 'Delete device');
  await expect(question).toBeVisible();

  await openRoute(page, 'message/center');
  await expect(question).toHaveCount(0);
  await pressBack(page);
  await expect(question).toBeVisible();

  await tapNotice(page, raiseAlarm(app.simulator, farm.devices[0].sn, 'W021'));
  await expect(text(page, 'Farm')).toBeVisible();
  await expect(question).toHaveCount(0);
  await pressBack(page);
  await expect(button(page, 'Delete device')).toBeVisible();
  await expect(question).toHaveCount(0);
});

test('a newer version is offered before the start, and a forced one holds it up', async ({ app, page }) => {
  let isForced = false;
  const reply = () => ({ successful: true, errorCode: 0, info: null, body: { apkVersion: '99.0.0', isForceUpadate: isForced } });
  await page.route('**/getAppVersionsById*', (route) => route.fulfill({ json: reply() }));
  await signIn(page, app.simulator);
  await page.goto(app.url);
  await press(page.getByText('Do not remind me again'));
  await press(page.getByText('Later'));
  await expect.poll(() => currentRoute(page)).toMatch(/^owner\/overview/);
  await app.open(null);

  isForced = true;
  await page.goto(app.url);
  await expect(page.getByText('Update now')).toBeVisible();
  await expect(page.getByText('Later')).toHaveCount(0);
  expect(await currentRoute(page)).toBe('loading');
});

test('on a phone without free space a newer version can be put off, and a user signs in and changes the language', async ({
  app,
  page,
}) => {
  const fill = () => {
    const { setItem } = Storage.prototype;
    Storage.prototype.setItem = function (key, value) {
      if (this === localStorage) throw new Error('full');
      setItem.call(this, key, value);
    };
  };
  await page.route(`${app.url}/`, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replace('<head>', `<head><script>(${fill})()</script>`) });
  });
  const body = { apkVersion: '99.0.0' };
  await page.route('**/getAppVersionsById*', (route) => route.fulfill({ json: { successful: true, errorCode: 0, info: null, body } }));
  await page.goto(`${app.url}/`);
  await press(page.getByText('Later'));
  await signInAs(page, 'installer@example.com', 'Solar123');
  await tapTab(page, 'Settings');
  await tapText(page, 'installer@example.com');
  await press(page.getByText('Language').last());
  await tapText(page, 'Deutsch');
  await expect(button(page, 'Abmelden')).toBeVisible();
});

test('every edition starts', async ({ app, page }) => {
  for (const edition of Object.keys(editions)) {
    await app.open(null, `edition=${edition}`);
    expect(await currentRoute(page), edition).toBe('login');
  }
});

test('a wide window shows the app in a frame as large as a phone', async ({ app, page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto(`${app.url}/?edition=QKS`);
  await expect(page.frameLocator('iframe').getByText('Try the demo')).toBeVisible();
  await page.setViewportSize({ width: 375, height: 812 });
});

test('a classic toast leaves the back key to the page', async ({ app, page }) => {
  await app.open({ account: 'installer' });
  await tapNotice(page, { type: 'warn', warnId: 'alarm-1' });
  await tap(page, 'Copy');
  await expect(page.getByRole('alert')).toBeVisible();
  await pressBack(page);
  await reachRoute(page, 'distributor/station');
});
