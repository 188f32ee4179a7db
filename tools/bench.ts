// npm run bench: the app's speed, size and memory.
import { spawnSync } from 'node:child_process';
import { readdirSync, statSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { parseArgs } from 'node:util';
import { type Browser, chromium } from '@playwright/test';
import { benchCabinet } from './bench-cabinet';
import { benchChat } from './bench-chat';
import { benchLive } from './bench-live';
import { benchMemory } from './bench-memory';
import { benchAllPages, benchPages } from './bench-pages';
import { benchStart } from './bench-start';
import { launchOptions } from './browser.mjs';
import { prepare, quiet } from './prepare.mjs';

const help = `npm run bench -- [figure…] [feature…]     without a figure: --live --start --size
  --live      how the overview keeps up with its live values
  --start     how long a signed-in owner waits for the overview, against an empty app with the same libraries
  --size      the Android bundle, against that of the empty app
  --pages     how quickly each page shows its content; with features: all their stops, three times from a fresh start
  --memory    what stays after three rounds through all pages, or those of the features
  --cabinet   a battery cabinet's cells and its live line
  --chat      how smoothly the assistant types a long answer
  --runs 9    how often the start is timed
Times need an idle machine; --size and --memory do not. The device link: npm run bench:link`;

const out = resolve('dist/bench');
const APP = 'dist/bench/app-web';

function build(name: string, folder: string, platform: 'web' | 'android') {
  console.log(`building: ${name}, ${platform}`);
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

function benchSize() {
  build('app', '.', 'android');
  build('empty', 'bench/empty', 'android');
  const [big, small] = [size(join(out, 'app-android')), size(join(out, 'empty-android'))];
  const megabytes = (bytes: number) => `${(bytes / 1e6).toFixed(1)} MB`;
  console.log(`Android bundle: ${megabytes(big)}, empty app ${megabytes(small)}: ${(big / small).toFixed(2)} x`);
}

const inBrowser: Record<string, (browser: Browser, given: { features: string[]; runs: number }) => Promise<void>> = {
  live: (browser) => benchLive(browser, APP),
  start(browser, { runs }) {
    build('empty', 'bench/empty', 'web');
    return benchStart(browser, APP, 'dist/bench/empty-web', runs);
  },
  pages: (browser, { features }) => (features.length ? benchPages(browser, APP, features) : benchAllPages(browser, APP)),
  memory: (browser, { features }) => benchMemory(browser, APP, features),
  cabinet: (browser) => benchCabinet(browser, APP),
  chat: (browser) => benchChat(browser, APP),
};

async function main() {
  const flags = Object.fromEntries([...Object.keys(inBrowser), 'size', 'help'].map((name) => [name, { type: 'boolean' } as const]));
  const { values, positionals } = parseArgs({ allowPositionals: true, options: { ...flags, runs: { type: 'string', default: '9' } } });
  const named = Object.keys(values).filter((name) => name in flags);
  if (named.includes('help')) return console.log(help);
  const figures = named.length ? named : ['live', 'start', 'size'];

  prepare();
  const timed = figures.filter((name) => name in inBrowser);
  if (timed.length) build('app', '.', 'web');
  for (const name of timed) {
    const browser = await chromium.launch(launchOptions());
    await inBrowser[name](browser, { features: positionals, runs: Number(values.runs) }).finally(() => browser.close());
  }
  if (figures.includes('size')) benchSize();
}

main().then(
  () => process.exit(),
  (error) => {
    console.error(error.message);
    process.exit(1);
  },
);
