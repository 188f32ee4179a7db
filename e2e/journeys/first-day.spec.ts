/*
 * Covers an installer's work on a new station: creating it, bringing its logger online, setting
 * the grid code over Bluetooth, checking the meter through the cloud and reading the live yield.
 * The simulator is the second witness throughout, with its sites, device registers and request log
 * compared to what the app shows. The steps must run in order, because each needs the station, the
 * devices or the setting left by the one before.
 */
import { labels } from '../../simulator/seeds/labels';
import { flowAt } from '../../simulator/world';
import { backTo, button, choose, field, fillIn, reachRoute, tap, tapAgain, tapTab, text } from '../actions';
import { expect, test } from '../app';
import { agreeToDisclaimer, closeSheet, describeStation, giveWifi } from '../steps';
import { DEVICE_PASSWORD, deviceOf, TOUR_TIME } from '../tour/scene';

/**
 * Both serial numbers come from the simulator's own labels, so the devices tapped below are ones
 * that it knows.
 */
const [inverter, logger] = [labels[0].sn, labels[4].sn];
const GRID_CODE = 25000;
/**
 * Registers read back as text, so the comparison needs this string with its leading zeros, not a
 * number.
 */
const ITALY = '0018';

test("an installer's first day", async ({ app, page }) => {
  test.slow();
  const { simulator } = app;
  simulator.reset({ time: TOUR_TIME });
  // A function, because the station does not exist yet. New stations go to the end of the list, so
  // before the first step this would return a different one.
  const station = () => simulator.sites[simulator.sites.length - 1];
  await app.open({ account: 'installer' });

  await test.step('creates a station', async () => {
    await tap(page, 'Add');
    await fillIn(page, { "Owner's e-mail": 'neighbour@example.com', 'Station name': 'Orchard' });
    await describeStation(page, 'Location');
    await tap(page, 'Complete');
    await reachRoute(page, '/station/success');
    // Without a logger the station counts as offline. The next step expects `offlineSince` to be
    // gone.
    expect(station()).toMatchObject({ name: 'Orchard', devices: [], offlineSince: expect.any(String) });
  });

  await test.step('gets its logger online and adds the inverter', async () => {
    await tap(page, 'Add Devices');
    await tap(page, logger);
    await tap(page, 'WiFi');
    await expect(text(page, 'Set up later')).toBeVisible();
    await giveWifi(page, 'classic', 'Workbench7');
    await reachRoute(page, '/station/device/addCaptureRods');
    await tap(page, 'Complete');
    await expect(page.getByRole('tab', { name: 'Inverter (1)' })).toBeVisible();
    // No step here taps the inverter by its number, yet it must be listed together with the
    // logger, and ahead of it.
    expect(station().devices.map(({ sn }) => sn)).toEqual([inverter, logger]);
    expect(station().offlineSince).toBeUndefined();
  });

  await test.step('sets the grid code on site', async () => {
    await backTo(page, 'distributor/station');
    await tapTab(page, 'Service');
    await tapAgain(page, 'Connect to a device on site');
    await tap(page, 'Bluetooth connection');
    await tap(page, inverter);
    await fillIn(page, { Password: '123456' });
    await tap(page, 'Sign in');
    // The first sign-in leads to a form for a new password instead of the device's pages. The
    // device is entered with the second sign-in.
    await fillIn(page, { 'New password': DEVICE_PASSWORD, 'Repeat the new password': DEVICE_PASSWORD });
    await tap(page, 'Complete');
    // The new password is already filled in, so "Sign in" can follow without typing.
    await expect(field(page, 'Password')).toHaveValue(DEVICE_PASSWORD);
    await tapAgain(page, 'Sign in');
    await reachRoute(page, 'directConnection/home');
    // Joining the station has not made it forget its router.
    await expect(text(page, 'Garage')).toBeVisible();

    await tapTab(page, 'Settings');
    await tap(page, 'Basic parameters');
    // Shows the code in force before the change, so that "Italy" later is known to come from this
    // step.
    await expect(text(page, 'VDE4105')).toBeVisible();
    await tap(page, 'Safety code settings');
    await choose(page, 'Italy');
    await tap(page, 'Confirm');
    await closeSheet(page, 'Total 1, Succeed 1');
    expect(deviceOf(simulator, inverter).image()[GRID_CODE]).toBe(ITALY);
    // The register has changed although no command went through the cloud, so the write took the
    // direct connection.
    expect(simulator.requests.filter(({ path }) => path.endsWith('/sendCmd'))).toEqual([]);

    await backTo(page, 'directConnection/setting');
    await tapAgain(page, 'Exit');
    await tap(page, 'Confirm');
    await reachRoute(page, 'directConnection/login');
    await backTo(page, 'distributor/service');
  });

  await test.step('runs the meter check, and finds the grid code through the cloud', async () => {
    await tapTab(page, 'Stations');
    await tapAgain(page, /Orchard/);
    await tapTab(page, 'Devices');
    await tapAgain(page, 'Parameter Settings');
    await agreeToDisclaimer(page);
    await tap(page, 'CT check');
    await tap(page, 'Check');
    await tap(page, 'Next');
    await tap(page, 'Start CT check');
    await expect(page.getByRole('table').getByRole('img', { name: 'correct' })).toHaveCount(3);
    // Arrays have to match in length too, so this also proves that the check was started once.
    expect(simulator.requests.filter(({ path }) => path === '/meterCheck/startCheck')).toMatchObject([{ body: { sn: inverter } }]);

    await backTo(page, '/screens/paramsController/index');
    await tapAgain(page, 'Basic parameters');
    // The code written on site is now read through the cloud, which shows that both ways reach the
    // same device.
    await expect(text(page, 'Italy')).toBeVisible();
    await backTo(page, '/screens/paramsController/index', '/distributor/station/devices_stack');
  });

  await test.step('sees it live', async () => {
    // Recomputed at each call: 4236 W gives "4.24 kW PV".
    const solar = () => `${(flowAt(station(), simulator.now()).pvWatts / 1000).toFixed(2)} kW PV`;
    await tapTab(page, 'Overview');
    const atNoon = solar();
    await expect(button(page, atNoon)).toBeVisible();
    simulator.setTime('2026-06-15T16:00:00Z');
    // If both texts were equal, the last check would pass on a page that had never refreshed.
    expect(solar()).not.toBe(atNoon);
    await expect(button(page, solar())).toBeVisible();
  });
});
