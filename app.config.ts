import 'tsx/cjs'; // lets the configuration be several TypeScript files
import { existsSync, readFileSync } from 'node:fs';
import type { ExpoConfig } from 'expo/config';
import { type BuildSettings, buildOf, version } from './config/build';
import { development } from './config/development';
import { editions, isEdition } from './config/editions';
import { servicesOf, withServices } from './config/services';
import { brandLooks } from './src/theme/brands';

/** Without the stack, so that the sentence is the last thing on the screen. */
const stop = (message: string): never => {
  throw Object.assign(new Error(`Build settings: ${message}`), { stack: '' });
};

/** SETTINGS names a JSON file with the values of a real build; without it the app talks to the simulator on the developer's machine. */
function readSettings(edition: string): BuildSettings {
  // The emulator reaches the machine that it runs on under this address.
  const simulator = development(process.env.SIMULATOR ?? `http://10.0.2.2:${process.env.SIMULATOR_PORT ?? 8090}`, edition);
  const file = process.env.SETTINGS;
  if (!file) return simulator;
  if (!existsSync(file)) stop(`SETTINGS names ${file}, which does not exist.`);
  let given: Record<string, unknown>;
  try {
    given = JSON.parse(readFileSync(file, 'utf8'));
  } catch (error) {
    return stop(`${file} is not JSON: ${(error as Error).message}`);
  }
  const check = (expected: object, actual: unknown, path: string) => {
    for (const [key, example] of Object.entries(expected)) {
      const name = path + key;
      const value = (actual as Record<string, unknown> | undefined)?.[key];
      if (value === undefined || value === null) stop(`${file} lacks "${name}".`);
      if (Array.isArray(example) ? !Array.isArray(value) : typeof value !== typeof example)
        stop(`"${name}" in ${file} must be ${Array.isArray(example) ? 'a list' : `a ${typeof example}`}.`);
      if (typeof value === 'string' && typeof example === 'string' && /^http/.test(example) && value && !/^https:\/\/[^\s/]+/.test(value))
        stop(`"${name}" in ${file} must be an https address.`);
      if (typeof example === 'object' && !Array.isArray(example)) check(example as object, value, `${name}.`);
    }
  };
  const { developer: _optional, ...needed } = simulator;
  check(needed, given, '');
  const settings = given as unknown as BuildSettings;
  if (!/^\d{6}$/.test(settings.defaultDevicePassword)) stop(`"defaultDevicePassword" in ${file} must have six digits.`);
  for (const code of [settings.rootOrg, ...settings.specialOrgs])
    if (!/^[A-Z\d]{8}$/.test(code)) stop(`the organisation code "${code}" in ${file} must have eight capitals and digits.`);
  if (!/^([a-f\d]{32})?$/.test(settings.crashKey)) stop(`"crashKey" in ${file} must be empty or 32 lowercase hexadecimal characters.`);
  if (!/^(https:\/\/[^\s/]+|$)/.test(settings.updatesUrl)) stop(`"updatesUrl" in ${file} must be empty or an https address.`);
  if (settings.updatesUrl && !settings.updatesChannel) stop(`${file} has an "updatesUrl", and needs an "updatesChannel" too.`);
  return settings;
}

const name = process.env.EDITION ?? 'CRV';
if (!isEdition(name)) throw stop(`EDITION=${name} is unknown. The editions are ${Object.keys(editions).join(', ')}.`);
const build = buildOf(name, readSettings(name), process.env.TEST_PACKAGE === 'true', process.env.DEFAULT_LANGUAGE);
const { config, settings } = build;

// All editions share the mark, white on their own colour.
const mark = './assets/mark.png';
const backgroundColor = brandLooks[config.HEADER_KEY as keyof typeof brandLooks].buttonColor;

const app: ExpoConfig = {
  name: config.APP_NAME,
  slug: 'solar-app',
  version,
  platforms: ['android', 'web'],
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  // All builds ask one address for newer code, and code brings its settings along: only an app's own may reach it.
  runtimeVersion: [version, name, ...(config.TEST_PACKAGE === 'true' ? ['test'] : []), ...servicesOf(settings)].join('-'),
  updates: settings.updatesUrl
    ? // The sign-in page asks the user before newer code is fetched.
      {
        url: settings.updatesUrl,
        requestHeaders: { 'expo-channel-name': settings.updatesChannel },
        checkAutomatically: 'ON_ERROR_RECOVERY',
      }
    : { enabled: false },
  extra: { build },
  android: {
    package: config.BUNDLE_ID,
    versionCode: version.split('.').reduce((code, part) => code * 100 + Number(part), 0),
    adaptiveIcon: { foregroundImage: mark, monochromeImage: mark, backgroundColor },
    // Android restores neither tokens nor the keys that they are encrypted with.
    allowBackup: false,
    permissions: [
      'ACCESS_NETWORK_STATE',
      'ACCESS_WIFI_STATE',
      'CHANGE_WIFI_MULTICAST_STATE',
      'ACCESS_COARSE_LOCATION',
      'ACCESS_FINE_LOCATION',
      'POST_NOTIFICATIONS',
      'FOREGROUND_SERVICE',
    ],
    blockedPermissions: [
      'RECORD_AUDIO',
      'SYSTEM_ALERT_WINDOW',
      // The push client asks for these, and works without them.
      'QUERY_ALL_PACKAGES',
      'ACCESS_BACKGROUND_LOCATION',
      'READ_PHONE_STATE',
      'SCHEDULE_EXACT_ALARM',
      'GET_TASKS',
    ].map((name) => `android.permission.${name}`),
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
  plugins: [
    ['expo-splash-screen', { image: mark, imageWidth: 280, backgroundColor }],
    ['expo-camera', { recordAudioAndroid: false, cameraPermission: `${config.APP_NAME} reads the codes on your devices with the camera.` }],
    ['expo-image-picker', { microphonePermission: false }],
    'expo-location',
    'expo-secure-store',
    'expo-sqlite',
    'expo-font',
    ['react-native-ble-manager', { neverForLocation: true }],
    // Nothing is said about plain HTTP: debug builds allow it by themselves, released apps refuse it.
    'expo-build-properties',
  ],
};

export default withServices(app, settings);
