/*
 * Maps the screen names of the logger set-up to functions that import the page modules, so a page
 * is asked for only when its function is called.
 */
import type { ScreenRows } from '../../navigation/screens';

export const loggerNetworkScreens = {
  ScanCaptureRods: () => import('./scan/ScanCaptureRods'),
  CommunicationMethod: () => import('./CommunicationMethod'),
  DirectNetSetting: () => import('./DirectNetSetting'),
  WifiSetting: () => import('./wifi/WifiSetting'),
  WiFiList: () => import('./wifi/WiFiList'),
  LanSetting: () => import('./lan/LanSetting'),
  InternetConfiguration: () => import('./progress/InternetConfiguration'),
  SettingProgress: () => import('./progress/SettingProgress'),
} satisfies ScreenRows;
