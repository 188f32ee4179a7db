/*
 * Opens the component gallery section by section, takes a picture of each in both looks, and tries
 * the pickers and the lists by mouse, wheel and keyboard. `openSection` is the common way in; it
 * returns once the section's button is there, so that the steps after it find a drawn page. The
 * pictures are saved but not compared: the first test fails on errors thrown in the page.
 */
import type { Page } from '@playwright/test';
import { press, pressBack } from './actions';
import { expect, test } from './app';
import { openRoute } from './session';

const PICTURES = 'dist/gallery';

async function openSection(page: Page, section: string) {
  await openRoute(page, 'dev/gallery', { section });
  await page.getByTestId('sections').getByRole('button', { name: section, exact: true }).waitFor();
}

test('every component draws in its looks', async ({ app, page }) => {
  // Uncaught errors are collected rather than thrown, so all pictures are taken before the test
  // fails with the whole list.
  const faults: string[] = [];
  const note = (error: Error) => faults.push(error.message);
  page.on('pageerror', note);
  await app.open(null);
  await openSection(page, 'Buttons');
  const chips = page.getByTestId('sections').getByRole('button');
  for (const look of ['classic', 'new']) {
    // `allInnerTexts` does not wait for elements. It relies on `openSection` having waited for the
    // row of buttons.
    for (const title of await chips.allInnerTexts()) {
      await press(chips.getByText(title, { exact: true }));
      await page.waitForTimeout(100);
      // Spaces become hyphens: "Form fields" in the classic look is saved as
      // Form-fields-classic.png.
      await page.screenshot({ path: `${PICTURES}/${title}-${look}.png`.replaceAll(' ', '-') });
    }
    // The button names the current look and switches to the other, so the loop has to start with
    // "classic" and follow this order.
    await press(page.getByText(`Look: ${look}`));
  }
  page.off('pageerror', note);
  expect(faults).toEqual([]);
});

test('pickers take a row, a turn of a wheel and a key, and leave by the back key', async ({ app, page }) => {
  await app.open(null);
  await openSection(page, 'Pickers');
  const open = (name: string) => page.getByRole('button', { name, exact: true }).click();

  await open('Option list');
  await press(page.getByText('Back-up'));
  await expect(page.getByText('This mode needs a battery')).toBeVisible();
  await press(page.getByText('Self-consumption'));
  await expect(page.getByText('Chosen: {"value":[1],"label":["Self-consumption"],"index":0}')).toBeVisible();

  await open('Wheels');
  const hours = page.getByRole('dialog').getByRole('slider').first();
  await hours.hover();
  // The first wheel is turned by mouse and the last by key, so that both ways of input end up in
  // one result.
  await page.mouse.wheel(0, 130);
  await page.getByRole('dialog').getByRole('slider').last().press('ArrowUp');
  await expect(hours).toHaveAttribute('aria-valuetext', '5 hours');
  await press(page.getByRole('dialog').getByText('Yes', { exact: true }));
  await expect(page.getByText('"label":["5 hours","charge"]')).toBeVisible();

  await open('Single choice');
  await expect(page.getByRole('dialog')).toBeVisible();
  await pressBack(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('lists draw only what is visible and ask for the next page when the user moves', async ({ app, page }) => {
  await app.open(null);
  await openSection(page, 'Lists');
  await expect(page.getByText('pages: 4 rows')).toBeVisible();
  await page.getByText('Station 2', { exact: true }).first().hover();
  // A small turn is enough. The list has to stay at 4 rows until then, and grows by ten to 14.
  await page.mouse.wheel(0, 40);
  await expect(page.getByText('pages: 14 rows')).toBeVisible();

  const long = page.getByTestId('long-list');
  await expect(long.getByText('Station 1000', { exact: true })).toBeVisible();
  // Row 1000 is on view, yet fewer than 60 rows may be in the document.
  expect(await long.getByText(/^Station/).count()).toBeLessThan(60);
  await press(page.getByText('Shorten the list'));
  // The view stood at row 1000. Once the list is shorter, it must land on rows that still exist.
  await expect(long.getByText('Station 20', { exact: true })).toBeVisible();
});
