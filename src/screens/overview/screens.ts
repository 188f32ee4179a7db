/*
 * Lists the overview's screens for the navigation, each as a function that gives its module.
 */
import { hasNewAppearanceOdm } from '../../base/brandFeatures';
import type { ScreenRows } from '../../navigation/screens';
import { AppTheme } from '../../theme';
import { StationOverviewLegacy } from './StationOverviewLegacy';
import { StationOverviewNew } from './StationOverviewNew';

export const overviewScreens = {
  StationOverview: {
    // Already imported above, so it is only wrapped in the shape of a loaded module; the installer
    // screens below are fetched when first asked for.
    classic: async () => ({ default: StationOverviewLegacy }),
    // Only some editions have a dark one.
    newLook: hasNewAppearanceOdm.includes(AppTheme.headerKey) ? async () => ({ default: StationOverviewNew }) : undefined,
  },
  DistributorOverview: () => import('./installer/DistributorOverview'),
  StationOverviewWrappedView: () => import('./installer/StationOverviewWrappedView'),
} satisfies ScreenRows;
