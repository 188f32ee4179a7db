import type { Permissions, UserDetail } from '../../base/types';
import { useAppSelector } from '../store';
import { isOwner } from '../store/app';
import type { PermissionAction } from './permissionKeys';

/**
 * Whether the user may write parameters, control devices and run tests. On a direct connection the device's own login decides; through
 * the cloud, visitors and demo accounts only look, and so does a user whose role is not known.
 */
export function mayControl(user: Pick<UserDetail, 'roleType'> | undefined, isDirect = false): boolean {
  return isDirect || (!!user?.roleType && user.roleType !== 'DEMO' && user.roleType !== 'VISITOR');
}

export const useMayControl = (isDirect = false) => useAppSelector(({ app }) => mayControl(app.appUserInfo, isDirect));

/** Somebody who works in an installer's organisation: no owner, visitor or demo account. */
export const isStaff = (user: Pick<UserDetail, 'roleType'> | undefined) =>
  ['SUPER_ADMIN', 'ADMIN', 'ORDINARY'].includes(user?.roleType ?? '');

export const useIsStaff = () => useAppSelector(({ app }) => isStaff(app.appUserInfo));

export const useIsOwner = () => useAppSelector(({ app }) => isOwner(app));

export const useIsDemo = () => useAppSelector(({ app }) => app.appUserInfo?.roleType === 'DEMO');

/** What the user's permission lists say about an action: "deny" hides it, "readOnly" shows it without effect. */
export function rightTo(permissions: Permissions | undefined, action: PermissionAction | undefined | null): 'full' | 'readOnly' | 'deny' {
  if (!action) return 'full';
  if (permissions?.deny?.includes(action)) return 'deny';
  return permissions?.readOnly?.includes(action) ? 'readOnly' : 'full';
}
