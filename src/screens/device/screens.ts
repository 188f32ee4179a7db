import type { ScreenRows } from '../../navigation/screens';

export const deviceScreens: ScreenRows = {
  BarCodeScanner: () => import('./scan/BarCodeScanner'),
};
