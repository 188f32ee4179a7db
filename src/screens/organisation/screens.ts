import type { ScreenRows } from '../../navigation/screens';

export const organisationScreens: ScreenRows = {};
