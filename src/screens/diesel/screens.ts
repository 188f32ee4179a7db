import type { ScreenRows } from '../../navigation/screens';

export const dieselScreens = {
  DieselRealTime: () => import('./values/DieselRealTime'),
  DieselHistory: () => import('./values/DieselHistory'),
  DgRealTimeInfo: () => import('./values/DgRealTimeInfo'),
  DieselParamsSetting: () => import('./settings/DieselParamsSetting'),
  DgSetting: () => import('./settings/DgSetting'),
  DieselAccessMethod: () => import('./settings/DieselAccessMethod'),
} satisfies ScreenRows;
