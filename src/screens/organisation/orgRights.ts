import { showPlaterformODM } from '../../base/brandFeatures';
import type { UserDetail } from '../../base/types';
import type { OrgAccountEntry } from '../../core/cloud/organisationApi';
import { korvaneSpecialOrg, ROOT_ORG } from '../../core/options/tables';

const isSuperAdmin = ({ roleType }: UserDetail) => roleType === 'SUPER_ADMIN';
const isAdmin = (user: UserDetail) => isSuperAdmin(user) || user.roleType === 'ADMIN';
const isPlatformUser = ({ userType }: UserDetail) => userType === 'PLANT';
const isSpecial = (code: string | null | undefined) => !!code && korvaneSpecialOrg.includes(code);

/** What a user may do with an organisation. "Uper" is the parent organisation. */
export function orgFlags(user: UserDetail, isOwn: boolean, ownCode: string | null | undefined) {
  const isManaged = isAdmin(user) && !isOwn;
  return {
    canEdit: isManaged || isSuperAdmin(user),
    canShowUperOrg: isManaged || (isSuperAdmin(user) && !isPlatformUser(user)),
    canEditUperOrg: isManaged && isSpecial(ownCode),
    canRemoveUperOrg: isManaged && isSuperAdmin(user) && ownCode === ROOT_ORG,
  };
}

export type OrgFlags = ReturnType<typeof orgFlags>;

/** What a user sees and may change of an organisation's platform (its brand) and contact address. */
export function companyRights(user: UserDetail, orgCode?: string | null) {
  const knowsPlatforms = showPlaterformODM && (isPlatformUser(user) || isSpecial(user.orgCode));
  const runsPlatform = isSuperAdmin(user) && isPlatformUser(user);
  return {
    seesPlatform: knowsPlatforms && isAdmin(user),
    seesPlatformOfNew: knowsPlatforms && isSuperAdmin(user),
    editsPlatform: runsPlatform && orgCode !== ROOT_ORG,
    editsEmail: runsPlatform && showPlaterformODM,
  };
}

export type AccountAction = 'edit' | 'reset' | 'delete';

/** Who is no administrator looks after ordinary accounts and visitors, and gives no higher role; a visitor looks after nobody. */
export const reachesRole = (user: UserDetail, role: string | null | undefined) =>
  isAdmin(user) || (user.roleType === 'ORDINARY' && (role === 'ORDINARY' || role === 'VISITOR'));

/** Nobody acts on the own account, nor on a peer or superior in the own organisation. */
export function accountActions(user: UserDetail, entry: OrgAccountEntry, isOwn: boolean): AccountAction[] {
  const isSuperior = entry.userRole === 'SUPER_ADMIN';
  const isPeer = entry.userRole === 'ADMIN' && user.roleType === 'ADMIN';
  if (!reachesRole(user, entry.userRole) || entry.email === user.account || (isOwn && (isSuperior || isPeer))) return [];
  return isSuperior ? ['reset'] : ['edit', 'reset', 'delete'];
}
