/*
 * Manages the tree of organisations and the accounts that belong to them. Handlers first resolve
 * the organisation through the user's reach, then check the request, and only then change the
 * simulator's lists, so a refused request leaves nothing half done. Organisations hang together by
 * `parentId`, accounts belong to one by `orgCode`. What an account may see is worked out from its
 * role and jurisdiction when it is added or edited, and stored with it.
 */
import type * as Api from '../../src/core/cloud/organisationApi';
import { countryTable } from '../../src/core/options/countryTable';
import { type Call, type Feature, type ReplyOf, refuse, STORED } from '../cloud';
import { branchOf, childrenOf, ownOrganisation, reachableOrganisation, sitesOfOrganisation } from '../organisations';
import type { Organisation } from '../seeds/organisations';
import { type Account, defaultPassword } from '../seeds/seeds';
import type { Simulator } from '../simulator';

const roleNames: Record<string, string> = {
  SUPER_ADMIN: 'Super administrator',
  ADMIN: 'Administrator',
  ORDINARY: 'Staff',
  VISITOR: 'Visitor',
};
/**
 * SUPER_ADMIN is absent on purpose of the check in `rightsOf`: that role is given only to the
 * first account of a new organisation.
 */
const assignableRoles = ['ADMIN', 'ORDINARY', 'VISITOR'];

/**
 * The counter sits in an object because memory hands back the same one each time, and `++` must
 * change it in place. Account ids, organisation ids and proposed codes all draw from it, starting
 * at 10001, so no two of them share a number.
 */
const nextNumber = (simulator: Simulator) => ++simulator.memory('organisation numbers', () => ({ last: 10_000 })).last;
const accountsOf = (simulator: Simulator, org: Organisation) => simulator.accounts.filter(({ orgCode }) => orgCode === org.orgCode);

/** Ids stay the same when an account's e-mail address changes. */
function accountId(simulator: Simulator, account: Account) {
  // The key is the account object itself, not its address. An edit must therefore change the
  // object in place; a replaced one would get a new number. Numbers are given out when an account
  // is first listed or looked up.
  const ids = simulator.memory('account ids', () => new Map<Account, string>());
  if (!ids.has(account)) ids.set(account, String(nextNumber(simulator)));
  return ids.get(account) as string;
}

/**
 * Goes down the tree, with `describe` choosing the fields of each node. It ends only because no
 * organisation stands below itself, which the edit route makes sure of when a parent changes.
 */
function treeOf<Node>(simulator: Simulator, org: Organisation, describe: (org: Organisation) => Node): Node & { children: Node[] } {
  return { ...describe(org), children: childrenOf(simulator, org).map((child) => treeOf(simulator, child, describe)) };
}

function accountEntry(simulator: Simulator, account: Account): Api.OrgAccountEntry {
  // An account without a jurisdiction gives two empty lists, and then no station group at all
  // rather than an empty one.
  const { orgRanges = [], stations = [] } = account.jurisdiction ?? {};
  return {
    id: accountId(simulator, account),
    name: account.userName,
    email: account.account,
    userRole: account.roleType,
    userRoleDesc: roleNames[account.roleType],
    orgRanges: orgRanges.map((key) => ({ key })),
    stationRanges: stations.length ? [{ stationList: stations.map((key) => ({ key })) }] : [],
  };
}

function detailOf(simulator: Simulator, org: Organisation, language = 'en'): ReplyOf<typeof Api.getOrgDetail> {
  // Takes `parentId` out of the spread, since the reply carries it as `parentOrgId`, with null for
  // an organisation at the top.
  const { parentId, ...fields } = org;
  // The fourth part of the code is a row number counted from 1: a code ending in `.3` as its
  // fourth part reads index 2 of the table. A number outside the table gives no `iso`, and the
  // country becomes null.
  const [iso] = countryTable[Number(org.countryCode.split('.')[3]) - 1] ?? [];
  return {
    ...fields,
    isEndLevel: !!org.isEndLevel,
    country: iso ? new Intl.DisplayNames([language], { type: 'region' }).of(iso) : null,
    parentOrgId: parentId ?? null,
    parentOrgName: simulator.organisations.find(({ id }) => id === parentId)?.name ?? null,
    orgAccountList: accountsOf(simulator, org).map((account) => accountEntry(simulator, account)),
  };
}

/**
 * Picks the fields one by one, so the edit route can assign the result to an organisation without
 * touching its id, code or parent. All are required except `platformCode`.
 */
function companyOf({ name, contact, email, address, countryId, platformCode }: Call['body']) {
  if (!name || !contact || !email || !address || !countryId) refuse('Something is missing.');
  return { name, contact, email, address, countryCode: countryId, platformCode };
}

