import { tap, text } from './actions';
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
  await expect.poll(() => errors.length).toBe(2);
  await tap(page, 'Back');
  await expect.poll(() => currentRoute(page)).toBe(home);

  await openBroken();
  await expect(text(page, 'This page could not be shown.')).toBeVisible();
  await openRoute(page, '/screens/serverError', { msg: 'Back at noon' });
  await expect(text(page, 'Back at noon')).toBeVisible();
  expect(errors.splice(0)).toHaveLength(3);
});
