import type { ScreenRows } from '../../navigation/screens';

export const forecastingScreens: ScreenRows = {
  AIForecastingDetail: () => import('./AIForecastingDetail'),
  AIForecastingDisclaimer: () => import('./AIForecastingDisclaimer'),
  RevenueDetail: () => import('./revenue/RevenueDetail'),
};
