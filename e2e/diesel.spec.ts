/*
 * Checks through the pages that generator settings arrive as the right register values in a
 * simulated device, once through the cloud and once on site. Both tests reset the simulator first,
 * change settings on the page, and then poll the device's register image until the expected words
 * are there. The expected values are hex strings keyed by register address.
 */
import { island } from '../simulator/sites';
import { button, choose, connectDevice, field, press, tap, tapAgain, text } from './actions';
import { expect, test } from './app';
import { openRoute } from './session';
import { withPassword } from './tour/scene';

const sn = island.devices[0].sn;

test('through the cloud, a generator is moved to the grid port and started, and then it runs', async ({ app, page }) => {
  app.simulator.reset({ seed: 'stations', time: '2026-06-15T11:00:00Z' });
  await app.open({ look: 'new' });
  const show = () => openRoute(page, 'deviceDg', { screen: '/deviceDg/real-time-dg', params: { sn, name: 'Generator', isShare: false } });
  await show();
  await expect(text(page, 'Not started')).toBeVisible();
  await tap(page, 'Parameter Settings');
  await field(page, 'Stop SOC').fill('20');
  await expect(text(page, 'The stop SOC must be above the start SOC')).toBeVisible();
  await expect(button(page, 'Confirm')).toBeDisabled();

  await tap(page, 'Connection of the generator');
  await tap(page, 'Close');
  await choose(page, 'Grid port');
  await tap(page, 'Confirm');
  await press(page.getByRole('switch', { name: 'Generator' }));
  await tap(page, 'Confirm');
  // This is a function so that expect.poll takes a fresh image at each try; an image taken once
  // would stay as it was while the writes are still under way.
  const registers = () => app.simulator.devices.get(sn)?.image();
  // The wrong SOC went with its row.
  await expect.poll(registers).toMatchObject({ 21203: '0003', 21206: '0000', 21213: '0001', 21208: '0320', 10133: '0001' });
  await tapAgain(page, 'Confirm');
  await tapAgain(page, 'Back');
  await expect(text(page, 'Normal')).toBeVisible();
});

test('on site, the rated power is written, and the live page is read again on return', async ({ app, page }) => {
  app.simulator.reset({ seed: 'stations' });
  withPassword(app.simulator, sn);
  await app.open({ account: 'installer' });
  await connectDevice(page, sn);
  await openRoute(page, 'directConnection/dgRealTimeInfo');
  await expect(text(page, '12.0 kVA')).toBeVisible();
  await tap(page, 'Settings');
  await field(page, 'Rated power').fill('12.5');
  await tap(page, 'Confirm');
  // The 12.5 kVA typed above is held as 12500, which is 30D4 in hex. The string has eight digits
  // because the value fills two 16-bit words.
  await expect.poll(() => app.simulator.devices.get(sn)?.image()[21200]).toBe('000030D4');
  await tap(page.getByRole('dialog'), 'Confirm');
  await expect(field(page, 'Rated power')).toHaveValue('12.5');
  await tap(page, 'Back');
  await expect(text(page, '12.5 kVA')).toBeVisible();
});
