import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest, withSettingsGradle } from 'expo/config-plugins';
import type { BuildSettings } from './build';

/** The native packages that only a service needs, by the setting that holds its key. */
export const servicePackages = {
  pushAppId: ['react-native-getui'],
  crashKey: ['expo-application', 'expo-crypto', 'expo-device'],
};

export const servicesOf = (settings: BuildSettings) =>
  (Object.keys(servicePackages) as (keyof typeof servicePackages)[]).filter((key) => settings[key]);

const quoted = (words: string[]) => `[${words.map((word) => `'${word}'`).join(', ')}]`;

function replaced(script: string, part: string, by: string) {
  if (!script.includes(part)) throw new Error(`settings.gradle has no "${part}". Make the project anew: expo prebuild --clean`);
  return script.replace(part, by);
}

/** Gradle asks twice what to link: for React Native's modules and for Expo's. */
const withoutPackages = (app: ExpoConfig, names: string[]) =>
  withSettingsGradle(app, (mod) => {
    const command = 'expoAutolinking.rnConfigCommand';
    const useModules = 'expoAutolinking.useExpoModules()';
    const script = replaced(mod.modResults.contents, `(${command})`, `(${command} + ${quoted(['--exclude', ...names])})`);
    mod.modResults.contents = replaced(script, useModules, `expoAutolinking.exclude = ${quoted(names)}\n${useModules}`);
    return mod;
  });

const withPushAppId = (app: ExpoConfig, id: string) =>
  withAndroidManifest(app, (mod) => {
    const { addMetaDataItemToMainApplication, getMainApplicationOrThrow } = AndroidConfig.Manifest;
    addMetaDataItemToMainApplication(getMainApplicationOrThrow(mod.modResults), 'GETUI_APPID', id);
    return mod;
  });

/** A service that has no key stays out of the native project, with all that it would run and ask for. */
export function withServices(app: ExpoConfig, settings: BuildSettings): ExpoConfig {
  const used: string[] = servicesOf(settings);
  const unused = Object.entries(servicePackages).flatMap(([key, names]) => (used.includes(key) ? [] : names));
  const linked = unused.length ? withoutPackages(app, unused) : app;
  return settings.pushAppId ? withPushAppId(linked, settings.pushAppId) : linked;
}
