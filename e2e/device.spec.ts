import type { Page } from '@playwright/test';
import { raiseAlarm } from '../simulator/alarms';
import { labels } from '../simulator/seeds/labels';
import type { Simulator } from '../simulator/simulator';
import { farm, serial } from '../simulator/sites';
import {
  button,
  choose,
  field,
  fields,
  fillIn,
  press,
  pressBack,
  reachRoute,
  swipeLeft,
  tap,
  tapAgain,
  tapTab,
  tapText,
  text,
} from './actions';
import { expect, test } from './app';
import { picture } from './camera';
import { currentRoute, hold, lockPhone, loseAnswer, openRoute, pause, unlockPhone } from './session';
import { tapNotice } from './steps';

const [barn, workshop] = ['Barn', 'Workshop'].map((name) => farm.devices.find((device) => device.name === name)?.sn ?? '');
const [DO_1, DO_2, LOAD_CONTROL, GEN] = ['21034', '21035', '21037', '25034'];
const ports = (simulator: Simulator) =>
  [DO_1, DO_2, GEN, LOAD_CONTROL].map((address) => Number(simulator.devices.get(workshop)?.image()[address] ?? 0));
const farmOf = (simulator: Simulator) => simulator.sites.find(({ id }) => id === farm.id) as typeof farm;
const names = (simulator: Simulator) => farmOf(simulator).devices.map(({ name }) => name);
const asked = (simulator: Simulator, path: string) => simulator.requests.filter((request) => request.path.endsWith(path));

const people = [
  { account: 'owner', look: 'classic' },
  { account: 'owner', look: 'new' },
  { account: 'installer', look: 'classic' },
] as const;
type Look = 'classic' | 'new';

async function toFarm(page: Page, account = 'owner') {
  const isOwner = account === 'owner' || account === 'demo';
  if (isOwner) await page.getByRole('button', { name: 'Home', exact: false }).first().click();
  await tapText(page, 'Farm');
  await tapTab(page, 'Devices');
  await expect(text(page, 'Barn')).toBeVisible();
}

async function act(page: Page, look: Look, device: string, action: string) {
  if (look === 'classic') return tap(page.getByRole('group', { name: device, exact: true }), action);
  await pause(page);
  await swipeLeft(page, device, 130);
  await tap(text(page, device).locator(`xpath=ancestor::*[.//*[@aria-label="${action}"]][1]`), action);
}

/** The browser's camera always sees a label. */
const coverCamera = (page: Page) =>
  page.evaluate(() => {
    navigator.mediaDevices.getUserMedia = async () => document.createElement('canvas').captureStream();
  });

async function showPicture(page: Page, code: string) {
  const file = test.info().outputPath('label.png');
  await picture(file, code);
  await expect(page.locator('video')).toBeAttached();
  const chooser = page.waitForEvent('filechooser');
  await tap(page, 'Choose from album');
  await (await chooser).setFiles(file);
}

/** Searches for devices and describes all that were found. "Complete" then adds them. */
async function describeFound(page: Page) {
  await tap(page, 'Add');
  await tap(page, 'Search for devices');
  await tap(page, 'Complete');
  await tapText(page, 'Meter purpose');
  await tapText(page, 'Online meter');
  await tap(page, 'Confirm');
}

async function choosePort(page: Page, port: string) {
  await tapText(page, 'Port assignment');
  await reachRoute(page, '/device/port/choose');
  await choose(page, port);
  await tap(page, 'Confirm');
  await reachRoute(page, '/station/device/addDg');
}

