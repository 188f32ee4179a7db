/*
 * Maps the names of the charging screens to functions that import their modules, so a module is
 * loaded when its function is called. `satisfies` checks the rows against `ScreenRows` without
 * widening the type of the keys.
 */
import type { ScreenRows } from '../../navigation/screens';

export const chargingScreens = {
  ChargingDeviceProvider: () => import('./ChargingDeviceProvider'),
  ChargerHome: () => import('./home/ChargerHome'),
  ChargerBaseInfo: () => import('./ChargerBaseInfo'),
  ChargingModeDescription: () => import('./modes/ChargingModeDescription'),
  ChargingTimeControl: () => import('./time-groups/ChargingTimeControl'),
  ChargingTimeSchedule: () => import('./time-groups/ChargingTimeSchedule'),
  CharingAdvanceSetting: () => import('./settings/CharingAdvanceSetting'),
  ChargeRecordTab: () => import('./records/ChargeRecordTab'),
  ChargeRecordListView: () => import('./records/ChargeRecordListView'),
} satisfies ScreenRows;
