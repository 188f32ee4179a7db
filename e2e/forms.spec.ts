/*
 * Exercises form fields, filters, pickers and help windows on the app's sample sections, in the
 * classic and the new look. Each test opens the app, goes to one section with `openSection` and
 * works as a user would, then reads the outcome from the page, often from a line that prints the
 * stored values as JSON. The cases centre on input that is half done, refused or repeated quickly.
 * The tests share nothing but the picture below.
 */
import { press } from './actions';
import { expect, test } from './app';
import { pause } from './session';
import { openSection } from './steps';

/**
 * Held in memory, so the upload needs no file on disk. `setFiles` takes this shape of name, type
 * and bytes directly.
 */
const picture = {
  name: 'house.png',
  mimeType: 'image/png',
  buffer: Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAoAAAAKCAYAAACNMs+9AAAAFUlEQVR42mNk+M9Qz0AEYBxVSF+FABJADveWkH6oAAAAAElFTkSuQmCC', 'base64'),
};

test('a classic form names what is missing, takes a country from its page and hands on what was typed last', async ({ app, page }) => {
  await app.open();
  await openSection(page, 'Forms');
  await press(page.getByText('Complete'));
  await expect(page.getByText('Station name must not be empty')).toBeVisible();

  await page.getByLabel('Station name').fill('Home');
  await expect(page.getByText('Station name must not be empty')).toBeHidden();
  await press(page.getByText('Country', { exact: true }));
  await page.getByRole('searchbox').fill('swed');
  await press(page.getByText('Sweden'));
  // A decimal comma is typed on purpose: the form has to hand on "0.25" with a point.
  await page.getByLabel('Installed power').fill('0,25');
  await pause(page);
  await press(page.getByText('Complete'));
  await expect(page.getByText(/^Saved/)).toContainText('"capacity":"0.25"');
  // A country is stored as a pair, the key and the text shown, so both are checked.
  await expect(page.getByText(/^Saved/)).toContainText('"value":"config.station.country.171","text":"Sweden"');
});

test('a picture that the cloud does not keep is told, and the next try shows it', async ({ app, page }) => {
  await app.open();
  await openSection(page, 'Form fields');
  // `times: 1` uses the fault up on the first upload, so the second one succeeds without the list
  // being emptied.
  app.simulator.faults = [{ match: 'POST /app/file/upload', kind: 'empty', times: 1 }];
  const choose = async () => {
    // The chooser opens during the press, so the wait for it has to exist beforehand and is
    // awaited afterwards.
    const chooser = page.waitForEvent('filechooser');
    await press(page.getByText('Choose from album'));
    await (await chooser).setFiles(picture);
  };
  await press(page.getByRole('button', { name: 'Picture' }));
  await choose();
  await expect(page.getByText('The picture could not be uploaded')).toBeVisible();
  // Chosen again without pressing "Picture": the sheet must still be open after the failed upload.
  await choose();
  await expect(page.getByText('Choose from album')).toBeHidden();
  // Being in the document is enough here; `toBeAttached` does not ask that the picture be visible.
  await expect(page.locator('img[src*="/files/1/"]')).toBeAttached();
});

test('filters wait for the end of a period, and only confirmed ones count', async ({ app, page }) => {
  await app.open();
  await openSection(page, 'Filters');
  const filter = page.getByRole('button', { name: 'Filter' }).last();
  const confirm = page.getByRole('button', { name: 'Confirm' });
  await press(filter);
  await press(page.getByText('Start time'));
  await press(page.getByText('Yes', { exact: true }));
  // A start without an end is half a period, and must not be confirmed.
  await expect(confirm).toBeDisabled();
  await press(page.getByText('Reset'));

  await press(filter);
  await press(page.getByRole('checkbox', { name: 'Warning' }));
  // A click beside the drawer closes it without confirming, so the tick on "Warning" has to be
  // gone when it opens again.
  await page.mouse.click(6, 500);
  await press(filter);
  await expect(page.getByRole('checkbox', { name: 'Warning' })).not.toBeChecked();
  await press(page.getByRole('checkbox', { name: 'Fault' }));
  await press(confirm);
  // Just the confirmed tick counts: "Fault" arrives as ERROR, and the dropped "Warning" leaves
  // nothing in the list.
  await expect(page.getByText('Applied: {"alarmType":["ERROR"]}')).toBeVisible();
});

test('an account used before is one tap away; a code is sent once a minute', async ({ app, page }) => {
  await app.open({ look: 'new' });
  await openSection(page, 'Form fields', 'new');
  await press(page.getByLabel('E-mail'));
  await press(page.getByText('installer@example.com'));
  await expect(page.getByLabel('E-mail')).toHaveValue('installer@example.com');
  await expect(page.getByText('owner@example.com')).toBeHidden();
  await press(page.getByText('Send code'));
  // Accepts 50 to 59 seconds, so a slow run still passes: 58 matches, while 49 would mean that the
  // countdown did not start at a minute.
  await expect(page.getByText(/^Send again in 5\d s$/)).toBeVisible();
});

test('a double tap in the option list stores the option that was tapped', async ({ app, page }) => {
  await app.open();
  await openSection(page, 'Form fields');
  await press(page.getByText('Grid inverter'));
  const option = page.getByRole('dialog').getByText('Battery cabinet');
  // The pointer is placed once and then pressed by hand. A locator's click would aim at the option
  // anew, whereas here the second press, 60 ms later, hits whatever has moved to that spot.
  await option.hover();
  // The drawer slides down under the pointer.
  await page.mouse.down();
  await page.mouse.up();
  await page.waitForTimeout(60);
  await page.mouse.down();
  await page.mouse.up();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByText('Battery cabinet')).toBeVisible();
});

test('help icons open, and a press in their window does not reach the row', async ({ app, page }) => {
  await app.open();
  await openSection(page, 'Form fields', 'new');
  for (const [title, help] of [
    ['Export limit', 'Of the rated power'],
    ['Zero export', 'Nothing goes to the grid'],
  ]) {
    // From the title up to its row, whose button is the help icon.
    await press(page.getByText(title, { exact: true }).locator('..').getByRole('button'));
    await press(page.getByText(help));
    await page.mouse.click(5, 5);
    await expect(page.getByText(help)).toBeHidden();
  }
  // Still off after a press inside the help window and one beside it, so neither went through to
  // the row's switch.
  await expect(page.getByRole('switch', { name: 'Zero export' })).not.toBeChecked();
});