for (const person of people) {
  const { account, look } = person;
  const submit = look === 'new' ? 'Complete' : 'Confirm';
  const pick = (page: Page, title: string) => page.getByRole('button', { name: title }).last().click();

  test(`an inverter is added by its label, with the meter behind it, and renamed: ${account}, ${look}`, async ({ app, page }) => {
    await app.open(person);
    // With Bluetooth the label leads to the device itself.
    app.simulator.phone.bluetooth = 'off';
    await toFarm(page, account);
    await coverCamera(page);
    await tap(page, 'Add');
    await tap(page, 'Scan to add');
    await showPicture(page, 'https://example.com');
    await expect(text(page, "Please scan the device's SN to add the device.")).toBeVisible();
    await tap(page, 'Close');
    await showPicture(page, `${labels[0].sn}-654321`);

    await expect(field(page, 'SN')).toHaveValue(labels[0].sn);
    await fillIn(page, { 'Device name': 'Garage' });
    await tap(page, submit);
    await expect(text(page, 'The check code does not fit the serial number.')).toBeVisible();
    await fillIn(page, { 'Check Code': '123456' });
    await tapAgain(page, submit);

    await reachRoute(page, '/station/device/addList');
    await tap(page, 'Complete');
    await pick(page, 'Meter purpose');
    await tapText(page, 'Third-party meter');
    await fillIn(page, { 'Device name': 'Carport' });
    await tap(page, submit);
    await reachRoute(page, '/station/device/addList');
    await pause(page);
    await button(page, 'Complete').dblclick();

    await tapTab(page, 'Inverter (4)');
    expect(asked(app.simulator, '/device/add')).toHaveLength(1);
    expect(farmOf(app.simulator).devices.at(-1)).toMatchObject({ name: 'Carport', listed: { meterType: 'tripartiteMeter' } });
    await act(page, look, 'Barn', 'Edit device');
    await fillIn(page, { 'New device name': 'Hay barn' });
    await tap(page, submit);
    await expect(page.getByRole('link').filter({ hasText: 'Hay barn' })).toBeVisible();
    await page.getByRole('link').filter({ hasText: 'Workshop' }).press('Enter');
    await reachRoute(page, '/device/real-time');
  });

  test(`a cabinet is added by the form at once, and once: ${account}, ${look}`, async ({ app, page }) => {
    await app.open(person);
    await toFarm(page, account);
    await openRoute(page, '/station/device/add', { stationId: farm.id, type: 'BATTERY', sn: labels[7].sn });
    await fillIn(page, { 'Device name': 'Cellar' });
    await tap(page, submit);
    await expect(text(page, /^Battery type ./i)).toBeVisible();

    // The largest one has no type to choose.
    await fillIn(page, { SN: labels[8].sn });
    await pause(page);
    const check = await hold(page, '**/isSnExist*');
    await tap(page, submit);
    await check.asked;
    await openRoute(page, 'message/center');
    await check.answer();
    await expect(text(page, 'The changes were not saved.')).toBeVisible();
    await pressBack(page);
    await pause(page);
    await button(page, submit).dblclick();
    await expect(page.getByRole('tab', { name: 'Battery (2)' })).toBeVisible();
    expect(asked(app.simulator, '/device/add')).toHaveLength(1);
    expect(farmOf(app.simulator).devices.at(-1)).toMatchObject({ sn: labels[8].sn, name: 'Cellar', listed: { appearance: 'CABINET' } });
  });

  test(`a smart load takes a port, moves and frees it: ${account}, ${look}`, async ({ app, page }) => {
    const { simulator } = app;
    const site = farmOf(simulator);
    site.devices = site.devices.filter(({ kind }) => kind !== 'SMART_LOAD');
    simulator.devices.get(workshop)?.write({ [DO_1]: '0000' });
    await app.open(person);
    await toFarm(page, account);
    await tap(page, 'Add');
    await tap(page, 'Third-party devices');
    await tapText(page, 'Smart load');
    await fillIn(page, { 'Device name': 'Pump' });

    // The older inverter's only port is chosen by itself; a port in use is refused.
    await pick(page, 'Connected to inverter');
    await tapText(page, barn);
    await expect(text(page, 'DO_1')).toBeVisible();
    await pause(page);
    await pick(page, 'Connected to inverter');
    await tapText(page, workshop);
    await pick(page, 'Port assignment');
    await choose(page, 'GEN');
    await expect(text(page, 'This port is already in use')).toBeVisible();
    await choose(page, 'DO_2');
    await tap(page, 'Confirm');
    await reachRoute(page, '/station/device/addDg');
    await tapAgain(page, 'Confirm');
    await expect(page.getByRole('tab', { name: 'Smart load (1)' })).toHaveAttribute('aria-selected', 'true');
    expect(ports(simulator)).toEqual([0, 2, 1, 1]);

    await act(page, look, 'Pump', 'Edit device');
    await pick(page, 'Port assignment');
    await choose(page, 'DO_1');
    await tap(page, 'Confirm');
    await reachRoute(page, '/station/device/addDg');
    await tapAgain(page, 'Confirm');
    await expect.poll(() => currentRoute(page)).toMatch(/_stack$/);
    expect(ports(simulator)).toEqual([2, 0, 1, 1]);

    await act(page, look, 'Pump', 'Delete device');
    await tap(page, 'Delete');
    await expect(text(page, 'Device deleted')).toBeVisible();
    expect(ports(simulator)).toEqual([0, 0, 1, 0]);
    await expect(page.getByRole('tab', { name: 'All' })).toHaveAttribute('aria-selected', 'true');
    expect(names(simulator)).not.toContain('Pump');
  });
}

