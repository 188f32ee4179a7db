import { BackHandler, Linking } from 'react-native';
import { type System, safeLink } from './types';

const done = (call: Promise<unknown>) =>
  call.then(
    () => true,
    () => false,
  );

export const openLink: System['openLink'] = async (url) => safeLink(url) && done(Linking.openURL(url));
export const openAppSettings: System['openAppSettings'] = () => done(Linking.openSettings());
export const openWifiSettings: System['openWifiSettings'] = () => done(Linking.sendIntent('android.settings.WIFI_SETTINGS'));
export const exitApp: System['exitApp'] = () => BackHandler.exitApp();
