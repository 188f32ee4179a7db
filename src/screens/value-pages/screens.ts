/*
 * Maps each value page to a classic and a new look. The imports sit inside functions, so reading
 * this table loads no page.
 */
import type { ScreenRows } from '../../navigation/screens';

export const valuePagesScreens = {
  CountrySelect: {
    classic: () => import('./CountrySelect'),
    newLook: () => import('./CountrySelectNew'),
  },
  CurrencySelect: {
    classic: () => import('./CurrencySelect'),
    newLook: () => import('./CurrencySelectNew'),
  },
  TimeZoneSelect: {
    classic: () => import('./TimeZoneSelect'),
    newLook: () => import('./TimeZoneSelectNew'),
  },
} satisfies ScreenRows;
