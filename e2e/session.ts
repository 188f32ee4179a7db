import type { Page, Route } from '@playwright/test';
import { dismissSeededAnnouncement } from '../simulator/alarms';
import { userDetail } from '../simulator/cloud/account';
import type { Simulator } from '../simulator/simulator';
import type { PageClock } from './clock';

export type SignIn = {
  /** "owner", "installer", "demo" or another account of the seed. */
  account?: string;
  look?: 'new' | 'classic';
  /** The new look's picture of a station: the house, or the flat diagram. */
  /** "residence" is the house: without a graphics card the browser draws it slowly, so only tests of it ask for it. */
  homeStyle?: 'residence' | 'classic';
  language?: string;
};

/** The browser's window and rights, as those of a phone in Munich. */
export const browserPhone = {
  viewport: { width: 375, height: 812 },
  permissions: ['camera', 'geolocation', 'clipboard-read', 'clipboard-write'],
  geolocation: { latitude: 48.137, longitude: 11.575 },
};

/** Puts a session into the browser's storage before the app starts, as if this person had signed in earlier. */
export async function signIn(
  page: Page,
  simulator: Simulator,
  { account = 'owner', look = 'classic', homeStyle = 'classic', language }: SignIn = {},
) {
  const user = simulator.accounts.find((one) => one.account.split('@')[0] === account);
  if (!user) throw new Error(`There is no account "${account}". There are: ${simulator.accounts.map((one) => one.account).join(', ')}`);
  dismissSeededAnnouncement(simulator, user);
  await store(page, {
    secure: { token: simulator.signIn(user) },
    plain: {
      loginUserType: user.userType,
      userDetail: userDetail(user, simulator),
      useNewUI: look === 'new',
      ...(language && { language: { name: language, value: language } }),
    },
  });
  // Stored as plain text, not as JSON.
  await page.evaluate((style) => localStorage.setItem('homeStyle', style), homeStyle);
}

export async function store(page: Page, values: { secure?: Record<string, unknown>; plain?: Record<string, unknown> }) {
  const write = ({ secure = {}, plain = {} }: typeof values) => {
    for (const [key, value] of Object.entries(secure)) sessionStorage.setItem(`secure.${key}`, JSON.stringify(value));
    for (const [key, value] of Object.entries(plain)) localStorage.setItem(key, JSON.stringify(value));
  };
  await page.evaluate(write, values);
}

/** The app writes its storage after it has shown what follows: ask until it is as expected. */
export const storedToken = (page: Page) => page.evaluate(() => sessionStorage.getItem('secure.token'));

/** Opens a route of the app's stack by its name. */
export async function openRoute(page: Page, name: string, params: object = {}) {
  await page.evaluate(
    ([route, given]) => (window as never as { app: { openRoute(name: string, params: object): void } }).app.openRoute(route, given),
    [name, params] as const,
  );
}

/**
 * Lets the second pass in which a button takes no other press: sets the page's clock forward, or waits while a device is connected.
 * It ends with a timer of the page, which comes after the one that the last press has started.
 */
export const pause = (page: Page) =>
  page.evaluate(() => {
    const over = new Promise((done) => setTimeout(done, 1000));
    const { clock } = window as { clock?: PageClock };
    if (clock && !clock.hasDevice()) clock.skip(1000);
    return over;
  });

/** No timer of the app runs until the phone is taken up again, `ms` later. */
export const lockPhone = (page: Page) => page.evaluate('clock.lock()');
export const unlockPhone = (page: Page, ms: number) => page.evaluate(`clock.unlock(${ms})`);

function signal() {
  let send = () => {};
  const sent = new Promise<void>((done) => {
    send = done;
  });
  return { send, sent };
}

/** Keeps back the answer to the next such call: the call is there when `asked`, and `answer()` lets the answer go. */
export async function hold(page: Page, calls: string) {
  const [asked, allowed, answered] = [signal(), signal(), signal()];
  const keep = async (route: Route) => {
    asked.send();
    const response = await route.fetch();
    await allowed.sent;
    await route.fulfill({ response });
    answered.send();
  };
  await page.route(calls, keep, { times: 1 });
  return {
    asked: asked.sent,
    answer() {
      allowed.send();
      return answered.sent;
    },
  };
}

/** Loses the answer to the next such call, which the server carries out a second later. */
export async function loseAnswer(page: Page, calls: string) {
  const lose = async (route: Route) => {
    await route.fulfill({ status: 504 });
    setTimeout(() => page.request.fetch(route.request()), 1000);
  };
  await page.route(calls, lose, { times: 1 });
}

export const currentRoute = (page: Page) =>
  page.evaluate(() => (window as { app?: { currentRoute(): string | undefined } }).app?.currentRoute() ?? '');
