/*
 * Follows accounts through the app against a simulated cloud: registering, signing in, resetting a
 * password, signing out and deleting the account. Many tests check two things together, the route
 * that is shown and the stored token, because a page can look signed out while a session remains.
 * For races, a request is held before the action that causes it, the user moves on once it has
 * been asked, and then it is answered. Remembered accounts are stored before the app opens, so
 * that it finds them at its start.
 */
import type { Page } from '@playwright/test';
import type { Simulator } from '../simulator/simulator';
import { backTo, button, field, fillIn, press, pressBack, reachRoute, tap, tapAgain, tapText } from './actions';
import { expect, test } from './app';
import { currentRoute, hold, openRoute, pause, store, storedToken } from './session';
import { isHome, signInAs } from './steps';

/**
 * Takes the latest mail of the type, since an earlier code may be in the list too, and gives an
 * empty string when there is none. It looks once without waiting, so callers first wait for the
 * countdown that follows sending.
 */
const newest = (simulator: Simulator, type: string) => simulator.mails.findLast((mail) => mail.type === type)?.code ?? '';

/**
 * Ticks the consent before signing in, so no question about the terms comes up in between. The
 * account field is found by its position, as the first text box, so the sign-in page has to be the
 * first one in the document.
 */
async function signInClassic(page: Page, account: string) {
  await page.getByRole('textbox').first().fill(account);
  await page.getByRole('textbox', { name: 'Password' }).fill('Solar123');
  await page.getByRole('checkbox', { name: 'terms of use' }).check();
  await tap(page, 'Sign in');
}

test('a new owner registers, chooses a look, sets up the account and is still signed in a day later', async ({ app, page }) => {
  await app.open(null);
  await press(page.getByText('Create an account'));
  await tap(page, 'Owner');
  await field(page, 'E-mail address').fill('ann@example.com');
  await press(page.getByText('Send code').last());
  await expect(page.getByText(/Send again in/)).toBeVisible();
  // The repeated password is one character short on purpose. After the complaint that one field
  // alone is filled again, which shows that the code and the other entries survive a failed
  // attempt.
  await fillIn(page, {
    'Code from the e-mail': newest(app.simulator, 'REGISTER_USER'),
    Password: 'Sunny123',
    'Repeat the password': 'Sunny12',
  });
  await press(page.getByRole('checkbox').last());
  await tapAgain(page, 'Create an account');
  await expect(page.getByText('The two passwords differ')).toBeVisible();
  await field(page, 'Repeat the password').fill('Sunny123');
  await tapAgain(page, 'Create an account');
  await expect(page.getByText('Your account is ready')).toBeVisible();

  await signInAs(page, 'ann@example.com', 'Sunny123');
  await press(page.getByRole('button', { name: '3 / 3' }));
  await tap(page, 'Set');
  await press(page.getByText('Country/Region'));
  await field(page, 'Search').fill('Germ');
  await press(page.getByText('Germany'));
  // The time zone is not chosen in this test: it follows from the country, Germany giving
  // UTC+01:00.
  await expect(page.getByText('UTC+01:00')).toBeVisible();
  await press(page.getByText('Date format'));
  await press(page.getByText('DD.MM.YYYY').last());
  await tap(page, 'Yes');
  await isHome(page);

  // A reload drops all that the page held in memory, so reaching home again proves that the
  // session was stored.
  await page.reload();
  await isHome(page);
});

