// npm run bench: how the overview keeps up with its live values (--live: only that); how long the signed-in owner waits for it, and
// how big the app is, against an empty app with the same libraries.
import { spawnSync } from 'node:child_process';
import { readdirSync, statSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { type Browser, chromium } from '@playwright/test';
import { signIn } from '../e2e/session';
import { startSimulator } from '../simulator/server';
import { benchLive } from './bench-live';
import { launchOptions } from './browser.mjs';
import { prepare, quiet } from './prepare.mjs';

const runs = Number(process.argv.find((word) => /^\d+$/.test(word)) ?? 9);
const slower = 4;
const out = resolve('dist/bench');

function build(name: string, folder: string, platform: 'web' | 'android') {
  const { status, stdout, stderr } = spawnSync(
    process.execPath,
    // With source maps the bytecode carries no notes for debuggers, like that of a released app.
    [resolve('node_modules/expo/bin/cli'), 'export', '--source-maps', '-p', platform, '--output-dir', join(out, `${name}-${platform}`)],
    { cwd: folder, env: { ...process.env, ...quiet, CI: '1' }, encoding: 'utf8' },
  );
  if (status !== 0) throw new Error(`The ${platform} build of ${name} failed:\n${stdout}${stderr}`);
}

const size = (folder: string): number =>
  readdirSync(folder, { recursive: true })
    .map((file) => join(folder, String(file)))
    .filter((file) => /\.(hbc|js|bundle)$/.test(file))
    .reduce((sum, file) => sum + statSync(file).size, 0);

/** Milliseconds from the request for the page until this text of the tab bar and the page above it have been drawn. */
async function start(browser: Browser, app: string, prepared: boolean): Promise<number> {
  const { url, simulator, close } = await startSimulator({ port: 0, app });
  const context = await browser.newContext({ viewport: { width: 375, height: 812 } });
  try {
    const page = await context.newPage();
    await page.goto(`${url}/_simulator/mails`);
    if (prepared) await signIn(page, simulator);
    const control = await context.newCDPSession(page);
    await control.send('Emulation.setCPUThrottlingRate', { rate: slower });
    await page.goto(url, { waitUntil: 'commit' });
    const drawn = await page.waitForFunction(
      () => {
        const texts = document.body?.textContent ?? '';
        return texts.includes('Settings') && texts.includes('Home') && performance.now();
      },
      null,
      { polling: 'raf', timeout: 60_000 },
    );
    return (await drawn.jsonValue()) as number;
  } finally {
    await context.close();
    close();
  }
}

const median = (values: number[]) => [...values].sort((one, other) => one - other)[Math.floor(values.length / 2)];

async function main() {
  prepare();
  console.log('building');
  build('app', '.', 'web');
  const browser = await chromium.launch(launchOptions());
  await benchLive(browser, 'dist/bench/app-web');
  if (process.argv.includes('--live')) return;

  build('empty', 'bench/empty', 'web');
  const times = { app: [] as number[], empty: [] as number[] };
  // In turn, so that whatever else the machine does meets both.
  for (let run = 0; run <= runs; run++) {
    const empty = await start(browser, 'dist/bench/empty-web', false);
    const app = await start(browser, 'dist/bench/app-web', true);
    if (run === 0) continue; // the first one warms up
    times.empty.push(empty);
    times.app.push(app);
  }
  await browser.close();
  const [app, empty] = [median(times.app), median(times.empty)];
  console.log(
    `start, CPU ${slower} times slower, median of ${runs}: ${app.toFixed(0)} ms, empty app ${empty.toFixed(0)} ms: ${(app / empty).toFixed(2)} x (goal 1.25 x)`,
  );
  if (process.argv.includes('--start')) return;

  build('app', '.', 'android');
  build('empty', 'bench/empty', 'android');
  const [big, small] = [size(join(out, 'app-android')), size(join(out, 'empty-android'))];
  const megabytes = (bytes: number) => `${(bytes / 1e6).toFixed(1)} MB`;
  console.log(`Android bundle: ${megabytes(big)}, empty app ${megabytes(small)}: ${(big / small).toFixed(2)} x`);
}

main().then(
  () => process.exit(),
  (error) => {
    console.error(error.message);
    process.exit(1);
  },
);
