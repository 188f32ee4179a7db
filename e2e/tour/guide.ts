// Walks the tour in a browser: for the tests, for the pictures and for the benchmark.
import type { Browser, ConsoleMessage } from '@playwright/test';
import { dismissSeededAnnouncement } from '../../simulator/alarms';
import { startSimulator } from '../../simulator/server';
import type { CloudFault } from '../../simulator/simulator';
import { connectDevice, perform, pressable, reachRoute } from '../actions';
import { installClock } from '../clock';
import { browserPhone, currentRoute, openRoute, pause, signIn, store } from '../session';
import { installProbe, type Probe, type Sight } from './probe';
import { setScene, TOUR_TIME } from './scene';
import { faultyTexts, translationsOf } from './texts';
import type { Step, Stop } from './types';

declare const probe: Probe;

type Options = {
  /** A built app's folder, or the address of a development server. */
  app: string;
  language?: string;
  height?: number;
  /** How long after its start the app is left alone, on its own clock: it fetches the lists of forms after 1 s and mounts the send sheets after 2 s. */
  warmUpMs?: number;
  /** Only ends the wait for a page that hangs, in ms. */
  patience?: number;
  /** Skips the app's waits, and leaves the 3D house, which a browser without a graphics card draws slowly, to the pages that show it. */
  isHurried?: boolean;
};

export type Fault = {
  kind: CloudFault['kind'];
  /** From when on: the opening of the page, or the last of its `steps`. */
  at: 'opening' | 'step';
  /** The calls that meet it, such as "GET /station/1001". Absent: all. */
  calls?: string[];
};

export type Report = {
  /** Empty when the page is sound. */
  problems: string[];
  sight: Sight;
  /** The calls that the cloud got since the page was opened, or since its last step. */
  calls: string[];
};

export type Guide = Awaited<ReturnType<typeof startGuide>>;

/** Where each kind of user starts. These pages make their calls before the tour could open them. */
const homes = ['owner/overview_stack', 'distributor/station', 'loading'];
const SCREENS_WITH_HOUSE = ['StationOverview', 'HomeStyle'];
/** Without the user's detail the app would be at another page altogether. */
const SPARED_CALL = 'GET /app/user/userdetail';
/** The client repeats a lost call after a second. */
const RETRY_MS = 1000;
/** A spinner that outlasts this many seconds of failing calls counts as endless. */
const MOST_RETRIES = 20;
/** A page that polls never stops asking. By then two lost calls in a row have been given up. */
const POLLING_RETRIES = 8;
const literal = (text: string) => text.replace(/[.*+?^${}()|[\]\\/]/g, '\\$&');

