/*
 * Maps the names of the organisation screens to functions that import their modules, so a module
 * loads only when its function is called.
 */
import type { ScreenRows } from '../../navigation/screens';

/**
 * With satisfies the rows are checked against ScreenRows while the exact keys stay in the type.
 */
export const organisationScreens = {
  OrgManagementScreen: () => import('./tree/OrgManagementScreen'),
  OrganizationPickerScreen: () => import('./tree/OrganizationPickerScreen'),
  OrgDetailScreen: () => import('./OrgDetailScreen'),
  OrgCreateScreen: () => import('./company/OrgCreateScreen'),
  OrgInfoEditScreen: () => import('./company/OrgInfoEditScreen'),
  StationCommonOption: () => import('./company/StationCommonOption'),
  OrgAccountEditScreen: () => import('./accounts/OrgAccountEditScreen'),
  JurisdictionScreen: () => import('./accounts/JurisdictionScreen'),
  DexNominationScreen: () => import('./nomination/DexNominationScreen'),
} satisfies ScreenRows;
