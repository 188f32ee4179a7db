/*
 * Presses the buttons of the page "dev/phone" and compares the result that the page shows for
 * each. Abilities that answer by themselves go through one table. The others follow singly, since
 * they need a changed address, an answer to a dialog or a file.
 */
import { press } from './actions';
import { expect, test } from './app';
import { openRoute } from './session';

const home = 'A112407001230037';

test('every ability of the phone works in the browser', async ({ app, page }) => {
  await app.open();
  await openRoute(page, 'dev/phone');
  // Each key is both the exact name of a button and the start of its result's test id. A string
  // must equal the whole text, a pattern need only match.
  const expected = {
    storage: 'plain true null',
    files: 'one two 7',
    network: 'true 192.168.1.23',
    clipboard: 'copied',
    permissions: 'granted granted',
    location: '48.137 11.575',
    tcp: home,
    udp: /^192\.168\.1\.40 Module:/,
    bluetooth: `${home} ${home}`,
    'text register': `${home} is encoded as the device holds it`,
    'long frame': '256 bytes sent with and without response, 250 read',
    hotspot: 'failed: The phone has the address 192.168.1.23. Join the Wi-Fi of a device, with mobile data on.',
  };
  for (const [name, result] of Object.entries(expected)) {
    await press(page.getByRole('button', { name, exact: true }));
    await expect(page.getByTestId(`${name}-result`)).toHaveText(result);
  }
  // The table has seen the hotspot fail at 192.168.1.23. With this address the same button must
  // reach the device.
  app.simulator.phone.ip = '10.10.100.23';
  await press(page.getByRole('button', { name: 'hotspot' }));
  await expect(page.getByTestId('hotspot-result')).toHaveText(new RegExp(`^wifi 10.10.100.23, found .*Module:.*, reached ${home}$`, 's'));

  await press(page.getByRole('button', { name: 'alert' }));
  await press(page.getByRole('alertdialog').getByText('Yes'));
  await expect(page.getByTestId('alert-result')).toHaveText('yes');

  // The wait starts before the press, or the event could pass unheard.
  const chooser = page.waitForEvent('filechooser');
  await press(page.getByRole('button', { name: 'picture' }));
  await (await chooser).setFiles('dist/e2e-code.png');
  await expect(page.getByTestId('picture-result')).toHaveText(`64x64 ${home}||${home}`);

  await press(page.getByRole('button', { name: 'camera and frame' }));
  await expect(page.getByTestId('frame-result')).toHaveText('{"heard":"hello"}');
  await page.getByTestId('camera-result').scrollIntoViewIfNeeded();
  await expect(page.getByTestId('camera-result')).toHaveText(home);
});
