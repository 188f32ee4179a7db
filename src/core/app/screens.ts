import { provideScreens, type ScreenRow } from '../../navigation/screens';

/**
 * The screens that are built, by the names that src/navigation/routes.ts calls them.
 * A row is a loader, or { classic, newLook } where the looks are drawn apart; while one of them is missing, the other serves both.
 */
export const screens: Record<string, ScreenRow> = {
  Loading: () => import('./Loading'),
  ServiceMaintenanceScreen: () => import('./ServerError'),

  Login: { newLook: () => import('../../screens/login/LoginNew') },
  SelectSite: { classic: () => import('../../screens/login/SelectSite'), newLook: () => import('../../screens/login/SelectSiteNew') },
};

provideScreens(screens);
