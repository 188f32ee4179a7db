import { test as base, type ConsoleMessage, expect, type Page } from '@playwright/test';
import { startSimulator } from '../simulator/server';
import type { Simulator } from '../simulator/simulator';
import { installClock } from './clock';
import { browserPhone, type SignIn, signIn } from './session';

type Cloud = { url: string; simulator: Simulator };
type App = {
  /** Opens the app for this person and waits until it has started; without an account nobody is signed in. */
  open(person?: SignIn | null, query?: string): Promise<void>;
  simulator: Simulator;
  url: string;
};

/**
 * The built app with a cloud of its own. Each worker keeps one page and one cloud and clears both between tests: a new page for
 * each test takes several times as long. A test fails when the app asks for anything from outside, or for a path that the
 * simulator does not know; and on any error that is uncaught or that the app reports. A test that provokes one takes it out of `errors`.
 */
export const test = base.extend<{ page: Page; app: App; errors: string[] }, { cloud: Cloud; tab: Page }>({
  cloud: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the pattern
    async ({}, use) => {
      const { url, simulator, close } = await startSimulator({ port: 0, app: process.env.APP ?? 'dist/web', log: console.error });
      await use({ url, simulator });
      close();
    },
    { scope: 'worker' },
  ],
  tab: [
    async ({ browser }, use) => {
      const context = await browser.newContext(browserPhone);
      await context.addInitScript(installClock);
      await use(await context.newPage());
      await context.close();
    },
    { scope: 'worker' },
  ],
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the pattern
  errors: ({}, use) => use([]),
  page: async ({ tab, errors, cloud: { url, simulator } }, use) => {
    const outside: string[] = [];
    const watch = (request: { url(): string }) => {
      if (/^(http|ws)/.test(request.url()) && !request.url().startsWith(url)) outside.push(request.url());
    };
    const uncaught = (error: Error) => errors.push(error.stack ?? error.message);
    const reported = (line: ConsoleMessage) => line.text().startsWith('Unexpected error:') && errors.push(line.text());
    tab.on('request', watch);
    simulator.reset();
    await tab.goto(`${url}/_simulator/mails`);
    await tab.evaluate(() => {
      localStorage.clear();
      sessionStorage.clear();
    });
    tab.on('pageerror', uncaught).on('console', reported);
    await use(tab);
    tab.off('pageerror', uncaught).off('console', reported);
    tab.off('request', watch);
    await tab.unrouteAll({ behavior: 'ignoreErrors' });
    await tab.context().setOffline(false);
    expect(errors, 'errors in the app').toEqual([]);
    expect(outside, 'requests to the outside').toEqual([]);
    expect(simulator.unknown, 'requests that the simulator does not know').toEqual([]);
  },
  app: async ({ page, cloud: { url, simulator } }, use) => {
    await use({
      url,
      simulator,
      async open(person = {}, query = '') {
        if (person) await signIn(page, simulator, person);
        await page.goto(`${url}/?${query}`);
        await page.waitForFunction(() => {
          const { app } = window as { app?: { currentRoute(): string | undefined } };
          return !['', 'loading'].includes(app?.currentRoute() ?? '');
        });
      },
    });
  },
});

/** For tests that set the page's clock. It stays set in a tab, so they get workers of their own: another worker fixture does that. */
export const clockTest = test.extend({ tab: [({ tab }, use) => use(tab), { scope: 'worker' }] });
export { expect };
