// What a person does on a page. Things are found by the text that the person sees.
import type { Locator, Page } from '@playwright/test';
import { openRoute, pause } from './session';
import { toDeviceHome } from './tour/scene';
import type { Step, Visit } from './tour/types';

type Name = string | RegExp;
type Scope = Page | Locator;

const UNCOVERED = ':not([aria-hidden="true"] *)';
const pageOf = (scope: Scope) => ('page' in scope ? scope.page() : scope);
/** Covered pages stay mounted, and sheets come last in the document: the last visible match is the one in front. */
const inFront = (matches: Locator) => matches.filter({ visible: true }).last();

export const button = (scope: Scope, name: Name) => scope.getByRole('button', { name, exact: true }).last();
export const text = (scope: Scope, words: Name) => inFront(scope.getByText(words, { exact: true }));

/** The inputs with this label or placeholder, for a page that has several. */
export const fields = (scope: Scope, name: Name) =>
  scope
    .getByLabel(name, { exact: true })
    .or(scope.getByPlaceholder(name, { exact: true }))
    .and(pageOf(scope).locator(`:is(input, textarea)${UNCOVERED}`));

export const field = (scope: Scope, name: Name) => inFront(fields(scope, name));

/** Resolves when the page has drawn what its last event has changed. */
const drawn = (page: Page) => page.evaluate(() => new Promise((done) => requestAnimationFrame(() => setTimeout(done))));

/**
 * Presses what is in front once the last press has had its effect. In a browser a press is lost when its target moves under it, so the
 * target is brought into view a picture earlier. A window that comes up later still covers what was found before it, and a click waits
 * for that in vain: then it looks again.
 */
export async function press(target: Locator) {
  // Gives up on an element that is just being replaced; the click waits for the one that follows.
  await target.scrollIntoViewIfNeeded().catch(() => {});
  await drawn(target.page());
  await target.click().catch((error: Error) => {
    const isCovered = /intercepts pointer events(?!.*performing click action)/s.test(error.message);
    if (!isCovered) throw error;
    return target.click();
  });
}

/** Presses a button. */
export const tap = (scope: Scope, name: Name) => press(button(scope, name));
/** Presses what is no button, by its text. */
export const tapText = (scope: Scope, words: Name) => press(text(scope, words));
export const tapTab = (page: Page, name: Name) => press(page.getByRole('tab', { name }).last());
export const choose = (scope: Scope, name: Name) => press(scope.getByRole('radio', { name, exact: true }).last());
export const tick = (page: Page, name: string) => press(page.getByRole('checkbox', { name }).last());

/** Presses a button that was pressed a moment ago: buttons take one press a second. */
export async function tapAgain(scope: Scope, name: Name) {
  await pause(pageOf(scope));
  await tap(scope, name);
}

export async function fillIn(scope: Scope, values: Record<string, string>) {
  for (const [name, value] of Object.entries(values)) await field(scope, name).fill(value);
}

/** The phone's back key. In a browser a dialog takes it only once it has faded in, and until it has faded out. */
export async function pressBack(page: Page) {
  await page.waitForFunction(() => {
    const isFading = document.getAnimations().some((one) => one.playState === 'running' && one.effect?.getTiming().iterations === 1);
    return !isFading && (!document.querySelector('[aria-modal]') || document.querySelector('[aria-modal][role="dialog"]'));
  });
  // The dialog begins to listen in an effect.
  await drawn(page);
  await page.keyboard.press('Escape');
}

export async function swipeLeft(page: Page, words: Name, by = 100) {
  const box = await text(page, words).boundingBox();
  if (!box) throw new Error(`${words} is not on the screen`);
  const [x, y] = [box.x + 20, box.y + 8];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x - by, y, { steps: 8 });
  await page.mouse.up();
}

export const reachRoute = (page: Page, route: string) =>
  page.waitForFunction((name) => (window as { app?: { currentRoute(): string | undefined } }).app?.currentRoute() === name, route);

/** Goes back by the header's arrow, through these routes. All arrows share one guard against double taps. */
export async function backTo(page: Page, ...routes: string[]) {
  for (const route of routes) {
    await tapAgain(page, 'Back');
    await reachRoute(page, route);
  }
}

/** Whatever goes by this name: a control, or a plain text. It waits until there is one. */
export async function pressable(page: Page, name: Name) {
  const roles = ['button', 'tab', 'radio', 'link', 'switch', 'checkbox'] as const;
  const controls = roles.map((role) => page.getByRole(role, { name, exact: true })).reduce((found, more) => found.or(more));
  const target = inFront(controls.or(page.getByText(name, { exact: true }).and(page.locator(UNCOVERED))));
  // Some rows draw their text over their button.
  const isOverlay = await target.evaluate((element) => getComputedStyle(element).pointerEvents === 'none');
  return isOverlay && (await controls.count()) ? inFront(controls) : target;
}

/** `named` gives the name under which an English text is on the screen. */
export async function perform(page: Page, step: Step, named: (english: string) => Name = (english) => english) {
  if ('open' in step) await openRoute(page, step.open, step.params);
  else if ('tap' in step) await press(await pressable(page, named(step.tap)));
  else await field(page, named(step.fill)).fill(step.text);
}

/** Connects to a device over Bluetooth and signs in. The device needs its password first: `withPassword`. */
export async function connectDevice(page: Page, sn: string, role?: Visit['role'], named?: (english: string) => Name) {
  for (const step of toDeviceHome(sn, role)) await perform(page, step, named);
  await reachRoute(page, 'directConnection/home');
}
