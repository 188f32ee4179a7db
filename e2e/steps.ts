// Stretches of the app's roads that the tests of a feature and the journeys both walk.
import { expect, type Page } from '@playwright/test';
import { field, fillIn, press, reachRoute, tap, tapAgain, tapText, text, tick } from './actions';
import { currentRoute, openRoute } from './session';

export const row = (page: Page, title: string) => page.getByRole('button', { name: new RegExp(`^\\W*${title}`) }).last();
export const map = (page: Page) => page.frameLocator('iframe[title="map"]');
export const pin = (page: Page) => map(page).locator('.bubble');

export const isHome = (page: Page) => expect.poll(() => currentRoute(page)).toMatch(/^owner\/overview/);

/** Of the gallery. */
export async function openSection(page: Page, section: string, look: 'classic' | 'new' = 'classic') {
  await openRoute(page, 'dev/gallery', { section, look });
  await page.getByText(`Look: ${look}`).waitFor();
}

async function pickCurrency(page: Page, code: string) {
  await press(row(page, 'Currency'));
  await reachRoute(page, '/common/currency');
  await field(page, 'Search').fill(code);
  await tapText(page, new RegExp(`^${code}`));
}

/** All that is required, with the phone's position as the place. */
export async function describeStation(page: Page, placeTitle: string) {
  await press(row(page, placeTitle));
  await expect(pin(page)).toHaveText(/Munich, Germany$/);
  await tap(page, 'Confirm');
  await press(row(page, 'Station type'));
  await tapText(page, 'Residential');
  await pickCurrency(page, 'EUR');
  await fillIn(page, { 'PV capacity': '7.5', 'Feed-in tariff': '0.08', 'Price per kWh': '0.3' });
}

/** Chooses the router "Garage", whose password is "Workbench7". */
export async function giveWifi(page: Page, look: string, password: string, submit = look === 'classic' ? 'Next' : 'Confirm') {
  if (look === 'classic') {
    await press(page.getByRole('button', { name: 'WiFi' }).last());
    await reachRoute(page, '/common/wifiList');
  }
  await tap(page, 'Garage');
  await fillIn(page, { Password: password });
  await tapAgain(page, submit);
}

export async function pickMode(page: Page, mode: string) {
  await tap(page, 'Work Mode');
  await tapText(page, mode);
  await expect(page.getByRole('radio')).toHaveCount(0);
}

/** Waits for a send sheet's totals, and closes it. */
export async function closeSheet(page: Page, outcome: string) {
  await expect(text(page, outcome)).toBeVisible();
  await tap(page, 'Confirm');
  await expect(page.getByText(outcome)).toBeHidden();
}

/** The question before the first remote setting. */
export async function agreeToDisclaimer(page: Page) {
  await tick(page, 'I have read the disclaimer and agree to it');
  await tap(page, 'Confirm');
}

/** The user taps a push notice while the app runs. */
export const tapNotice = (page: Page, notice: object) =>
  page.evaluate((payload) => {
    window.dispatchEvent(new CustomEvent('pushNotice', { detail: { type: 'notificationClicked', payload } }));
  }, JSON.stringify(notice));

/** Without the tick the sign-in page asks for consent. */
export async function signInAs(page: Page, account: string, password: string) {
  await fillIn(page, { 'E-mail address': account, Password: password });
  await page.getByRole('checkbox', { name: 'terms of use' }).last().check();
  await tap(page, 'Sign in');
}

/** The value box of the power chart names the day that it draws. */
export async function expectChartOf(page: Page, day: string) {
  const chart = page.locator('iframe').filter({ visible: true }).nth(-2);
  let x = 100;
  await expect(async () => {
    await chart.hover({ position: { x: x++, y: 100 } });
    await expect(chart.contentFrame().getByText(day)).toBeVisible({ timeout: 500 });
  }).toPass();
}
