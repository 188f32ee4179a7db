import { press, pressBack, swipeLeft } from './actions';
import { expect, clockTest as test } from './app';
import { openRoute } from './session';
import { openSection } from './steps';

test('a period is chosen by its tab, the arrows and the wheel', async ({ app, page }) => {
  await page.clock.setFixedTime('2026-06-15T12:00:00');
  await app.open({ look: 'new' });
  await openSection(page, 'Dates', 'new');
  await press(page.getByRole('tab', { name: 'Month' }).first());
  const date = page.getByText('2026.06', { exact: true });
  await press(date);
  await page.getByRole('slider', { name: 'Month' }).press('ArrowUp');
  await press(page.getByRole('dialog').getByRole('button').last());
  await expect(page.getByText('2026.05', { exact: true })).toBeVisible();
  await press(page.getByRole('button', { name: 'Next' }).first());
  await expect(date).toBeVisible();
  await expect(page.getByRole('button', { name: 'Next' }).first()).toBeDisabled();
  await press(page.getByRole('tab', { name: 'Total' }).first());
  await expect(page.getByRole('button', { name: 'Previous' }).first()).toBeDisabled();
});

test('a swiped card shows its buttons, and only one card is open', async ({ app, page }) => {
  await app.open({ look: 'new' });
  await openSection(page, 'Rows', 'new');
  const left = async (text: string) => Math.round((await page.getByText(text, { exact: true }).boundingBox())?.x ?? 0);
  const closed = await left('Barn');
  await swipeLeft(page, 'House by the lake');
  await expect.poll(() => left('House by the lake')).toBe(closed - 140);
  await swipeLeft(page, 'Barn');
  await expect.poll(() => left('Barn')).toBe(closed - 140);
  await expect.poll(() => left('House by the lake')).toBe(closed);
  await press(page.getByRole('button', { name: 'Delete' }).nth(1));
  await expect(page.getByText('Delete Barn')).toBeVisible();
  await expect.poll(() => left('Barn')).toBe(closed);
});

test('a sheet shows its own toasts and leaves by the back key', async ({ app, page }) => {
  await app.open({ look: 'new' });
  await openSection(page, 'Dialogs', 'new');
  await press(page.getByRole('button', { name: 'Sheet', exact: true }));
  const sheet = page.getByRole('dialog');
  await press(sheet.getByRole('button', { name: 'Copy' }));
  await expect(sheet.getByText('Copied')).toBeVisible();
  await pressBack(page);
  await expect(sheet).toBeHidden();
});

test('links of a document leave the app, its own do not', async ({ app, page }) => {
  await app.open({ look: 'new' });
  await openRoute(page, '/login/privacyPolicy');
  const text = page.frameLocator('iframe[title*=privacyPolicy]');
  await press(text.getByText('This page', { exact: true }));
  const [opened] = await Promise.all([page.waitForEvent('popup'), text.getByText('our website').click()]);
  expect(opened.url()).toContain('/website');
  await opened.close();
  await expect(text.getByRole('heading', { name: 'Privacy policy' })).toBeVisible();
});
