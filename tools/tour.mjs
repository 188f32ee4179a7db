// npm run tour: opens every page in each of its looks.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { stop } from './prepare.mjs';

const help = `npm run tour -- [feature…] [options]     uses the last web build, or APP=http://localhost:8081
  --faults         every page again while its calls are refused, dropped, empty, or full of nulls
  --phone          with the phone's components under Jest, in place of the browser; needs no build
  --only Detail    only pages whose route or screen contains this
  --look new       only this look
  --workers 2
  --list           names the pages and opens none`;

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    faults: { type: 'boolean' },
    phone: { type: 'boolean' },
    only: { type: 'string' },
    look: { type: 'string' },
    workers: { type: 'string', default: '2' },
    list: { type: 'boolean' },
    help: { type: 'boolean' },
  },
});
const { faults, phone, only, look, workers, list } = values;
const runner =
  phone && !list
    ? ['node_modules/jest/bin/jest.js', '-c', 'e2e/phone-tour/jest.config.js', `--maxWorkers=${workers}`]
    : ['node_modules/@playwright/test/cli.js', 'test', 'e2e/tour/', list ? '--list' : `--workers=${workers}`];

if (values.help) console.log(help);
else if (phone && faults) stop('Faults are tried in the browser only.');
else if (!list && !phone && !process.env.APP && !existsSync('dist/web/index.html'))
  stop('Build the app first: npx expo export -p web --output-dir dist/web');
else
  process.exitCode = spawnSync(process.execPath, runner, {
    stdio: 'inherit',
    env: { ...process.env, TOUR: JSON.stringify({ of: positionals, faults, only, look }) },
  }).status;
