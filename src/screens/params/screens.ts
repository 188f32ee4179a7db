import type { ScreenRows } from '../../navigation/screens';

export const paramsScreens: ScreenRows = {
  BatteryConnectionMethodPicker: {
    classic: () => import('./BatteryConnectionMethodPicker'),
    newLook: () => import('./BatteryConnectionMethodPickerNew'),
  },
};
