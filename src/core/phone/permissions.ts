import { apiLevel, check, type Permission, type PermissionState, request } from '../../platform/permissions';

export type PermissionGroup = 'location' | 'notify' | 'bluetooth';
type States = Partial<Record<Permission, PermissionState>>;

/** Android 12 asks for Bluetooth by name; before, it went with the location. */
async function permissionsOf(group: PermissionGroup): Promise<Permission[]> {
  if (group === 'notify') return ['POST_NOTIFICATIONS'];
  if (group === 'location' || (await apiLevel()) < 31) return ['ACCESS_FINE_LOCATION'];
  return ['BLUETOOTH_SCAN', 'BLUETOOTH_CONNECT', 'ACCESS_FINE_LOCATION'];
}

async function orNothing<T>(ask: () => Promise<T>): Promise<T | undefined> {
  try {
    return await ask();
  } catch (error) {
    console.log('The phone does not tell about the permission:', error);
  }
}

export const checkFn = (name: 'location' | 'notify') => orNothing(async () => check((await permissionsOf(name))[0]));

/** The states of all permissions of a group. */
export const checkMultipleFn = (name: PermissionGroup) =>
  orNothing<States>(async () => {
    const permissions = await permissionsOf(name);
    return Object.fromEntries(await Promise.all(permissions.map(async (permission) => [permission, await check(permission)])));
  });

export const requestFn = (name: 'location' | 'notify') => orNothing(async () => request((await permissionsOf(name))[0]));

/**
 * What a state means for the feature: 1 it can be used, 0 not now, -1 only the system settings can change it; nothing when the phone did
 * not tell. A single permission that was never decided is asked for once; a group never is.
 */
export async function handReslult(
  state: PermissionState | States | undefined,
  name: PermissionGroup,
  alreadyAsked = false,
): Promise<1 | 0 | -1 | undefined> {
  if (!state) return undefined;
  if (typeof state === 'object') return Object.values(state).every((one) => one === 'granted') ? 1 : -1;
  if (state === 'granted' || state === 'limited') return 1;
  if (state === 'blocked') return -1;
  if (state !== 'denied' || alreadyAsked || name === 'bluetooth') return 0;
  return handReslult(await requestFn(name), name, true);
}
