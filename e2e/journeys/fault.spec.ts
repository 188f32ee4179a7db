/*
 * Takes an installer from the notice of a fault to the log of what was done about it. An alarm
 * raised in the simulator stops the inverter; the installer changes a setting, clears the fault
 * and sees the inverter produce again. Each remote write is checked twice, by the app's result
 * sheet and by the simulator's own state. The steps depend on their order, since each starts on
 * the page where the last one ended.
 */
import { alarmsOf, raiseAlarm } from '../../simulator/alarms';
import { homeInverter } from '../../simulator/sites';
import { backTo, button, fillIn, tap, tapAgain, tapTab, text } from '../actions';
import { expect, test } from '../app';
import { agreeToDisclaimer, closeSheet, tapNotice } from '../steps';
import { deviceOf, TOUR_TIME } from '../tour/scene';

const MENU = '/screens/paramsController/index';
const ON_GRID_END_SOC = 52503;

test('a fault, from its notice to the operation log', async ({ app, page }) => {
  test.slow();
  const { simulator } = app;
  simulator.reset({ time: TOUR_TIME });
  // A locator is looked up afresh at each use, so this one serves both visits to the device page,
  // stopped and running.
  const solar = text(page, /^PV power\s*[\d.]+ kW$/);
  await app.open({ account: 'installer' });
  await expect(button(page, /^Normal Home/)).toBeVisible();

  await test.step('the notice leads to the alarm, the alarm to its device', async () => {
    // The alarm is raised first, and what `raiseAlarm` returns is the notice that gets tapped.
    await tapNotice(page, raiseAlarm(simulator, homeInverter, 'E030'));
    await expect(text(page, 'Arc fault')).toBeVisible();
    await expect(text(page, 'Unrepaired')).toBeVisible();
    await tap(page, 'Open device');
    await expect(text(page, 'Stopped by a fault')).toBeVisible();
    await expect(solar).toContainText('0.00 kW');
  });

  await test.step('a remote setting keeps more of the battery in reserve', async () => {
    await tapAgain(page, 'Parameter Settings');
    await agreeToDisclaimer(page);
    await tap(page, 'Basic parameters');
    await fillIn(page, { 'On-grid End SOC': '45' });
    await tap(page, 'Confirm');
    await closeSheet(page, 'Total 1, Succeed 1');
    // The register holds tenths of a percent as hexadecimal text: 45% is 450, which reads as 01C2.
    expect(Number.parseInt(deviceOf(simulator, homeInverter).image()[ON_GRID_END_SOC], 16)).toBe(450);
    // Goes back page by page to the alarm, where the next step finds "Clear".
    await backTo(page, MENU, '/device/real-time', 'distributor/warn/detail');
  });

  await test.step('the fault is cleared, and the inverter runs again', async () => {
    await tapAgain(page, 'Clear');
    await tap(page, 'Yes');
    await closeSheet(page, 'Total 1, Succeed 1');
    // Clearing ends the alarm at the simulated time and keeps it on record, rather than deleting
    // it.
    expect(alarmsOf(simulator)[0]).toMatchObject({ code: 'E030', end: simulator.now() });
    await tap(page, 'Open device');
    await expect(text(page, 'On the grid')).toBeVisible();
    await expect(solar).toContainText(/[1-9]\.\d\d kW/);
    await tapTab(page, 'Alarms');
    // The older alarm proves that the list has loaded. Without it, the missing arc fault could be
    // just an empty page.
    await expect(text(page, 'Fan runs slowly')).toBeVisible();
    await expect(page.getByRole('button', { name: /Arc fault/ })).toHaveCount(0);
  });

  await test.step('the log shows both writes, and who made them', async () => {
    await tapTab(page, 'Real-time Info');
    await tapAgain(page, 'Parameter Settings');
    await agreeToDisclaimer(page);
    await tap(page, 'Operation log');
    // Both entries carry the same second, as the clock was not moved. The array demands exactly
    // two, the later write first.
    await expect(page.getByRole('button', { name: /13:00:00 15\.06\.2026/ })).toHaveText([
      /installer@example\.com.*Clear AFCI fault/,
      /installer@example\.com.*On-grid End SOC\s*45%/,
    ]);
  });
});
