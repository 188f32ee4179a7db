/*
 * Checks the battery pages in the browser: cabinets and their packs, capacity correction, SOC
 * reset, label scanning, and adding or editing a cabinet. Many tests run once for the classic and
 * once for the new look, with small helpers taking up the differences between the two. Batteries
 * and cabinets are put into the simulator before the page that shows them is opened, and a test
 * that resets the simulator again has to do so before adding any. Results are read from the screen
 * and, through `sent`, from the request bodies that the simulator has recorded.
 */
import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { addCabinet, addTwoBatteries, CABINETS, TWO_BATTERIES } from '../simulator/seeds/cabinets';
import { labels } from '../simulator/seeds/labels';
import type { Simulator } from '../simulator/simulator';
import { farm, homeInverter } from '../simulator/sites';
import { backTo, button, choose, field, press, reachRoute, tap, tapAgain, tapTab, tapText, text } from './actions';
import { expect, test } from './app';
import { picture } from './camera';
import { currentRoute, openRoute } from './session';

/**
 * Taken by its position among the farm's devices, so a change in their order changes which cabinet
 * these tests open.
 */
const sn = farm.devices[6].sn;
const MAINTENANCE = '/screens/paramsController/batteryMaintenance';
const BATTERY_LIST = '/station/device/real-time/batteryInfoList';
const CAPACITY = '/screens/paramsController/batteryCapcity';
const PACKS = '/batteryCabinet/batterPack/detail';
/** The farm's battery is charging. */
const MORNING = Date.parse('2026-06-15T07:30:00Z');

/**
 * The bodies keep the order of the requests, so `.at(-1)` is the latest one, and comparing the
 * whole list also checks how many were sent.
 */
const sent = (simulator: Simulator, end: string) => simulator.requests.filter(({ path }) => path.endsWith(end)).map(({ body }) => body);
/**
 * When several checkboxes carry the name, as with a view laid over a card, the last in the
 * document is taken. The exact match keeps a short name from finding a longer one that contains
 * it.
 */
const toggle = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true }).last();
const openCabinet = (page: Page, of = sn) =>
  openRoute(page, 'batteryCabinet', { screen: '/batteryCabinet/overview', params: { sn: of, name: 'Cabinet' } });

/**
 * Waits for "Close" to appear before acting and to go away afterwards. Without the second wait the
 * caller could still find the view's checkboxes when it means those of the card.
 */
async function inFullScreen(page: Page, act: () => Promise<unknown>) {
  await tap(page, /full.?screen/i);
  await expect(button(page, 'Close')).toBeVisible();
  await act();
  await tap(page, 'Close');
  await expect(button(page, 'Close')).toBeHidden();
}

/**
 * The classic look takes one more tap, on the capacity entry, before the corrected value can be
 * chosen.
 */
async function chooseCorrected(page: Page, look: string) {
  await reachRoute(page, CAPACITY);
  if (look === 'classic') await tap(page, /Battery Capacity/);
  await tapText(page, 'Corrected value');
}

/** Holds a label in front of the camera. */
async function showLabel(page: Page, code: string) {
  // The path lies in the running test's own output folder, so tests that run side by side do not
  // write over each other's label.
  const file = test.info().outputPath('label.png');
  await picture(file, code);
  await page.evaluate(
    async (png) => {
      // The image is decoded before it is put to use, so the first drawing already has its pixels.
      const image = new Image();
      image.src = `data:image/png;base64,${png}`;
      await image.decode();
      // The label is kept on the window, so a later call can swap it under a stream that is
      // already running: the camera test shows an inverter's label first and then a cabinet's,
      // without opening the scanner again.
      const held = window as { label?: HTMLImageElement };
      held.label = image;
      // Takes the place of the real camera, so it has to be set before the scanner asks for one.
      navigator.mediaDevices.getUserMedia = async () => {
        const canvas = Object.assign(document.createElement('canvas'), { width: 480, height: 480 });
        // Drawing every 100 ms keeps frames coming from the canvas and picks up a label that was
        // swapped in the meantime.
        setInterval(() => canvas.getContext('2d')?.drawImage(held.label ?? image, 0, 0, 480, 480), 100);
        return canvas.captureStream();
      };
    },
    readFileSync(file, 'base64'),
  );
}