/** Role and jurisdiction of an account, and the sites that follow from them. */
function rightsOf(simulator: Simulator, org: Organisation, { userRole, orgRanges, stations }: Call['body']) {
  if (!assignableRoles.includes(userRole)) refuse('There is no such role.');
  const isAdmin = userRole === 'ADMIN';
  // An administrator gets the whole branch, whatever ranges were sent; the other roles get the
  // organisations listed in `orgRanges`.
  const orgIds: string[] = isAdmin ? branchOf(simulator, org).map(({ id }) => id) : orgRanges;
  const siteIds = orgIds.flatMap((id) => sitesOfOrganisation(simulator, id).map((site) => site.id));
  // The sent stations count only for other roles: a range holding sites 1 and 2 plus station 3
  // gives 1, 2 and 3. The sites are those of this moment; a station added to the range later is
  // not in the stored list.
  return { roleType: userRole, jurisdiction: { orgRanges, stations }, siteIds: isAdmin ? siteIds : [...siteIds, ...stations] };
}

function checkFree(simulator: Simulator, email: string) {
  if (simulator.accounts.some(({ account }) => account === email)) refuse('This e-mail address is already registered.');
}

function namedAccount({ simulator, user, params }: Call) {
  const org = reachableOrganisation(simulator, user, params.orgId);
  // Searches only the accounts of the organisation just resolved, so an id that belongs elsewhere
  // is not found even if it exists.
  const account = accountsOf(simulator, org).find((one) => accountId(simulator, one) === params.accountId);
  return { org, account: account ?? refuse('There is no such account.') };
}

/** Staff without an administrator's role look after their equals and visitors. */
function checkRank({ user }: Call, ...roles: string[]) {
  // The ending covers both ADMIN and SUPER_ADMIN. Editing passes the old and the new role, so
  // staff can neither change an administrator nor make one.
  if (user.roleType === 'ORDINARY' && roles.some((role) => role.endsWith('ADMIN'))) refuse('Only an administrator may do this.');
}

/** What a jurisdiction can be chosen from: the organisation and its direct children. */
function rangeOf({ simulator, user, query }: Call) {
  const org = reachableOrganisation(simulator, user, query.orgId);
  // The organisation itself must come first: the `rangeV2` route takes the first entry as the root
  // and the rest as its children.
  return [org, ...childrenOf(simulator, org)];
}

