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
export const openBluetoothSettings: System['openBluetoothSettings'] = () => done(Linking.sendIntent('android.settings.BLUETOOTH_SETTINGS'));
export const openLocationSettings: System['openLocationSettings'] = () =>
  done(Linking.sendIntent('android.settings.LOCATION_SOURCE_SETTINGS'));
export const exitApp: System['exitApp'] = () => BackHandler.exitApp();
