import type { ScreenRows } from '../../navigation/screens';

export const firmwareScreens = {
  BleForceUpgrade: () => import('./forced/BleForceUpgrade'),
  FirmwareUpdate: () => import('./update/FirmwareUpdate'),
  FirmwareUpdateForKVR_25_50k: () => import('./update/FirmwareUpdateForKVR'),
  FirmwareUpdating: () => import('./update/FirmwareUpdating'),
  FirmwareList: () => import('./records/FirmwareList'),
  FirmwareHistory: () => import('./records/FirmwareHistory'),
  FirmwareRecord: () => import('./records/FirmwareRecord'),
  LocalFirmwareUpgrade: () => import('./local/LocalFirmwareUpgrade'),
  FirmwareUpgradeTestBench: () => import('./developer/FirmwareUpgradeTestBench'),
  BleUpgradeTest: () => import('./developer/BleUpgradeTest'),
  DevelopPage: () => import('./developer/DevelopPage'),
} satisfies ScreenRows;
