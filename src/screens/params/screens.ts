/*
 * Maps the names of the parameter screens to functions that import their modules, so a module
 * loads when its function is called and not at startup; one screen has a separate module for each
 * look.
 */
import type { ScreenRows } from '../../navigation/screens';

export const paramsScreens = {
  ParameterIndex: () => import('./menu/ParameterIndex'),
  ParamsSubCategories: () => import('./menu/ParamsSubCategories'),
  ParamsCategories: () => import('./category/ParamsCategories'),
  CloudOptionList: () => import('./CloudOptionList'),
  DeviceLog: () => import('./log/DeviceLog'),
  DeviceLogDetail: () => import('./log/DeviceLogDetail'),
  DeviceMaintainComponent: () => import('./maintenance/DeviceMaintainComponent'),
  ExportSettingDoc: () => import('./ExportSettingDoc'),
  BatteryConnectionMethodPicker: {
    classic: () => import('./BatteryConnectionMethodPicker'),
    newLook: () => import('./BatteryConnectionMethodPickerNew'),
  },
} satisfies ScreenRows;
