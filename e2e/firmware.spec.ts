/*
 * Runs firmware upgrades through the app against a simulated cloud, which offers versions and
 * keeps tasks, and simulated devices, which take the file in frames. Some tests send the file over
 * the direct link and compare what the device received or the version it reports; others start a
 * task in the cloud and follow it through its record and the history. Versions are released or
 * forced before the app opens, so that it finds them when it asks. Faults of the device's firmware
 * part are set as one object that is replaced between attempts, and the simulator's clock is moved
 * by hand where progress depends on time.
 */
import type { Page } from '@playwright/test';
import { firmwareFile } from '../simulator/device/firmware';
import { forceFirmware, NEW_VERSION, releaseFirmware, tasksOf, versionOf } from '../simulator/firmware';
import { labels } from '../simulator/seeds/labels';
import type { Simulator } from '../simulator/simulator';
import { homeLogger, homeInverter as sn } from '../simulator/sites';
import { button, connectDevice, field, perform, press, pressBack, reachRoute, tap, tapAgain, tapText, text } from './actions';
import { expect, test } from './app';
import { currentRoute, openRoute } from './session';
import { DEVICE_PASSWORD, TOUR_TIME, toDeviceLogin, withPassword } from './tour/scene';

/**
 * Anchored at the start only, so whatever advice follows the sentence may differ from one failure
 * to the next.
 */
const FAILED = /^The upgrade could not be completed/;
const RECORD = '/screens/common/settings/upgrade/FirmwareRecord';

/**
 * Always signs in to the one inverter named at the top, and needs withPassword to have been called
 * for it. It returns right after the tap, since what comes next may be a forced upgrade instead of
 * the home page.
 */
async function signInToDevice(page: Page) {
  for (const step of toDeviceLogin(sn)) await perform(page, step);
  await field(page, 'Password').fill(DEVICE_PASSWORD);
  await tap(page, 'Sign in');
}

/**
 * Checks first that the upgrade cannot start without consent, so it fits only a page whose box is
 * not yet ticked. The last "Confirm" answers the question that the button brings up.
 */
async function agreeAndStart(page: Page) {
  await expect(button(page, 'Upgrade now')).toBeDisabled();
  await press(page.getByRole('checkbox').last());
  await tap(page, 'Upgrade now');
  await tap(page, 'Confirm');
}

/**
 * Searches from the newest request backwards and yields undefined while there is none, which lets
 * a poll simply try again.
 */
const lastBody = ({ requests }: Simulator, end: string) => requests.findLast(({ path }) => path.endsWith(end))?.body;

test('a forced upgrade fails on an error page and on a refused frame, and then goes through', async ({ page, app }) => {
  test.slow();
  // These faults belong to the device: "faults" is its own list, so it is added to and not
  // replaced, while firmware.faults concerns the transfer alone. The simulator's faults further
  // down concern the cloud.
  const { firmware, faults } = withPassword(app.simulator, sn);
  forceFirmware(app.simulator, sn);
  faults.push({ kind: 'exception', address: 10011, times: 1 });
  // Answers the first download with status 200 but without the firmware, so the status alone
  // cannot tell the app that something is wrong. The empty list of frame kinds below shows that
  // nothing of it was sent to the device.
  app.simulator.faults = [{ match: 'GET /firmware/files/*', kind: 'status', status: 200, times: 1 }];
  firmware.faults = { refusesFrame: 20 };
  await app.open({ account: 'installer' });
  await signInToDevice(page);
  await expect(text(page, FAILED)).toBeVisible();
  expect(firmware.kinds).toEqual([]);
  await tap(page, 'Confirm');

  await tapAgain(page, 'Sign in');
  await expect(text(page, 'Sending firmware to the device')).toBeVisible();
  await expect(text(page, FAILED)).toBeVisible();
  // The transfer broke off at the refused frame, so the device must not have seen a frame of this
  // kind. The third attempt runs without faults and has to deliver the whole file.
  expect(firmware.kinds).not.toContain(0x43);
  await tap(page, 'Confirm');

  firmware.faults = {};
  await tapAgain(page, 'Sign in');
  await expect(text(page, 'Installing firmware')).toBeVisible();
  await pressBack(page);
  await expect(text(page, NEW_VERSION)).toBeVisible();
  await expect(text(page, 'V1-0915-0405')).toBeVisible();
  // Compares every byte, so a frame left over from the refused attempt, sent twice or missing
  // would show here even if the version looked right.
  expect(Buffer.from(firmware.received).equals(firmwareFile(NEW_VERSION))).toBe(true);
  await tap(page, 'Sign in again');
  await tapAgain(page, 'Sign in');
  await reachRoute(page, 'directConnection/home');
});

