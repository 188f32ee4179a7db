import type { ScreenRows } from '../../navigation/screens';

export const loggerNetworkScreens: ScreenRows = {};