test('the inverter of the energy picture picks its tab for that visit only', async ({ app, page }) => {
  await app.open();
  await page.getByRole('button', { name: 'Home' }).first().click();
  await tapText(page, 'Farm');
  await tap(page, 'Inverter');
  await expect(page.getByRole('tab', { name: 'Inverter (3)' })).toHaveAttribute('aria-selected', 'true');
  await tapTab(page, 'All');
  await tapTab(page, 'Home');
  await tapTab(page, 'Devices');
  await expect(page.getByRole('tab', { name: 'All' })).toHaveAttribute('aria-selected', 'true');
});

test('an inverter stays while one of its ports is still on', async ({ app, page }) => {
  const { simulator } = app;
  await app.open();
  await toFarm(page);
  await tapTab(page, 'Inverter (3)');
  const remove = async () => {
    await act(page, 'classic', 'Workshop', 'Delete device');
    await tapAgain(page, 'Delete');
  };
  const device = simulator.devices.get(workshop);
  device?.faults.push({ kind: 'refuseWrite', address: Number(DO_1) });
  const before = ports(simulator);
  await remove();
  await expect(text(page, 'That did not work')).toBeVisible();
  expect(asked(simulator, '/device/delete')).toEqual([]);
  device?.faults.splice(0);
  await expect.poll(() => ports(simulator)).toEqual(before);

  // What the cloud refuses to delete is not left switched off either.
  simulator.faults = [{ match: 'GET /app/owner/station/device/delete*', kind: 'refuse', times: 1 }];
  await remove();
  await expect.poll(() => asked(simulator, '/device/delete')).toHaveLength(1);
  await expect.poll(() => ports(simulator)).toEqual(before);
  await expect(text(page, 'Workshop')).toBeVisible();

  await pause(page);
  // The cloud was still at work on it: the ports of what is gone stay off.
  await loseAnswer(page, '**/device/delete*');
  await remove();
  await expect(page.getByRole('tab', { name: 'Inverter (2)' })).toBeVisible();
  expect(ports(simulator)).toEqual([0, 0, 0, 0]);
});

