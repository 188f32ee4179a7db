// Makes the native Android project of an edition in a folder of its own, and checks that the settings have arrived in it.
import { spawnSync } from 'node:child_process';
import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { quiet, root, stop } from './prepare.mjs';

const edition = process.env.EDITION ?? 'WXM';
const folder = mkdtempSync(join(tmpdir(), 'native-'));
process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
for (const name of ['package.json', 'app.config.ts', 'tsconfig.json', 'config', 'assets', 'index.ts'])
  cpSync(join(root, name), join(folder, name), { recursive: true });
cpSync(join(root, 'src/theme/brands.ts'), join(folder, 'src/theme/brands.ts'));
symlinkSync(join(root, 'node_modules'), join(folder, 'node_modules'));

const env = { ...process.env, ...quiet, EDITION: edition, CI: '1' };
const expo = join(root, 'node_modules/expo/bin/cli');
const made = spawnSync(process.execPath, [expo, 'prebuild', '-p', 'android', '--no-install'], { cwd: folder, env, encoding: 'utf8' });
const told = `${made.stdout}${made.stderr}`;
if (made.status !== 0) stop(told);

const read = (name) => readFileSync(join(folder, 'android/app', name), 'utf8');
const manifest = read('src/main/AndroidManifest.xml');
const { editions } = await import('../config/editions.ts');
const expected = [
  [read('build.gradle'), `applicationId '${editions[edition].bundleId}'`],
  [read('src/main/res/values/strings.xml'), `>${editions[edition].appName}<`],
  [manifest, 'android:allowBackup="false"'],
  ...['CAMERA', 'BLUETOOTH_SCAN', 'BLUETOOTH_CONNECT', 'ACCESS_FINE_LOCATION', 'POST_NOTIFICATIONS', 'INTERNET'].map((name) => [
    manifest,
    `android:name="android.permission.${name}"`,
  ]),
];
const missing = expected.filter(([text, part]) => !text.includes(part)).map(([, part]) => part);
if (missing.length) stop(`${told}\nThe native project lacks: ${missing.join(', ')}`);
if (/usesCleartextTraffic="true"/.test(manifest)) stop('A released app must not speak plain HTTP.');
