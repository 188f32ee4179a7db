/*
 * Maps the cabinet's route names to functions that import their screens, so a screen's module
 * loads only once its function is called, while satisfies checks the table's shape and still keeps
 * the exact route names in its type.
 */
import type { ScreenRows } from '../../navigation/screens';

export const batteryCabinetScreens = {
  BatteryCabinetOverview: () => import('./live/BatteryCabinetOverview'),
  BatteryMajorChartView: () => import('./charts/BatteryMajorChartView'),
  BatteryPackDetail: () => import('./packs/BatteryPackDetail'),
  BatteryPackOverview: () => import('./packs/BatteryPackOverview'),
  BatteryInfoList: () => import('./maintenance/BatteryInfoList'),
  BatteryMaintenance: () => import('./maintenance/BatteryMaintenance'),
  AdjustmentTypeComponent: () => import('./maintenance/SocResetPeriod'),
  EditBatteryCapacity: () => import('./maintenance/EditBatteryCapacity'),
  CabinetAppearance: () => import('./adding/CabinetAppearance'),
  BatteryBarCodeScanner: () => import('./adding/BatteryBarCodeScanner'),
} satisfies ScreenRows;