test('a company registers under its parent organisation and signs in as an installer', async ({ app, page }) => {
  // The exact name matters because Playwright otherwise matches parts of names regardless of case,
  // and 'Password' would also find 'Repeat the password'. The last match is taken in case a page
  // underneath has a field of the same name.
  const type = (name: string, text: string) => page.getByRole('textbox', { name, exact: true }).last().fill(text);
  await app.open(null, 'edition=ZPL');
  await press(page.getByText('Create an account'));
  await press(page.getByRole('button', { name: 'Installer or distributor' }));
  await type('Company', 'Sun & Sons');
  await type('Code of the parent organisation', 'TR58AREA');
  await type('Contact person', 'Max');
  await type('Detailed address', 'High Street 1');
  await press(page.getByText('Country/Region'));
  await press(page.getByText('Austria'));
  await type('E-mail address', 'max@example.com');
  await press(page.getByText('Send code'));
  await expect(page.getByText(/Send again in/)).toBeVisible();
  await type('Code from the e-mail', newest(app.simulator, 'REGISTER_DISTRIBUTOR'));
  await type('Password', 'Sunny123');
  await type('Repeat the password', 'Sunny123');
  await press(page.getByRole('checkbox').last());
  await tapAgain(page, 'Create an account');
  await expect(page.getByText('Your account is ready')).toBeVisible();

  await type('E-mail address', 'max@example.com');
  await type('Password', 'Sunny123');
  await tap(page, 'Sign in');
  await press(page.getByRole('button', { name: 'Agree and sign in' }));
  await expect.poll(() => currentRoute(page)).toBe('systemBoot');
});

test('a forgotten password is replaced by mail; the wrong one is refused with a reason', async ({ app, page }) => {
  await app.open(null);
  await signInAs(page, 'owner@example.com', 'Solar999');
  await expect(page.getByText('The account or the password is wrong.')).toBeVisible();

  await press(page.getByText('Forgot password?'));
  await expect(field(page, 'E-mail address')).toHaveValue('owner@example.com');
  await press(page.getByText('Send code').last());
  await expect(page.getByText(/Send again in/)).toBeVisible();
  const pair = { 'New password': 'Winter77', 'Repeat the new password': 'Winter77' };
  // The wrong code is sent with a valid pair of passwords, so the refusal can come from the code
  // alone. Afterwards just the code is replaced, and the passwords already typed are used.
  await fillIn(page, { 'Code from the e-mail': '000000', ...pair });
  await press(page.getByRole('button', { name: 'Complete' }));
  await expect(page.getByText('The code is wrong or has expired.')).toBeVisible();
  await field(page, 'Code from the e-mail').fill(newest(app.simulator, 'RESET_PWD'));
  // The key leads to the two passwords, then on.
  for (let field = 0; field < 3; field++) await page.keyboard.press('Enter');
  await expect.poll(() => currentRoute(page)).toBe('login');
  await expect(field(page, 'Password')).toHaveValue('Winter77');
  await tap(page, 'Sign in');
  const guide = () => expect.poll(() => currentRoute(page)).toBe('/common/guide/home-style');
  await guide();
  // Going back from the choice of a look gives up the sign-in: the token must be gone, not merely
  // the page. The choice was never made, so the next sign-in arrives at the same guide.
  await pressBack(page);
  await expect.poll(() => currentRoute(page)).toBe('login');
  await expect.poll(() => storedToken(page)).toBeNull();
  await signInAs(page, 'owner@example.com', 'Winter77');
  await guide();
  await press(page.getByRole('button', { name: '3 / 3' }));
  await press(page.getByText('Set up later'));
  await isHome(page);
});

test('the back key ends the session also while the set-up is still loading', async ({ app, page }) => {
  await app.open(null);
  // The held file is a script that the set-up page loads on demand. Going back between its request
  // and its answer lets the script arrive when the user has already left, and neither the page nor
  // the token may return.
  const code = await hold(page, '**/ScrollViewSwipe-*.js');
  await signInAs(page, 'owner@example.com', 'Solar123');
  await code.asked;
  await pressBack(page);
  await code.answer();
  await expect.poll(() => currentRoute(page)).toBe('login');
  await expect.poll(() => storedToken(page)).toBeNull();
});

test('an unreachable cloud is told, and the page can be used again', async ({ app, page }) => {
  await app.open(null);
  // The dropped request stands for a cloud out of reach. The fault has no count, so it is taken
  // away by hand before the second try, which uses the entries still in the form.
  app.simulator.faults = [{ match: 'POST /app/user/login', kind: 'drop' }];
  await signInAs(page, 'installer@example.com', 'Solar123');
  await expect(page.getByText(/^The server /)).toBeVisible();
  app.simulator.faults = [];
  await tapAgain(page, 'Sign in');
  await expect.poll(() => currentRoute(page)).toBe('distributor/station');
});

