/*
 * Walks through the settings and service pages as a user does: account, region, warranty, date
 * format, look, update, feedback, exports, sharing and partner activation. Each test opens the app
 * against the simulator, acts through the page, and checks what is shown, what the browser has
 * stored or what the simulator has received. Refused input mostly comes first, so that a test also
 * proves that the page can be used after a refusal. The first three tests run once for each look,
 * where some labels and leftovers differ.
 */
import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import { newestApp } from '../simulator/cloud/account';
import { homeInverter } from '../simulator/sites';
import { button, choose, field, fillIn, pressBack, reachRoute, tap, tapAgain, tapTab, tapText, text } from './actions';
import { expect, test } from './app';
import { picture } from './camera';
import { hold, openRoute } from './session';
import { isHome } from './steps';

const stored = (page: Page, key: string) => page.evaluate((name) => localStorage.getItem(name), key);

/**
 * The values name only the fields to fill, so a caller can leave out what the form still holds.
 */
async function signInAs(page: Page, values: Record<string, string>) {
  await reachRoute(page, 'login');
  await fillIn(page, values);
  await page.getByRole('checkbox', { name: 'terms of use' }).last().check();
  await tap(page, 'Sign in');
  await isHome(page);
}

for (const look of ['classic', 'new'] as const) {
  test(`${look}: the new address and the new password are the ones that sign in`, async ({ app, page }) => {
    await app.open({ look });
    await openRoute(page, '/setting/mine/account');
    await tapText(page, 'Change e-mail address');
    await tapText(page, 'Send code');
    await expect(text(page, /Send again in/)).toBeVisible();
    // A wrong code first: it must be refused and stay in the field, so that it can be corrected.
    await field(page, 'Code from the e-mail').fill('000000');
    await tap(page, 'Next');
    await expect(text(page, 'The code is wrong or has expired.')).toBeVisible();
    await expect(field(page, 'Code from the e-mail')).toHaveValue('000000');
    // The right code is taken from the mail that the simulator has kept.
    await field(page, 'Code from the e-mail').fill(app.simulator.mails[0].code);
    await tapAgain(page, 'Next');
    await field(page, look === 'new' ? 'Enter the e-mail address' : 'New e-mail address').fill('ann@example.com');
    // Differs from the new address in one capital only, which has a message of its own.
    await field(page, 'Repeat the new address').fill('Ann@example.com');
    await tapAgain(page, 'Complete');
    await expect(text(page, 'The two addresses differ in upper and lower case')).toBeVisible();
    await field(page, 'Repeat the new address').fill('ann@example.com');
    await tapAgain(page, 'Complete');
    // The password is still the old one, so this sign-in proves the change of the address alone.
    await signInAs(page, { 'E-mail address': 'ann@example.com', Password: 'Solar123' });

    await openRoute(page, '/setting/mine/password');
    await fillIn(page, { 'Current password': 'wrong', 'New password': 'Abcd12', 'Repeat the password': 'Abcd12' });
    await tap(page, 'Yes');
    await expect(text(page, 'The old password is wrong.')).toBeVisible();
    // Only the refused field is filled again. The new password and its repetition must have
    // outlasted the refusal.
    await field(page, 'Current password').fill('Solar123');
    await tapAgain(page, 'Yes');
    await expect(text(page, 'Password changed. Sign in with the new one.')).toBeVisible();
    await expect(field(page, 'E-mail address')).toHaveValue('ann@example.com');
    // The form still has the new address, as just checked, so the password is enough.
    await signInAs(page, { Password: 'Abcd12' });
  });

  test(`${look}: a late time zone of an earlier country is dropped, and the name can be changed`, async ({ app, page }) => {
    const pickCountry = async (name: string) => {
      await tapAgain(page, /Country\/Region/);
      await field(page, 'Search').fill(name);
      await tapText(page, name);
      // The page is back before the next pick starts, though the answer about the country may
      // still be on its way.
      await reachRoute(page, '/setting/mine/custom');
    };
    await app.open({ look });
    await openRoute(page, '/setting/mine');
    await tapText(page, 'Regional settings');
    // Holds one call only: the answer for Japan waits, while the one for China passes.
    const late = await hold(page, '**/country/default/*');
    await pickCountry('Japan');
    await late.asked;
    await pickCountry('China');
    await expect(text(page, /UTC\+08:00/)).toBeVisible();
    // Resolves when the late answer has been handed to the page. Japan's UTC+09:00 must not
    // replace the UTC+08:00 of China, neither now nor in what is saved.
    await late.answer();
    await tapAgain(page, 'Complete');
    await reachRoute(page, '/setting/mine');
    // Opened anew, the page shows what was saved and not what was left in the form.
    await tapText(page, 'Regional settings');
    await expect(text(page, 'China')).toBeVisible();
    await expect(text(page, /UTC\+08:00/)).toBeVisible();

    await tapAgain(page, 'Back');
    await tapText(page, 'Name');
    await field(page, 'Enter your name').fill('Ann');
    await tap(page, 'Complete');
    await reachRoute(page, '/setting/mine');
    await expect(text(page, 'Ann')).toBeVisible();
  });

  test(`${look}: the warranty check tells each kind of reply`, async ({ app, page }) => {
    const lookUp = async (sn: string) => {
      await field(page, 'Enter the serial number').fill(sn);
      await tapAgain(page, 'Search');
    };
    await app.open({ look });
    await tapTab(page, 'Service');
    await tapText(page, 'Warranty check');
    await lookUp('A000000000000000');
    await expect(text(page, 'No warranty is known for this serial number')).toBeVisible();
    await lookUp('WARRANTY0PENDING');
    // This reply comes with a button to dismiss, whose label depends on the look. It must be gone
    // before the next search.
    await tap(page, look === 'new' ? 'Close' : 'Yes');
    // The spaces around the number must not spoil the search.
    await lookUp(` ${homeInverter} `);
    await expect(text(page, 'Under warranty')).toBeVisible();
    // Going back closes the result but stays on the page. The new look then keeps the number
    // without its spaces, the classic one has an empty field.
    await pressBack(page);
    await expect(text(page, 'Under warranty')).toBeHidden();
    await expect(field(page, 'Enter the serial number')).toHaveValue(look === 'new' ? homeInverter : '');
  });
}

