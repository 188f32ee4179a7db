/*
 * Checks what the parameter pages send when the device no longer holds what they have read. A test
 * changes the simulated device behind the page's back, by `write` or by a fault that refuses or
 * delays, then confirms on the page and compares the registers in `image()`. The order matters: a
 * change made before the page is opened is part of what it reads, one made later is what it must
 * notice. Register values are four hex digits.
 */
import type { Page } from '@playwright/test';
import { farm } from '../simulator/sites';
import { button, choose, connectDevice, field, fillIn, press, tap, tapAgain, tapTab, text } from './actions';
import { expect, test } from './app';
import { hold, openRoute } from './session';
import { closeSheet } from './steps';
import { withPassword } from './tour/scene';

// What a device was left with by a write that broke off, or by another phone, after the page was opened.

const openCategory = (page: Page, sn: string, categoryKey: unknown) =>
  openRoute(page, '/screens/paramsController/paramsCategories', { sn, categoryKey });

async function send(page: Page, outcome: string) {
  await tapAgain(page, 'Confirm');
  await closeSheet(page, outcome);
}

test('grid values that are not in force are sent again, also when the page is opened anew', async ({ page, app }) => {
  const sn = 'A112407001230037';
  const device = app.simulator.devices.get(sn);
  await app.open({ account: 'installer' });
  await openCategory(page, sn, ['gridControll', 'protectionParameter']);
  // The fault holds for one write only, so the first try fails at this register and the second
  // gets through.
  device?.faults.push({ kind: 'refuseWrite', address: 28300, times: 1 });
  await field(page, 'Over-voltage limit, stage 1').fill('260');
  await send(page, 'Total 1, Succeed 0, Fail 1');
  // 0A28 is 2600, the 260 typed in tenths. The limit has reached the device, but 28300 still has
  // its old value.
  expect(device?.image()).toMatchObject({ 28006: '0A28', 28300: '0000' });
  await expect(button(page, 'Confirm')).toBeEnabled();
  await tapAgain(page, 'Back');
  // Nothing is typed on the reopened page: what it reads from the device must be enough for it to
  // offer the sending again.
  await openCategory(page, sn, ['gridControll', 'protectionParameter']);
  await send(page, 'Total 1, Succeed 1');
  expect(device?.image()[28300]).toBe('0001');
  await expect(button(page, 'Confirm')).toBeDisabled();
});

test('the output of load control is assigned by the second try', async ({ page, app }) => {
  app.simulator.reset({ seed: 'workshop' });
  const sn = 'A112407030431057';
  const device = app.simulator.devices.get(sn);
  device?.faults.push({ kind: 'refuseWrite', address: 21034, times: 1 });
  await app.open({ account: 'installer' });
  await openCategory(page, sn, 'loadControll');
  await tap(page, 'Load control');
  await choose(page, 'Manual');
  await send(page, 'Total 1, Succeed 0, Fail 1');
  // The form is not touched between the two tries, so the page itself must know that 21034 is
  // still to be written.
  await send(page, 'Total 1, Succeed 1');
  expect(device?.image()).toMatchObject({ 21034: '0002', 21037: '0001' });
});

test('what a second try takes from another function is asked about again', async ({ page, app }) => {
  const sn = 'A112407001230037';
  const device = app.simulator.devices.get(sn);
  // Set before the page is opened, so the first confirm already has to ask, which the "Yes" below
  // answers.
  device?.write({ 21203: '0001', 21034: '0003' });
  device?.faults.push({ kind: 'refuseWrite', address: 21034, times: 1 });
  await app.open({ account: 'installer' });
  await openCategory(page, sn, 'loadControll');
  await tap(page, 'Load control');
  await choose(page, 'Manual');
  await tap(page, 'Yes');
  await send(page, 'Total 2, Succeed 1, Fail 1');
  // The generator has been connected again meanwhile.
  device?.write({ 21203: '0002' });
  // Not `send`, which expects the sheet with the outcome: this press must bring the question
  // again, as the earlier "Yes" does not cover the new state.
  await tapAgain(page, 'Confirm');
  await expect(text(page, /which the generator is using/)).toBeVisible();
  await tap(page, 'Cancel');
  await tap(page, 'Load control');
  await choose(page, 'Off');
  // Switching off takes nothing from the generator, so there is one item and no question, and
  // 21203 and 21034 keep their values.
  await send(page, 'Total 1, Succeed 1');
  expect(device?.image()).toMatchObject({ 21203: '0002', 21034: '0003', 21037: '0000' });
});

