import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { openRoute } from './session';

const charts = async (page: Page, section: string, count: number) => {
  await openRoute(page, 'dev/gallery', { section, look: 'new' });
  await expect(page.locator('iframe')).toHaveCount(count);
  for (const frame of await page.locator('iframe').all()) {
    // The browser leaves a frame undrawn while nobody can see it.
    await frame.scrollIntoViewIfNeeded();
    await frame.contentFrame().locator('canvas').waitFor();
  }
  return page.frames().filter((frame) => frame.parentFrame());
};

test('names that look like code are drawn as text', async ({ app, page }) => {
  await app.open(null);
  const frames = await charts(page, 'Charts, odd data', 5);
  for (const box of await page.locator('iframe').all()) {
    await box.scrollIntoViewIfNeeded();
    await box.hover({ position: { x: 160, y: 110 } });
  }
  await expect(page.frameLocator('iframe >> nth=4').getByText('function(){window.hacked=1;return "x"}')).toBeVisible();
  for (const frame of frames) expect(await frame.evaluate(() => (window as { hacked?: number }).hacked)).toBeUndefined();
});

test('another day is drawn on the open page, and an open value box follows it', async ({ app, page }) => {
  await app.open(null);
  const [frame] = await charts(page, 'Charts, another day', 2);
  await frame.evaluate(() => Object.assign(window, { stays: true }));
  await page
    .locator('iframe')
    .first()
    .hover({ position: { x: 180, y: 100 } });
  const charger = frame.getByText(/EV charger:/);
  const before = await charger.innerText();
  // Without the pointer: a real click would leave the chart.
  await page.getByRole('button', { name: 'Other day', exact: true }).dispatchEvent('click');
  await expect(charger).not.toHaveText(before);
  expect(await frame.evaluate(() => (window as { stays?: boolean }).stays)).toBe(true);
});
