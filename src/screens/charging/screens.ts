import type { ScreenRows } from '../../navigation/screens';

export const chargingScreens: ScreenRows = {};
