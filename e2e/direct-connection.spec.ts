/*
 * Drives the app in a browser page against a simulated cloud and simulated devices, and checks
 * what a person connected directly to a device sees and what the device ends up holding. A test
 * puts the simulator in its starting state, opens the app, walks to the login of one device by
 * serial number and then works on its settings pages. Faults are assigned just before the step
 * they are meant to hit, so their place between the taps is part of the test. Results are read
 * twice: as text on the screen, and as hex strings in the device's register image, keyed by
 * register address.
 */
import type { Page } from '@playwright/test';
import { raiseAlarm } from '../simulator/alarms';
import { backTo, connectDevice, field, fields, perform, press, pressBack, reachRoute, tap, tapAgain, tapTab, text } from './actions';
import { expect, test } from './app';
import { openRoute } from './session';
import { agreeToDisclaimer, closeSheet, signInAs, tapNotice } from './steps';
import { deviceOf, DEVICE_PASSWORD as password, toDeviceLogin, withPassword } from './tour/scene';

const hybrid = 'A112407030341017';
const twoBatteries = 'A112407030143077';
const oldHybrid = 'A112407030431057';

/**
 * Plays the tour's own steps up to the login page of the given device and stops there, before any
 * password is typed. The steps run one after the other because each needs the screen that the
 * previous one left.
 */
async function connect(page: Page, sn: string) {
  for (const step of toDeviceLogin(sn)) await perform(page, step);
}

/**
 * Opens the choice by pressing the role now shown, so it works only while that role is Installer.
 * The wanted role may stand on the page more than once; the last match is the one pressed.
 */
async function chooseRole(page: Page, role: string) {
  await press(page.getByText('Installer', { exact: true }));
  await press(page.getByText(role, { exact: true }).last());
}

const openSettings = (page: Page) => tapTab(page, 'Settings');