test('a changed date format holds on open and on new pages, also after a restart', async ({ app, page }) => {
  // The clock is set before the app opens, so that the alarms fall in June and the month can be
  // told from the day by its 06.
  app.simulator.setTime('2026-06-15T12:00:00Z');
  await app.open({ account: 'installer' }, 'edition=YRV');
  await tapTab(page, 'Alarms');
  await expect(text(page, / \d\d\.06\.2026/)).toBeVisible();
  await openRoute(page, '/setting/mine/custom');
  await tap(page, /Date format/);
  await tapText(page, 'MM.DD.YYYY');
  await tap(page, 'Complete');
  await expect(text(page, 'Saved')).toBeVisible();
  // These dates were on a page opened before the change, so they must be written anew.
  await expect(text(page, / 06\.\d\d\.2026/)).toBeVisible();
  await openRoute(page, '/setting/export-record');
  await expect(text(page, '05.28.2026')).toBeVisible();
  // After a reload only what was stored is left, so the format must come from there.
  await page.reload();
  await tapTab(page, 'Settings');
  await openRoute(page, '/setting/export-record');
  await expect(text(page, '05.28.2026')).toBeVisible();
});

test('an owner changes the look and then the home style', async ({ app, page }) => {
  await app.open({ look: 'classic', homeStyle: 'residence' });
  await openRoute(page, '/setting/appearance');
  await tapText(page, 'New look');
  await tap(page, 'Set');
  await isHome(page);
  // Stored as JSON, so the switch reads as the word "true".
  await expect.poll(() => stored(page, 'useNewUI')).toBe('true');
  await openRoute(page, '/setting/appearance/homeStyle');
  await expect(button(page, 'In use')).toBeDisabled();
  await choose(page, 'Energy flow');
  await tap(page, 'Set');
  await isHome(page);
  // This value has no quotation marks, as it is stored as plain text.
  await expect.poll(() => stored(page, 'homeStyle')).toBe('classic');
  await openRoute(page, '/setting/appearance/homeStyle');
  // A ratio of 1 asks for the whole label within the window: the page must have brought the style
  // in use into view.
  await expect(page.getByText('Energy flow').last()).toBeInViewport({ ratio: 1 });
  await expect(button(page, 'In use')).toBeDisabled();
});

test('an update that was put off can be opened from the settings', async ({ app, page }) => {
  // Must be set before the app opens, which then offers the update at its start.
  newestApp(app.simulator).apkVersion = '1.2.0';
  // Not awaited yet: the offer has to be answered with "Later" while the app is still opening.
  const started = app.open({ look: 'classic' });
  await tapText(page, 'Later');
  await started;
  await openRoute(page, '/setting/more');
  await tapText(page, 'Check for updates');
  await expect(text(page, 'v1.2.0')).toBeVisible();
});

