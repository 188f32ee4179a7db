// The tour with the phone's components: npm run tour -- --phone
const { mkdirSync, rmSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { tourStops } = require('tsx/cjs/api').require('../tour/pages.ts', __filename);
const phone = require('../../jest.config').projects.find(({ displayName }) => displayName === 'phone');

/**
 * Jest shares out files among its workers, and frees memory between them: so the stops are dealt into files. The first stop of each
 * takes as long as five others, as it loads the app from the disk.
 */
const STOPS_PER_FILE = 44;

const rootDir = join(__dirname, '../..');
const folder = join(rootDir, 'dist/phone-tour');
const titles = tourStops(JSON.parse(process.env.TOUR ?? '{}')).map(({ title }) => title);
rmSync(folder, { recursive: true, force: true });
mkdirSync(folder, { recursive: true });
for (let from = 0; from < titles.length; from += STOPS_PER_FILE) {
  const share = JSON.stringify(titles.slice(from, from + STOPS_PER_FILE));
  writeFileSync(join(folder, `from-${from}.js`), `require('../../e2e/phone-tour/tour').walk(${share});\n`);
}

module.exports = {
  ...phone,
  rootDir,
  runtime: join(__dirname, 'runtime.js'),
  testMatch: ['<rootDir>/dist/phone-tour/*.js'],
  modulePathIgnorePatterns: ['<rootDir>/dist/(?!phone-tour)'],
  setupFiles: [...phone.setupFiles, '<rootDir>/e2e/phone-tour/native.js'],
  // Only ends a stop that hangs: the first one also compiles the app.
  testTimeout: 600_000,
  workerIdleMemoryLimit: '1GB',
  passWithNoTests: true,
};
