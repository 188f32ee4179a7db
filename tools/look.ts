// npm run look -- <route>: a picture of any page at 375 x 812.
import { existsSync, mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';
import { browserPhone, currentRoute, openRoute, signIn } from '../e2e/session';
import { tourStops } from '../e2e/tour/pages';
import { startSimulator } from '../simulator/server';
import { launchOptions } from './browser.mjs';
import { lookAtSheet } from './look-sheet';

const help = `npm run look -- <route> [options]       "home" is where the account's app starts
  --params '{"id": 1}'     parameters of the route
  --account owner          owner, installer, demo, newcomer, or none for a person who has not signed in
  --seed standard          the simulator's seed
  --look classic           classic or new
  --edition CRV            the brand
  --language en
  --time 2026-06-15T12:00  stops the clock of the app and the simulator (the page's own time zone)
  --fault 'GET /app/user/userdetail=refuse'   also delay:3000, status:503, empty, nulls, hollow, half, drop; may be repeated
  --phone '{"ip": "10.10.100.5"}'   what the phone is like: also bluetooth "off", permissions {"CAMERA": "blocked"}
  --tap 'Save'             taps a text; --type 'Name=Barn' fills a field by its label or placeholder; --back; --scroll 400;
                           --pause 500: steps run in the order given
  --wait 600               how long the page may settle before the picture, in ms
  --height 812             a higher window shows more of a long page
  --out look.png           where the picture goes; default /tmp/look/<route>.png
  --texts                  prints the texts on the page

npm run look -- --feature station [options]     all its pages on one sheet, opened as the tour opens them
  --only Detail            only pages whose route or screen contains this
  --look, --language, --height, --out             as above; without --look, both`;

/**
 * The values serve the settings, the tokens serve the steps: only the tokens keep the order in
 * which different options were typed. Everything but the switches arrives as text and is converted
 * where it is used. An unknown option throws here, before main starts.
 */
const { values, positionals, tokens } = parseArgs({
  allowPositionals: true,
  tokens: true,
  options: {
    params: { type: 'string', default: '{}' },
    account: { type: 'string', default: 'owner' },
    seed: { type: 'string', default: 'standard' },
    look: { type: 'string' },
    feature: { type: 'string', multiple: true },
    only: { type: 'string' },
    edition: { type: 'string' },
    language: { type: 'string' },
    time: { type: 'string' },
    fault: { type: 'string', multiple: true, default: [] },
    phone: { type: 'string', default: '{}' },
    tap: { type: 'string', multiple: true },
    type: { type: 'string', multiple: true },
    scroll: { type: 'string', multiple: true },
    pause: { type: 'string', multiple: true },
    back: { type: 'boolean', multiple: true },
    wait: { type: 'string', default: '600' },
    height: { type: 'string', default: '812' },
    out: { type: 'string' },
    texts: { type: 'boolean' },
    help: { type: 'boolean' },
  },
});

/**
 * Two features share one sheet, named after both: "station" and "alarm" go to
 * /tmp/look/station-alarm.png. The browser is closed whether or not the sheet succeeds, and an
 * error still reaches the caller.
 */
async function lookAtFeatures(features: string[], app: string) {
  const { only, look, language, height, out = `/tmp/look/${features.join('-')}.png` } = values;
  const stops = tourStops({ of: features, only, look });
  const browser = await chromium.launch(launchOptions());
  await lookAtSheet(browser, stops, { app, language, height: Number(height), out }).finally(() => browser.close());
}

async function main() {
  const [route] = positionals;
  // A route or a feature is required; with neither, the help is the answer. When both are given,
  // the feature wins and the route is ignored.
  if (values.help || !(route || values.feature)) return console.log(help);
  const params = JSON.parse(values.params);

  const development = `http://localhost:${process.env.PORT ?? 8081}`;
  // A running development server is preferred, as it has the latest sources. A refused connection
  // or three seconds of silence counts as not running, and then the built app in dist/web has to
  // be there.
  const running = await fetch(`${development}/status`, { signal: AbortSignal.timeout(3000) }).then(
    (reply) => reply.ok,
    () => false,
  );
  if (!running && !existsSync('dist/web/index.html')) throw new Error('Start the app first (npm start).');
  const app = running ? development : 'dist/web';
  if (values.feature) return lookAtFeatures(values.feature, app);

  // Port 0 lets the system pick a free port, so this simulator does not collide with one that is
  // already running; the address to open comes back as url.
  const { simulator, url, close } = await startSimulator({ port: 0, app, log: console.error });
  // A time without a zone is read in the time zone of this process and handed over in UTC: at two
  // hours ahead, 12:00 becomes 10:00Z. Without --time the value stays undefined.
  simulator.reset({ seed: values.seed, time: values.time && new Date(`${values.time}`).toISOString() });
  Object.assign(simulator.phone, JSON.parse(values.phone));
  // Splits at the equals sign and then at the colon. "GET /a=status:503" becomes match "GET /a",
  // kind "status", status 503; "GET /a=delay:3000" gets ms 3000, and "GET /a=refuse" gets ms 0. A
  // text without an equals sign throws.
  simulator.faults = values.fault.map((text) => {
    const [match, action] = text.split('=');
    const [kind, number] = action.split(':');
    return { match, kind: kind as 'delay', ...(kind === 'status' ? { status: Number(number) } : { ms: Number(number ?? 0) }) };
  });

  const browser = await chromium.launch(launchOptions());
  try {
    const context = await browser.newContext({ ...browserPhone, viewport: { width: 375, height: Number(values.height) } });
    const page = await context.newPage();
    // Limits each step to five seconds, so that a --tap on a text that is not there fails soon.
    // The first opening of the app sets its own, longer limit.
    page.setDefaultTimeout(5000);
    // Errors of the page go to the terminal but do not stop the run: the picture of a broken page
    // is often what is wanted.
    page.on('pageerror', (error) => console.error(`page error: ${error.stack ?? error.message}`));
    page.on('console', (line) => {
      if (line.type() === 'error') console.error(`console: ${line.text().slice(0, 600)}`);
    });
    // Has to come before the first page is opened, so that the app never sees the real time. Only
    // the date stands still; timers go on, and so the waits below still work.
    if (values.time) await page.clock.setFixedTime(new Date(values.time));

    // The session goes into the storage of the page's own address, before the app starts.
    await page.goto(`${url}/_simulator/mails`);
    if (values.account !== 'none')
      await signIn(page, simulator, {
        account: values.account,
        look: values.look as 'new',
        homeStyle: 'residence',
        language: values.language,
      });
    // Options that were not given add nothing to the address, instead of arriving as the text
    // "undefined".
    const edition = new URLSearchParams({
      ...(values.edition && { edition: values.edition }),
      ...(values.language && { language: values.language }),
    });
    // Two minutes, because a development server may have to bundle the whole app before it answers
    // the first visit.
    await page.goto(`${url}/?${edition}`, { timeout: 120_000 });
    const started = Date.now();
    // Asks every 50 ms until the app names a route other than "loading". After 15 seconds it says
    // where the app hangs and goes on, so that the picture shows that state.
    for (let name = ''; !name || name === 'loading'; name = await currentRoute(page)) {
      if (Date.now() - started > 15_000) {
        console.error(`The app is still at "${name || 'nothing'}" after 15 s.`);
        break;
      }
      await page.waitForTimeout(50);
    }
    // The start page needs no navigation. For other routes the app may end up elsewhere, for
    // example by redirecting; that is reported, and the picture is taken all the same.
    if (route !== 'home') {
      await openRoute(page, route, params);
      await page.waitForTimeout(100);
      const now = await currentRoute(page);
      if (now !== route) console.error(`The app shows "${now}", not "${route}".`);
    }
    await page.waitForTimeout(Number(values.wait));

    // Walks through the options as typed, so "--tap Edit --type Name=Barn --tap Save" runs in just
    // that order. Settings such as --look pass by here too; they reach the final continue and cost
    // no waiting time.
    for (const token of tokens) {
      if (token.kind !== 'option') continue;
      const text = token.value ?? '';
      // The text may be visible or only the name of a button. Playwright refuses to click when
      // several elements match, so the last one in the document is taken.
      if (token.name === 'tap')
        await page
          .getByText(text, { exact: true })
          .or(page.getByRole('button', { name: text, exact: true }))
          .last()
          .click();
      else if (token.name === 'type') {
        // Only the first equals sign separates label and value: "Key=a=b" fills "a=b" into the
        // field Key.
        const [label, ...rest] = text.split('=');
        await page.getByLabel(label).or(page.getByPlaceholder(label)).last().fill(rest.join('='));
      } else if (token.name === 'back') await page.keyboard.press('Escape');
      else if (token.name === 'scroll') {
        // The wheel acts on what lies under the mouse, so the mouse first moves to the middle of
        // the 375 wide page.
        await page.mouse.move(187, 500);
        await page.mouse.wheel(0, Number(text));
      } else if (token.name === 'pause') await page.waitForTimeout(Number(text));
      else continue;
      // Lets the page react before the next step or the picture.
      await page.waitForTimeout(400);
    }

    // Slashes at both ends are dropped and the rest is made fit for a file name: "/station/detail"
    // gives /tmp/look/station-detail.png.
    const out = values.out ?? `/tmp/look/${route.replace(/^\/|\/$/g, '').replace(/\W+/g, '-')}.png`;
    mkdirSync(dirname(out), { recursive: true });
    await page.screenshot({ path: out });
    console.log(`${out}  (${await currentRoute(page)})`);
    if (values.texts) console.log(await page.locator('body').innerText());
  } finally {
    await browser.close();
    close();
  }
}

// Exits explicitly, so that a connection or timer left open cannot keep the command hanging. Of an
// error only the message is printed, and the exit code is 1.
main().then(
  () => process.exit(process.exitCode),
  (error) => {
    console.error(error.message);
    process.exit(1);
  },
);
