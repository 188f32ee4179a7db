import { phone } from '../phone/index.web';
import type { Permissions } from './types';

export type { Permission, PermissionState } from './types';

export const apiLevel: Permissions['apiLevel'] = async () => (await phone()).apiLevel;
export const check: Permissions['check'] = async (permission) => (await phone()).permissions[permission] ?? 'granted';
export const request = check;
