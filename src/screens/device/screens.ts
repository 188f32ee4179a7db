import type { ScreenRows } from '../../navigation/screens';

export const deviceScreens: ScreenRows = {
  OwnerDeviceScreen: () => import('./list/OwnerDeviceScreen'),
  DistributorStationDevices: () => import('./list/DistributorStationDevices'),
  DeviceDetailScreen: () => import('./list/DeviceDetailScreen'),
  BarCodeScanner: () => import('./scan/BarCodeScanner'),
};