for (const isMove of [false, true])
  test(`a ${isMove ? 'move' : 'deletion'} that still waits for an answer is not made when the phone is taken up hours later`, async ({
    app,
    page,
  }) => {
    await app.open();
    await toFarm(page);
    await tapTab(page, isMove ? 'Diesel generator (1)' : 'Inverter (3)');
    if (isMove) await act(page, 'classic', 'Standby generator', 'Edit device');
    else await act(page, 'classic', 'Barn', 'Delete device');
    if (isMove) await choosePort(page, 'DO_2');
    const listed = await hold(page, '**/station_device_list*');
    await tapAgain(page, isMove ? 'Confirm' : 'Delete');
    await listed.asked;
    await lockPhone(page);
    await unlockPhone(page, 3 * 3_600_000);
    await listed.answer();
    await expect(text(page, 'That did not work')).toBeVisible();
    expect(app.simulator.requests.filter(({ path }) => /sendCmd|edit.dg|device.delete/.test(path))).toEqual([]);
  });

test('an edition with a flat list frees the ports of an inverter, and asks for no tree', async ({ app, page }) => {
  const { simulator } = app;
  simulator.faults = [{ match: 'POST /station_device_list', kind: 'refuse' }];
  await app.open({}, 'edition=YRV');
  await page.getByRole('button', { name: 'Home' }).first().click();
  await tapText(page, 'Farm');
  await tapTab(page, 'Devices');
  await act(page, 'classic', 'Standby generator', 'Edit device');
  await fillIn(page, { 'Device name': 'New generator' });
  await tapAgain(page, 'Confirm');
  await expect(page.getByRole('group', { name: 'New generator' })).toBeVisible();
  await act(page, 'classic', 'Workshop', 'Delete device');
  await tapAgain(page, 'Delete');
  await expect(text(page, 'Device deleted')).toBeVisible();
  expect(ports(simulator)).toEqual([0, 0, 0, 0]);
  expect(asked(simulator, '/station_device_list')).toEqual([]);
});

test('a meter keeps its purpose when the station’s list does not tell it', async ({ app, page }) => {
  const meter = farmOf(app.simulator).devices.find(({ name }) => name === 'Meter');
  if (meter) meter.listed = { meterType: null };
  await app.open();
  const card = { id: `device-${meter?.sn}`, sn: meter?.sn, meterType: 'tripartiteMeter' };
  await openRoute(page, '/station/device/edit', { ...card, stationId: farm.id });
  await fillIn(page, { 'New device name': 'Barn meter' });
  await tap(page, 'Confirm');
  await expect.poll(() => meter).toMatchObject({ name: 'Barn meter', listed: { meterType: 'tripartiteMeter' } });
});

test('a port of which the inverter has never heard is told again by the same form', async ({ app, page }) => {
  const { simulator } = app;
  await app.open();
  await toFarm(page);
  const edit = async (port: string) => {
    await tapTab(page, 'Diesel generator (1)');
    await act(page, 'classic', 'Standby generator', 'Edit device');
    if (port) await choosePort(page, port);
    await tapAgain(page, 'Confirm');
    await expect.poll(() => currentRoute(page)).toMatch(/_stack$/);
  };
  const portOf = () => farmOf(simulator).devices.find(({ name }) => name === 'Standby generator')?.port;
  simulator.devices.get(workshop)?.faults.push({ kind: 'refuseWrite', address: Number(DO_2), times: 1 });
  await edit('DO_2');
  // The record says what the inverter does.
  expect([portOf(), ...ports(simulator)]).toEqual(['GEN', 2, 0, 1, 1]);
  // The inverter has been replaced.
  simulator.devices.get(workshop)?.write({ [GEN]: '0000' });
  await edit('');
  expect([portOf(), ...ports(simulator)]).toEqual(['GEN', 2, 0, 1, 1]);
});

