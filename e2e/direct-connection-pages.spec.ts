/*
 * Drives the settings pages of simulated inverters, mostly over the direct connection, and
 * compares what the user is told with what reaches the device. The device object is shared between
 * test and app: the test presets registers with write, makes answers fail through faults, and
 * reads the outcome from image and frames. A fault list stays in force until it is replaced,
 * unless times limits it. The frame log is emptied at each look, so a bare call of writes just
 * before a step discards earlier traffic and lets the next call see that step alone.
 */
import type { Page } from '@playwright/test';
import type { SimulatedDevice } from '../simulator/device/types';
import { button, choose, connectDevice, field, press, pressBack, reachRoute, tap, tapAgain, tapTab, tapText, text } from './actions';
import { expect, test } from './app';
import { openRoute } from './session';
import { closeSheet } from './steps';
import { deviceOf, TOUR_TIME, withPassword } from './tour/scene';

const hybrid = 'A112407030341017';
const twoBatteries = 'A112407030143077';
const oldHybrid = 'A112407030431057';
const withSim = 'A112407001241037';

const NOT_IN_EFFECT = 'The device has not confirmed the last step. The change may not be in effect.';

/**
 * The fixture type is read off the test body, the third parameter in the overload of test that
 * also takes details, so it follows whatever ./app provides.
 */
type App = Parameters<Parameters<typeof test>[2]>[0]['app'];

/** Signs in to a device of the workshop as its installer, and opens its menu. */
async function atMenu(page: Page, app: App, sn: string, registers: Record<string, string> = {}) {
  app.simulator.reset({ seed: 'workshop', time: TOUR_TIME });
  // The reset has to come before this, as it sets up the devices anew. The registers are then
  // written before the app opens, so the pages find them at their first read.
  const device = withPassword(app.simulator, sn);
  device.write(registers);
  await app.open({ account: 'installer' });
  await connectDevice(page, sn);
  await tapTab(page, 'Settings');
  return device;
}

/** The frames written since the last call. */
const writes = (device: SimulatedDevice) => device.frames.splice(0).filter((frame) => frame.startsWith('0110'));
/**
 * An exact name keeps one switch from matching another whose name merely contains it. The last
 * match is taken because a page left behind can still be in the document under the current one.
 */
const flip = (page: Page, name: string) => page.getByRole('switch', { name, exact: true }).last().click();

async function send(page: Page, outcome: string) {
  await tapAgain(page, 'Confirm');
  await closeSheet(page, outcome);
}

async function pick(page: Page, row: string, option: string) {
  await tap(page, row);
  await tapText(page, option);
}

test('stop and start show in the values; a refusal and silence are told', async ({ page, app }) => {
  const device = await atMenu(page, app, hybrid);
  const command = async (name: string) => {
    await tapAgain(page, name);
    await tap(page, 'Yes');
  };
  // The back key leaves a page, but no tab of the device.
  await tap(page, 'Maintenance');
  await expect(button(page, 'Restart')).toBeVisible();
  await pressBack(page);
  await reachRoute(page, 'directConnection/setting');
  await pressBack(page);
  await tapAgain(page, 'Maintenance');
  writes(device);
  await tap(page, 'Stop');
  await tap(page, 'Cancel');
  await command('Stop');
  await expect.poll(() => device.image()['10105']).toBe('0000');
  // These are Modbus RTU frames: 01 is the unit, 10 the function that writes registers, 61B0
  // register 25008, 0001 the count of words, 02 the count of bytes and 0100 the value. The slice
  // drops the four hex digits of the checksum. Comparing the whole list also proves that the
  // cancelled Stop sent nothing.
  expect(writes(device).map((frame) => frame.slice(0, -4))).toEqual(['011061B00001020100']);

  device.faults = [{ kind: 'refuseWrite' }];
  await command('Start');
  await expect(text(page, 'The inverter has refused the command.')).toBeVisible();
  const resumes = page.getByRole('switch').last();
  await press(resumes);
  await tap(page, 'Yes');
  await closeSheet(page, 'Total 1, Succeed 0, Fail 1');
  // The refused write must not leave the switch showing the state that was asked for; it has to be
  // on, as the device never took the change.
  await expect(resumes).toBeChecked();

  // Silence is a case apart from a refusal: the command may or may not have arrived, so the page
  // has to show a different message.
  device.faults = [{ kind: 'unheard', onWrite: true }];
  await command('Start');
  await expect(text(page, /The inverter has not answered/)).toBeVisible();

  await tapAgain(page, 'Back');
  await tapTab(page, 'Values');
  await expect(text(page, 'Standby')).toBeVisible();
  await expect(text(page, '0.00kW')).toBeVisible();
});

