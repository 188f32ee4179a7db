// npm run bench: how the overview keeps up with its live values (--live: only that); how long the signed-in owner waits for it, and
// how big the app is, against an empty app with the same libraries. --pages [feature…]: how quickly each page shows its content.
// --cabinet: a battery cabinet's cells and its live line.
// --chat: how smoothly the assistant types a long answer.
import { spawnSync } from 'node:child_process';
import { readdirSync, statSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { chromium } from '@playwright/test';
import { benchCabinet } from './bench-cabinet';
import { benchChat } from './bench-chat';
import { benchLive } from './bench-live';
import { benchPages } from './bench-pages';
import { benchStart } from './bench-start';
import { launchOptions } from './browser.mjs';
import { prepare, quiet } from './prepare.mjs';

const runs = Number(process.argv.find((word) => /^\d+$/.test(word)) ?? 9);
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

async function main() {
  prepare();
  console.log('building');
  build('app', '.', 'web');
  const browser = await chromium.launch(launchOptions());
  if (process.argv.includes('--pages')) {
    const features = process.argv.slice(2).filter((word) => /^[a-z]/.test(word));
    return benchPages(browser, 'dist/bench/app-web', features).finally(() => browser.close());
  }
  if (process.argv.includes('--cabinet')) return benchCabinet(browser, 'dist/bench/app-web').finally(() => browser.close());
  if (process.argv.includes('--chat')) return benchChat(browser, 'dist/bench/app-web').finally(() => browser.close());
  await benchLive(browser, 'dist/bench/app-web');
  if (process.argv.includes('--live')) return;

  build('empty', 'bench/empty', 'web');
  await benchStart(browser, 'dist/bench/app-web', 'dist/bench/empty-web', runs);
  await browser.close();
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