test('feedback drops what is no picture, survives a refusal and sends its parts in order', async ({ app, page }, info) => {
  const add = async (name: string, buffer: Buffer) => {
    await tap(page, 'Add a picture');
    const chooser = page.waitForEvent('filechooser');
    await tap(page, 'Choose from album');
    await (await chooser).setFiles({ name, buffer, mimeType: 'image/png' });
  };
  await picture(info.outputPath('a.png'), 'picture');
  const png = readFileSync(info.outputPath('a.png'));
  await app.open({ look: 'classic' });
  await openRoute(page, '/setting/feedback');
  // Nine characters are too few to send, the ten below are enough.
  await field(page, 'Problem or suggestion').fill('123456789');
  await expect(button(page, 'Send')).toBeDisabled();
  await field(page, 'Problem or suggestion').fill('1234567890');
  // Name and type claim a PNG, so only the content can give it away.
  await add('text.png', Buffer.from('no picture'));
  await expect(text(page, 'This picture cannot be read. Choose another one.')).toBeVisible();
  await add('small.png', png);
  // Zeros after the end of a PNG do not hinder its decoding, so this one is accepted as a picture.
  // The 11 * 2 ** 20 bytes take it above 10 MB, which is told only at sending.
  await add('large.png', Buffer.concat([png, Buffer.alloc(11 * 2 ** 20)]));
  // Two of three were kept: the one that could not be read takes up no place.
  await expect(text(page, '2/4')).toBeVisible();
  await tap(page, 'Send');
  await expect(text(page, /larger than 10 MB/)).toBeVisible();
  await tap(page, 'Delete');
  await tapAgain(page, 'Send');
  await expect(text(page, 'Thank you for your feedback')).toBeVisible();
  const body = app.simulator.requests.findLast(({ path }) => path.endsWith('/feedback'))?.body as Record<string, unknown>;
  // Comparing the lists of keys checks the order of the parts, too, which comparing the objects
  // would not.
  expect(Object.keys(body)).toEqual(['comment', 'telEmail', 'terminal', 'files']);
  expect(body.terminal).toMatch(/^\w.*\[V1\.0\.0-\(1\)\]-android$/);
});

test('a failed export is run again, opens as a file and is deleted', async ({ app, page }) => {
  // The exports are told apart by their day: 25 cannot be opened, 26 is run again and 27 is
  // deleted.
  const card = (day: number) => page.getByRole('listitem').filter({ hasText: `Daily yield 2026-05-${day}` });
  await app.open({ account: 'installer' });
  await tapTab(page, 'Settings');
  await tapText(page, 'Exported files');
  await tap(card(25), 'Open the file');
  await expect(text(page, 'This file cannot be opened. Export it again.')).toBeVisible();
  await tap(card(26), 'Try again');
  await expect(text(card(26), 'In progress')).toBeVisible();
  await tap(card(27), 'Delete');
  await tap(page, 'Yes');
  await expect(card(27)).toBeHidden();
  // The name is part of a card's title, so this leaves 26 and hides 25.
  await field(page, 'Name of the export').fill('05-26');
  await field(page, 'Name of the export').blur();
  await expect(card(25)).toBeHidden();
  // Listens on the whole context, as the file may open in another tab, and starts before the tap
  // so as not to miss the request.
  const file = page.context().waitForEvent('request', (request) => request.url().includes('/exports/'));
  await tap(card(26), 'Open the file');
  // The test fetches the address itself, to check the content and not only that something was
  // opened.
  expect(await (await fetch((await file).url())).text()).toContain('2026-05-26,31');
});

test('the code on the share page leads to the edition', async ({ app, page }) => {
  await app.open({}, 'edition=YRV');
  await openRoute(page, '/setting/share');
  // The code is read from a picture of the screen, as another phone's camera would see it.
  const code = await page.getByRole('img', { name: /download/ }).screenshot();
  // The reader gets its WebAssembly from the installed package and need not download it.
  prepareZXingModule({
    overrides: { wasmBinary: new Uint8Array(readFileSync('node_modules/zxing-wasm/dist/reader/zxing_reader.wasm')).buffer },
  });
  expect((await readBarcodes(new Uint8Array(code)))[0].text).toBe(`${app.url}/download/YRV`);
});

test('the partner password shows only in a build that has one', async ({ app, page }) => {
  await app.open({}, 'edition=DRK');
  await tapTab(page, 'Settings');
  await tapText(page, 'Partner activation');
  await tap(page, 'Get the topic');
  await expect(text(page, 'drosk/owner@example.com')).toBeVisible();
  await expect(text(page, 'Password')).toBeHidden();
  // Session storage outlasts a reload, so the app finds the value when it starts again.
  await page.evaluate(() => sessionStorage.setItem('build.partnerPassword', 'given-to-the-build'));
  await page.reload();
  await isHome(page);
  await openRoute(page, 'partnerActivation');
  await expect(text(page, 'given-to-the-build')).toBeVisible();
});