test('scanning inputs in parallel are written as one word, and not at all when it was not read', async ({ page, app }) => {
  const device = await atMenu(page, app, twoBatteries, { 25014: '0001' });
  await tap(page, 'Feature parameters');
  writes(device);
  await flip(page, 'Shadow scan of MPPT 1');
  await expect(page.getByRole('switch', { name: 'Shadow scan of MPPT 2' })).toBeChecked();
  await send(page, 'Total 2, Succeed 2');
  // Flipping one input changed both rows, hence a total of 2, yet there is a single frame. It
  // writes 0003, the two lowest bits, to register 25020 (61BC), and 8C6B is the checksum.
  expect(writes(device)).toEqual(['011061BC00010200038C6B']);

  await tapAgain(page, 'Back');
  // Both scan switches live in the word at 25020. With that word unread, a write could not keep
  // its other bits, so the rows stay but lose their switches.
  device.faults = [{ kind: 'exception', address: 25020 }];
  await tapAgain(page, 'Feature parameters');
  await expect(page.getByRole('switch', { name: 'MPPT parallel connection' })).toBeVisible();
  await expect(page.getByText('Shadow scan of MPPT 2')).toBeVisible();
  // A count of zero would also hold on a page that is still loading. The two expectations before
  // it make sure that the rows are there.
  await expect(page.getByRole('switch', { name: /Shadow scan/ })).toHaveCount(0);
});

test('after a failed write of the work mode, the one in force is marked', async ({ page, app }) => {
  const device = await atMenu(page, app, hybrid, { 50000: '0101' });
  await tap(page, 'Basic parameters');
  await tap(page, 'Work Mode');
  await expect(page.getByRole('radio', { name: 'General Mode' })).toBeChecked();
  // Somebody sets it through the cloud meanwhile.
  device.write({ 50000: '0103' });
  device.faults = [{ kind: 'refuseWrite' }];
  await choose(page, 'Off-grid Mode');
  await send(page, 'Total 1, Succeed 0, Fail 1');
  // The mark is on neither the mode shown at first nor the one just chosen, but on the one written
  // to the device meanwhile. So the page must have read the register again after the failure.
  await expect(page.getByRole('radio', { name: 'Backup mode' })).toBeChecked();
});

test('trip times travel as periods of the grid; a change of tab drops what was typed', async ({ page, app }) => {
  const device = await atMenu(page, app, hybrid, { 25000: '000B' });
  await tap(page, 'Grid parameters');
  const time = 'Under-voltage time, stage 1';
  await field(page, time).fill('2000');
  await tapTab(page, 'Reactive power control');
  await expect(button(page, 'Reactive power mode')).toBeVisible();
  // The grid code is refused from here on, but known.
  device.faults = [{ kind: 'exception', address: 25000 }];
  await tapTab(page, 'Protection parameters');
  // The 2000 typed before the change of tab is gone. The 83 ms shown fit 5 periods at 60 Hz, which
  // last 83.3 ms.
  await expect(field(page, time)).toHaveValue('83');
  await field(page, time).fill('1000');
  writes(device);
  await tap(page, 'Confirm');
  await expect(text(page, '1000ms (60Prd)')).toBeVisible();
  await closeSheet(page, 'Total 1, Succeed 1');
  // At 60 Hz, 1000 ms are 60 periods, so register 28005 (6D65) gets 003C. The write of 1 to 28300
  // (6E8C) has to come second, since it puts in force what was written before it.
  expect(writes(device).map((frame) => frame.slice(0, -4))).toEqual(['01106D65000102003C', '01106E8C0001020001']);

  // Without the word that puts them in force, written values are no success.
  device.faults = [{ kind: 'refuseWrite', address: 28300, times: 2 }];
  await field(page, time).fill('500');
  await send(page, 'Total 1, Succeed 0, Fail 1');
  // The device holds the value by then. It is sent again all the same, also when the page is opened anew.
  await send(page, 'Total 1, Succeed 0, Fail 1');
  await tapAgain(page, 'Back');
  await tap(page, 'Grid parameters');
  writes(device);
  await send(page, 'Total 1, Succeed 1');
  // 500 ms are 30 periods, hex 1E. The time is sent again along with the word that puts it in
  // force, although the device already held it.
  expect(writes(device).map((frame) => frame.slice(0, -4))).toEqual(['01106D65000102001E', '01106E8C0001020001']);
  await expect(button(page, 'Confirm')).toBeDisabled();
});

