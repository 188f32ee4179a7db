/*
 * Ties the strategy screen names to their modules for navigation. Each value is a function around
 * a dynamic import, so reading this table loads no screen; a static import here would load its
 * screen together with the table.
 */
import type { ScreenRows } from '../../navigation/screens';

export const strategyScreens: ScreenRows = {
  SystemStrategy: () => import('./system-strategy/SystemStrategy'),
  WorkModelSelect: () => import('./work-mode/WorkModelSelect'),
  ToUManager: () => import('./time-of-use/ToUManager'),
  ToUPeriodEdit: () => import('./time-of-use/ToUPeriodEdit'),
  ToUTimeRangeSelect: () => import('./time-of-use/ToUTimeRangeSelect'),
  ToUPeriodManage: () => import('./time-of-use/ToUPeriodManage'),
  ChargeTimeGroupList: () => import('./time-groups/ChargeTimeGroupList'),
  ChargeTimeGroupEdit: () => import('./time-groups/ChargeTimeGroupEdit'),
  LoadManageTimeGroups: () => import('./time-groups/LoadManageTimeGroups'),
  LoadManageTimeGroupEdit: () => import('./time-groups/LoadManageTimeGroupEdit'),
  InstantManualControl: () => import('./instant-control/InstantManualControl'),
};
