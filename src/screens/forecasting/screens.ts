/*
 * Maps the route names of the forecasting screens to functions that import each screen when
 * called.
 */
import type { ScreenRows } from '../../navigation/screens';

export const forecastingScreens = {
  AIForecastingDetail: () => import('./AIForecastingDetail'),
  AIForecastingDisclaimer: () => import('./AIForecastingDisclaimer'),
  RevenueDetail: () => import('./revenue/RevenueDetail'),
} satisfies ScreenRows;