test('a form for a port goes on after a lost answer: a move stays chosen, and nothing is added twice', async ({ app, page }) => {
  const { simulator } = app;
  const site = farmOf(simulator);
  const generator = site.devices.find(({ name }) => name === 'Standby generator') as (typeof site.devices)[0];
  site.devices.push({ ...generator, sn: 'GENERATOR-3', name: 'Old generator' });
  await app.open();
  await toFarm(page);
  await tapTab(page, 'Diesel generator (2)');
  await act(page, 'classic', 'Standby generator', 'Edit device');
  // Two are listed at its port.
  await fillIn(page, { 'Device name': 'New generator' });
  await tapAgain(page, 'Confirm');
  await expect.poll(() => currentRoute(page)).toMatch(/_stack$/);
  expect([generator.name, generator.port]).toEqual(['New generator', 'GEN']);
  site.devices.pop();

  await act(page, 'classic', 'New generator', 'Edit device');
  await choosePort(page, 'DO_2');
  simulator.faults = [{ match: 'POST /triple/edit/dg', kind: 'status', times: 1 }];
  await tapAgain(page, 'Confirm');
  await expect(text(page, /The change may have been made/)).toBeVisible();
  await expect(button(page, 'Confirm')).toBeEnabled();
  expect(ports(simulator)).toEqual([2, 0, 1, 1]);
  await tapAgain(page, 'Confirm');
  await expect.poll(() => currentRoute(page)).toMatch(/_stack$/);
  expect([generator.port, ...ports(simulator)]).toEqual(['DO_2', 2, 3, 0, 1]);

  await tap(page, 'Add');
  await tap(page, 'Third-party devices');
  await tapText(page, 'Smart load');
  await fillIn(page, { 'Device name': 'Pump' });
  await press(page.getByRole('button', { name: 'Connected to inverter' }).last());
  await tapText(page, workshop);
  await choosePort(page, 'GEN');
  simulator.faults = [{ match: 'POST /triple/smart_load/add', kind: 'half', times: 1 }];
  await tapAgain(page, 'Confirm');
  await expect(page.getByRole('tab', { name: 'Smart load (2)' })).toHaveAttribute('aria-selected', 'true');
  expect(ports(simulator)).toEqual([2, 3, 2, 1]);
});

test('a move that the cloud still saves is not taken back, and a port that others have taken is offered no more', async ({ app, page }) => {
  const site = farmOf(app.simulator);
  const generator = site.devices.find(({ name }) => name === 'Standby generator') as (typeof site.devices)[0];
  await app.open();
  await toFarm(page);
  await tapTab(page, 'Diesel generator (1)');
  const edit = async () => {
    await act(page, 'classic', 'Standby generator', 'Edit device');
    await choosePort(page, 'DO_2');
  };
  await edit();
  site.devices.push({ ...generator, sn: 'GENERATOR-3', name: 'Other generator', port: 'DO_2' });
  await tapAgain(page, 'Confirm');
  await expect(text(page, 'This port is already in use')).toBeVisible();
  await expect(text(page, 'DO_2')).toBeHidden();
  site.devices.pop();
  await pressBack(page);

  await edit();
  await loseAnswer(page, '**/triple/edit/dg');
  await tapAgain(page, 'Confirm');
  await expect(text(page, /The change may have been made/)).toBeVisible();
  await expect(button(page, 'Confirm')).toBeEnabled();
  expect([generator.port, ...ports(app.simulator)]).toEqual(['DO_2', 2, 3, 0, 1]);
});

