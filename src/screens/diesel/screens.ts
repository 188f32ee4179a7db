import type { ScreenRows } from '../../navigation/screens';

export const dieselScreens: ScreenRows = {
  DieselRealTime: () => import('./values/DieselRealTime'),
  DieselHistory: () => import('./values/DieselHistory'),
  DgRealTimeInfo: () => import('./values/DgRealTimeInfo'),
  DieselParamsSetting: () => import('./settings/DieselParamsSetting'),
  DgSetting: () => import('./settings/DgSetting'),
  DieselAccessMethod: () => import('./settings/DieselAccessMethod'),
};
