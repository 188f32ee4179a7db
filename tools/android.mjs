// npm run android: builds the app for a phone and installs it. EDITION=YRV picks the brand, SETTINGS=file.json the values of a real build.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { homedir } from 'node:os';
import { join } from 'node:path';
import { prepare, stop } from './prepare.mjs';

const sdk = [
  process.env.ANDROID_HOME,
  process.env.ANDROID_SDK_ROOT,
  join(homedir(), 'Android/Sdk'),
  join(homedir(), 'Library/Android/sdk'),
];
if (!sdk.some((folder) => folder && existsSync(folder)))
  stop('No Android SDK was found. Install Android Studio, or name the SDK: ANDROID_HOME=/path/to/sdk npm run android');

prepare();
const env = { ...process.env, EXPO_NO_TELEMETRY: '1' };
const expo = (...args) => {
  const { status } = spawnSync(process.execPath, ['node_modules/expo/bin/cli', ...args], { stdio: 'inherit', env });
  if (status !== 0) process.exit(status ?? 1);
};
// Made anew, so that nothing of another edition stays in it.
expo('prebuild', '-p', 'android', '--clean', '--no-install');
expo('run:android', ...process.argv.slice(2));
