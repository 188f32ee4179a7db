/*
 * Drives the set-up of a logger, inverter, meter or cabinet in the app against a simulator:
 * finding the device, giving it WiFi or LAN, and adding it to a station. The tests prepare the
 * simulator through faults, permissions, firmware or its device list, walk the pages, and then
 * compare the simulator's registers, frames or station with what was entered. Where the logger's
 * row is tapped, faults and register checks go to the hybrid, since that device answers for it.
 * Faults have to be in place before the step that is to meet them.
 */
import { forceFirmware } from '../simulator/firmware';
import { labels } from '../simulator/seeds/labels';
import { homeInverter } from '../simulator/sites';
import { connectDevice, field, fillIn, press, pressBack, reachRoute, tap, tapAgain, tapTab, tapText, text } from './actions';
import { expect, test } from './app';
import { picture } from './camera';
import { openRoute } from './session';
import { giveWifi } from './steps';
import { withPassword } from './tour/scene';

/**
 * The names take their serial numbers by position, so a change to the list of indexes must keep
 * the same order: the cabinet, for instance, is label 7.
 */
const [hybrid, cellular, meter, logger, cabinet] = [0, 1, 3, 4, 7].map((index) => labels[index].sn);
const SCAN = '/station/device/scanCaptureRods';
const flow = { stationId: '1001', from: 'owner/device' };

for (const look of ['classic', 'new'] as const) {
  test(`a logger joins a network at the second try, and its devices are added: ${look}`, async ({ app, page }) => {
    test.slow();
    await app.open({ account: 'owner', look });
    await openRoute(page, SCAN, flow);
    await tap(page, logger);
    await tap(page, 'WiFi');
    if (look === 'classic') await expect(text(page, 'Set up later')).toBeVisible();
    await giveWifi(page, look, 'not the one');
    await expect(text(page, /could not join/)).toBeVisible();
    await tap(page, 'Go back and try again');
    await giveWifi(page, look, 'Workbench7');
    await expect(text(page, 'The device is connected')).toBeVisible();
    await reachRoute(page, '/station/device/addCaptureRods');
    await tap(page, 'Complete');
    await expect(page.getByRole('tab', { name: 'Inverter (2)' })).toBeVisible();
    // The logger was the one tapped, yet two devices are added, the hybrid before it. The last two
    // entries are compared in order, so whatever the seed holds in front of them does not matter.
    expect(app.simulator.sites[0].devices.slice(-2).map(({ sn }) => sn)).toEqual([hybrid, logger]);
  });
}

test('a name in other letters goes back to the logger as it came', async ({ app, page }) => {
  const name = 'D6D0CEC4';
  const device = app.simulator.devices.get(hybrid);
  await app.open({ account: 'owner' });
  await openRoute(page, SCAN, flow);
  await tap(page, logger);
  await tap(page, 'WiFi');
  // 57 is the hex code of W, with which the network list begins. Waiting for it lets the device
  // finish its own scan first; otherwise that scan could overwrite the list written below.
  await expect.poll(() => device?.image()[62500]).toMatch(/^57/);
  const hex = (text: string) => Buffer.from(text).toString('hex');
  // The name is put in as raw hex, while the text around it is encoded: 7 bytes, 4 bytes of name
  // and 4 more make 30 hex digits, filled up with zeros to 200. Passing the name through the
  // helper as well would encode its digits instead of its bytes.
  device?.write({ 62500: `${hex('WIFI:1,')}${name}${hex(',-45')}`.padEnd(200, '0') });
  await press(page.getByRole('button', { name: 'WiFi' }).last());
  // The page shows one Latin-1 character for each byte of the name: D6 is Ö, D0 is Ð, CE is Î and
  // C4 is Ä.
  await tap(page, 'ÖÐÎÄ');
  await fillIn(page, { Password: 'Workbench7' });
  await tapAgain(page, 'Next');
  await reachRoute(page, '/station/device/internetConfiguration');
  // The four bytes must come back unchanged, with nothing but zero bytes behind them. Had the
  // shown characters been sent as UTF-8, Ö alone would have become C396 and the match would fail.
  expect(device?.image()[62272]).toMatch(new RegExp(`^${name}(00)+$`));
});

