/*
 * Maps route names to loaders and hands the whole table to the navigation as soon as this module
 * is imported. Most rows call `import()` inside a function, so a screen's module is loaded when
 * its row is first used and not at the start. `Loading` and the two station overviews are imported
 * at the top instead, and wrapped to give the same `{ default }` object as a loaded module. Rows
 * with two looks keep both loaders side by side, so that choosing one does not load the other.
 */
import { provideScreens, type ScreenRow } from '../../navigation/screens';
import { StationOverviewLegacy } from '../../screens/overview/StationOverviewLegacy';
import { StationOverviewNew } from '../../screens/overview/StationOverviewNew';
import { AppTheme } from '../../theme';
import { hasNewAppearanceOdm } from '../base/records';
import { Loading } from './Loading';

/**
 * The screens that are built, by the names that src/navigation/routes.ts calls them.
 * A row is a loader, or { classic, newLook } where the looks are drawn apart; while one of them is missing, the other serves both.
 */
export const screens: Record<string, ScreenRow> = {
  // The wrapper resolves without fetching anything, so the first page does not wait for a module
  // of its own. The table's keys are plain strings to the compiler: a misspelt one is not reported
  // here.
  Loading: async () => ({ default: Loading }),
  // The key and the module's file name differ. Navigation goes by the key, so the file can be
  // renamed by changing the path alone.
  ServiceMaintenanceScreen: () => import('./ServerError'),
  SendModalProvider: () => import('../../ui/send/SendModalProvider'),
  BleLinkLostDialog: () => import('../../ui/send/BleLinkLostDialog'),

  Login: { classic: () => import('../../screens/login/Login'), newLook: () => import('../../screens/login/LoginNew') },
  ForgetPwd: { classic: () => import('../../screens/login/ForgetPwd'), newLook: () => import('../../screens/login/ForgetPwdNew') },
  SelectSite: { classic: () => import('../../screens/login/SelectSite'), newLook: () => import('../../screens/login/SelectSiteNew') },
  Register: { classic: () => import('../../screens/login/Register'), newLook: () => import('../../screens/login/RegisterNew') },
  AccountLogoff: {
    // Each path has to be written out as a literal, because the bundler collects the modules at
    // build time. The rows can't be made in a loop from a name and the ending "New".
    classic: () => import('../../screens/login/AccountLogoff'),
    newLook: () => import('../../screens/login/AccountLogoffNew'),
  },
  // A single loader serves both looks, so a switch of look gives the same module.
  LoginSiteSelect: () => import('../../screens/login/LoginSiteSelect'),
  TermsPage: () => import('../../screens/login/TermsPage'),
  PrivacyPolicyPage: () => import('../../screens/login/PrivacyPolicyPage'),

  // From here to `DirectWorkModel` the rows have one loader each: the direct connection pages have
  // no separate new look.
  ConnectWay: () => import('../../screens/direct-connection/connect/ConnectWay'),
  BarcodeConnectWay: () => import('../../screens/direct-connection/connect/BarcodeConnectWay'),
  ConnectionWayTips: () => import('../../screens/direct-connection/connect/ConnectionWayTips'),
  ScanDeviceScreen: () => import('../../screens/direct-connection/connect/ScanDeviceScreen'),
  QrCode: () => import('../../screens/direct-connection/connect/QrCode'),
  BleConnection: () => import('../../screens/direct-connection/connect/BleConnection'),
  BleConnectionSearch: () => import('../../screens/direct-connection/connect/BleConnectionSearch'),
  WifiConnection: () => import('../../screens/direct-connection/connect/WifiConnection'),
  DirectUserLogin: () => import('../../screens/direct-connection/login/DirectUserLogin'),
  UpdatePWD: () => import('../../screens/direct-connection/login/UpdatePWD'),
  DirectForgetPwd: () => import('../../screens/direct-connection/login/DirectForgetPwd'),
  DirectHome: () => import('../../screens/direct-connection/home/DirectHome'),
  DirectSettingMenu: () => import('../../screens/direct-connection/menu/DirectSettingMenu'),
  QuickSettingStepByStep: () => import('../../screens/direct-connection/quick/QuickSettingStepByStep'),
  BasicControll: () => import('../../screens/direct-connection/params/BasicControll'),
  OwnerControll: () => import('../../screens/direct-connection/params/OwnerControll'),
  OwnerDeviceSetting: () => import('../../screens/direct-connection/menu/OwnerDeviceSetting'),
  // Another key that differs from its file: the module is `PageList`.
  LocalOptionList: () => import('../../screens/direct-connection/options/PageList'),
  DirectWorkModel: () => import('../../screens/direct-connection/options/DirectWorkModel'),

  BatteryConnectionMethodPicker: {
    classic: () => import('../../screens/params/BatteryConnectionMethodPicker'),
    newLook: () => import('../../screens/params/BatteryConnectionMethodPickerNew'),
  },

  CountrySelect: {
    classic: () => import('../../screens/value-pages/CountrySelect'),
    newLook: () => import('../../screens/value-pages/CountrySelectNew'),
  },
  CurrencySelect: {
    classic: () => import('../../screens/value-pages/CurrencySelect'),
    newLook: () => import('../../screens/value-pages/CurrencySelectNew'),
  },
  TimeZoneSelect: {
    classic: () => import('../../screens/value-pages/TimeZoneSelect'),
    newLook: () => import('../../screens/value-pages/TimeZoneSelectNew'),
  },

  StationOverview: {
    // Both looks are already in memory through the imports above. The edition's check below runs
    // once, when this module is loaded. For an edition outside the list `newLook` is `undefined`,
    // and the classic page then serves both looks. `Loading` asks for this row by its name to
    // fetch an owner's page early, so a new key must be changed there too.
    classic: async () => ({ default: StationOverviewLegacy }),
    // Only some editions have a dark one.
    newLook: hasNewAppearanceOdm.includes(AppTheme.headerKey) ? async () => ({ default: StationOverviewNew }) : undefined,
  },

  Language: {
    classic: () => import('../../screens/settings-service/Language'),
    newLook: () => import('../../screens/settings-service/LanguageNew'),
  },
  MineScreen: {
    classic: () => import('../../screens/settings-service/MineScreen'),
    newLook: () => import('../../screens/settings-service/MineScreenNew'),
  },
  SettingsTabScreen: {
    classic: () => import('../../screens/settings-service/SettingsTabScreen'),
    newLook: () => import('../../screens/settings-service/SettingsTabScreenNew'),
  },
  SystemBoot: {
    classic: () => import('../../screens/settings-service/SystemBoot'),
    newLook: () => import('../../screens/settings-service/SystemBootNew'),
  },
  // `Loading` gives this same name to its `Overlay` when an update is offered; it does not
  // navigate there.
  AppUpdateModal: () => import('../../screens/settings-service/AppUpdateModal'),
  ScrollViewSwipe: () => import('../../screens/settings-service/ScrollViewSwipe'),
};

// Runs as a side effect of the import, so this module must be imported before a screen is looked
// up. Only loaders are handed over; no lazy screen is loaded by this call.
provideScreens(screens);
