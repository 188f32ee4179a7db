import { Platform } from 'react-native';
import {
  type AndroidPermission,
  checkNotifications,
  check as checkPermission,
  requestNotifications,
  request as requestPermission,
} from 'react-native-permissions';
import type { Permission, Permissions } from './types';

export type { Permission, PermissionState } from './types';

const android = (permission: Permission) => `android.permission.${permission}` as AndroidPermission;

export const apiLevel: Permissions['apiLevel'] = async () => Number(Platform.Version);

export const check: Permissions['check'] = async (permission) =>
  permission === 'POST_NOTIFICATIONS' ? (await checkNotifications()).status : checkPermission(android(permission));

export const request: Permissions['request'] = async (permission) =>
  permission === 'POST_NOTIFICATIONS' ? (await requestNotifications(['alert'])).status : requestPermission(android(permission));
