/*
 * Evaluates the app's configuration under different environment variables and checks the result,
 * or the message that stops it. `settings` writes a file of values and returns the variable that
 * names it, and `configure` loads app.config.ts with such variables. All calls of `settings`
 * overwrite one file, so each result must be used before the next call.
 */
import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { editionOfAppId } from '../src/base/edition';
import { development } from './development';
import { editions } from './editions';

jest.mock('tsx/cjs', () => ({}), { virtual: true });

/**
 * `configure` puts a new object in place of `process.env` and leaves this one unchanged, so
 * handing it back undoes everything.
 */
const environment = process.env;
afterEach(() => {
  process.env = environment;
});

function configure(variables: Record<string, string>) {
  process.env = { ...environment, ...variables };
  let config: { name?: string; runtimeVersion?: string; extra?: { build: { config: Record<string, string> } } } = {};
  // app.config.ts reads the environment while it loads. A fresh module registry makes it run again
  // on each call; a cached copy would keep the first edition.
  jest.isolateModules(() => {
    config = require('../app.config').default;
  });
  return config;
}

const folder = mkdtempSync(join(tmpdir(), 'settings-'));
function settings(change: object) {
  const file = join(folder, 'settings.json');
  // The address is https because app.config.ts demands that wherever the simulator's own value
  // begins with http. `change` replaces whole top-level keys: `gateways: { test }` drops the other
  // three gateways.
  const real = JSON.parse(JSON.stringify(development('https://cloud.example.com')));
  writeFileSync(file, JSON.stringify({ ...real, ...change }));
  return { SETTINGS: file };
}

test('every edition has its name, and one brand code in its settings and its theme', () => {
  for (const edition of Object.keys(editions)) {
    const { name, extra } = configure({ EDITION: edition });
    const { HEADER_KEY, APP_ID } = extra?.build.config ?? {};
    expect([name, HEADER_KEY]).toEqual([editions[edition as 'CRV'].appName, editionOfAppId(APP_ID).headerKey]);
  }
});

// The rows are built before any test runs. A second row that calls `settings` would overwrite the
// file of the first.
test.each([
  [{ EDITION: 'ABC' }, 'EDITION=ABC is unknown. The editions are CRV'],
  [{ SETTINGS: 'missing.json' }, 'missing.json, which does not exist'],
  [settings({ gateways: { test: 'https://a.example' } }), 'lacks "gateways.development"'],
])('a wrong setting stops the build: %p', (variables, message) => {
  expect(() => configure(variables as Record<string, string>)).toThrow(message);
});

test('code over the air is for one edition with its services', () => {
  const versionOf = (variables: Record<string, string>) => configure(variables).runtimeVersion;
  expect(versionOf({ EDITION: 'DRK' })).toBe('1.0.0-DRK');
  expect(versionOf({ EDITION: 'CRV', ...settings({ pushAppId: 'id' }) })).toBe('1.0.0-CRV-pushAppId');
  expect(versionOf({ EDITION: 'CRV', TEST_PACKAGE: 'true' })).toBe('1.0.0-CRV-test');
  // These two share a brand code.
  expect(versionOf({ EDITION: 'YRV' })).not.toBe(versionOf({ EDITION: 'YRV2' }));
});

test('values are checked', () => {
  expect(() => configure(settings({ portal: 'http://plain.example.com' }))).toThrow('"portal"');
  expect(() => configure(settings({ defaultDevicePassword: '12345' }))).toThrow('six digits');
  expect(() => configure(settings({ rootOrg: 'short' }))).toThrow('"short"');
  expect(() => configure(settings({ crashKey: 'ABC' }))).toThrow('"crashKey"');
  // The development value of `updatesUrl` is empty, so the general https check passes it by and
  // its own pattern has to catch this.
  expect(() => configure(settings({ updatesUrl: 'http://plain.example.com', updatesChannel: 'apk' }))).toThrow('"updatesUrl"');
  expect(() => configure(settings({ updatesUrl: 'https://updates.example.com' }))).toThrow('"updatesChannel"');
  expect(configure(settings({})).name).toBe('Corvane');
});