test('the power page stops a conflict, and writes the steps of a ripple control receiver', async ({ page, app }) => {
  const device = await atMenu(page, app, hybrid, { 21029: '0001' });
  await tap(page, 'Power control');
  await flip(page, '§14a control');
  writes(device);
  // Refused for a moment only.
  device.faults = [{ kind: 'exception', address: 21029, times: 1 }];
  await tap(page, 'Confirm');
  await expect(text(page, 'Note')).toBeVisible();
  await tap(page, 'Confirm');
  // The empty list shows that neither tap on Confirm, the one that brought up the note nor the one
  // after it, led to a write.
  expect(writes(device)).toEqual([]);

  await pick(page, 'DI port', 'RCR');
  await field(page, 'K1').fill('101');
  await expect(button(page, 'Confirm')).toBeDisabled();
  await field(page, 'K1').fill('45');
  await send(page, 'Total 3, Succeed 3');
  // K1 is stored in tenths: 45 becomes 450, hex 01C2. Register 21029 goes from 1 to 2 with the new
  // choice for the DI port.
  expect(device.image()).toMatchObject({ 21029: '0002', 21400: '0001', 21412: '01C2' });
  await expect(field(page, 'K1')).toHaveValue('45');
});

test('the page that explains a row on site is classic, also for an owner on the new look', async ({ page, app }) => {
  app.simulator.reset({ seed: 'workshop', time: TOUR_TIME });
  withPassword(app.simulator, twoBatteries);
  await app.open({ account: 'owner', look: 'new' });
  await connectDevice(page, twoBatteries);
  await tapTab(page, 'Settings');
  await tap(page, 'Power control');
  // The label alone does not hold the button. Going up two elements reaches the whole row, so that
  // the tap finds the Note of this row and not that of another.
  const row = page.getByText('Power from the grid', { exact: true }).locator('../..');
  await tap(row, 'Note');
  await expect(text(page, '16 A: 11 kW')).toHaveCSS('color', 'rgb(17, 17, 17)');
});

test('an old hybrid keeps DRM from a generator, and tells when it refuses the restart for a new power limit', async ({ page, app }) => {
  app.simulator.reset({ seed: 'workshop', time: TOUR_TIME });
  const device = deviceOf(app.simulator, oldHybrid);
  device.write({ 21203: '0002', 25015: '0001' });
  await app.open({ account: 'installer' });
  await openRoute(page, 'directConnection/login');
  await tap(page, 'Bluetooth connection');
  await press(page.getByText(oldHybrid));
  // Its module knows only the factory password.
  await field(page, 'Password').fill('123456');
  await tap(page, 'Sign in');
  await tapTab(page, 'Settings');
  await tap(page, 'Power control');
  writes(device);
  await pick(page, 'DI port', 'DRM');
  await tapAgain(page, 'Confirm');
  await expect(text(page, /connected through an ATS/)).toBeVisible();
  await tapAgain(page, 'Confirm');
  expect(writes(device)).toEqual([]);

  // Turning the DI port off takes away the conflict with the generator, so the power limit can be
  // sent by itself.
  await pick(page, 'DI port', 'Off');
  await pick(page, 'Maximum output power', 'Rated power');
  // Only the restart is refused here, while the write of the limit is accepted. That is why the
  // warning and a result of Succeed 1 are both expected.
  device.faults = [{ kind: 'refuseWrite', address: 25009 }];
  await tapAgain(page, 'Confirm');
  await tap(page, 'Restart now');
  await expect(text(page, /may not be in effect/)).toBeVisible();
  await closeSheet(page, 'Total 1, Succeed 1');
});

