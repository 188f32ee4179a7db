import type { ScreenRows } from '../../navigation/screens';

export const firmwareScreens: ScreenRows = {};
