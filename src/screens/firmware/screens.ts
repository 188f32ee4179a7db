import type { ScreenRows } from '../../navigation/screens';

export const firmwareScreens: ScreenRows = {
  BleForceUpgrade: () => import('./forced/BleForceUpgrade'),
};
