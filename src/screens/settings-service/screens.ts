import type { ScreenRows } from '../../navigation/screens';

export const settingsServiceScreens: ScreenRows = {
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
  AppUpdateModal: () => import('./AppUpdateModal'),
  ScrollViewSwipe: () => import('./ScrollViewSwipe'),
};