test('a charge period is edited and switched on; one in the way of another is not', async ({ page, app }) => {
  // Each period takes seven words. In the first string 022B is 555, a limit of 55.5%, 081E is
  // 08:30 and 0A00 is 10:00, with hour and minute in one byte each. The second string runs from
  // 10:00 to 12:00.
  const device = await atMenu(page, app, hybrid, { 53014: '000100010000022B007F081E0A00', 53021: '00020000000003E8007F0A000C00' });
  await openRoute(page, 'directConnection/chargeManager');
  await tap(page, '08:30 - 10:00');
  await field(page, 'Power limit').fill('');
  await expect(button(page, 'Confirm')).toBeDisabled();
  // A decimal comma has to be accepted as well: 60,5 is shown as 60.5% further down and stored as
  // 605, hex 025D.
  await field(page, 'Power limit').fill('60,5');
  await tap(page, 'End time');
  await press(page.getByText('01', { exact: true }).last());
  await tapAgain(page, 'Yes');
  await expect(text(page, '10:01')).toBeVisible();
  await send(page, 'Total 2, Succeed 2');
  await expect(text(page, 'Charge: PV + Grid charging | Power limit 60.5%')).toBeVisible();
  expect(device.image()).toMatchObject({ 53000: '0001', 53017: '025D', 53018: '007F', 53020: '0A01' });

  writes(device);
  await flip(page, 'Period Settings 2');
  // Period 2 now ends at 10:01 and period 3 begins at 10:00, so that one minute is enough for the
  // overlap. Period 3 stays off.
  await flip(page, 'Period Settings 3');
  await expect(text(page, 'There is a time period overlap.')).toBeVisible();
  await flip(page, 'Period Settings 2');
  await flip(page, 'Period Settings 1');
  await flip(page, 'Period Settings 6');
  device.faults = [{ kind: 'late', ms: 1000, times: 1, address: 53010 }];
  await send(page, 'Total 1, Succeed 1');
  // All the switches share register 53006 (CF0E), one bit for each period: 0021 has bits 0 and 5
  // set, for periods 1 and 6. A second frame writes 1 to 53000 (CF08), though the sheet counts one
  // change.
  expect(writes(device)).toEqual(['0110CF0E0001020021586A', '0110CF08000102000159D4']);

  // The read after it comes late, and leaves what was switched meanwhile.
  await flip(page, 'Period Settings 6');
  await send(page, 'Total 1, Succeed 1');
  expect(device.image()['53006']).toBe('0001');
});

test('an access point is typed, refused, and written at the second try', async ({ page, app }) => {
  const device = await atMenu(page, app, withSim);
  await tap(page, 'Access point (APN)');
  await expect(page.getByRole('radio', { name: 'orange' })).toBeInViewport();
  await field(page, 'Search').fill('iot');
  await tap(page, 'Add by hand');
  await field(page, 'Please enter').fill('  iot.example ');
  device.faults = [{ kind: 'refuseWrite', times: 1 }];
  await tap(page, 'Yes');
  await closeSheet(page, 'Total 1, Succeed 0, Fail 1');
  // The refusal was good for one write, and the typed name must have been kept, since this send
  // confirms it without typing it again.
  await send(page, 'Total 1, Succeed 1');
  await reachRoute(page, 'directConnection/setting');
  await expect(button(page, /Access point.*iot\.example/)).toBeVisible();
});

