import type { ScreenRows } from '../../navigation/screens';

export const directConnectionScreens: ScreenRows = {
  ConnectWay: () => import('./connect/ConnectWay'),
  BarcodeConnectWay: () => import('./connect/BarcodeConnectWay'),
  ConnectionWayTips: () => import('./connect/ConnectionWayTips'),
  ScanDeviceScreen: () => import('./connect/ScanDeviceScreen'),
  QrCode: () => import('./connect/QrCode'),
  BleConnection: () => import('./connect/BleConnection'),
  BleConnectionSearch: () => import('./connect/BleConnectionSearch'),
  WifiConnection: () => import('./connect/WifiConnection'),
  DirectUserLogin: () => import('./login/DirectUserLogin'),
  UpdatePWD: () => import('./login/UpdatePWD'),
  DirectForgetPwd: () => import('./login/DirectForgetPwd'),
  DirectHome: () => import('./home/DirectHome'),
  DirectSettingMenu: () => import('./menu/DirectSettingMenu'),
  QuickSettingStepByStep: () => import('./quick/QuickSettingStepByStep'),
  BasicControll: () => import('./params/BasicControll'),
  OwnerControll: () => import('./params/OwnerControll'),
  OwnerDeviceSetting: () => import('./menu/OwnerDeviceSetting'),
  LocalOptionList: () => import('./options/PageList'),
  DirectWorkModel: () => import('./options/DirectWorkModel'),
};