export default {
  'GET /app/organization/simple/my_org/single': ({ simulator, user }): ReplyOf<typeof Api.getOrgSingle> => {
    const { id, orgCode, name } = ownOrganisation(simulator, user);
    return { id, orgCode, name };
  },
  'GET /app/organization/simple/my_org': ({ simulator, user }): ReplyOf<typeof Api.getOrgList> =>
    treeOf(simulator, ownOrganisation(simulator, user), ({ id, name, email, orgCode }) => ({ id, name, email, orgCode })),
  'GET /app/organization/org/tree/:orgId': ({ simulator, user, params }): ReplyOf<typeof Api.subOrgList> =>
    treeOf(simulator, reachableOrganisation(simulator, user, params.orgId), (org) => ({
      orgId: org.id,
      orgName: org.name,
      orgCode: org.orgCode,
      platform: org.platformCode,
      isEndLevel: !!org.isEndLevel,
    })),
  'GET /app/organization/org/search': ({ simulator, user, query }): ReplyOf<typeof Api.orgListSearch> =>
    branchOf(simulator, ownOrganisation(simulator, user))
      .filter((org) => [org.name, org.email, org.orgCode].some((text) => text.toLowerCase().includes(query.searchValue.toLowerCase())))
      .map(({ id, name, orgCode }) => ({ id, name, orgCode })),
  'GET /app/organization/:orgId': ({ simulator, user, params, headers }) =>
    detailOf(simulator, reachableOrganisation(simulator, user, params.orgId), headers.lang),

  'GET /pc/organization/orgCode': ({ simulator }): ReplyOf<typeof Api.getOrgCode> => `NEW${nextNumber(simulator)}`,
  'POST /app/organization/add': ({ simulator, user, query, body }) => {
    const parent = reachableOrganisation(simulator, user, query.parentId);
    if (parent.isEndLevel) refuse('This organisation may have no branches.');
    // Codes must be unique because accounts find their organisation by code alone; two
    // organisations with one code would share their accounts.
    if (simulator.organisations.some(({ orgCode }) => orgCode === body.orgCode)) refuse('This code is taken.');
    const company = companyOf(body);
    // The contact's address becomes a login below, so it has to be free before the organisation is
    // added.
    checkFree(simulator, company.email);
    const { orgCode } = body;
    simulator.organisations.push({
      ...company,
      id: String(nextNumber(simulator)),
      parentId: parent.id,
      orgCode,
      createDate: simulator.now(),
    });
    // The contact becomes its first account.
    simulator.accounts.push(newAccount(company.email, company.contact, orgCode, { roleType: 'SUPER_ADMIN', siteIds: [] }));
  },
  'POST /app/organization/edit': ({ simulator, user, query, body }) => {
    const org = reachableOrganisation(simulator, user, query.orgId);
    // Checked before the parent is changed, so a missing field leaves the organisation where it
    // was.
    const company = companyOf(body);
    if (body.parentOrgId && body.parentOrgId !== org.parentId) {
      const parent = reachableOrganisation(simulator, user, body.parentOrgId);
      // A parent from its own branch would close a circle, and `treeOf` would never come to an
      // end.
      if (branchOf(simulator, org).includes(parent)) refuse('An organisation cannot stand under itself.');
      org.parentId = parent.id;
    }
    Object.assign(org, company);
    return STORED;
  },
  'GET /app/organization/delete': ({ simulator, user, query }) => {
    const org = reachableOrganisation(simulator, user, query.orgId);
    // Only an empty organisation can go, so no branch is left with a missing parent and no station
    // without its organisation.
    if (childrenOf(simulator, org).length || sitesOfOrganisation(simulator, org.id).length) refuse('It still has branches or stations.');
    simulator.organisations = simulator.organisations.filter((one) => one !== org);
    // Its accounts go with it, since their `orgCode` would lead nowhere.
    simulator.accounts = simulator.accounts.filter(({ orgCode }) => orgCode !== org.orgCode);
  },

  'GET /common/organization/account/type': (): ReplyOf<typeof Api.getAccountTypes> =>
    assignableRoles.map((key) => ({ key, value: roleNames[key] })),
  'POST /app/organization/account/add': (call) => {
    const { simulator, user, query, body } = call;
    checkRank(call, body.userRole);
    const org = reachableOrganisation(simulator, user, query.orgId);
    checkFree(simulator, body.email);
    simulator.accounts.push(newAccount(body.email, body.name, org.orgCode, rightsOf(simulator, org, body)));
  },
  'POST /app/organization/:orgId/account/:accountId/edit': (call) => {
    const { simulator, body } = call;
    const { org, account } = namedAccount(call);
    checkRank(call, account.roleType, body.userRole);
    // The old address must be sent along and match, so an edit based on outdated data is refused.
    if (body.email !== account.account) refuse('This is not the address of the account.');
    // An unchanged address is skipped, because the account itself would make it count as taken.
    if (body.newEmail !== body.email) checkFree(simulator, body.newEmail);
    // `rightsOf` runs before anything is assigned, so an unknown role is refused with the account
    // still unchanged.
    Object.assign(account, { account: body.newEmail, userName: body.name }, rightsOf(simulator, org, body));
  },
  'GET /app/organization/:orgId/account/:accountId/delete': (call) => {
    const { account } = namedAccount(call);
    checkRank(call, account.roleType);
    call.simulator.accounts = call.simulator.accounts.filter((one) => one !== account);
  },
  'POST /app/user/defaultpwd/:email': (call) => {
    const account = call.simulator.accounts.find((one) => one.account === call.params.email) ?? refuse('There is no such account.');
    checkRank(call, account.roleType);
    account.password = defaultPassword;
  },

  'GET /pc/organization/account/org/rangeV2': (call): ReplyOf<typeof Api.getOrgRange> => {
    const [root, ...children] = rangeOf(call).map(({ id, name }) => ({ id, name }));
    return { ...root, children };
  },
  'GET /app/organization/account/station/range': (call): ReplyOf<typeof Api.getStationRange> =>
    rangeOf(call).map(({ id, name }) => ({
      orgId: id,
      orgName: name,
      stationList: sitesOfOrganisation(call.simulator, id).map((site) => ({ key: site.id, value: site.name })),
    })),
} satisfies Feature;

/**
 * Each new account starts with the default password. The rights are spread last and bring role and
 * sites, and from `rightsOf` the jurisdiction too; the first account of an organisation has none.
 */
function newAccount(email: string, userName: string, orgCode: string, rights: Pick<Account, 'roleType' | 'siteIds'>): Account {
  const settled = { systemSettings: true, password: true };
  return { account: email, password: defaultPassword, userType: 'DISTRIBUTOR', userName, orgCode, settled, ...rights };
}
