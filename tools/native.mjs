// Makes the native Android project in folders of its own, with and without the services' keys, and checks that the settings have arrived.
import { execFile } from 'node:child_process';
import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { quiet, root, stop } from './prepare.mjs';

const { editions } = await import('../config/editions.ts');
const { development } = await import('../config/development.ts');
const { servicePackages } = await import('../config/services.ts');

/**
 * The checks below look for these texts in the made project. They also compare with this very
 * object by identity, so a copy of it would count as "without keys".
 */
const keys = {
  crashKey: '0123456789abcdef0123456789abcdef',
  pushAppId: 'PushAppIdOfTheCheck',
  updatesUrl: 'https://updates.example.com/manifest',
  updatesChannel: 'production-aab',
};

/**
 * Sets up a small copy of the app in a temporary folder, lets Expo make the Android project there
 * and asks which packages get linked. The clone itself stays untouched. Returns a reader for the
 * made files and the list of linked packages.
 */
async function makeProject(edition, given) {
  const folder = mkdtempSync(join(tmpdir(), 'native-'));
  // Tied to the exit of the process, since stop() ends it at once and a finally would not run
  // then. The removal has to be synchronous, as nothing asynchronous finishes in an exit handler.
  process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
  for (const name of ['package.json', 'app.config.ts', 'tsconfig.json', 'config', 'assets', 'index.ts', 'src/theme/brands.ts'])
    cpSync(join(root, name), join(folder, name), { recursive: true });
  // A link spares copying all packages for each project.
  symlinkSync(join(root, 'node_modules'), join(folder, 'node_modules'));
  // The later spread wins: given keys replace the development settings of the same name, and with
  // {} those settings stay as they are.
  writeFileSync(join(folder, 'settings.json'), JSON.stringify({ ...development('https://cloud.example.com'), ...given }));

  const env = { ...process.env, ...quiet, EDITION: edition, SETTINGS: 'settings.json', CI: '1' };
  // Runs one of Expo's scripts with the Node that runs this tool. If it fails, its whole output is
  // printed and the check ends, for all projects together.
  const run = (script, ...args) =>
    promisify(execFile)(process.execPath, [join(root, 'node_modules/expo/bin', script), ...args], { cwd: folder, env }).catch((error) =>
      stop(`${error.stdout}${error.stderr}`),
    );
  await run('cli', 'prebuild', '-p', 'android', '--no-install');
  const read = (name) => readFileSync(join(folder, 'android', name), 'utf8');

  /** Asks what Gradle would ask, with the words that the project hands it. */
  const ask = async (command, words, ...before) => {
    // Takes the list out of the Gradle file, where it has single quotes, and reads it as JSON:
    // ['a', 'b'] becomes two arguments. When the words are not found the list is empty, and then
    // the option before it is left out too, since it would have no value.
    const given = JSON.parse(read('settings.gradle').match(words)?.[1].replaceAll("'", '"') ?? '[]');
    return JSON.parse((await run('autolinking', command, '-p', 'android', '--json', ...(given.length ? before : []), ...given)).stdout);
  };
  const [{ dependencies }, { modules }] = await Promise.all([
    ask('react-native-config', /rnConfigCommand \+ (\[.*\])/),
    ask('resolve', /expoAutolinking\.exclude = (\[.*\])/, '--exclude'),
  ]);
  // React Native's packages and Expo's modules are found by two different commands; the rules need
  // just one list of names.
  return { read, linked: [...Object.keys(dependencies), ...modules.map(({ packageName }) => packageName)] };
}

async function faultsOf(edition, given) {
  const { read, linked } = await makeProject(edition, given);
  const manifest = read('app/src/main/AndroidManifest.xml');
  // The services belong only to CRV with keys, whereas updates belong to every edition with keys.
  // The project of another edition therefore checks that its keys alone do not bring the services
  // in.
  const hasServices = edition === 'CRV' && given === keys;
  const hasUpdates = given === keys;
  const permission = (name) => `android:name="android.permission.${name}"`;
  /** Where to look, for what, and whether it belongs there. */
  const rules = [
    [read('app/build.gradle'), `applicationId '${editions[edition].bundleId}'`, true],
    [read('app/src/main/res/values/strings.xml'), `>${editions[edition].appName}<`, true],
    [manifest, 'android:allowBackup="false"', true],
    [manifest, 'usesCleartextTraffic="true"', false],
    ...['CAMERA', 'BLUETOOTH_SCAN', 'BLUETOOTH_CONNECT', 'ACCESS_FINE_LOCATION', 'POST_NOTIFICATIONS', 'INTERNET'].map((name) => [
      manifest,
      permission(name),
      true,
    ]),
    ...['QUERY_ALL_PACKAGES', 'ACCESS_BACKGROUND_LOCATION'].map((name) => [manifest, `${permission(name)} tools:node="remove"`, true]),
    // Else Android finds no Bluetooth device while the phone's location is off. The map needs the permission all the same.
    [manifest, `${permission('BLUETOOTH_SCAN')} android:usesPermissionFlags="neverForLocation"`, true],
    [manifest, `${permission('ACCESS_FINE_LOCATION')}/>`, true],
    [manifest, `"GETUI_APPID" android:value="${keys.pushAppId}"`, hasServices],
    [manifest, 'updates.ENABLED" android:value="true"', hasUpdates],
    [manifest, keys.updatesUrl, hasUpdates],
    [manifest, keys.updatesChannel, hasUpdates],
    ...['react-native-ble-manager', 'react-native-wifi-reborn', 'expo-camera'].map((name) => [linked, name, true]),
    ...Object.values(servicePackages).flatMap((names) => names.map((name) => [linked, name, hasServices])),
  ];
  // A rule is broken when finding and expectation differ, so the same line reports what is missing
  // and what should not be there. The place is either a file's text, searched for a part, or the
  // list of packages, which must hold the exact name.
  return rules
    .filter(([place, part, belongs]) => place.includes(part) !== belongs)
    .map(([, part, belongs]) => `${edition} ${given === keys ? 'with' : 'without'} keys ${belongs ? 'lacks' : 'must not have'}: ${part}`);
}

/**
 * The three projects can be made at the same time because each has its own folder. All faults are
 * gathered first, so one run shows them all.
 */
const faults = (await Promise.all([faultsOf('CRV', keys), faultsOf('CRV', {}), faultsOf(process.env.EDITION ?? 'WXM', keys)])).flat();
if (faults.length) stop(faults.join('\n'));