// The look is part of the test names, because Playwright does not accept two tests with the same
// title in a file.
for (const look of ['classic', 'new'] as const) {
  const person = { look } as const;

  test(`from the cabinet down to its cells: ${look}`, async ({ app, page }) => {
    await app.open(person);
    await openCabinet(page);
    await tapText(page, 'Battery pack');
    await choose(page, 'Battery pack #02');
    await tapText(page, 'Details');
    await tapTab(page, 'Historical info');
    // Reads the latest request at the time of the call. It is polled, since the request follows
    // the tap with a delay.
    const asked = () => sent(app.simulator, '/detail/history').at(-1);
    // Pack "#02" is asked for as index 2, with the first three voltages and temperatures chosen
    // from the start.
    await expect.poll(asked).toMatchObject({ sn, packIndex: 2, voltageIndexes: [1, 2, 3], temperatureIndexes: [1, 2, 3] });

    // The kinds come back from the full-screen view, unless it has changed what the card asks for.
    await inFullScreen(page, () => toggle(page, 'Temperature').click());
    await expect(toggle(page, 'Temperature')).toBeChecked();
    await inFullScreen(page, async () => {
      // The fourth cell changes the request from [1, 2, 3] to [1, 2, 3, 4]. Temperature stays on
      // inside the view, but the card has it off once the view is closed.
      await press(toggle(page, '#04'));
      await expect.poll(asked).toMatchObject({ voltageIndexes: [1, 2, 3, 4] });
      await expect(toggle(page, 'Temperature')).toBeChecked();
    });
    await expect(toggle(page, 'Temperature')).not.toBeChecked();
  });

  test(`a cabinet's chosen lines last until the card shows another day: ${look}`, async ({ app, page }) => {
    await app.open(person);
    // The start page is remembered, to check at the end that one "Back" leads from the cabinet to
    // it.
    const home = await currentRoute(page);
    await openCabinet(page);
    await tapTab(page, 'Historical info');
    await expect(toggle(page, 'SOC')).toBeVisible();
    await tapText(page, 'Values');
    await tapText(page, 'SOC');
    await tap(page, /^(Yes|Confirm)$/);
    const asked = () => sent(app.simulator, '/history/info').at(-1);
    // Tapping SOC under "Values" took it out, so the battery's power is the one line still asked
    // for.
    await expect.poll(asked).toMatchObject({ legends: ['Battery_P'] });
    // Kept from before the view is opened, to tell later whether the card has moved to another
    // day.
    const { date } = asked() as { date: string };
    await inFullScreen(page, async () => {
      await tap(page, 'Previous');
      // Polled until a request with another date is there; the check on the lines after it then
      // reads that new request and not the old one.
      await expect.poll(asked).not.toMatchObject({ date });
      expect(asked()).toMatchObject({ legends: ['Battery_P'] });
    });
    // On closing, the card takes over the other day and asks for both lines again: the choice of
    // one line ended with the day it was made for.
    await expect.poll(asked).toMatchObject({ legends: ['Battery_P', 'SOC'] });
    expect(asked()).not.toMatchObject({ date });

    await press(toggle(page, 'SOC'));
    // With the day unchanged, SOC is on inside the view and off on the card after closing, so the
    // view's state is not carried over here.
    await inFullScreen(page, () => expect(toggle(page, 'SOC')).toBeChecked());
    await expect(toggle(page, 'SOC')).not.toBeChecked();
    await tap(page, 'Back');
    await reachRoute(page, home);
  });

  test(`capacity and SOC reset come back as saved: ${look}`, async ({ app, page }) => {
    await app.open(person);
    await openRoute(page, MAINTENANCE, { sn: homeInverter });
    await expect(text(page, 'Reported value 10.240 kWh')).toBeVisible();
    await tap(page, 'Battery capacity');
    await chooseCorrected(page, look);
    await tap(page, 'Complete');
    await expect(text(page, 'Corrected value must not be empty')).toBeVisible();
    // After the refusal of an empty value the button is disabled in the classic look and stays
    // enabled in the new one.
    await expect(button(page, 'Complete')).toBeEnabled({ enabled: look === 'new' });
    // A comma is taken as the decimal sign, and the digits after the third are cut and not
    // rounded: 9,87654 becomes 9.876, where rounding would give 9.877.
    await field(page, 'Corrected value').fill('9,87654');
    await tapAgain(page, 'Complete');
    await expect(text(page, 'Corrected value 9.876 kWh')).toBeVisible();

    await tap(page, 'Reset SOC');
    // Nothing can be confirmed until an interval has been chosen.
    await expect(button(page, 'Confirm')).toBeDisabled();
    await choose(page, 'Every 7 days');
    await tap(page, 'Confirm');
    await expect(text(page, /Succeed 1/)).toBeVisible();
    await tap(page, /^(Confirm|Close)$/);
    await tap(page, 'Back');
    // Waits until the choices are gone; otherwise "Every 7 days" below could be found among them
    // and not as the saved value.
    await expect(page.getByRole('radio')).toHaveCount(0);
    await expect(text(page, 'Every 7 days')).toBeVisible();
    // Either offset, one hour or two, is accepted, and the date may be written in any order with
    // dots, slashes or hyphens.
    await expect(text(page, /^\d\d:\d\d:\d\d [\d./-]{10} UTC\+0[12]:00$/)).toBeVisible();
  });

  test(`the list of two batteries is read again after a correction: ${look}`, async ({ app, page }) => {
    addTwoBatteries(app.simulator);
    await app.open(person);
    await openRoute(page, 'device', { screen: '/device/real-time', params: { sn: TWO_BATTERIES, name: 'Twin' } });
    await tap(page, 'Battery Parameters');
    await reachRoute(page, BATTERY_LIST);
    await tap(page, 'Help');
    await tapText(page, /^Manual correction/);
    await chooseCorrected(page, look);
    await field(page, 'Corrected value').fill('7.5');
    await tap(page, 'Complete');
    // The correction leads back to the list, which must show the new figure and not the one it had
    // read before.
    await reachRoute(page, BATTERY_LIST);
    await expect(text(page, /^7\.50? kWh$/)).toBeVisible();
    // Comparing with a list of one also proves that the correction was sent once, and for the
    // second battery alone.
    expect(sent(app.simulator, '/upsert')).toMatchObject([
      { inverterSn: TWO_BATTERIES, batNum: 'Second', fixedValue: 7.5, usingFixedValue: true },
    ]);
  });

  test(`the camera takes only a cabinet's label: ${look}`, async ({ app, page }) => {
    await app.open(person);
    await openRoute(page, '/station/device/add', { stationId: farm.id, type: 'BATTERY' });
    // An inverter's label can be read but is no cabinet's, so the scanner reports it and goes on
    // looking.
    await showLabel(page, homeInverter);
    await tap(page, 'Scan a code: SN');
    await expect(text(page, 'This is not the SN of a battery cabinet')).toBeVisible();
    await showLabel(page, labels[7].sn);
    await expect(field(page, 'SN')).toHaveValue(labels[7].sn);
  });

  test(`on a shared station capacity and SOC reset are only shown: ${look}`, async ({ app, page }) => {
    // Starts over with another seed, so the batteries have to be added after it or they would be
    // lost.
    app.simulator.reset({ seed: 'stations' });
    addTwoBatteries(app.simulator);
    // Set on all accounts before the app opens, so the right is already denied when the app first
    // asks about the user.
    for (const account of app.simulator.accounts) account.detail = { ...account.detail, statementDeny: true };
    await app.open(person);
    // As a link opens it: without a word on the station.
    await openRoute(page, 'device', { screen: '/device/real-time', params: { sn: TWO_BATTERIES, name: 'Twin' } });
    await tap(page, 'Battery Parameters');
    await reachRoute(page, BATTERY_LIST);
    await tap(page, 'Help');
    await tapText(page, /^Manual correction/);
    await reachRoute(page, CAPACITY);
    await expect(button(page, 'Complete')).toBeDisabled();
    await backTo(page, BATTERY_LIST, '/device/real-time');

    // The second way to the same pages, through the settings: the refusal must not depend on the
    // path taken.
    await tapAgain(page, 'Parameter Settings');
    await tapText(page, 'Battery maintenance');
    await tap(page, 'Battery capacity');
    await reachRoute(page, CAPACITY);
    await expect(button(page, 'Complete')).toBeDisabled();
    await backTo(page, MAINTENANCE);
    await tap(page, 'Reset SOC');
    await choose(page, 'Every 7 days');
    // An interval can still be picked, but it cannot be sent.
    await expect(page.getByRole('radio', { name: 'Every 7 days' })).toBeChecked();
    await expect(button(page, 'Confirm')).toBeDisabled();
  });
}