test('the module gets a new router over its own Wi-Fi, without internet and without a logged password', async ({ page, app }) => {
  // Several rounds of joining a network do not fit the usual limit; slow triples the timeout of
  // the test.
  test.slow();
  const device = [...app.simulator.devices.values()][0];
  const logged: string[] = [];
  const listen = (line: { text(): string }) => logged.push(line.text());
  page.on('console', listen);
  app.simulator.phone.ip = '10.10.100.23';
  await app.open(null);
  await tap(page, 'Wi-Fi connection');
  // Requests made while the app was starting do not count. From here on the list has to stay
  // empty, which the last line of the test checks.
  app.simulator.requests = [];
  await press(page.getByText(device.sn));
  await tapText(page, 'Installer');
  await tapText(page, 'Owner');
  await tap(page, 'Sign in');
  await tapTab(page, 'Settings');
  await tap(page, 'WiFi configuration');
  await tap(page, 'WiFi');
  await tap(page, 'Other ...');
  await field(page, 'Enter the name of the network').fill('Garage');
  await field(page, 'Password').fill('secret12');
  writes(device);
  await tap(page, 'Confirm');
  await closeSheet(page, 'Total 2, Succeed 2');
  const [network, ...rest] = writes(device);
  // The first frame writes 40 words, hex 28, from register 20100 (4E84); only its head of 14
  // digits is compared, leaving out the contents. The second writes 1 to 20150 (4EB6) and starts
  // the joining, so it has to follow.
  expect([network.slice(0, 14), ...rest]).toEqual(['01104E84002850', '01104EB60001020001D3C2']);
  // The sheet counts writes that the module accepted, not whether it could join. Two successes
  // there and a failed connection here do not contradict each other.
  await expect(text(page, 'Failed')).toBeVisible();

  // A network from the list waits for its password and a confirm.
  await tap(page, 'WiFi');
  await tapText(page, 'Guests');
  await expect(field(page, 'Password')).toHaveValue('');
  expect(writes(device)).toEqual([]);
  await send(page, 'Total 2, Succeed 2');
  await expect(text(page, 'Succeeded')).toBeVisible();

  // The module never hears of the start, and goes on telling how it went with the former network.
  device.faults = [{ kind: 'unheard', address: 20150, onWrite: true, times: 1 }];
  await tap(page, 'WiFi');
  await tap(page, 'Other ...');
  await field(page, 'Enter the name of the network').fill('Garage');
  await field(page, 'Password').fill('secret12');
  await tap(page, 'Confirm');
  await expect(text(page, NOT_IN_EFFECT)).toBeVisible();
  await closeSheet(page, 'Total 2, Succeed 2');
  await expect(text(page, 'Garage')).toBeVisible();
  await tapAgain(page, 'Back');
  await tap(page, 'WiFi configuration');
  await expect(text(page, 'Garage')).toBeVisible();
  // The former network's success must not be shown beside the new name, as the module has not yet
  // tried that one.
  await expect(text(page, 'Succeeded')).toHaveCount(0);
  await send(page, 'Total 2, Succeed 2');
  await expect(text(page, 'Failed')).toBeVisible();

  // A network that the module refuses leaves all as it was.
  device.faults = [{ kind: 'refuseWrite' }];
  await field(page, 'Password').fill('another1');
  await send(page, 'Total 2, Succeed 0, Fail 2');
  await expect(text(page, 'Failed')).toBeVisible();

  device.faults = [];
  // A new password leaves a name in older letters as it is, byte for byte.
  const cafe = '436166E9'.padEnd(80, '0');
  device.write({ 20100: cafe });
  await tapAgain(page, 'Back');
  await tap(page, 'WiFi configuration');
  await expect(text(page, 'Café')).toBeVisible();
  await field(page, 'Password').fill('another1');
  await send(page, 'Total 2, Succeed 2');
  expect(device.image()['20100']).toBe(cafe);

  page.off('console', listen);
  const kept = logged.join() + (await page.evaluate(() => JSON.stringify(localStorage)));
  // The last alternative looks for the start of a typed password as hex bytes, with or without
  // blanks, because a logged frame would give it away just as plain text would.
  expect(kept).not.toMatch(/secret12|Sunshine42|73 ?65 ?63 ?72/);
  expect(app.simulator.requests).toEqual([]);
});

test('the same pages work through the cloud', async ({ page, app }) => {
  app.simulator.reset({ seed: 'workshop', time: TOUR_TIME });
  const device = deviceOf(app.simulator, withSim);
  await app.open({ account: 'installer' });
  await openRoute(page, 'directConnection/login_http');
  await tap(page, 'Sign in');
  await tapTab(page, 'Values');
  await expect(text(page, '50Hz')).toBeVisible();
  await tapTab(page, 'Settings');
  await tap(page, 'Grid parameters');
  await field(page, 'Under-voltage limit, stage 1').fill('190.5');
  await send(page, 'Total 1, Succeed 1');
  await tapAgain(page, 'Back');
  await openRoute(page, 'directConnection/chargeManager');
  await tap(page, '02:00 - 05:00');
  await field(page, 'Power limit').fill('55.5');
  await send(page, 'Total 1, Succeed 1');
  await expect(text(page, /Power limit 55.5%/)).toBeVisible();
  // Until the editor has slid out, the last arrow is its own.
  await expect(page.getByLabel('Power limit', { exact: true })).toHaveCount(0);
  await tapAgain(page, 'Back');
  await tap(page, 'Maintenance');
  await tap(page, 'Stop');
  await tap(page, 'Yes');
  // The values are the same as over the direct connection: 190.5 is stored as 1905, hex 0771, with
  // 28300 set to 1 to put it in force, and 55.5% is 555, hex 022B.
  await expect.poll(() => device.image()).toMatchObject({ 10105: '0000', 28004: '0771', 28300: '0001', 53010: '022B' });
  // No frame was logged on the device, so the changes above did not travel over the direct
  // connection.
  expect(device.frames).toEqual([]);
});
