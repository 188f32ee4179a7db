/*
 * Maps screen names to functions that import their modules, so a module loads when its function is
 * called and not with this table. An entry is either one loader or a pair, `classic` and
 * `newLook`, for a screen written separately for each look. `satisfies` checks the entries against
 * `ScreenRows` and still keeps the exact names in the table's type.
 */
import type { ScreenRows } from '../../navigation/screens';

export const settingsServiceScreens = {
  Language: {
    classic: () => import('./Language'),
    newLook: () => import('./LanguageNew'),
  },
  MineScreen: {
    classic: () => import('./MineScreen'),
    newLook: () => import('./MineScreenNew'),
  },
  SettingsTabScreen: {
    classic: () => import('./SettingsTabScreen'),
    newLook: () => import('./SettingsTabScreenNew'),
  },
  SystemBoot: {
    classic: () => import('./SystemBoot'),
    newLook: () => import('./SystemBootNew'),
  },
  AccountSecurityScreen: () => import('./account/AccountSecurityScreen'),
  ChangeEmailScreen: () => import('./account/ChangeEmailScreen'),
  ChangePasswordScreen: () => import('./account/ChangePasswordScreen'),
  ChangeUsernameScreen: () => import('./account/ChangeUsernameScreen'),
  CustomSettingScreen: () => import('./account/CustomSettingScreen'),
  AppearanceScreen: () => import('./appearance/AppearanceScreen'),
  HomeStyle: () => import('./appearance/HomeStyle'),
  SettingMoreScreen: () => import('./about/MoreSettingsScreen'),
  ShareAppScreen: () => import('./about/ShareAppScreen'),
  FeedbackScreen: () => import('./feedback/FeedbackScreen'),
  // A single loader serves both looks, so the screen has to tell them apart itself; this one does
  // so with `useLook`.
  ServiceTabScreen: () => import('./service/ServiceTabScreen'),
  Warranty: {
    classic: () => import('./warranty/WarrantyLegacy'),
    newLook: () => import('./warranty/WarrantyNewUI'),
  },
  ExportRecords: () => import('./exports/ExportRecords'),
  HelpCenterScreen: () => import('./help/HelpCenterScreen'),
  HtmlViewScreen: () => import('./help/HtmlViewScreen'),
  PartnerActivationScreen: () => import('./partner/PartnerActivationScreen'),
  AppUpdateModal: () => import('./AppUpdateModal'),
  ScrollViewSwipe: () => import('./ScrollViewSwipe'),
} satisfies ScreenRows;