test('the album hands any code to the form, and tells of a picture without one', async ({ app, page }) => {
  await app.open();
  await page.evaluate(() => {
    // A camera with an empty picture, so a code can reach the form by way of the album alone.
    navigator.mediaDevices.getUserMedia = async () => document.createElement('canvas').captureStream();
  });
  await openRoute(page, '/station/device/add', { stationId: farm.id, type: 'BATTERY' });
  await tap(page, 'Scan a code: SN');
  const file = test.info().outputPath('photo.png');
  const pickPhoto = async () => {
    // The wait begins before the tap and is awaited after it; begun later, it could miss the file
    // chooser.
    const chooser = page.waitForEvent('filechooser');
    await tap(page, 'Choose from album');
    await (await chooser).setFiles(file);
  };
  // A small piece of the page itself serves as a picture without a code. The same file is then
  // overwritten with a label.
  await page.screenshot({ path: file, clip: { x: 0, y: 0, width: 60, height: 60 } });
  await pickPhoto();
  await expect(text(page, 'No code was found in the picture')).toBeVisible();
  await picture(file, homeInverter);
  await pickPhoto();
  // The inverter's code is accepted here, though the camera refuses it on the same form.
  await expect(field(page, 'SN')).toHaveValue(homeInverter);
});

test('the drawer follows a drag, and settles at the nearer height', async ({ app, page }) => {
  await app.open();
  await openRoute(page, PACKS, { sn });
  const handle = button(page, 'Real-time Info');
  // Rounded because the box can have fractions of a pixel; it is 0 while the drawer has no box.
  const height = async () => Math.round((await page.getByTestId('drawer').boundingBox())?.height ?? 0);
  // Drags by a distance in pixels, negative for upwards, and expects the drawer to settle at
  // `ends` after the release.
  const drag = async (from: string, by: number, ends: number) => {
    // Hovering scrolls the text into view and waits until it stands still, so the position read
    // next is the one that is dragged.
    await text(page, from).hover();
    const [before, { x = 0, y = 0 }] = [await height(), (await text(page, from).boundingBox()) ?? {}];
    await page.mouse.move(x + 4, y + 4);
    await page.mouse.down();
    await page.mouse.move(x + 4, y + 4 + by, { steps: 20 });
    // The button is still down here. Dragging by -150 should make the drawer 150 higher, give or
    // take less than 40.
    await expect.poll(async () => Math.abs(before - by - (await height()))).toBeLessThan(40);
    await page.mouse.up();
    await expect.poll(height).toBe(ends);
  };
  await drag('Battery pack #01', -150, 292);
  // From 292, a drag of 300 reaches about 592 and settles at 715, which is nearer than 292.
  await drag('SOC', -300, 715);
  await expect(handle).toHaveAttribute('aria-expanded', 'true');
  await press(handle);
  await expect.poll(height).toBe(292);
});

