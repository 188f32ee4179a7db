// npm test: everything, from a fresh clone on. npm test -- station: the checks, and the tests of that feature.
import { spawn } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { constants, setPriority } from 'node:os';
import { browser } from './browser.mjs';
import { prepare, quiet, stop } from './prepare.mjs';

const features = process.argv.slice(2);
const known = readdirSync('src/screens');
for (const feature of features) if (!known.includes(feature)) stop(`There is no feature "${feature}". There are: ${known.join(', ')}.`);
const isAll = features.length === 0;
// A page can be right and its register wrong, so the devices' own tests and the rights go with every feature.
const unitFiles = isAll
  ? []
  : ['e2e/tour/', 'src/device/', 'simulator/rights.test', ...features.map((feature) => `src/screens/${feature}/`)];
const e2eFiles = isAll ? [] : ['e2e/tour/', ...features.map((feature) => `e2e/${feature}[-./]`)];

prepare();
const chrome = browser();
mkdirSync('dist', { recursive: true });
for (const file of ['dist/unit.json', 'dist/phone-tour.json', 'dist/e2e.json']) rmSync(file, { force: true });

const results = [];
/** Runs one step; what it prints comes out in one piece when it has failed. */
const step = (name, args, { count, loud, isPatient } = {}) =>
  new Promise((done) => {
    const from = Date.now();
    const child = spawn(process.execPath, args, {
      stdio: loud ? 'inherit' : 'pipe',
      env: { ...process.env, ...quiet, CI: '1', TOUR: JSON.stringify({ of: features }), ...(chrome && { CHROME_PATH: chrome }) },
    });
    if (isPatient && child.pid) setPriority(child.pid, constants.priority.PRIORITY_BELOW_NORMAL);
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
    isPatient: true,
  });

const checks = () =>
  Promise.all([
    step('lint, cycles', [modules('@biomejs/biome/bin/biome'), 'check', '--diagnostic-level=warn']),
    step('floors', ['tools/floors.mjs']),
    step('types, phone', [modules('typescript/bin/tsc'), '--noEmit']),
    step('types, browser', [modules('typescript/bin/tsc'), '--noEmit', '-p', 'tsconfig.web.json']),
    step('texts', ['tools/texts.mjs']),
    isAll && step('native project', ['--import', 'tsx', 'tools/native.mjs']),
  ]);
const endToEnd = () =>
  step('end-to-end tests', [modules('@playwright/test/cli.js'), 'test', ...e2eFiles], {
    loud: true,
    count: read('dist/e2e.json', ({ stats }) => [stats.expected + stats.flaky, stats.unexpected]),
  });

// The end-to-end tests take longest and wait for a browser most of the time: all else runs beside them and takes what they leave.
await Promise.all([
  step('web build', exported('web')).then((isBuilt) => isBuilt && endToEnd()),
  checks().then(() => isAll && step('Android bundle', exported('android'), { isPatient: true })),
  (async () => {
    await jest('unit tests', 'dist/unit.json', unitFiles);
    await jest('phone tour', 'dist/phone-tour.json', ['-c', 'e2e/phone-tour/jest.config.js']);
  })(),
]);

const sum = (key) => results.reduce((total, result) => total + result[key], 0);
const failed = results.filter(({ ok }) => !ok).map(({ name }) => name);
if (failed.length) console.log(`failed: ${failed.join(', ')}`);
console.log(`${sum('passed')} passed, ${sum('failed')} failed`);
process.exitCode = failed.length ? 1 : 0;
