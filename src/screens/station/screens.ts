/*
 * Ties the names of the station screens to functions that import their modules, so a module is
 * requested when its function is called.
 */
import type { ScreenRows } from '../../navigation/screens';

/**
 * StationManage has a module for each look. The satisfies check leaves the exact names in the
 * type.
 */
export const stationScreens = {
  StationManage: { classic: () => import('./list/StationManage'), newLook: () => import('./list/StationManageNew') },
  DistributorStationList: () => import('./list/DistributorStationList'),
  StationCreate: () => import('./form/StationCreate'),
  StationEdit: () => import('./form/StationEdit'),
  SiteAddSuccess: () => import('./form/SiteAddSuccess'),
  AddressSelect: () => import('./map/AddressSelect'),
  StationDetailScreen: () => import('./detail/StationDetailScreen'),
  DistributorStationDetail: () => import('./detail/DistributorStationDetail'),
  StationShare: () => import('./sharing/StationShare'),
  StationTagEdit: () => import('./tags/StationTagEdit'),
  ProfitSet: () => import('./income/ProfitSet'),
  ProfitSetEdit: () => import('./income/ProfitSetEdit'),
} satisfies ScreenRows;
