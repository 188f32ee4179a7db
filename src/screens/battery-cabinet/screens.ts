import type { ScreenRows } from '../../navigation/screens';

export const batteryCabinetScreens: ScreenRows = {};
