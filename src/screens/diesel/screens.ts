import type { ScreenRows } from '../../navigation/screens';

export const dieselScreens: ScreenRows = {};