test('a logger that refused to scan is asked again by a pull', async ({ app, page }) => {
  await app.open({ account: 'owner', look: 'new' });
  const device = app.simulator.devices.get(hybrid);
  device?.faults.push({ kind: 'refuseWrite', address: 62326, times: 1 });
  await openRoute(page, SCAN, flow);
  await tap(page, logger);
  await tap(page, 'WiFi');
  // A fault with a count leaves the list once it is used up, so an empty list proves that the scan
  // was refused before the pull begins. Pulling earlier could meet the refusal itself.
  await expect.poll(() => device?.faults).toEqual([]);
  await text(page, 'Other ...').hover();
  await page.mouse.wheel(0, -400);
  await expect(text(page, 'Garage')).toBeVisible();
});

test('a wrong address is told at its row, and a refused write does not lead on', async ({ app, page }) => {
  await app.open({ account: 'owner' });
  // Without an address the fault hits whichever write comes first, here the one after the first
  // Next. It is then spent, and the second Next goes through with the same entries.
  app.simulator.devices.get(hybrid)?.faults.push({ kind: 'refuseWrite', times: 1 });
  await openRoute(page, SCAN, flow);
  await tap(page, logger);
  await tap(page, 'LAN');
  await expect(text(page, 'Subnet mask')).toBeVisible();
  await press(page.getByRole('switch', { name: 'DHCP' }));
  await fillIn(page, { 'IP address': '10.0.0.5', 'DNS server': '256.1.1.1' });
  await expect(field(page, 'Default gateway')).toHaveValue('10.0.0.1');
  await expect(text(page, 'DNS server is not valid')).toBeVisible();
  await fillIn(page, { 'DNS server': '1.1.1.1' });
  await tap(page, 'Next');
  await expect(text(page, 'That did not work')).toBeVisible();
  await tapAgain(page, 'Next');
  await reachRoute(page, '/station/device/internetConfiguration');
  expect(app.simulator.devices.get(hybrid)?.image()).toMatchObject({ 62312: '0000', 62313: '0A000005', 62315: '0A000001' });
});

test('a logger that answers after the user has moved on gets no frame', async ({ app, page }) => {
  await app.open({ account: 'owner' });
  // Object.assign changes the simulator's own device, so the delay works there as well. If the
  // device were not found, the list with 'missing' would make the last check fail instead of
  // letting it pass on nothing.
  const late = Object.assign(app.simulator.devices.get(hybrid) ?? { frames: ['missing'] }, { connectDelay: 2000 });
  await openRoute(page, SCAN, flow);
  await tap(page, logger);
  await pressBack(page);
  await expect(text(page, 'Devices nearby')).toBeHidden();
  await openRoute(page, SCAN, flow);
  await tap(page, cellular);
  await expect(text(page, 'A1L24071911000B7')).toBeVisible();
  // An empty list of frames would satisfy a check at once, so the test first waits as long as the
  // connection is delayed. The delay began with the earlier tap, so it is over by then.
  await page.waitForTimeout(2000);
  expect(late.frames).toEqual([]);
});

test('a scanned label leads to its device over Bluetooth', async ({ app, page }) => {
  await app.open({ account: 'owner' });
  await page.evaluate(() => {
    // The stream of an empty canvas takes the place of the camera, so the page gets its video
    // without any hardware, and the label can come from nowhere but the album.
    navigator.mediaDevices.getUserMedia = async () => document.createElement('canvas').captureStream();
  });
  await openRoute(page, '/station/device/scanDevice', flow);
  const file = test.info().outputPath('label.png');
  await picture(file, `${hybrid}-123456`);
  await expect(page.locator('video')).toBeAttached();
  // The wait for the file chooser starts before the tap and is awaited after it; started later, it
  // could miss the event.
  const chooser = page.waitForEvent('filechooser');
  await tap(page, 'Choose from album');
  await (await chooser).setFiles(file);
  await reachRoute(page, '/station/device/communicationMethod');
});

