import type { ScreenRows } from '../../navigation/screens';

export const strategyScreens: ScreenRows = {};