test('the reserve of a battery goes along with its floor at the second try, too', async ({ page, app }) => {
  const sn = 'A112407001230037';
  const device = app.simulator.devices.get(sn);
  // 52503 counts in tenths: 015E is 350, a floor of 35. The 40 typed below becomes 400, which is
  // 0190.
  device?.write({ 50000: '0400', 52503: '015E', 50012: '0001' });
  device?.faults.push({ kind: 'refuseWrite', address: 50012, times: 1 });
  await app.open({ account: 'installer' });
  await openCategory(page, sn, 'basicControll');
  await fillIn(page, { 'On-grid End SOC': '40' });
  await send(page, 'Total 1, Succeed 0, Fail 1');
  await send(page, 'Total 1, Succeed 1');
  // Both registers count: the second try must clear 50012 and leave the new floor in place.
  expect(device?.image()).toMatchObject({ 52503: '0190', 50012: '0000' });
});

test('who leaves while the device is read again hears that nothing was sent', async ({ page, app }) => {
  const sn = 'A112407001230037';
  const device = app.simulator.devices.get(sn);
  await app.open({ account: 'installer' });
  await openCategory(page, sn, 'basicControll');
  await fillIn(page, { 'On-grid End SOC': '40' });
  // The hold is set up only now, so that it catches the read that follows the confirm and not the
  // one that filled the page.
  const read = await hold(page, '**/pc/remote/query/params*');
  await tapAgain(page, 'Confirm');
  // Once the call is there, "Back" surely falls into the time in which the page waits for the
  // answer.
  await read.asked;
  await tap(page, 'Back');
  await read.answer();
  await expect(text(page, 'Sending failed')).toBeVisible();
  // 0190 is what the typed 40 would have left.
  expect(device?.image()[52503]).not.toBe('0190');
});

test('a floor that another phone has set stays, whatever else is changed', async ({ page, app }) => {
  app.simulator.reset({ seed: 'workshop' });
  const sn = 'A112407030744077';
  const device = app.simulator.devices.get(sn);
  device?.write({ 52502: '0000' });
  await app.open({ account: 'installer' });
  await openCategory(page, sn, 'batteryParams');
  // The page must have its fields before the other phone writes, or it would read the new floor at
  // once and have nothing old to send back.
  await expect(field(page, 'Battery charging power')).toBeVisible();
  device?.write({ 52502: '0001', 52503: '0190' });
  await fillIn(page, { 'Battery charging power': '5' });
  await send(page, 'Total 1, Succeed 1');
  expect(device?.image()).toMatchObject({ 52502: '0001', 52503: '0190' });
});

test('a generator stays connected as another phone has said', async ({ page, app }) => {
  const sn = farm.devices.find(({ name }) => name === 'Workshop')?.sn ?? '';
  const device = app.simulator.devices.get(sn);
  device?.write({ 21203: '0001' });
  await app.open();
  await openRoute(page, '/screens/paramsController/diesel', { sn });
  await field(page, 'Start delay').fill('30');
  // The page was opened with 0001 here. Only the start delay was edited, yet the confirm must stop
  // and tell of the change, not write the old value back.
  device?.write({ 21203: '0000' });
  await tap(page, 'Confirm');
  await expect(text(page, /have changed meanwhile/)).toBeVisible();
  expect(device?.image()[21203]).toBe('0000');
});

test('on site, a step of the set-up leaves what another phone has set', async ({ page, app }) => {
  app.simulator.reset({ seed: 'workshop' });
  const sn = 'A112407030341017';
  const device = withPassword(app.simulator, sn);
  device.write({ 50007: '0001', 50009: '0064' });
  await app.open({ account: 'installer' });
  await connectDevice(page, sn);
  await tapTab(page, 'Settings');
  await tap(page, 'Quick configuration');
  await tap(page, 'Skip');
  // 0064 is 100, shown as 10.0. Waiting for it makes sure that the page holds the old value when
  // 0032, which is 5.0, is written.
  await expect(field(page, 'Power from the grid')).toHaveValue('10.0');
  device.write({ 50009: '0032' });
  // The field was not edited, so going on must not write its 10.0 over the other phone's value.
  await tapAgain(page, 'Next');
  await expect(page.getByRole('radio', { name: 'Dyness' })).toBeVisible();
  expect(device.image()[50009]).toBe('0032');
});

test('nothing changes on a page on site between its confirm and the sheet', async ({ page, app }) => {
  app.simulator.reset({ seed: 'workshop' });
  const sn = 'A112407030143077';
  const device = withPassword(app.simulator, sn);
  await app.open({ account: 'installer' });
  await connectDevice(page, sn);
  await tapTab(page, 'Settings');
  await tap(page, 'Feature parameters');
  await press(page.getByRole('switch', { name: 'Shadow scan of MPPT 1' }));
  // Late answers stretch the time between the confirm and the sheet, so that the locked field can
  // be observed.
  device.faults = [{ kind: 'late', ms: 1000 }];
  // Empties the list in place, so that the frames below count from the confirm.
  device.frames.splice(0);
  await tap(page, 'Confirm');
  await expect(field(page, 'Off-grid voltage')).not.toBeEditable();
  await expect(text(page, /^Total \d, Succeed/)).toBeVisible();
  // If a frame starts with 0110, at most three others have gone before it.
  expect(device.frames.findIndex((frame) => frame.startsWith('0110'))).toBeLessThanOrEqual(3);
});