test('quick access connects by itself and brings the station online', async ({ app, page }) => {
  await app.open({ account: 'owner' });
  app.simulator.sites[0].offlineSince = '2026-06-13T08:30:00Z';
  // No device is tapped in this test: the serial number in the parameters is enough for the page
  // to connect and go on to the choice of network.
  await openRoute(page, SCAN, { ...flow, wifiQuickAccess: true, inverterSn: homeInverter });
  await tap(page, 'LAN');
  await tapAgain(page, 'Next');
  await expect(text(page, 'The device is connected')).toBeVisible();
  await tap(page, /^Yes/);
  await expect(text(page, 'Inverter')).toBeVisible();
  expect(app.simulator.sites[0].offlineSince).toBeUndefined();
});

test('a forced upgrade comes before the network', async ({ app, page }) => {
  test.slow();
  await app.open({ account: 'owner' });
  forceFirmware(app.simulator, logger, 'V1.24.00');
  await openRoute(page, SCAN, flow);
  await tap(page, logger);
  await reachRoute(page, '/directConnection/bleForceUpgrade');
  await expect(text(page, 'V1.24.00')).toBeVisible({ timeout: 60_000 });
  await tap(page, 'Sign in again');
  // Changing the permission in the simulator tells the page nothing. The event stands for the
  // user's return from the phone's settings and makes the app look again.
  await expect(text(page, 'Devices nearby')).toBeHidden();
  await openRoute(page, SCAN, flow);
  await tap(page, logger);
  await reachRoute(page, '/station/device/communicationMethod');
});

test('a meter is asked for its purpose before it is added', async ({ app, page }) => {
  await app.open({ account: 'owner' });
  await openRoute(page, SCAN, flow);
  await tap(page, meter);
  await tap(page, 'LAN');
  await tap(page, 'Set up later');
  await tap(page, 'Complete');
  await press(page.getByRole('button', { name: 'Meter purpose' }).last());
  await tapText(page, 'Third-party meter');
  await tap(page, 'Confirm');
  await reachRoute(page, '/station/device/addCaptureRods');
  await tapAgain(page, 'Complete');
  await reachRoute(page, 'owner/device_stack');
  expect(app.simulator.sites[0].devices.at(-1)).toMatchObject({ sn: meter, listed: { meterType: 'tripartiteMeter' } });
});

test('what the station has already is not added again', async ({ app, page }) => {
  // This is the station's own array, so the push puts the hybrid in the station before the app
  // opens. The check at the end reads the same array and relies on additions being made in place.
  const { devices } = app.simulator.sites[0];
  devices.push(labels[0]);
  await app.open({ account: 'owner' });
  await openRoute(page, SCAN, flow);
  await tap(page, logger);
  await tap(page, 'LAN');
  await tap(page, 'Set up later');
  await tap(page, 'Complete');
  await reachRoute(page, 'owner/device_stack');
  expect(devices.slice(-2).map(({ sn }) => sn)).toEqual([hybrid, logger]);
});

test('a cabinet shows its second serial number, and leads to the choice of its appearance', async ({ app, page }) => {
  await app.open({ account: 'owner', look: 'new' });
  await openRoute(page, SCAN, flow);
  await tap(page, cabinet);
  await tap(page, 'LAN');
  await tap(page, 'Set up later');
  await expect(text(page, `BESS SN ${cabinet.slice(0, 14)}C7`)).toBeVisible();
  await tap(page, 'Confirm');
  await reachRoute(page, '/common/cabinetAppearance');
});