test('an installer replaces the factory password and sets up a new device', async ({ page, app }) => {
  app.simulator.reset({ seed: 'workshop', time: '2026-06-15T10:00:00Z' });
  // Taken with deviceOf and not withPassword, because this test needs the device before its own
  // password is set: the login below still goes through with 123456 and then asks for a new one.
  const device = deviceOf(app.simulator, hybrid);
  await app.open({ account: 'installer' });
  await connect(page, hybrid);
  await field(page, 'Password').fill('123456');
  await tap(page, 'Sign in');
  await field(page, 'New password').fill(password);
  await field(page, 'Repeat the new password').fill(password);
  // Set only after the login, so that the one refused write is that of the new password. The
  // second "Complete" then meets a willing device, with both fields still filled in.
  device.faults = [{ kind: 'refuseWrite', times: 1 }];
  await tap(page, 'Complete');
  await expect(page.getByText('The device did not take the new password. Please try again.')).toBeVisible();
  await tapAgain(page, 'Complete');
  await expect(page.getByText('Password changed')).toBeVisible();
  // The login has the new password already. Without the cloud it says why that is not enough, and what is.
  app.simulator.faults = [{ match: 'POST /force_update/direct_update/details', kind: 'drop' }];
  await tap(page, 'Sign in');
  await expect(page.getByText(/connect through the device’s own Wi-Fi/)).toBeVisible();
  app.simulator.faults = [];
  await tap(page, 'Close');
  await tapAgain(page, 'Sign in');
  // The password is held as the hex of its characters, two upper-case digits each: "Ab1" would
  // read 416231.
  expect(device.image()['20092']).toBe(Buffer.from(password).toString('hex').toUpperCase());

  // By day the sun feeds house, battery or grid; every line moves as its number says.
  await expect(page.getByText('CVH-30K-T2').last()).toBeVisible();
  await expect(page.locator('[data-flow="toCenter"]').first()).toBeVisible();
  // Cuts to steps of 10 W instead of rounding, as the screen is expected to do: a reading of 5678
  // gives 567 and then 5.67, where rounding would give 5.68. toFixed keeps the trailing zeros, so
  // 5.6 is looked for as 5.60.
  const power = Math.floor(Number.parseInt(device.image()['11028'], 16) / 10) / 100;
  await expect(page.getByText(`${power.toFixed(2)}kW`).first()).toBeVisible();

  await openSettings(page);
  await tap(page, 'Quick configuration');
  await press(page.getByRole('radio', { name: 'Italy', exact: true }));
  await tap(page, 'Next');
  await field(page, 'Feed in Grid').fill('-3.5');
  // The second decimal is what blocks "Next" here: 12.3 in the same field is accepted two lines
  // on, while the negative feed-in stays untouched and counts as valid.
  await field(page, 'Power from the grid').fill('1.25');
  await expect(page.getByRole('button', { name: 'Next' })).toBeDisabled();
  await field(page, 'Power from the grid').fill('12.3');
  await tapAgain(page, 'Next');
  await press(page.getByRole('radio', { name: 'Dyness' }));
  await tapAgain(page, 'Next');
  await expect(page.getByRole('button', { name: 'Work Mode' })).toBeVisible();
  await tapAgain(page, 'Complete');
  await expect(page.getByText('Saved', { exact: true })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Quick configuration' })).toBeVisible();
  // Compares only the registers listed; others may hold anything. Two of them can be traced to the
  // input: -3.5 kW becomes -3500 W, which is FFFFF254 in 32-bit two's complement, and 12.3 is
  // stored in tenths as 123, which is 007B.
  expect(device.image()).toMatchObject({
    25000: '0018',
    25100: '0001',
    25101: 'FFFFF254',
    50007: '0001',
    50009: '007B',
    52500: '000C0000',
    50000: '0101',
  });
});

test('an owner sets a limit over the Wi-Fi of the device, without internet', async ({ page, app }) => {
  const device = [...app.simulator.devices.values()][0];
  app.simulator.phone.ip = '10.10.100.23';
  await app.open(null);
  await tap(page, 'Wi-Fi connection');
  // Emptied once the app has started and the connection page is open, so the check at the end of
  // the test covers just the work at the device. Any cloud request from here on makes it fail.
  app.simulator.requests = [];
  await press(page.getByText(device.sn));
  await chooseRole(page, 'Owner');
  await tap(page, 'Sign in');
  await openSettings(page);
  // The device vanishes before the page makes its first read, so the page has no values to show
  // and must offer a retry. The fault has to be lifted before "Try again", or the retry would fail
  // as well.
  device.faults = [{ kind: 'gone' }];
  await tap(page, 'Basic parameters');
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  device.faults = [];
  await tapAgain(page, 'Try again');
  // Half of 10 kW; looking at a field changes nothing.
  await expect(field(page, 'Feed in Grid')).toHaveValue('5.0');
  await field(page, 'Feed in Grid').focus();
  await field(page, 'Power from the grid').focus();
  await expect(page.getByRole('button', { name: 'Confirm' })).toBeDisabled();
  await field(page, 'Feed in Grid').fill('6');
  await tap(page, 'Confirm');
  await expect(page.getByText('Total 1, Succeed 1')).toBeVisible();
  // The same label serves two purposes: the first "Confirm" sends the values, this one closes the
  // sheet with the result. The field then reads 6.0 instead of the typed 6.
  await tap(page, 'Confirm');
  await expect(field(page, 'Feed in Grid')).toHaveValue('6.0');
  // The limit is stored as tenths of a percent of the 10 kW: 6 kW is 60.0 %, so 600, which is 0258
  // in hex.
  expect(device.image()['25103']).toBe('0258');

  // The home knows a written switch, though the page is left before it has read again.
  await press(page.getByRole('switch', { name: 'Export Limit' }));
  await tapAgain(page, 'Confirm');
  await expect(page.getByText('Total 1, Succeed 1')).toBeVisible();
  // Delays the next answer by 2.5 seconds, which leaves time to go back before the page has its
  // values again. Without the delay the reading could finish first and the case would not be
  // tested.
  device.faults = [{ kind: 'late', ms: 2500, times: 1 }];
  await tap(page, 'Confirm');
  await tapAgain(page, 'Back');
  await press(page.getByRole('tab').first());
  // Asks only that the flow drawing is in the document, not that it can be seen. It shows that the
  // home has been drawn, so the hidden "Feed in Grid" after it is not merely a page still loading.
  await expect(page.locator('[data-flow]').first()).toBeAttached();
  await expect(page.getByText('Feed in Grid')).toBeHidden();
  expect(app.simulator.requests).toEqual([]);
});

test('a device that refuses, answers late or disappears never looks set', async ({ page, app }) => {
  app.simulator.reset({ seed: 'workshop' });
  const device = withPassword(app.simulator, twoBatteries);
  await app.open({ account: 'installer' });
  // One late and one lost answer await the connection and login, each used once. The login has to
  // get over both without help from the test.
  device.faults = [
    { kind: 'late', times: 1 },
    { kind: 'lost', times: 1 },
  ];
  await connect(page, twoBatteries);
  await field(page, 'Password').fill(password);
  await tap(page, 'Sign in');
  await openSettings(page);
  await tap(page, 'Basic parameters');
  // This device has two batteries and repeats the labels for each, hence fields() with first().
  // Only the first battery is edited, which makes two changed values in all.
  await fields(page, 'On-grid End SOC').first().fill('25');
  await fields(page, 'Charge end SOC').first().fill('95');
  device.faults = [{ kind: 'refuseWrite', address: 52503 }];
  await tap(page, 'Confirm');
  await expect(page.getByText('Total 2, Succeed 1, Fail 1')).toBeVisible();
  await tap(page, 'Confirm');
  // What failed is still there to be sent again.
  await expect(fields(page, 'On-grid End SOC').first()).toHaveValue('25');
  // Values are tenths of a percent. 52503 still holds 00C8, which is 200 or 20.0 %, because its
  // write was refused; 52506 took 03B6, which is 950 or 95.0 %.
  expect(device.image()).toMatchObject({ 52503: '00C8', 52506: '03B6' });

  // The page may still be reading, and would tell at once that the device has gone.
  device.faults = [{ kind: 'gone', onWrite: true }];
  await tapAgain(page, 'Confirm');
  await expect(page.getByText('Total 1, Succeed 0, Fail 1')).toBeVisible();
  device.faults = [];
  // Above the sheet that tells of the failure.
  await tap(page, 'Reconnect');
  await expect(page.getByRole('button', { name: 'Reconnect' })).toBeHidden();
  // Closes the sheet of the failed attempt; the "Confirm" after it sends the value that is still
  // in the field. Only one value goes out, since the other was accepted earlier, and 25 % arrives
  // as 250, which is 00FA.
  await tap(page, 'Confirm');
  await tapAgain(page, 'Confirm');
  await expect(page.getByText('Total 1, Succeed 1')).toBeVisible();
  expect(device.image()['52503']).toBe('00FA');
});

/**
 * Goes from the connection to the settings tab in one go. The device must already hold the tour's
 * password, so withPassword has to come before the call.
 */
async function signIn(page: Page, sn: string) {
  await connect(page, sn);
  await field(page, 'Password').fill(password);
  await tap(page, 'Sign in');
  await openSettings(page);
}

test('a link that was lost on a page without the dialog is offered again', async ({ page, app }) => {
  app.simulator.reset({ seed: 'workshop' });
  const device = withPassword(app.simulator, twoBatteries);
  // With all bits set in this register the page is expected to show the forced-charge current as
  // empty, not as a number.
  device.write({ 50015: 'FFFF' });
  await app.open({ account: 'installer' });
  let hangUp = () => {};
  const connectLine = device.connect.bind(device);
  // Wraps the device's connect to get hold of the callback that closes the link, so the test can
  // hang up from the device's side whenever it likes. It must be in place before signIn makes the
  // connection, and each new connection replaces hangUp with its own callback. The bind keeps the
  // real method working on this device.
  device.connect = (on) => {
    hangUp = on.close;
    return connectLine(on);
  };
  await signIn(page, twoBatteries);
  await tap(page, 'Basic parameters');
  await expect(field(page, 'Maximum forced-charge current')).toHaveValue('');
  await tapAgain(page, 'Battery connection');
  await expect(page.getByRole('radio')).toHaveCount(2);
  hangUp();
  await page.waitForTimeout(1500);
  await tap(page, 'Back');
  await page.waitForTimeout(900);
  // It drops again while it is asked who it is: that makes it no other device.
  device.faults = [{ kind: 'gone', address: 10000, times: 1 }];
  await tap(page, 'Reconnect');
  // An emptied list proves that the app did ask for register 10000 and met the fault, as it was to
  // be used once. Tapping "Reconnect" sooner could press the old button before the second loss has
  // happened.
  await expect.poll(() => device.faults).toEqual([]);
  await tap(page, 'Reconnect');
  await expect(page.getByText('Connection fails')).toBeHidden();
  await expect(page.getByText('please log in again')).toBeHidden();
});

test('doubled answers leave the values of a page right', async ({ page, app }) => {
  app.simulator.reset({ seed: 'workshop' });
  const device = withPassword(app.simulator, hybrid);
  await app.open({ account: 'installer' });
  await signIn(page, hybrid);
  // Set after the login, so the doubling falls on the reads of the page opened next. A repeated
  // answer taken for the reply to the following question would put a value in the wrong field.
  device.faults = [{ kind: 'doubled', ms: 20 }];
  await tap(page, 'Basic parameters');
  await expect(field(page, 'Maximum forced-charge current')).toHaveValue('25.0');
  await expect(field(page, 'On-grid End SOC')).toHaveValue(/^20/);
});

test('the quick configuration forgets what was skipped, and stands still while it writes', async ({ page, app }) => {
  app.simulator.reset({ seed: 'workshop' });
  const device = withPassword(app.simulator, hybrid);
  await app.open({ account: 'installer' });
  await signIn(page, hybrid);
  await tap(page, 'Quick configuration');
  const italy = page.getByRole('radio', { name: 'Italy', exact: true });
  await press(italy);
  await tap(page, 'Skip');
  await field(page, 'Feed in Grid').fill('7');
  // Holds the write open for 2.5 seconds, long enough to see that the step can neither be skipped
  // nor edited. Once the answer comes the wizard moves on by itself to the batteries.
  device.faults = [{ kind: 'late', ms: 2500, times: 1 }];
  await tapAgain(page, 'Next');
  await expect(page.getByRole('button', { name: 'Skip' })).toBeDisabled();
  await expect(field(page, 'Feed in Grid')).not.toBeEditable();
  await expect(page.getByRole('radio', { name: 'Dyness' })).toBeVisible();
  await tapAgain(page, 'Back');
  await tapAgain(page, 'Back');
  // Two steps back lead to the choice of country. "Skip" must have dropped Italy there; a mark
  // left behind would suggest that it is going to be written.
  await expect(italy).not.toBeChecked();

  // Who leaves while the device is read before it is written has sent nothing.
  device.faults = [{ kind: 'late', ms: 1500, times: 1 }];
  await tapAgain(page, 'Next');
  await pressBack(page);
  await expect(text(page, 'Sending failed')).toBeVisible();
});

test('five wrong passwords lock a role until its password is reset', async ({ page, app }) => {
  app.simulator.reset({ seed: 'workshop' });
  const device = withPassword(app.simulator, hybrid);
  // Starts the counter at four failures, so a single wrong password makes the fifth and locks the
  // role.
  device.write({ 62403: '0004' });
  await app.open({ account: 'installer' });
  await connect(page, hybrid);
  await field(page, 'Password').fill('Wrong123');
  await tap(page, 'Sign in');
  await expect(page.getByText('Failed attempts: 5 of 5')).toBeVisible();
  await tap(page, 'Close');
  await field(page, 'Password').fill(password);
  await tapAgain(page, 'Sign in');
  await expect(page.getByText('This role is locked')).toBeVisible();
  await tap(page, 'Close');
  // Still five, although a further login was tried: on a locked role the right password neither
  // lets anyone in nor moves the counter.
  expect(device.image()['62403']).toBe('0005');

  await press(page.getByText('Forgot password?'));
  await expect(page.getByText(hybrid).last()).toBeVisible();
  await field(page, 'Check Code').fill('111111');
  await field(page, 'New password').fill('Efgh5678');
  await field(page, 'Repeat the new password').fill('Efgh5678');
  await tap(page, 'Complete');
  await expect(page.getByText('This is not the check code of the device')).toBeVisible();
  // Only the check code is typed again; the refused attempt has left both password fields filled.
  // The accepted reset also has to clear the lock, which the login with the new password and the
  // zeroed counter show.
  await field(page, 'Check Code').fill('246801');
  await tapAgain(page, 'Complete');
  await field(page, 'Password').fill('Efgh5678');
  await tap(page, 'Sign in');
  await expect(page.getByText('CVH-30K-T2').last()).toBeVisible();
  expect(device.image()['62403']).toBe('0000');
});

test('a session that runs out in the cloud does not end the work at a device on site', async ({ app, page }) => {
  const { simulator } = app;
  simulator.reset({ seed: 'workshop' });
  withPassword(simulator, hybrid);
  await app.open(null);
  // The home page beneath asks for unread messages every five minutes.
  await page.evaluate(() => {
    // Shortens only timers of exactly five minutes, to 300 ms, and passes others on unchanged. It
    // has to run before signing in, because a timer that the home page has already started would
    // keep its old pace.
    const start = window.setInterval.bind(window);
    window.setInterval = ((work: () => void, ms: number) => start(work, ms === 300_000 ? 300 : ms)) as typeof window.setInterval;
  });
  await signInAs(page, 'installer@example.com', 'Solar123');
  await reachRoute(page, 'distributor/station');
  await connectDevice(page, hybrid);
  simulator.sessions.clear();
  simulator.requests.length = 0;
  // Room for about five rounds of the shortened timer. With the sessions gone, a single such
  // request would be turned down and could throw the user out to the sign-in page, so none may be
  // sent during the work at the device.
  await page.waitForTimeout(1500);
  expect(simulator.requests.filter(({ path }) => path.includes('unread'))).toEqual([]);
  await expect(page.getByRole('button', { name: 'Sign in', exact: true })).toBeHidden();
});

test('the label of a device leads to its login, and back to the entry', async ({ page, app }) => {
  app.simulator.phone.permissions.CAMERA = 'blocked';
  await app.open(null);
  await openRoute(page, 'directConnection/login');
  await tap(page, 'Scan');
  await expect(page.getByText('Take a photo: not allowed')).toBeVisible();
  await tap(page, 'Cancel');
  // Back from the phone's settings.
  app.simulator.phone.permissions.CAMERA = 'granted';
  // The browser page was never really hidden, so the event that tells of a return is sent by hand.
  // The app must then look at the permission again and go on to scan without another tap.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(page.getByText('Forgot password?').last()).toBeVisible();
  await tap(page, 'Back');
  await expect(page.getByRole('button', { name: 'Bluetooth connection' })).toBeVisible();
});

test('a device with an old module asks installers for the factory password only', async ({ page, app }) => {
  app.simulator.reset({ seed: 'workshop' });
  await app.open({ account: 'installer' });
  await connect(page, oldHybrid);
  await field(page, 'Password').fill('Wrong123');
  await tap(page, 'Sign in');
  await expect(page.getByText('The password is wrong')).toBeVisible();
  // For the owner this device has no password field at all, so the login goes through with the
  // role alone.
  await chooseRole(page, 'Owner');
  await expect(field(page, 'Password')).toBeHidden();
  await tapAgain(page, 'Sign in');
  await openSettings(page);
  await expect(page.getByRole('button', { name: 'Basic parameters' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Quick configuration' })).toBeHidden();
});

test('a device that keeps passwords asks for them also while its module tells no version', async ({ page, app }) => {
  app.simulator.reset({ seed: 'workshop' });
  const device = withPassword(app.simulator, hybrid);
  // Nor has it had a serial number since its main board was changed: its name over Bluetooth is the number.
  device.write({ 60010: '0000', 10000: 'F'.repeat(32), 62403: 'FFFF' });
  // Kept before the register is overwritten on the next line, so that the real password can be put
  // back for the second half of the test.
  const kept = device.image()['20092'];
  device.write({ 20092: '0'.repeat(16) });
  await app.open(null);
  await connect(page, hybrid);
  await field(page, 'Password').fill('123456');
  await tap(page, 'Sign in');
  await expect(page.getByText('The device did not answer')).toBeVisible();
  device.write({ 20092: kept });
  // The counter was written as FFFF, yet this failure must be shown as the first of five: that
  // value may not be read as 65535 attempts.
  await tapAgain(page, 'Sign in');
  await expect(page.getByText('Failed attempts: 1 of 5')).toBeVisible();
  await tap(page, 'Close');
  await field(page, 'Password').fill(password);
  await tapAgain(page, 'Sign in');
  await openSettings(page);
  await tap(page, 'Power control');
  await field(page, 'Feed in Grid').fill('30');
  await tap(page, 'Confirm');
  // This series holds its limit in W.
  await expect.poll(() => device.image()['25101']).toBe('00007530');
});

const garage = 'A112407090130037';
const farmInverter = 'A112407010132027';
const logger = 'A112407090341027';

test('"Stop" on site stops the device on site, whatever a notice has led to meanwhile', async ({ page, app }) => {
  const { simulator } = app;
  const device = withPassword(simulator, garage);
  // The second device is reached through its alarm and the cloud, while the garage device keeps
  // the direct link. Both have a page with the same "Stop", so the test watches the same register
  // on both.
  const farm = deviceOf(simulator, farmInverter);
  await app.open({ account: 'installer' });
  await connectDevice(page, garage);
  await openSettings(page);
  await tap(page, 'Maintenance');
  await tapNotice(page, raiseAlarm(simulator, farmInverter, 'W021'));
  await tap(page, 'Open device');
  await tap(page, 'Parameter Settings');
  await agreeToDisclaimer(page);
  // Goes back through the pages opened from the notice to the maintenance page that lay beneath
  // them. That page was built before the other device was opened and must still mean its own.
  await backTo(page, '/device/real-time', 'distributor/warn/detail', 'directConnection/paramSetting/deviceControll');
  await tapAgain(page, 'Stop');
  await tap(page, 'Yes');
  await expect.poll(() => device.image()['25008']).toBe('0100');
  expect(farm.image()['25008']).not.toBe('0100');
});

test('a limit goes to the device on site, though a data logger has had the link meanwhile', async ({ page, app }) => {
  const { simulator } = app;
  withPassword(simulator, garage);
  await app.open({ account: 'installer' });
  await connectDevice(page, garage);
  await openSettings(page);
  await tap(page, 'Grid parameters');
  await field(page, 'Under-voltage limit, stage 1').fill('190.5');
  // Picks the write frames out of all that a device has received, by their first four hex digits.
  // It reads the list anew at each call, while the result kept in "before" stays as it was.
  const writes = (sn: string) => deviceOf(simulator, sn).frames.filter((frame) => frame.startsWith('0110'));
  const before = writes(garage);
  await openRoute(page, '/station/device/scanCaptureRods', { stationId: '1001' });
  await tap(page, logger);
  await reachRoute(page, '/station/device/addCaptureRods');
  await backTo(page, '/station/device/scanCaptureRods', 'directConnection/paramSetting/gridControll');
  // The link now belongs to the logger, so this attempt has to fail as a whole: no new write may
  // reach the garage device, and the last line of the test makes sure that the logger got none
  // either.
  await tapAgain(page, 'Confirm');
  await tap(page, 'Reconnect');
  await closeSheet(page, 'Total 1, Succeed 0, Fail 1');
  expect(writes(garage)).toEqual(before);
  // After reconnecting, the same value goes out. It is the first write past those counted in
  // "before", and 190.5 V travels in tenths as 1905, which is 0771 in hex.
  await tapAgain(page, 'Confirm');
  await closeSheet(page, 'Total 1, Succeed 1');
  // 190.5 V.
  expect(writes(garage)[before.length]).toContain('0771');
  expect(writes(logger)).toEqual([]);
});