test('a reported generator leaves no port on that it was not given', async ({ app, page }) => {
  const { simulator } = app;
  const generator = farmOf(simulator).devices.find(({ name }) => name === 'Standby generator') as (typeof farm.devices)[0];
  Object.assign(generator, { port: undefined, listed: { accessPort: 'GEN' } });
  await app.open();
  await toFarm(page);
  await tap(page, 'Yes');
  // The save is lost, and the cloud does not say where the generator is.
  const moveInDoubt = async () => {
    await choosePort(page, 'DO_2');
    simulator.faults = [{ match: 'POST /triple/edit/dg', kind: 'status', times: 1 }];
    const saved = await hold(page, '**/triple/edit/dg');
    await tapAgain(page, 'Confirm');
    await saved.asked;
    simulator.faults.push({ match: 'POST /station_device_list', kind: 'refuse' });
    await saved.answer();
    await expect(text(page, /The change may have been made/)).toBeVisible();
  };
  await moveInDoubt();
  await expect(button(page, 'Confirm')).toBeEnabled();
  await expect(text(page, /the inverter may have switched it off/)).toBeVisible();
  await tap(page, 'Close');
  expect(ports(simulator)).toEqual([2, 3, 0, 1]);
  simulator.faults = [];
  await choosePort(page, 'GEN');
  await tapAgain(page, 'Confirm');
  await expect.poll(() => generator.port).toBe('GEN');
  expect(ports(simulator)).toEqual([2, 0, 1, 1]);

  // Who has left the form is told, too, and has the time to read it.
  await tapTab(page, 'Diesel generator (1)');
  await act(page, 'classic', 'Standby generator', 'Edit device');
  await moveInDoubt();
  await pressBack(page);
  await expect(text(page, /the inverter may have switched it off/)).toBeVisible();
  for (let second = 0; second < 3; second++) await pause(page);
  await expect(text(page, /the inverter may have switched it off/)).toBeVisible({ timeout: 1 });
});

test('connected devices have a page of their own, and a silent relay deletes none', async ({ app, page }) => {
  await app.open({ account: 'installer' });
  await toFarm(page, 'installer');
  await press(page.getByRole('button', { name: 'Connected devices' }).first());
  await act(page, 'classic', 'Cabinet', 'Delete device');
  await button(page, 'Delete').dblclick();
  await expect(text(page, 'No devices yet')).toBeVisible();
  expect(asked(app.simulator, '/device/delete')).toHaveLength(1);

  await expect(text(page, 'Device deleted')).toBeHidden();
  await pressBack(page);
  // Without the tab of the deleted cabinet the others move, and a press on one that is moving is lost.
  await expect(page.getByRole('tab', { name: 'Battery (1)' })).toHaveCount(0);
  await tapTab(page, 'Smart load (1)');
  app.simulator.faults = [{ match: 'POST /iot/direct/sendCmd', kind: 'drop' }];
  await act(page, 'classic', 'Boiler', 'Delete device');
  await tap(page, 'Delete');
  await expect(text(page, 'That did not work')).toBeVisible();
  expect(names(app.simulator)).toContain('Boiler');
});

test('a late or failed reply never shows the devices of another tab or station, and a shared one cannot be changed', async ({
  app,
  page,
}) => {
  app.simulator.reset({ seed: 'stations' });
  await app.open();
  await toFarm(page);
  await expect(page.getByRole('button', { name: /^(Add|Edit device|Delete device)$/ })).toHaveCount(0);

  const late = await hold(page, '**/station_device_list');
  await tapTab(page, 'Battery (1)');
  await late.asked;
  await tapTab(page, 'Inverter (3)');
  await expect(text(page, 'Workshop')).toBeVisible();
  await late.answer();
  await expect(page.getByRole('group', { name: 'Cabinet' })).toHaveCount(0);

  app.simulator.faults = [{ match: 'POST /station_device_list', kind: 'refuse', times: 1 }];
  await press(page.getByRole('button', { name: 'Farm' }).last());
  await tapText(page, 'Island');
  await expect(page.getByRole('group', { name: 'Barn' })).toHaveCount(0);
  await page
    .getByRole('button', { name: /again|retry/i })
    .last()
    .click();
  await expect(text(page, 'Starboard')).toBeVisible();
  await expect(button(page, 'Add')).toBeVisible();
});

test('a station is read-only until the cloud has said whose it is, which a pull asks again', async ({ app, page }) => {
  await app.open();
  app.simulator.faults = [{ match: 'GET /app/owner/station/query/detail', kind: 'refuse' }];
  await toFarm(page);
  await expect(page.getByRole('button', { name: /^(Add|Edit device|Delete device)$/ })).toHaveCount(0);
  app.simulator.faults = [];
  await text(page, 'Barn').hover();
  await page.mouse.wheel(0, -400);
  await expect(button(page, 'Add')).toBeVisible();
});