test("after a lost link the login offers to connect again, and the module's upgrade goes through", async ({ page, app }) => {
  test.slow();
  const { firmware } = withPassword(app.simulator, sn);
  // The upgrade is forced for the logger, although the login goes to the inverter: the module's
  // firmware travels over the same link.
  forceFirmware(app.simulator, homeLogger, 'V1.30.00');
  firmware.faults = { hangsUpAtFrame: 20 };
  await app.open({ account: 'installer' });
  await signInToDevice(page);
  await expect(text(page, /Bluetooth/)).toBeVisible();
  await tap(page, 'Confirm');

  firmware.faults = {};
  await tap(page, 'Reconnect');
  await expect(page.getByText('Connection fails')).toBeHidden();
  await tapAgain(page, 'Sign in');
  await expect(text(page, / 10 min$/)).toBeVisible();
  await expect(text(page, 'V1.30.00')).toBeVisible();
  expect(Buffer.from(firmware.received).equals(firmwareFile('V1.30.00'))).toBe(true);
});

test('a logger is upgraded before its set-up, which then goes on', async ({ page, app }) => {
  test.slow();
  const logger = labels[4].sn;
  // Opened twice with the same parameters. The first time the forced version comes before the
  // set-up; once it is installed, the same tap on the logger has to lead on to the choice of
  // communication.
  const scan = () => openRoute(page, '/station/device/scanCaptureRods', { stationId: '1001', from: 'owner/device' });
  forceFirmware(app.simulator, logger, 'V1.24.00');
  await app.open({ account: 'owner', look: 'new' });
  await scan();
  await tap(page, logger);
  await expect(text(page, 'V1.24.00')).toBeVisible({ timeout: 40_000 });
  await tap(page, 'Sign in again');
  await expect.poll(() => currentRoute(page)).toMatch(/^owner/);
  await scan();
  await tapAgain(page, logger);
  await reachRoute(page, '/station/device/communicationMethod');
});

test('the Bluetooth test page sends its file to the device that it has connected', async ({ page, app }) => {
  test.slow();
  await app.open({ account: 'installer' });
  await openRoute(page, 'develop/bleUpgradeTest');
  await tap(page, '开始扫描设备');
  // The serial number and its button are separate elements, so the step up to the parent finds the
  // button of this row and not that of another device.
  await press(page.getByText(sn).locator('..').getByRole('button'));
  await tap(page, 'OK');
  await expect(page.getByText(`SN: ${sn}`)).toBeVisible();
  await tap(page, '升级固件');
  await expect(text(page, NEW_VERSION)).toBeVisible({ timeout: 40_000 });
  await tap(page, 'Sign in again');
  await expect.poll(() => currentRoute(page)).toMatch(/^distributor/);
});

test('the history keeps its pages when the user comes back from a record', async ({ page, app }) => {
  const tasks = tasksOf(app.simulator);
  // Fills the list up to 13 tasks, so that with ten to a page the second page holds three. The new
  // id is worked out before the push: with five tasks in the list the next one gets 6, which keeps
  // the ids apart as long as they are numbered in order.
  while (tasks.length < 13) tasks.push({ ...tasks[1], id: tasks.length + 1 });
  const asked = () =>
    app.simulator.requests.filter(({ path }) => path.endsWith('upgradeRecord')).map(({ body }) => (body as { pageNo: number }).pageNo);
  await app.open({ account: 'installer' });
  await openRoute(page, 'firmware', { screen: '/firmware/history' });
  // The wheel turns whatever lies under the pointer, so the pointer has to be over the list first.
  // Scrolling is then repeated until the failed task from the second page has been loaded and
  // drawn.
  await text(page, 'Version before').hover();
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(text(page, 'Fail')).toBeVisible({ timeout: 500 });
  }).toPass();
  tasks[0].fails = false;
  await tapText(page, 'Fail');
  for (const step of [1, 2, 3]) await tap(page, `Next (${step}/3)`);
  await pressBack(page);
  await expect(page.getByText('Fail', { exact: true })).toHaveCount(0);
  // Page 1 and page 2 come from scrolling, the second 2 from the return. Only the page with the
  // opened record is asked for again, which is how the changed result gets onto the screen without
  // losing the place in the list.
  expect(asked()).toEqual([1, 2, 2]);
});

