import { navigationRef } from '../../base/navigationRef';
import { watchSession } from '../../base/perUser';
import { sleep } from '../../base/sleep';
import { toastHost } from '../../base/toast';
import type { Permissions, UserDetail } from '../../base/types';
import { i18nFormat } from '../../i18n';
import { guardCalls } from '../cloud/calls';
import { sessionOver } from '../cloud/http';
import { type RootState, store, useAppSelector } from '../store';
import { isOwner } from '../store/app';
import { readPermissions } from '../store/user';
import { changingKeys, type PermissionAction, type Right } from './permissionKeys';

type User = Pick<UserDetail, 'roleType'> | undefined;
type AnyRight = Right | PermissionAction | undefined | null;

/**
 * Whether the user may write parameters, control devices and run tests through the cloud: visitors and demo accounts only look. Nobody is
 * refused because their role has not come yet.
 */
export const mayControl = (user: User) => !isLocked(user, 'control');

export const useMayControl = () => useAppSelector(({ app }) => mayControl(app.appUserInfo));

/** The key of the text that says why the user may not change a device; nothing when they may. `isShare`: its station is only shared. */
export function useRefusal(isShare: unknown = false): string | undefined {
  const mayWrite = useMayControl() && !isShare;
  const isDemo = useIsDemo() && !isShare;
  if (!mayWrite) return isDemo ? 'ctCheck.noAuthor' : 'permission.disable';
}

/** Somebody who works in an installer's organisation: no owner, visitor or demo account. */
export const isStaff = (user: User) => ['SUPER_ADMIN', 'ADMIN', 'ORDINARY'].includes(user?.roleType ?? '');

export const useIsStaff = () => useAppSelector(({ app }) => isStaff(app.appUserInfo));

export const useIsOwner = () => useAppSelector(({ app }) => isOwner(app));

export const useIsDemo = () => useAppSelector(({ app }) => app.appUserInfo?.roleType === 'DEMO');

const isOneOf = (keys: readonly string[], key: string) => keys.includes(key);

/**
 * Whatever the lists say: a demo account changes nothing, as anybody can sign in as one; and a visitor nothing that no permission key
 * governs, nor an organisation.
 */
function isLocked(user: User, right: string) {
  const changes = right === 'control' || isOneOf(changingKeys, right);
  if (user?.roleType === 'DEMO') return changes;
  return user?.roleType === 'VISITOR' && changes && /^(control|org_)/.test(right);
}

export type Verdict = 'full' | 'readOnly' | 'deny';

/** What the user's role and permission lists say about an action: "deny" hides it, "readOnly" shows it without effect. */
export const rightTo = ({ app, user }: Pick<RootState, 'app' | 'user'>, right: AnyRight) =>
  verdictOn(right, app.appUserInfo, user.permissions);

function verdictOn(right: AnyRight, user: User, permissions: Permissions | undefined): Verdict {
  if (!right) return 'full';
  if (isLocked(user, right) || isOneOf(permissions?.deny ?? [], right)) return 'deny';
  return isOneOf(permissions?.readOnly ?? [], right) ? 'readOnly' : 'full';
}

/** The same for a component that asks about several actions. */
export function useRights() {
  const user = useAppSelector(({ app }) => app.appUserInfo);
  const permissions = useAppSelector((state) => state.user.permissions);
  return (right: AnyRight) => verdictOn(right, user, permissions);
}

const RIGHTS_WAIT = 3000;
/** What deletes, resets or hands out rights. */
const graveKeys = ['station_list_delete', 'device_delete', 'org_now_delete', 'org_now_inneraccount_edit', 'account_logoff'];

export const isGrave = (right: AnyRight) => isOneOf(graveKeys, right ?? '');
const needsLists = (right: AnyRight) => isGrave(right) && !store.getState().user.permissions;

/** Without lists every control works, so they are asked for before something grave is done. Gives whether it may be done. */
async function fetchLists(right: AnyRight): Promise<boolean> {
  await Promise.race([store.dispatch(readPermissions()).catch(() => {}), sleep(RIGHTS_WAIT)]);
  return !needsLists(right);
}

/**
 * Runs what a press does if the user may do it, and says why not otherwise. Something grave waits for the user's lists. `noDisable`: only a
 * denial counts.
 */
export async function whenAllowed(right: AnyRight, act: () => void, noDisable = false) {
  if (needsLists(right)) {
    const page = () => navigationRef.isReady() && navigationRef.getCurrentRoute()?.key;
    const pressedOn = page();
    const isKnown = await fetchLists(right);
    if (page() !== pressedOn) return;
    if (!isKnown) return void toastHost.show(i18nFormat('permission.unknown'));
  }
  const verdict = rightTo(store.getState(), right);
  if (verdict === 'full' || (verdict === 'readOnly' && noDisable)) act();
  else toastHost.show(i18nFormat('permission.disable'));
}

// The safety net below the pages: they hide or lock what the user may not do.
guardCalls(async (right, call) => {
  const lasts = watchSession();
  const isKnown = !needsLists(right) || (await fetchLists(right));
  // The call would go out in the name of whoever has signed in meanwhile.
  if (!lasts()) throw sessionOver;
  if (isKnown && rightTo(store.getState(), right) !== 'deny') return;
  console.log('Refused before it was sent:', call);
  const reason = i18nFormat(isKnown ? 'permission.disable' : 'permission.unknown');
  toastHost.hideAll();
  toastHost.show(reason);
  throw reason;
});