test('read-only rights delete nothing', async ({ app, page }) => {
  await app.open({ account: 'readonly' });
  await toFarm(page, 'readonly');
  await act(page, 'classic', 'Barn', 'Delete device');
  await expect(text(page, 'You do not have the right to do this')).toBeVisible();
  await act(page, 'classic', 'Barn', 'Edit device');
  await expect(button(page, 'Confirm')).toBeDisabled();
});

test('an installer is asked one thing at a time, and adds only what is ticked', async ({ app, page }) => {
  const { devices } = farmOf(app.simulator);
  devices[0].listed = { dataLoggerFlag: labels[4].sn };
  for (const device of devices) device.port = undefined;
  const boiler = devices.find(({ name }) => name === 'Boiler');
  if (boiler) boiler.listed = { accessPort: 'DO_1' };
  app.simulator.devices.get(workshop)?.write({ [DO_1]: '0000' });
  await app.open({ account: 'installer' });
  await toFarm(page, 'installer');
  await press(page.getByRole('checkbox', { name: 'Do not remind me again' }));
  await tap(page, 'Not now');
  await expect(text(page, /^A diesel generator has been detected/)).toBeVisible();
  await tap(page, 'Cancel');
  await expect(text(page, /^A smart load has been detected/)).toBeVisible();
  await tapAgain(page, 'Yes');
  app.simulator.faults = [{ match: 'POST /triple/smart_load/edit', kind: 'refuse', times: 1 }];
  await tapAgain(page, 'Confirm');
  await expect(text(page, 'The server refuses this.')).toBeVisible();
  await expect.poll(() => ports(app.simulator)[0]).toBe(0);
  await expect(button(page, 'Confirm')).toBeEnabled();
  await tapAgain(page, 'Confirm');
  await expect.poll(() => boiler?.port).toBe('DO_1');
  expect(ports(app.simulator)[0]).toBe(2);

  await tap(page, 'Add');
  await tap(page, 'Search for devices');
  await press(page.getByRole('checkbox', { name: labels[1].sn }));
  await tap(page, 'Complete');
  await tapText(page, 'Meter purpose');
  await tapText(page, 'Online meter');
  await tap(page, 'Confirm');
  await tapAgain(page, 'Complete');
  await expect(text(page, /It needs newer firmware/)).toBeVisible();
  expect(
    farmOf(app.simulator)
      .devices.slice(farm.devices.length)
      .map(({ sn }) => sn),
  ).toEqual([labels[3].sn, labels[6].sn]);
  await tap(page, 'Yes');
  await reachRoute(page, '/screens/paramsController/firmwareUpdate');
});

test('what was declined is offered again by a pull, not by taking up the phone', async ({ app, page }) => {
  for (const device of farmOf(app.simulator).devices) if (device.name !== 'Boiler') device.port = undefined;
  await app.open({ account: 'installer' }, 'edition=YRV');
  await toFarm(page, 'installer');
  const offer = text(page, /^A diesel generator has been detected/);
  await expect(offer).toBeVisible();
  await tap(page, 'Cancel');
  await lockPhone(page);
  const scan = page.waitForResponse('**/triple/scan/*');
  await unlockPhone(page, 90_000);
  await scan;
  await pause(page);
  await expect(offer).toBeHidden();
  await text(page, 'Barn').hover();
  await page.mouse.wheel(0, -400);
  await expect(offer).toBeVisible();
});

test('a notice about another station leaves the tabs with theirs: devices are added to the one on the screen', async ({ app, page }) => {
  await app.open({ account: 'installer' });
  await tapTab(page, 'Stations');
  await tapText(page, 'Home');
  await tapNotice(page, raiseAlarm(app.simulator, barn, 'W021'));
  await tap(page, 'Open station');
  await expect(page.getByRole('heading', { name: 'Farm' })).toBeVisible();
  await pressBack(page);
  await expect(page.getByRole('heading', { name: 'Home' })).toBeVisible();
  await tapTab(page, 'Devices');
  await describeFound(page);
  await tapAgain(page, 'Complete');
  const stationOf = (added: string) => app.simulator.sites.find(({ devices }) => devices.some(({ sn }) => sn === added))?.name;
  await expect.poll(() => stationOf(labels[3].sn)).toBe('Home');
});

