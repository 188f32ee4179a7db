/*
 * Sends settings from a gallery page to one simulated device, over Bluetooth and then through the
 * cloud. Both tests compare the totals on screen, the result after the confirmation, and what the
 * device's registers hold in the end.
 */
import type { Page } from '@playwright/test';
import { tap } from './actions';
import { expect, test } from './app';
import { openRoute } from './session';

const sn = 'A112407001230037';

const openSending = (page: Page) => openRoute(page, 'dev/gallery', { section: 'Sending' });

test('settings reach the device over Bluetooth, and a refused one stays failed', async ({ page, app }) => {
  const device = app.simulator.devices.get(sn);
  if (!device) throw new Error('The seed has no such device.');
  await app.open();
  await openSending(page);
  await tap(page, 'Connect over Bluetooth');
  await expect(page.getByText('Bluetooth', { exact: true })).toBeVisible();
  // The refusal and the late answer must end differently: the late 25011 still arrives as 0384 and
  // counts among the 2 successes, while the refused 52503 stays at 00C8, where the cloud run below
  // ends with 00FA.
  device.faults = [
    { kind: 'refuseWrite', address: 52503 },
    { kind: 'late', address: 25011, times: 1 },
  ];
  await tap(page, 'Send to the device');
  await expect(page.getByText('Total 3, Succeed 2, Fail 1')).toBeVisible();
  await tap(page, 'Confirm');
  await expect(page.getByText('"failedKeyList":["joinStopSOC"]')).toBeVisible();
  // The maximum power counts after a restart.
  expect(device.image()).toMatchObject({ 52503: '00C8', 25006: '00200020', 25011: '0384', 25009: '0001' });
});

test('settings reach the device through the cloud, in the look of the user', async ({ page, app }) => {
  await app.open();
  await openSending(page);
  await tap(page, 'Send through the cloud');
  await expect(page.getByText('Total 3, Succeed 3')).toBeVisible();
  await tap(page, 'Confirm');
  await expect(page.getByText('"failedKeyList":[]')).toBeVisible();
  expect(app.simulator.devices.get(sn)?.image()).toMatchObject({ 52503: '00FA', 25006: '00200020' });
});
