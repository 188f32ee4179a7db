import { availableParallelism, totalmem } from 'node:os';
import { defineConfig } from '@playwright/test';
import { testOptions } from './tools/browser.mjs';

const cores = availableParallelism();
/** A worker, with its browser and its cloud, takes about 1 GB, and the unit tests run beside them. */
const room = Math.max(1, Math.floor(totalmem() / 2 ** 31));

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.spec.ts',
  globalSetup: './e2e/setup.ts',
  outputDir: 'dist/e2e',
  fullyParallel: true,
  workers: Math.min(room, Math.max(cores - 2, Math.min(4, cores))),
  // How quick the app is, the benchmark tells: these only end a test that hangs, also on a machine that is busy with other work.
  timeout: 120_000,
  expect: { timeout: 30_000 },
  // Only the whole run tries a failed test once more, and names it as flaky at its end: that is a race to be mended.
  retries: process.env.CI ? 1 : 0,
  reporter: [['line'], ['json', { outputFile: 'dist/e2e.json' }]],
  use: { actionTimeout: 30_000, launchOptions: testOptions(`${__dirname}/dist/e2e-camera.y4m`) },
});
