import type { ScreenRows } from '../../navigation/screens';

export const stationScreens: ScreenRows = {};
