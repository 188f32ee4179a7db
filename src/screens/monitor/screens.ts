import type { ScreenRows } from '../../navigation/screens';

export const monitorScreens: ScreenRows = {};