test('without packs the picture stands alone, and a refresh that brings none is no success', async ({ app, page }) => {
  const cabinet = addCabinet(app.simulator, CABINETS.cabinet, 0);
  await app.open();
  await openRoute(page, PACKS, { sn: cabinet.sn });
  await tap(page, 'Refresh');
  await expect(text(page, 'No data')).toBeVisible();
  // Changes what the cloud will list for a cabinet that is already open, so the next refresh has
  // something to bring.
  cabinet.listed = { batteryPackCount: 9 };
  await tap(page, 'Refresh');
  await expect(page.getByRole('radio')).toHaveCount(9);
});

test('a stack battery tells its direction by its power, and has chips but no cells', async ({ app, page }) => {
  // The reset comes first, as it would also clear the cabinet added below.
  app.simulator.reset({ time: MORNING });
  addCabinet(app.simulator, CABINETS.stack, 3);
  await app.open();
  await openCabinet(page, CABINETS.stack);
  await expect(text(page, /^Remaining charging time/i)).toBeVisible();
  await expect(page.getByText('Present power')).toHaveCount(0);
  await tapText(page, 'Battery pack');
  await choose(page, /^Battery #03 ?SOC \d+%$/);
  await expect(text(page, 'Battery pack #03')).toBeVisible();
  await expect(page.getByRole('link', { name: 'Details' })).toHaveCount(0);
});

test('an installer closes the charging relay of the second battery', async ({ app, page }) => {
  addTwoBatteries(app.simulator);
  await app.open({ account: 'installer' });
  await openRoute(page, MAINTENANCE, { sn: TWO_BATTERIES });
  await expect(text(page, 'Master controller SN: BAT2407012477002')).toBeVisible();
  await tap(page, 'Close the charging relay');
  await tap(page, 'Yes');
  await expect(text(page, /^Close the charging relay ?#2/)).toBeVisible();
  // One command in all, and it goes to the device with the two batteries.
  await expect.poll(() => sent(app.simulator, '/sendCmd')).toMatchObject([{ sn: TWO_BATTERIES, paramList: [{ value: '0100' }] }]);
  // Looked for in the text of the whole body, so it does not matter in which field it stands.
  expect(JSON.stringify(sent(app.simulator, '/sendCmd'))).toContain('52614');
});

for (const [account, refusal] of [
  ['demo', 'The demo account cannot do this'],
  ['visitor', 'You do not have the right to do this'],
]) {
  test(`the ${account} changes nothing`, async ({ app, page }) => {
    app.simulator.devices.get(homeInverter)?.write({ 52500: '00010001' });
    await app.open({ account });
    await openRoute(page, MAINTENANCE, { sn: homeInverter });
    // Waits for the message to come and to go again. Otherwise the next call could take the old
    // message for its own.
    const refused = async (name: string | RegExp) => {
      await tap(page, name);
      await expect(text(page, refusal)).toBeVisible();
      await expect(text(page, refusal)).toBeHidden();
    };
    if (account === 'visitor') await refused(/^Wake/);
    await expect(button(page, 'Close the charging relay')).toHaveCount(0);
    await tap(page, 'Battery capacity');
    await refused('Complete');
    await openRoute(page, '/screens/paramsController/socAdjustment', { sn: homeInverter, option: 'ONCE' });
    await refused('Confirm');
    // The refusals happen in the app: none of the three kinds of change has reached the simulator.
    expect(['/upsert', '/bat_charge/send', '/sendCmd'].flatMap((end) => sent(app.simulator, end))).toEqual([]);
  });
}

test('the build that is chosen goes back to the form', async ({ app, page }) => {
  await app.open({ look: 'classic' });
  await openRoute(page, '/station/device/edit', { stationId: farm.id, sn, name: 'Cellar', appearance: 'CABINET' });
  await tapText(page, 'Cabinet');
  await choose(page, 'Rack');
  await tap(page, 'Confirm');
  // The choices have to be gone first, or "Rack" below could be found in the list and not in the
  // form.
  await expect(page.getByRole('radio')).toHaveCount(0);
  await expect(text(page, 'Rack')).toBeVisible();
});

test('a rack that is added from a list comes back as a rack', async ({ app, page }) => {
  const [rack, meter] = [labels[7], labels[3]];
  const found = [rack, meter].map(({ sn, kind }) => ({
    sn,
    type: kind,
    deviceName: `New ${kind}`,
    deviceSource: 'AUTO_DISCOVERY',
    meterType: 'onlineMeter',
  }));
  // Fetches the simulator's own answer and replaces just its body, so the fields around it stay as
  // the app expects them. The page fixture removes the route after the test.
  await page.route('**/scanDevice*', async (route) => route.fulfill({ json: { ...(await (await route.fetch()).json()), body: found } }));
  await app.open({ account: 'installer' });
  await openRoute(page, '/station/device/scanDeviceByReqest', { stationId: farm.id });
  await tap(page, 'Confirm');
  await choose(page, 'Rack');
  await tap(page, 'Confirm');
  await tapTab(page, 'Battery (2)');
  // Both devices go out in one request. The chosen build goes to the battery alone, and the types
  // that the scan gave are sent as null.
  expect(sent(app.simulator, '/device/add')).toMatchObject([
    [
      { sn: rack.sn, appearance: 'RACK', type: null },
      { sn: meter.sn, appearance: null, type: null },
    ],
  ]);
  await tapText(page, 'New BATTERY');
  await tapText(page, 'Battery pack');
  // Only in a rack does the second pack stand below the first.
  const top = async (name: string) => (await page.getByRole('radio', { name }).boundingBox())?.y ?? 0;
  // The vertical position grows downwards, so the larger one is the lower pack.
  expect(await top('Battery pack #02')).toBeGreaterThan(await top('Battery pack #01'));
});
