import { farm, homeInverter } from '../simulator/sites';
import { button, choose, field, tap, tapTab, tapText, text } from './actions';
import { expect, test } from './app';
import { openRoute } from './session';

const sn = farm.devices[6].sn;
const MAINTENANCE = '/screens/paramsController/batteryMaintenance';

for (const look of ['classic', 'new'] as const) {
  test(`from the cabinet down to its cells: ${look}`, async ({ app, page }) => {
    await app.open({ look });
    await openRoute(page, 'batteryCabinet', { screen: '/batteryCabinet/overview', params: { sn, name: 'Cabinet' } });
    await tapText(page, 'Battery pack');
    await choose(page, 'Battery pack #02');
    await tapText(page, 'Details');
    await tapTab(page, 'Historical info');
    await expect(text(page, 'Voltage #03')).toBeVisible();
    await page.getByRole('checkbox', { name: 'Temperature', exact: true }).click();
    await expect(text(page, 'Temperature #03')).toBeVisible();
    await page
      .getByRole('button', { name: /full.?screen/i })
      .last()
      .click();
    await page.getByRole('checkbox', { name: '#04', exact: true }).click();
    await expect(text(page, 'Voltage #04')).toBeAttached();
  });

  test(`capacity and SOC reset come back as saved: ${look}`, async ({ app, page }) => {
    await app.open({ look });
    await openRoute(page, MAINTENANCE, { sn: homeInverter });
    await expect(text(page, '10.240 kWh')).toBeVisible();
    await tapText(page, 'Battery capacity');
    await choose(page, 'Corrected value');
    await tap(page, 'Complete');
    await expect(text(page, 'Corrected value must not be empty')).toBeVisible();
    await field(page, 'Corrected value (kWh)').fill('9,87654');
    await expect(async () => {
      await tap(page, 'Complete');
      await expect(text(page, '9.876 kWh')).toBeVisible({ timeout: 3000 });
    }).toPass();

    await tapText(page, 'Reset SOC');
    await expect(button(page, 'Confirm')).toBeDisabled();
    await choose(page, 'Every 7 days');
    await tap(page, 'Confirm');
    await expect.poll(() => app.simulator.requests.some(({ path }) => path === '/bat_charge/send')).toBe(true);
    await openRoute(page, MAINTENANCE, { sn: homeInverter });
    await expect(text(page, 'Last calibration')).toBeVisible();
    await expect(page.getByText('Every 7 days').first()).toBeAttached();
  });
}

test('an installer closes the charging relay', async ({ app, page }) => {
  const device = app.simulator.devices.get(homeInverter);
  device?.write({ 52500: '00010001' });
  await app.open({ account: 'installer' });
  await openRoute(page, MAINTENANCE, { sn: homeInverter });
  await tap(page, 'Close the charging relay');
  await tap(page, 'Yes');
  const sent = () => app.simulator.requests.find(({ path }) => path === '/iot/direct/sendCmd')?.body;
  await expect.poll(sent).toMatchObject({ sn: homeInverter, paramList: [{ value: '0100' }] });
  expect(JSON.stringify(sent())).toContain('52604');
});

test('the demo account saves no capacity', async ({ app, page }) => {
  await app.open({ account: 'demo' });
  await openRoute(page, '/screens/paramsController/batteryCapcity', {
    inverterSn: homeInverter,
    batNum: 'First',
    batSn: '',
    isShare: false,
  });
  await tap(page, 'Complete');
  await expect(text(page, 'The demo account cannot do this')).toBeVisible();
  expect(app.simulator.requests.map(({ path }) => path)).not.toContain('/bat_cap_editor/upsert');
});

test('the build that is chosen goes back to the form', async ({ app, page }) => {
  await app.open({ look: 'classic' });
  await openRoute(page, '/station/device/edit', { stationId: farm.id, sn, name: 'Cellar', appearance: 'CABINET' });
  await tapText(page, 'Cabinet');
  await choose(page, 'Rack');
  await tap(page, 'Confirm');
  await expect(page.getByRole('radio')).toHaveCount(0);
  await expect(text(page, 'Rack')).toBeVisible();
});