/** One browser tab and one simulator for any number of stops. Each visit starts the app anew, so none depends on another. */
export async function startGuide(browser: Browser, options: Options) {
  const { app, language = 'en', height = 812, warmUpMs, patience = 30_000, isHurried } = options;
  const { url, simulator, close } = await startSimulator({ port: 0, app });
  const context = await browser.newContext({ ...browserPhone, viewport: { width: 375, height }, timezoneId: 'Europe/Berlin' });
  // tsx wraps named functions in a helper that the page lacks.
  await context.addInitScript(`{ const __name = (f) => f; (${installClock})(); (${installProbe})(${Date.parse(TOUR_TIME)}); }`);
  const page = await context.newPage();
  page.setDefaultTimeout(patience);

  let errors: string[] = [];
  page.on('pageerror', (error) => errors.push(`uncaught: ${(error.stack ?? error.message).slice(0, 500)}`));
  page.on('console', (line) => {
    if (line.type() === 'error' && !line.text().startsWith('Failed to load resource')) errors.push(`logged: ${line.text().slice(0, 500)}`);
  });
  page.on('request', (request) => {
    if (/^http/.test(request.url()) && !request.url().startsWith(url)) errors.push(`request to the outside: ${request.url()}`);
  });

  const named = (english: string) =>
    language === 'en' ? english : new RegExp(`^(${translationsOf(english, language).map(literal).join('|')})$`);
  const rest = () => page.evaluate(() => probe.rest());

  const letPass = (ms: number, skips = isHurried) =>
    skips ? page.evaluate((time) => probe.skip(time), ms) : page.evaluate((time) => new Promise((done) => setTimeout(done, time)), ms);

  function breakCalls({ kind, calls = ['*'] }: Fault) {
    simulator.faults = [{ match: SPARED_CALL, kind: 'delay' }, ...calls.map((match) => ({ match, kind }))];
  }

  const callsMade = () =>
    [...new Set(simulator.requests.map(({ method, path }) => `${method} ${path}`))].filter((call) => call !== SPARED_CALL);

  /** What the report tells begins here. */
  async function mark(fault?: Fault) {
    if (fault) breakCalls(fault);
    simulator.requests = [];
    await page.evaluate(() => probe.startTiming());
  }

  async function start(stop: Stop, fault?: Fault) {
    await page.goto(`${url}/_simulator/mails`);
    await page.evaluate(() => {
      localStorage.clear();
      sessionStorage.clear();
    });
    setScene(simulator, stop);
    errors = [];
    const homeStyle = SCREENS_WITH_HOUSE.includes(stop.screen) ? 'residence' : 'classic';
    if (stop.account) await signIn(page, simulator, { account: stop.account, look: stop.look, homeStyle });
    await store(page, { plain: { language: { name: language, value: language } } });
    if (fault) breakCalls(fault);
    await page.goto(`${url}/?edition=${stop.edition}`, { timeout: 120_000 });
    await page.waitForFunction((passing) => !passing.includes(probe.sight().route), stop.route === 'loading' ? [''] : ['', 'loading']);
    // A home is open already: what comes later is not its content.
    if (warmUpMs && !homes.includes(stop.route)) {
      await rest();
      await letPass(warmUpMs);
    }
    await rest();
  }

  async function walk(steps: Step[] = [], beforeLast?: () => Promise<void>) {
    for (const [index, step] of steps.entries()) {
      const isRepeat = 'tap' in step && steps.slice(0, index).some((earlier) => 'tap' in earlier && earlier.tap === step.tap);
      await (isRepeat ? pause(page) : rest());
      if (beforeLast && index === steps.length - 1) {
        // The step before may still be at work, and its calls are not those of this one.
        if (isHurried && 'tap' in step) await (await pressable(page, named(step.tap))).click({ trial: true });
        await beforeLast();
      }
      await perform(page, step, named).catch((error) => {
        throw new Error(`${JSON.stringify(step)}: ${error.message.split('\n')[0]}`);
      });
    }
  }

  /** Waits until the page at rest lacks nothing, so that a slow machine only makes it take longer. */
  async function settle(lacks: (sight: Sight) => string[]) {
    for (const end = Date.now() + patience; ; ) {
      await rest();
      const sight = await page.evaluate(() => probe.sight());
      const lacking = lacks(sight);
      if (!lacking.length || errors.length || Date.now() > end) return { sight, lacking };
    }
  }

  /** Lets the app try again until it has given up. A connected device answers in real time, so its time-outs are not skipped. */
  async function outlastRetries(stop: Stop, { kind }: Fault) {
    await rest();
    if (stop.givesUpAfter) await letPass(stop.givesUpAfter);
    for (let round = 0; round < MOST_RETRIES; round++) {
      const asked = simulator.requests.length;
      await letPass(RETRY_MS, isHurried && !stop.device);
      await rest();
      const { isBusy } = await page.evaluate(() => probe.sight());
      const hasGivenUp = simulator.requests.length === asked || round >= (kind === 'drop' ? POLLING_RETRIES : 1);
      if (hasGivenUp && (!isBusy || stop.staysBusy)) return;
    }
  }

  async function open(stop: Stop, fault?: Fault) {
    const isHome = homes.includes(stop.route) && !stop.before;
    await start(stop, isHome ? fault : undefined);
    if (stop.device) await connectDevice(page, stop.device, stop.role, named);
    await goTo(stop, fault);
  }

  async function goTo(stop: Stop, fault?: Fault) {
    if (stop.before) {
      await walk(stop.before, stop.arrives ? () => mark(fault) : undefined);
      if (stop.arrives) return;
      await rest();
    }
    if ((await currentRoute(page)) === stop.route && !stop.params) return;
    await mark(fault);
    await openRoute(page, stop.target.name, stop.target.params);
  }

  function lacksOf(stop: Stop, { route, content, texts, isBusy }: Sight, isBroken: boolean) {
    const shows = !isBroken && language === 'en' && stop.shows;
    return [
      route !== stop.route && !isBroken && !stop.steps && `the app is at "${route}"`,
      isBusy && !stop.staysBusy && 'the spinner never ends',
      !content.length && 'the page is blank',
      shows && !texts.some((text) => text.includes(shows)) && `"${shows}" is not shown`,
    ].filter((lack) => typeof lack === 'string');
  }

  return {
    page,
    /** Opens the stop's page. `alsoLacks` names what else to wait for. */
    async visit(stop: Stop, fault?: Fault, alsoLacks: (sight: Sight) => string[] = () => []): Promise<Report> {
      try {
        await open(stop, fault?.at === 'opening' ? fault : undefined);
        if (stop.steps && fault?.at !== 'opening') {
          await reachRoute(page, stop.route);
          await walk(stop.steps, isHurried ? () => mark(fault) : undefined);
        }
        if (fault) await outlastRetries(stop, fault);
      } catch (error) {
        errors.push(`on the way: ${(error as Error).message.slice(0, 500)}`);
      }
      const { sight, lacking } = await settle((seen) => [...lacksOf(stop, seen, !!fault), ...alsoLacks(seen)]);
      const problems = [
        ...new Set(errors),
        ...lacking,
        ...faultyTexts(sight.texts, stop.allow).map((text) => `shows "${text}"`),
        ...simulator.unknown.map((call) => `the simulator cannot answer ${call}`),
      ];
      return { problems, sight, calls: callsMade() };
    },
    /** Starts the app as this stop needs it, for `openAndClose`. */
    async stay(stop: Stop) {
      await start(stop);
      if (stop.device) await connectDevice(page, stop.device, stop.role, named);
      await rest();
      await page.evaluate(() => probe.keepPages());
    },
    /** Opens the stop's page in the app that is running, and returns to where `stay` has ended. */
    async openAndClose(stop: Stop) {
      errors = [];
      // A reset would take away the connected device.
      if (!stop.device) {
        const sessions = new Map(simulator.sessions);
        setScene(simulator, stop);
        simulator.sessions = sessions;
        for (const account of simulator.accounts) dismissSeededAnnouncement(simulator, account);
      }
      await goTo(stop).catch((error) => errors.push(`on the way: ${error.message.slice(0, 500)}`));
      const { lacking } = await settle((seen) => lacksOf(stop, seen, false));
      const timing = await page.evaluate(() => probe.timing());
      await page.evaluate(() => probe.restorePages());
      await rest();
      return { problems: [...new Set(errors), ...lacking], timing };
    },
    /** Opens the stop's page in the running app and presses all that is there. Gives the calls that the user had no right to, and errors. */
    async trespass(stop: Stop) {
      errors = [];
      const unsent: string[] = [];
      const listen = (line: ConsoleMessage) => line.text().startsWith('Refused before it was sent') && unsent.push(line.text());
      page.on('console', listen);
      await goTo(stop);
      await rest();
      // A page with nothing to offer may have gone back by itself.
      if ((await currentRoute(page)) === stop.route) await page.evaluate(() => probe.pressAll());
      page.off('console', listen);
      await page.evaluate(() => probe.restorePages());
      return [...unsent, ...simulator.refused.splice(0), ...errors];
    },
    /** Ends the fault of the last visit, and tries every way to load its page again. */
    async recover(alsoLacks: (sight: Sight, calls: string[]) => string[]): Promise<Report> {
      simulator.faults = [];
      await mark();
      // The page may come back with a part that has failed too, and has a button of its own.
      for (let round = 0; round < 2; round++) {
        await page.evaluate(() => probe.loadAgain());
        await rest();
        if (!alsoLacks(await page.evaluate(() => probe.sight()), callsMade()).length) break;
      }
      const { sight, lacking } = await settle((seen) => alsoLacks(seen, callsMade()));
      return { problems: [...new Set(errors), ...lacking], sight, calls: callsMade() };
    },
    async picture() {
      await page.evaluate(() => probe.standStill());
      return page.screenshot();
    },
    timing: () => page.evaluate(() => probe.timing()),
    async close() {
      await context.close();
      close();
    },
  };
}
