/*
 * Maps screen names to functions that import their modules, so a screen's code is asked for when
 * its function is called, not when this table loads.
 */
import type { ScreenRows } from '../../navigation/screens';

export const monitorScreens = {
  DeviceRealTime: () => import('./realtime/DeviceRealTime'),
  DeviceSubStatus: () => import('./realtime/DeviceSubStatus'),
  DeviceHistory: () => import('./DeviceHistory'),
  HistoryExport: () => import('./export/HistoryExport'),
  DeviceBaseInfo: () => import('./DeviceBaseInfo'),
  CaptureRodsBaseInfo: () => import('./CaptureRodsBaseInfo'),
} satisfies ScreenRows;