test('an answer that comes after the sign-in page was left begins no session', async ({ app, page }) => {
  await app.open(null);
  const login = await hold(page, '**/app/user/login');
  await signInAs(page, 'installer@example.com', 'Solar123');
  await login.asked;
  await tap(page, 'More');
  await tapText(page, 'Connect to a device on site');
  // The other page must be reached before the answer is let go, or this would be an ordinary
  // sign-in. The enabled button later shows that the abandoned attempt does not keep the form
  // locked.
  await reachRoute(page, 'directConnection/login');
  await login.answer();
  await backTo(page, 'login');
  await expect(button(page, 'Sign in')).toBeEnabled();
  await expect.poll(() => storedToken(page)).toBeNull();
});

test('another site gets none of the accounts and passwords of the former one', async ({ app, page }) => {
  await store(page, { secure: { INTERNATIONAL_STATION: [{ account: 'a@example.com', pwd: 'Solar123', isRemember: true }] } });
  await app.open(null);
  // Proves that the remembered password was filled in at first. Without this, the empty fields at
  // the end would also be found if nothing had ever been loaded.
  await expect(field(page, 'Password')).not.toHaveValue('');
  await openRoute(page, 'login/siteSelect', { site: 'EU' });
  await tapText(page, /China/);
  await expect(field(page, 'E-mail address')).toHaveValue('');
  await expect(field(page, 'Password')).toHaveValue('');
});

test('consent comes first, and its documents lead back to the question', async ({ app, page }) => {
  await app.open(null);
  await field(page, 'E-mail address').fill('installer@example.com');
  // Enter moves from the address to the password, so the keys typed next go into the field that
  // has the focus. The second Enter submits and brings up the question of consent.
  await page.keyboard.press('Enter');
  await page.keyboard.type('Solar123');
  await page.keyboard.press('Enter');
  await press(page.getByRole('link', { name: 'terms of use' }).last());
  await expect(page.frameLocator('iframe').getByText('This page stands for the real one').first()).toBeVisible();
  await press(page.getByRole('button', { name: 'Back' }).last());
  await press(page.getByRole('button', { name: 'Decline' }));
  // The simulator records the requests it gets, so an empty list shows that declining kept the
  // account and the password from being sent at all.
  expect(app.simulator.requests.filter(({ path }) => path.endsWith('/login'))).toEqual([]);
});

test('signing out forgets the session and offers the account again', async ({ app, page }) => {
  await app.open(null);
  await signInAs(page, 'installer@example.com', 'Solar123');
  await expect.poll(() => currentRoute(page)).toBe('distributor/station');
  await press(page.getByRole('tab', { name: 'Settings' }));
  await press(page.getByText('installer@example.com'));
  await press(page.getByText('Language').last());
  await press(page.getByText('Deutsch'));
  await expect(page.getByText('Deutsch')).toBeVisible();
  await expect.poll(() => currentRoute(page)).toBe('/setting/mine');
  // The latest check of the token is examined, since earlier ones carry the former language. It is
  // polled because the request may follow the change of page. English is then restored, as the
  // steps after it look for English names.
  await expect.poll(() => app.simulator.requests.findLast(({ path }) => path === '/common/check_token')?.headers.lang).toBe('de');
  await press(page.getByText('Deutsch'));
  await press(page.getByText('English'));
  await press(page.getByRole('button', { name: 'Sign out' }));
  await expect(field(page, 'E-mail address')).toHaveValue('installer@example.com');
  await page.reload();
  await expect.poll(() => currentRoute(page)).toBe('login');
  await expect.poll(() => storedToken(page)).toBeNull();
});