test('right after the set-up is left, a setting travels through the cloud', async ({ app, page }) => {
  await app.open({ account: 'installer' });
  await openRoute(page, SCAN, flow);
  await tap(page, logger);
  await reachRoute(page, '/station/device/communicationMethod');
  await pressBack(page);
  await reachRoute(page, SCAN);
  await pressBack(page);
  // The frames are the device's live list, so its length has to be kept as a number now. Once the
  // field shows a digit the value has been read, and an unchanged length means that no Bluetooth
  // frame was used for it.
  const frames = app.simulator.devices.get(hybrid)?.frames ?? [];
  const before = frames.length;
  await openRoute(page, '/screens/paramsController/paramsCategories', { sn: homeInverter, categoryKey: 'basicControll' });
  await expect(field(page, 'Off-Grid End SOC')).toHaveValue(/\d/);
  expect(frames).toHaveLength(before);
});

test("on site the inverter's own LAN is written through the send sheet", async ({ app, page }) => {
  test.slow();
  const series43 = 'A112407030143077';
  // The seed changes before the device is fetched, so that the password and the firmware are set
  // on the device the app will meet.
  app.simulator.reset({ seed: 'workshop' });
  const device = withPassword(app.simulator, series43);
  device.install('V1.23.32');
  await app.open({ account: 'installer' });
  await connectDevice(page, series43);
  await tapTab(page, 'Settings');
  await tap(page, 'LAN settings of the inverter');
  await fillIn(page, { 'IP address': '10.0.0.5', 'Subnet mask': '255.255.255.0', 'DNS server': '1.1.1.1' });
  await tap(page, 'Confirm');
  await expect(page.getByText('Total 5, Succeed 5')).toBeVisible();
  expect(device.image()).toMatchObject({ 20173: '0000', 20174: '0A000005', 20176: '0A000001', 20178: 'FFFFFF00', 20180: '01010101' });
  await tapAgain(page, 'Confirm');
  await reachRoute(page, 'directConnection/setting');
});

test('on site the set-up ends at the settings', async ({ app, page }) => {
  test.slow();
  await app.open({ account: 'installer' });
  withPassword(app.simulator, homeInverter);
  await connectDevice(page, homeInverter);
  await openRoute(page, 'directConnection/netSetting');
  await tap(page, 'WiFi');
  await expect(text(page, 'Password')).toBeVisible();
  await giveWifi(page, 'classic', 'Workbench7', 'Confirm');
  await expect(text(page, 'The device is connected')).toBeVisible();
  await reachRoute(page, 'directConnection/setting');
});

test('with Bluetooth forbidden at first, a series-20 device is found and offered Wi-Fi alone', async ({ app, page }) => {
  test.slow();
  const series20 = 'A112407091320017';
  await app.open({ account: 'owner', look: 'new' });
  app.simulator.phone.permissions.BLUETOOTH_SCAN = 'blocked';
  await openRoute(page, SCAN, flow);
  await expect(text(page, 'Open settings')).toBeVisible();
  app.simulator.phone.permissions.BLUETOOTH_SCAN = 'granted';
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await tap(page, series20);
  await reachRoute(page, '/station/device/communicationMethod');
  await expect(page.getByRole('button', { name: 'LAN' })).toHaveCount(0);
  await tap(page, 'WiFi');
  await giveWifi(page, 'new', 'Workbench7');
  await expect(text(page, 'The device is connected')).toBeVisible();
  await reachRoute(page, '/station/device/addCaptureRods');
  const stored = await page.evaluate(() => Object.entries(localStorage));
  // The password may be kept under keys that contain 'secure'. Any other entry of the local
  // storage whose value contains it ends up in the list and fails the test.
  expect(stored.filter(([key, value]) => value.includes('Workbench7') && !key.includes('secure'))).toEqual([]);
});

test('the notice about a lost link leads back to the search', async ({ app, page }) => {
  await app.open({ account: 'owner' });
  // The fault is tied to 62312, a register of the LAN settings, so the connection itself succeeds
  // and the link breaks once LAN is chosen.
  app.simulator.devices.get(hybrid)?.faults.push({ kind: 'gone', address: 62312 });
  await openRoute(page, SCAN, flow);
  await tap(page, logger);
  await tap(page, 'LAN');
  await press(page.getByText(/Bluetooth connection was lost/));
  await reachRoute(page, SCAN);
  await tap(page, logger);
  await reachRoute(page, '/station/device/communicationMethod');
});
