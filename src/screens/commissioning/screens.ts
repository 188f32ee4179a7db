import type { ScreenRows } from '../../navigation/screens';

export const commissioningScreens: ScreenRows = {};