test('after a notice, devices that were added meanwhile are not offered again', async ({ app, page }) => {
  await app.open({ account: 'installer' });
  await openRoute(page, '/station/device/scanDeviceByReqest', { stationId: farm.id });
  await tap(page, 'Complete');
  await tapText(page, 'Meter purpose');
  await tapText(page, 'Online meter');
  await tap(page, 'Confirm');
  const adding = await hold(page, '**/station/device/add');
  await tapAgain(page, 'Complete');
  await adding.asked;
  await tapNotice(page, raiseAlarm(app.simulator, barn, 'W021'));
  await adding.answer();
  await expect(text(page, 'Basic Info')).toBeVisible();
  await pressBack(page);
  await expect(page.getByRole('heading', { name: 'Devices' })).toBeVisible();
});

test('a failed add of found devices leads to the station’s list', async ({ app, page }) => {
  await app.open({ account: 'installer' });
  await toFarm(page, 'installer');
  await describeFound(page);
  await reachRoute(page, '/station/device/scanDeviceByReqest');

  app.simulator.faults = [{ match: 'POST /app/distributor/station/device/add', kind: 'refuse' }];
  await tapAgain(page, 'Complete');
  await expect.poll(() => asked(app.simulator, '/device/add')).toHaveLength(1);
  await expect.poll(() => currentRoute(page)).toMatch(/_stack$/);
  await expect(page.getByRole('tab', { name: 'Inverter (3)' })).toBeVisible();
});

test('an installer opens the settings of an inverter and replaces it', async ({ app, page }) => {
  farmOf(app.simulator).devices[0].status = 'OFFLINE';
  await app.open({ account: 'installer' });
  await toFarm(page, 'installer');
  await act(page, 'classic', 'Barn', 'Parameter Settings');
  await reachRoute(page, '/screens/paramsController/index');
  // Whoever declines the disclaimer is led back.
  await tap(page, 'Cancel');

  await act(page, 'classic', 'Barn', 'Replace device');
  await tap(page, 'Yes');
  await coverCamera(page);
  await tap(page, 'Scan a code: SN');
  await showPicture(page, `${labels[0].sn}_123456`);
  await expect(field(page, 'Check Code')).toHaveValue('123456');
  await fillIn(page, { 'Device name': 'New barn' });
  await fields(page, 'SN').first().fill(workshop);
  await tap(page, 'Confirm');
  await expect(text(page, /^The old SN is not/)).toBeVisible();
  await tap(page, 'Close');
  await fields(page, 'SN').first().fill(barn);
  await tapAgain(page, 'Confirm');
  await expect.poll(() => names(app.simulator)).toContain('New barn');
  await expect(page.getByRole('group', { name: 'Stable roof' }).last()).toBeVisible();
  await expect(page.getByRole('group', { name: 'Barn', exact: true })).toHaveCount(0);
});

test('of 200 devices only those in view are rendered', async ({ app, page }) => {
  const more = Array.from({ length: 200 }, (_, index) => ({
    ...farm.devices[1],
    sn: serial('0', '0', String(300 + index), '12', '8'),
    name: `Roof ${index}`,
  }));
  farmOf(app.simulator).devices.push(...more);
  await app.open();
  await toFarm(page);
  expect(await page.getByRole('group').count()).toBeLessThan(20);
  await text(page, 'Barn').hover();
  await expect(async () => {
    await page.mouse.wheel(0, 50_000);
    await expect(text(page, 'Roof 199')).toBeVisible({ timeout: 500 });
  }).toPass();
});
