import type { ScreenRows } from '../../navigation/screens';

export const forecastingScreens: ScreenRows = {};
