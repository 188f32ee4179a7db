import type { FromCloud } from '../../base/fromCloud';
import { apiPath } from './apiPath';
import { act, post, read, readByPost } from './calls';
import { entries, figure, named, pageOf, record, type Shape, single, text, texts } from './shape';

/** The cloud sends numbers or texts. Ids go back as they came, and are compared as text. */
export type OrgId = string | number;

export type OrgSummary = FromCloud<{ id: OrgId; name: string; orgCode: string }>;

/** A node of either tree: that of management names its id `orgId`, that of the picker `id`. */
export type SubOrgNode = FromCloud<{
  id: OrgId;
  orgId: OrgId;
  name: string;
  orgName: string;
  orgCode: string;
  email: string;
  platform: string;
  isEndLevel: boolean;
}> & { children?: SubOrgNode[] | null };

export type OrgAccountEntry = FromCloud<{
  id: OrgId;
  name: string;
  email: string;
  userRole: string;
  userRoleDesc: string;
  orgRanges: { key: OrgId }[];
  stationRanges: { stationList: { key: OrgId }[] }[];
}>;

export type OrgDetailRecord = FromCloud<{
  id: OrgId;
  name: string;
  platformCode: string;
  contact: string;
  email: string;
  address: string;
  country: string;
  countryCode: string;
  orgCode: string;
  parentOrgId: OrgId;
  parentOrgName: string;
  /** Milliseconds or ISO text. */
  createDate: number | string;
  isEndLevel: boolean;
  orgAccountList: OrgAccountEntry[];
}>;

export type AccountTypeEntry = FromCloud<{ key: string; value: string }>;
export type StationRangeGroup = FromCloud<{ orgId: OrgId; orgName: string; stationList: { key: OrgId; value: string }[] }>;

type AccountBody = { name: string; email: string; userRole: string; orgRanges: OrgId[]; stations: OrgId[] };
type Org = { orgId: OrgId };
type OrgAccount = Org & { accountId: OrgId };

const orgNode: Shape = texts({ id: figure, orgId: figure, isEndLevel: single, children: entries((one) => orgNode(one)) });
const stations = entries(record({ key: figure, value: text }));
/** An edit sends the whole record back, so what no page shows passes. */
export const orgShape = record({
  ...named('name platformCode contact email address country countryCode orgCode parentOrgName', text),
  ...{ id: figure, parentOrgId: figure, createDate: figure, isEndLevel: single },
  orgAccountList: entries(
    record({
      ...named('name email userRole userRoleDesc', text),
      ...{ id: figure, orgRanges: entries(record({ key: figure })), stationRanges: entries(record({ stationList: stations })) },
    }),
  ),
});

export const getOrgSingle = () => read<OrgSummary | null>(orgNode, '/app/organization/simple/my_org/single');
export const getOrgList = () => read<SubOrgNode | null>(orgNode, '/app/organization/simple/my_org');
export const subOrgList = ({ orgId }: Org) => read<SubOrgNode | null>(orgNode, apiPath`/app/organization/org/tree/${orgId}`);
export const orgListSearch = (params: { searchValue: string }) =>
  read<OrgSummary[] | null>(entries(orgNode), '/app/organization/org/search', params);
export const getOrgDetail = (orgId: OrgId) =>
  read<OrgDetailRecord>(orgShape, apiPath`/app/organization/${orgId}`, undefined, { needsBody: true });

/** A fresh code for a new organisation. */
export const getOrgCode = () => read<string | null>(text, '/pc/organization/orgCode');
/** `orgId` is the parent. */
export const newOrg = ({ orgId, params }: Org & { params: object }) =>
  post('org_now_add', apiPath`/app/organization/add?parentId=${orgId}`, params);
export const editOrgInfo = ({ orgId, params }: Org & { params: object }) =>
  post('org_now_edit', apiPath`/app/organization/edit?orgId=${orgId}`, params);
export const deleteOrg = ({ orgId }: Org) => act('org_now_delete', apiPath`/app/organization/delete?orgId=${orgId}`);

export const getAccountTypes = () => read<AccountTypeEntry[] | null>(entries(texts()), '/common/organization/account/type');
export const addOrgAccount = (data: AccountBody, params: Org) =>
  post('org_now_inneraccount_edit', '/app/organization/account/add', data, { params });
/** `email` is the address that the account has now. */
export const editOrgAccount = (data: AccountBody & { newEmail: string }, params: OrgAccount) =>
  post('org_now_inneraccount_edit', apiPath`/app/organization/${params.orgId}/account/${params.accountId}/edit`, data, { params });
export const deleteOrgAccount = ({ orgId, accountId }: OrgAccount) =>
  act('org_now_inneraccount_edit', apiPath`/app/organization/${orgId}/account/${accountId}/delete`);
export const resetOrgAccountPwd = (email: string) => post('org_now_inneraccount_edit', apiPath`/app/user/defaultpwd/${email}`);

export const getOrgRange = (params: Org) => read<SubOrgNode | null>(orgNode, '/pc/organization/account/org/rangeV2', params);
export const getStationRange = (params: Org) =>
  read<StationRangeGroup[] | null>(
    entries(texts({ orgId: figure, stationList: stations })),
    '/app/organization/account/station/range',
    params,
  );

export type DexNominationRecord = FromCloud<{
  id: string | number;
  sn: string;
  status: string;
  stationName: string;
  lfdi: string;
  requestedAt: string;
  finishedAt: string;
  failureReason: string;
}>;

export const getDexNominationList = (body: { pageNo: number; pageSize: number; sn: string }) =>
  readByPost<FromCloud<{ content: DexNominationRecord[]; totalPageCount: number }> | null>(
    pageOf(texts({ id: figure })),
    '/dex/nomination/query',
    body,
  );
export const addDexNomination = (body: { sn: string; nmi: string }) => post('control', '/dex/nomination/request', body);