for (const edition of ['CRV', 'QKS']) {
  test(`a remembered password signs in, and is shown to nobody: ${edition}`, async ({ app, page }) => {
    const remembered = { account: 'installer@example.com', pwd: 'Solar123', isRemember: true };
    await store(page, { secure: { INTERNATIONAL_STATION: [remembered] } });
    await app.open(null, `edition=${edition}`);
    const password = field(page, 'Password');
    // The field must hold something, but no letter or digit: a mask in place of 'Solar123', which
    // contains both.
    await expect(password).toHaveValue(/^[^a-z\d]+$/i);
    await expect(button(page, 'Show password')).toHaveCount(0);
    await password.press('End');
    // A single Backspace empties the whole field, as the mask is no text to be edited character by
    // character. In the same way, typing 'New' below replaces the mask instead of adding to it,
    // and the button to show the password is back.
    await password.press('Backspace');
    await expect(password).toHaveValue('');

    await page.reload();
    await expect(password).not.toHaveValue('');
    await password.press('End');
    await password.pressSequentially('New');
    await tap(page, 'Show password');
    await expect(password).toHaveValue('New');

    // The changes above were never submitted, so the reload brings the mask back. Signing in with
    // it untouched shows that the real password is used behind it.
    await page.reload();
    await expect(password).not.toHaveValue('');
    await page.getByRole('checkbox', { name: 'terms of use' }).last().check();
    await tap(page, 'Sign in');
    await expect.poll(() => currentRoute(page)).toBe('distributor/station');
  });
}

test('a deleted account is gone, also from the sign-in page', async ({ app, page }) => {
  await app.open(null);
  await signInAs(page, 'installer@example.com', 'Solar123');
  await press(page.getByRole('tab', { name: 'Settings' }));
  await press(page.getByText('installer@example.com'));
  await press(page.getByRole('button', { name: 'Delete account' }));
  // The first button opens the question and the last one, with the same name, answers it.
  await press(page.getByRole('button', { name: 'Delete account' }).last());
  await page.getByRole('textbox', { name: 'Password' }).last().fill('Solar123');
  await press(page.getByRole('button', { name: 'Next' }));
  await press(page.getByText('Send code'));
  await expect(page.getByText(/Send again in/)).toBeVisible();
  await page.getByRole('textbox', { name: 'Code from the e-mail' }).last().fill(newest(app.simulator, 'UNREGISTER_USER'));
  await tapAgain(page, 'Complete');
  await expect.poll(() => currentRoute(page)).toBe('login');
  // Signing out leaves the address in the form, as an earlier test shows; deleting the account
  // must clear it as well.
  await expect(field(page, 'E-mail address')).toHaveValue('');
  expect(app.simulator.accounts.some(({ account }) => account.startsWith('installer'))).toBe(false);
});

test('other editions sign in on light pages, also with the demo account', async ({ app, page }) => {
  await app.open(null, 'edition=QKS');
  await tap(page, 'Sign in');
  await expect(page.getByText('Enter your e-mail address')).toBeVisible();
  await expect(page.getByText('Enter your password')).toBeVisible();
  await press(page.getByText('Try the demo'));
  await isHome(page);
});

test('after an expiry the next user is not taken for the former one, even when the sign-in is cut short', async ({ app, page }) => {
  await app.open({ account: 'installer' }, 'edition=YRV');
  // The sessions end in the simulator while the browser still holds its token, so the reload meets
  // an expiry and not a sign-out by the user.
  app.simulator.sessions.clear();
  await page.reload();
  await expect(page.getByRole('button', { name: 'Sign in', exact: true })).toBeVisible();
  // The refusal hits a request after the login itself, so the owner's first sign-in stops halfway,
  // with the installer's former session not long gone. The second attempt after the reload must
  // still end at the owner's home.
  app.simulator.faults = [{ match: 'GET /app/user/check/steps', kind: 'refuse', times: 1 }];
  await signInClassic(page, 'owner@example.com');
  await expect(page.getByText('The server refuses this.')).toBeVisible();
  await page.reload();
  await signInClassic(page, 'owner@example.com');
  await isHome(page);
});

