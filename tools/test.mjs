// npm test: everything, from a fresh clone on. npm test -- station: the checks, and the tests of that feature.
import { spawn } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { browser } from './browser.mjs';
import { prepare, quiet, stop } from './prepare.mjs';

const features = process.argv.slice(2);
const known = readdirSync('src/screens');
for (const feature of features) if (!known.includes(feature)) stop(`There is no feature "${feature}". There are: ${known.join(', ')}.`);
const isAll = features.length === 0;
const unitFiles = isAll ? [] : ['e2e/tour/', ...features.map((feature) => `src/screens/${feature}/`)];
const e2eFiles = isAll ? [] : ['e2e/tour/', ...features.map((feature) => `e2e/${feature}[-./]`)];

prepare();
const chrome = browser();
mkdirSync('dist', { recursive: true });
for (const file of ['dist/unit.json', 'dist/phone-tour.json', 'dist/e2e.json']) rmSync(file, { force: true });

const results = [];
/** Runs one step; what it prints comes out in one piece when it has failed. */
const step = (name, args, { count, loud } = {}) =>
  new Promise((done) => {
    const from = Date.now();
    const child = spawn(process.execPath, args, {
      stdio: loud ? 'inherit' : 'pipe',
      env: { ...process.env, ...quiet, CI: '1', TOUR: JSON.stringify({ of: features }), ...(chrome && { CHROME_PATH: chrome }) },
    });
    let told = '';
    for (const stream of [child.stdout, child.stderr]) stream?.on('data', (text) => (told += text));
    child.on('close', (code) => {
      const [passed, failed] = count?.() ?? [code === 0 ? 1 : 0, 0];
      results.push({ name, ok: code === 0, passed, failed: code === 0 ? failed : Math.max(1, failed) });
      if (code !== 0) console.log(`\n${told.trim()}`);
      console.log(`${code === 0 ? 'ok    ' : 'FAILED'} ${name} ${((Date.now() - from) / 1000).toFixed(1)} s`);
      done(code === 0);
    });
  });
const read = (file, pick) => () => (existsSync(file) ? pick(JSON.parse(readFileSync(file, 'utf8'))) : [0, 1]);
const modules = (script) => `node_modules/${script}`;
const exported = (platform) => [modules('expo/bin/cli'), 'export', '-p', platform, '--output-dir', `dist/${platform}`];

const jest = (name, report, args) =>
  step(name, [modules('jest/bin/jest.js'), ...args, '--silent', '--maxWorkers=4', '--json', `--outputFile=${report}`], {
    count: read(report, (r) => [r.numPassedTests, r.numFailedTests + r.numRuntimeErrorTestSuites]),
  });

// Two lines of work side by side, so that eight cores are enough.
const [built] = await Promise.all([
  (async () => {
    const web = await step('web build', exported('web'));
    if (isAll) await step('Android bundle', exported('android'));
    return web;
  })(),
  (async () => {
    await Promise.all([
      step('lint, cycles', [modules('@biomejs/biome/bin/biome'), 'check', '--diagnostic-level=warn']),
      step('floors', ['tools/floors.mjs']),
      step('types, phone', [modules('typescript/bin/tsc'), '--noEmit']),
      step('types, browser', [modules('typescript/bin/tsc'), '--noEmit', '-p', 'tsconfig.web.json']),
      step('texts', ['tools/texts.mjs']),
      isAll && step('native project', ['--import', 'tsx', 'tools/native.mjs']),
    ]);
    await jest('unit tests', 'dist/unit.json', unitFiles);
    await jest('phone tour', 'dist/phone-tour.json', ['-c', 'e2e/phone-tour/jest.config.js']);
  })(),
]);
if (built)
  await step('end-to-end tests', [modules('@playwright/test/cli.js'), 'test', ...e2eFiles], {
    loud: true,
    count: read('dist/e2e.json', ({ stats }) => [stats.expected + stats.flaky, stats.unexpected]),
  });

const sum = (key) => results.reduce((total, result) => total + result[key], 0);
const failed = results.filter(({ ok }) => !ok).map(({ name }) => name);
if (failed.length) console.log(`failed: ${failed.join(', ')}`);
console.log(`${sum('passed')} passed, ${sum('failed')} failed`);
process.exitCode = failed.length ? 1 : 0;
