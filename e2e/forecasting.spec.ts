/*
 * Plays the AI forecast and the revenue page against a simulated cloud, from consent through the
 * building of a model to switching off. Each test sets the simulator's clock before it opens the
 * app, because what the pages offer depends on that date. Failures come from
 * `app.simulator.faults`, and a step that expects success after one empties the list first.
 */
import { home } from '../simulator/sites';
import { button, press, pressBack, tap, tapAgain, tapTab, text } from './actions';
import { expect, test } from './app';
import { openRoute } from './session';

for (const look of ['classic', 'new'] as const) {
  test(`from consent to a forecast and back to off: ${look}`, async ({ app, page }) => {
    app.simulator.reset({ time: '2026-06-15T11:00:00Z' });
    await app.open({ look });
    const agreement = page.getByRole('checkbox', { name: 'I have read' });
    await press(text(page, 'AI forecast'));
    await expect(button(page, 'Agree and continue')).toBeDisabled();
    // The tick must outlive a visit to another page, so it is set before the statement is opened
    // and checked again after the way back.
    await press(agreement);
    await press(page.getByRole('link', { name: 'Statement on AI features' }));
    await expect(page.getByText('Forecasts are estimates')).toBeVisible();
    await expect(button(page, 'Switch off the forecast')).toBeHidden();
    await pressBack(page);
    await expect(agreement).toBeChecked();

    // A consent that the cloud has not taken does not count.
    app.simulator.faults = [{ match: 'GET /station_forecast/create/*', kind: 'empty' }];
    await tap(page, 'Agree and continue');
    await expect(text(page, 'That did not work')).toBeVisible();
    app.simulator.faults = [];
    await tapAgain(page, 'Agree and continue');
    await expect(text(page, 'Building your model')).toBeVisible();

    // One simulated minute finishes the model. The test does not reload, so the page has to notice
    // the change by itself.
    app.simulator.setTime('2026-06-15T11:01:00Z');
    await expect(text(page, 'Next 14 days')).toBeVisible();
    // The wait is created before the tap, or a quick request would be missed. The date is the day
    // after the simulated 15 June, whatever the real date is.
    const tomorrow = page.waitForRequest(/power\/1001\/2026-06-16/);
    await tapTab(page, 'Tomorrow');
    await tomorrow;

    await tap(page, 'Disclaimer');
    await tap(page, 'Switch off the forecast');
    await tap(page, 'Yes');
    await expect(text(page, 'AI forecast')).toBeVisible();
    // Switching off withdraws the consent, so the entry has to ask for it again instead of showing
    // the old forecast.
    await press(text(page, 'AI forecast'));
    await expect(button(page, 'Agree and continue')).toBeVisible();
  });
}

test('the revenue of a day that failed to load shows no other amount, and locks nothing', async ({ app, page }) => {
  app.simulator.reset({ time: '2026-06-15T11:00:00Z' });
  await app.open();
  await openRoute(page, 'RevenueDetail', { sn: home.devices[0].sn, date: '2026-06-14', dateType: 'day' });
  const saved = text(page, 'Saved costs').locator('..');
  await expect(saved).toContainText(/[1-9]/);
  app.simulator.faults = [{ match: 'POST /dynamic/profile/getData', kind: 'empty' }];
  await press(text(page, 'Month'));
  await expect(text(page, 'Profit of the month')).toBeVisible();
  // The day's amount stood here a moment ago. Dashes prove that it was not left standing under the
  // month's title.
  await expect(saved).toContainText('--');
  app.simulator.faults = [];
  // `postData()` is null for a request without a body, and `?? false` turns that into a plain no.
  const request = page.waitForRequest((one) => one.postData()?.includes('ALL_YEAR') ?? false);
  await press(text(page, 'Total'));
  expect((await request).postDataJSON()).toMatchObject({ date: '', dateType: 'ALL_YEAR' });
  await expect(saved).toContainText(/[1-9]/);
});

test('an installer is told that a young station has no forecast yet', async ({ app, page }) => {
  // The same station is made young by setting the clock back from June 2026 to August 2024.
  app.simulator.reset({ time: '2024-08-01T11:00:00Z' });
  await app.open({ account: 'installer' });
  await press(text(page, 'Home'));
  await press(text(page, 'AI forecast'));
  await expect(button(page, 'Close')).toBeVisible();
  await expect(button(page, 'Agree and continue')).toBeHidden();
  await page.mouse.click(5, 5);
  await expect(button(page, 'Close')).toBeHidden();
});
