/*
 * Opens pages that throw while React renders them and checks that the damage stays within the
 * page. One case passes a screen a message that cannot become text, the other spoils the stored
 * account that a tab prints. Both look for the error text, leave the page by the app's own
 * controls, and then count the errors caught, since the screen alone does not tell how often
 * rendering failed.
 */
import { tap, tapTab, text } from './actions';
import { expect, test } from './app';
import { currentRoute, openRoute } from './session';

test('a render error stays in its page, which can be tried again or left', async ({ app, page, errors }) => {
  await app.open({ account: 'installer' });
  const home = await currentRoute(page);
  // The page throws when it turns this message into text.
  const openBroken = () => page.evaluate(`app.openRoute('/screens/serverError', { msg: Object.create(null) })`);
  await openBroken();
  await expect(text(page, 'This page could not be shown.')).toBeVisible();
  await tap(page, 'Try again');
  // The error text looks the same before and after the tap, so only a second error proves that the
  // page was rendered again.
  await expect.poll(() => errors.length).toBe(2);
  await tap(page, 'Back');
  await expect.poll(() => currentRoute(page)).toBe(home);

  await openBroken();
  await expect(text(page, 'This page could not be shown.')).toBeVisible();
  // The same route with a usable message must replace the error, without leaving the page first.
  await openRoute(page, '/screens/serverError', { msg: 'Back at noon' });
  await expect(text(page, 'Back at noon')).toBeVisible();
  // Two errors come from the first visit and its retry, one from the second. splice also empties
  // the list.
  expect(errors.splice(0)).toHaveLength(3);
});

test('the tabs stay when one of their pages cannot be rendered', async ({ app, page, errors }) => {
  // The settings tab renders the stored account until the cloud has answered, and React takes no record for a text.
  app.simulator.faults.push({ match: 'GET /app/user/userdetail', kind: 'refuse' });
  await app.open({ account: 'installer' });
  await page.evaluate(() => {
    const user = JSON.parse(localStorage.getItem('userDetail') ?? '{}');
    // Only the account is replaced and the rest of the record kept, so that the other tabs still
    // have what they render.
    localStorage.setItem('userDetail', JSON.stringify({ ...user, account: { no: 'text' } }));
  });
  await page.reload();
  await expect(text(page, 'Farm')).toBeVisible();
  const home = await currentRoute(page);
  const homeTab = await page.getByRole('tab', { selected: true }).last().innerText();
  await tapTab(page, 'Settings');
  await expect(text(page, 'This page could not be shown.')).toBeVisible();
  // The tab's text may have lines before its label, so the last line is taken: "3\nHome" gives
  // "Home".
  await tapTab(page, homeTab.trim().split('\n').at(-1) ?? '');
  await expect.poll(() => currentRoute(page)).toBe(home);
  await expect(text(page, 'Farm')).toBeVisible();
  expect(errors.splice(0)).toHaveLength(1);
});