test('a sign-in that goes on behind another page leaves no session once the user is back', async ({ app, page }) => {
  await app.open(null, 'edition=YRV');
  const user = await hold(page, '**/app/user/userdetail*');
  await signInClassic(page, 'owner@example.com');
  await user.asked;
  await openRoute(page, 'directConnection/login');
  await user.answer();
  // The token has to be seen before going back. Without this wait the last check could pass too
  // early, before the sign-in behind the other page had stored anything.
  await expect.poll(() => storedToken(page)).not.toBeNull();
  await backTo(page, 'login');
  await expect.poll(() => storedToken(page)).toBeNull();
});

test('a sign-in goes no further once another site is chosen', async ({ app, page }) => {
  await app.open(null);
  const user = await hold(page, '**/app/user/userdetail*');
  await signInAs(page, 'installer@example.com', 'Solar123');
  await user.asked;
  await openRoute(page, 'login/siteSelect', { site: 'EU' });
  await tapText(page, /China/);
  // The answer comes when the other site is already chosen. In the test above the sign-in went on
  // behind another page; here it has to stop, and no token may be left.
  await user.answer();
  await reachRoute(page, 'login');
  await expect.poll(() => storedToken(page)).toBeNull();
});

test('the set-up asks again for date formats that failed, and leaving it ends the session', async ({ app, page }) => {
  // The formats are refused once, at the first loading. The first press on the row asks for them
  // again, and after a pause the second press opens the list that has arrived.
  app.simulator.faults = [{ match: 'GET /common/dateFormat/type', kind: 'refuse', times: 1 }];
  await app.open({ account: 'newcomer' }, 'edition=YRV');
  await expect(page.getByText('The server refuses this.')).toBeVisible();
  await press(page.getByText('Date format'));
  await pause(page);
  await press(page.getByText('Date format'));
  await press(page.getByText('DD.MM.YYYY').last());
  await pause(page);
  await pressBack(page);
  await expect.poll(() => currentRoute(page)).toBe('login');
  // Both stores are read in one go, so the poll ends when the token and the user's details are
  // gone together; one of them left behind keeps it failing.
  await expect
    .poll(() => page.evaluate(() => [sessionStorage.getItem('secure.token'), localStorage.getItem('userDetail')]))
    .toEqual([null, null]);
});

test('before signing in, a language can be chosen and the last of nine remembered accounts be reached', async ({ app, page }) => {
  // The spread turns the nine letters into nine accounts, a to i. The last one is picked below
  // because it is the one a list that is cut short or cannot be scrolled would hide.
  const accounts = [...'abcdefghi'].map((name) => ({ account: `${name}@example.com`, pwd: '', isRemember: false }));
  await store(page, { secure: { INTERNATIONAL_STATION: accounts } });
  await app.open(null, 'edition=YRV');
  await press(page.getByRole('textbox').first());
  await press(page.getByText('i@example.com'));
  await expect(page.getByRole('textbox').first()).toHaveValue('i@example.com');
  await press(page.getByText('English'));
  await press(page.getByText('Deutsch'));
  await expect.poll(() => currentRoute(page)).toBe('login');
  // The count of alerts is read once and not retried, so the pause gives a late message the time
  // to appear before none is expected.
  await pause(page);
  expect(await page.getByRole('alert').count()).toBe(0);
});

test('the back key returns to the tab that a container was opened at, and then leaves it', async ({ app, page }) => {
  // Within this test the name hides the imported helper. This one presses the back key exactly
  // once and then waits for the route, so an extra step in the history would be noticed.
  const backTo = async (route: string) => {
    await pressBack(page);
    await expect.poll(() => currentRoute(page)).toBe(route);
  };
  await app.open({ account: 'installer' });
  await press(page.getByRole('tab', { name: 'Settings' }));
  await openRoute(page, 'firmware', { screen: '/firmware/history' });
  await expect.poll(() => currentRoute(page)).toBe('/firmware/history');
  // The container was opened from the settings tab, so the first press must return there and not
  // to the station tab where the app began. The second press then leads to the station.
  await backTo('distributor/settings');
  await backTo('distributor/station');
});
