/*
 * Maps the name of each device screen to a function that imports its module, so a screen's code is
 * loaded only when that function is called.
 */
import type { ScreenRows } from '../../navigation/screens';

/**
 * The paths stay literal because the bundler has to resolve them at build time. `satisfies` checks
 * the rows and still keeps the exact keys in the type.
 */
export const deviceScreens = {
  OwnerDeviceScreen: () => import('./list/OwnerDeviceScreen'),
  DistributorStationDevices: () => import('./list/DistributorStationDevices'),
  DeviceDetailScreen: () => import('./list/DeviceDetailScreen'),
  AddDevice: () => import('./add/AddDevice'),
  AddSuccessEquipList: () => import('./add/AddSuccessEquipList'),
  AddCaptureRods: () => import('./add/AddCaptureRods'),
  ScanDeviceByReqest: () => import('./add/ScanDeviceByReqest'),
  EditDeviceName: () => import('./add/EditDeviceName'),
  SelectDeviceType: () => import('./ports/SelectDeviceType'),
  AddThirdPartyDevice: () => import('./ports/AddThirdPartyDevice'),
  PortChoose: () => import('./ports/PortChoose'),
  EditDeviceScreen: () => import('./edit/EditDeviceScreen'),
  DeviceSwapScreen: () => import('./edit/DeviceSwapScreen'),
  ReplaceDetailScreen: () => import('./edit/ReplaceDetailScreen'),
  BarCodeScanner: () => import('./scan/BarCodeScanner'),
} satisfies ScreenRows;
