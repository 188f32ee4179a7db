import { provideScreens, type ScreenRow } from '../../navigation/screens';
import Loading from './Loading';

/**
 * The screens that are built, by the names that src/navigation/routes.ts calls them.
 * A row is a loader, or { classic, newLook } where the looks are drawn apart; while one of them is missing, the other serves both.
 */
export const screens: Record<string, ScreenRow> = {
  Loading: async () => ({ default: Loading }),
  ServiceMaintenanceScreen: () => import('./ServerError'),
  SendModalProvider: () => import('../../ui/send/SendModalProvider'),
  BleLinkLostDialog: () => import('../../ui/send/BleLinkLostDialog'),

  Login: { classic: () => import('../../screens/login/Login'), newLook: () => import('../../screens/login/LoginNew') },
  ForgetPwd: { classic: () => import('../../screens/login/ForgetPwd'), newLook: () => import('../../screens/login/ForgetPwdNew') },
  SelectSite: { classic: () => import('../../screens/login/SelectSite'), newLook: () => import('../../screens/login/SelectSiteNew') },
  Register: { classic: () => import('../../screens/login/Register'), newLook: () => import('../../screens/login/RegisterNew') },
  AccountLogoff: {
    classic: () => import('../../screens/login/AccountLogoff'),
    newLook: () => import('../../screens/login/AccountLogoffNew'),
  },
  LoginSiteSelect: () => import('../../screens/login/LoginSiteSelect'),
  TermsPage: () => import('../../screens/login/TermsPage'),
  PrivacyPolicyPage: () => import('../../screens/login/PrivacyPolicyPage'),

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
  AppUpdateModal: () => import('../../screens/settings-service/AppUpdateModal'),
  ScrollViewSwipe: () => import('../../screens/settings-service/ScrollViewSwipe'),
};

provideScreens(screens);
