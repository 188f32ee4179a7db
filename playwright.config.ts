import { defineConfig } from '@playwright/test';
import { launchOptions } from './tools/browser.mjs';

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/setup.ts',
  outputDir: 'dist/e2e',
  fullyParallel: true,
  workers: 4,
  timeout: 30_000,
  expect: { timeout: 10_000 },
  reporter: [['line'], ['json', { outputFile: 'dist/e2e.json' }]],
  use: { actionTimeout: 8_000, launchOptions: launchOptions(`${__dirname}/dist/e2e-camera.y4m`) },
});