test('an installer upgrades a device from the list, and follows the task to its end', async ({ page, app }) => {
  app.simulator.reset({ time: TOUR_TIME });
  await app.open({ account: 'installer' });
  await openRoute(page, 'firmware', { screen: '/firmware/firmwareList' });
  await tapText(page, 'Barn');
  await agreeAndStart(page);
  await reachRoute(page, '/screens/paramsController/firmwareUpdating');
  // Progress follows the simulator's clock, so setting it to 12.52 seconds after the start gives
  // the same 37 % at every run. The later jump to a full minute lets the task finish.
  app.simulator.setTime(Date.parse(TOUR_TIME) + 12_520);
  await reachRoute(page, RECORD);
  await expect(text(page, '37%')).toBeVisible();
  for (const step of [1, 2, 3]) await tap(page, `Next (${step}/3)`);

  app.simulator.setTime(Date.parse(TOUR_TIME) + 60_000);
  await pressBack(page);
  await reachRoute(page, '/firmware/history');
  await expect(text(page, NEW_VERSION)).toBeVisible();
  await tap(page, 'Filter');
  await tapText(page, 'Fail');
  await tap(page, 'Confirm');
  await expect(page.getByText(NEW_VERSION)).toHaveCount(0);
  // Compares the whole body, so a filter field too many or too few fails as well. The filter must
  // begin again at page 1, and polling bridges the time until the filtered request has gone out.
  await expect
    .poll(() => lastBody(app.simulator, 'upgradeRecord'))
    .toEqual({
      ...{ startTime: '', endTime: '', operator: null, result: ['BURN_FAILED'], sn: '' },
      ...{ sortField: null, sortRule: 'DESC', pageNo: 1, pageSize: 10 },
    });
  await pressBack(page);
  await expect(text(page, 'Stable roof')).toBeVisible();
  await expect(page.getByText('Barn')).toHaveCount(0);
  await pressBack(page);
  await reachRoute(page, 'distributor/settings');
});

test("a station's upgrade holds the owner until it is asked for, and lets go after a refusal", async ({ page, app }) => {
  releaseFirmware(app.simulator, sn, NEW_VERSION, 'series');
  // Refuses the check once. On the second try agreeAndStart is not used, because the box is still
  // ticked and its first check, that the button is disabled, would fail.
  app.simulator.faults = [{ match: 'POST /kvr/check/*', kind: 'refuse', times: 1 }];
  await app.open({ look: 'new' });
  await tap(page, 'Confirm');
  await expect(text(page, NEW_VERSION)).toBeVisible();
  await pressBack(page);
  await agreeAndStart(page);
  await expect(text(page, 'The server refuses this.')).toBeVisible();
  await tapAgain(page, 'Upgrade now');
  await tapAgain(page, 'Confirm');
  await expect(text(page, 'The upgrade is running in the background.')).toBeVisible();
  await expect.poll(() => currentRoute(page)).toMatch(/^owner\/overview/);
});

test('the local upgrade tells a refusal, and sends the held file whole', async ({ page, app }) => {
  const { firmware } = withPassword(app.simulator, sn);
  await app.open({ account: 'installer' });
  await connectDevice(page, sn);
  await openRoute(page, 'directConnection/quickSetting');
  await expect(text(page, /already the latest version/)).toBeVisible();
  // Passed as a string because it calls a global of the running app that TypeScript does not know
  // here. The files it fetches are noticed only when the page opens anew, hence the way back to
  // the home and in again.
  await page.evaluate('app.getUpgradeFiles()');
  await pressBack(page);
  await reachRoute(page, 'directConnection/home');
  await openRoute(page, 'directConnection/quickSetting');
  firmware.faults = { refusesFrame: 3 };
  await tap(page, 'Upgrade now');
  await tap(page, 'Yes');
  await expect(text(page, FAILED)).toBeVisible();
  await tap(page, 'Close');
  firmware.faults = {};
  await tapAgain(page, 'Upgrade now');
  await tapAgain(page, 'Yes');
  await expect.poll(() => currentRoute(page)).toBe('login');
  expect(versionOf(app.simulator, sn)).toBe(NEW_VERSION);
});

test('the test bench finds its file in SQLite and sends it', async ({ page, app }) => {
  withPassword(app.simulator, sn);
  await app.open({ account: 'installer' });
  await connectDevice(page, sn);
  await openRoute(page, 'directConnection/firmwareUpdate');
  // Waits for a console line that contains the words. It has to be listening before the tap that
  // causes the line, so both go into one Promise.all with the wait first; awaiting the tap alone
  // could miss a quick message.
  const logged = (words: string) => page.waitForEvent('console', (line) => line.text().includes(words));
  await Promise.all([logged('downloaded'), tap(page, '获取升级文件')]);
  await tap(page, '创建文件');
  await Promise.all([logged(`"path":"${NEW_VERSION}.bin"`), tap(page, '获取升级文件地址')]);
  await tap(page, '升级设备');
  await expect(text(page, '100%')).toBeVisible();
  expect(versionOf(app.simulator, sn)).toBe(NEW_VERSION);
});

test('the maintenance page leads to the listed firmware, whose task is a bare id', async ({ page, app }) => {
  releaseFirmware(app.simulator, sn);
  releaseFirmware(app.simulator, sn, 'V1-0916-0405', 'column');
  await app.open({ account: 'installer' });
  await openRoute(page, '/screens/paramsController/deviceMaintain', { sn });
  await tap(page, 'Listed firmware upgrade');
  await expect(text(page, 'V1-0916-0405')).toBeVisible();
  await agreeAndStart(page);
  await reachRoute(page, RECORD);
  // Counts the requests as well as looking at the page: the task's answer is a bare id, and the
  // app must reach the record with it without creating a second task.
  expect(app.simulator.requests.filter(({ path }) => path.includes('create_task'))).toHaveLength(1);
});
