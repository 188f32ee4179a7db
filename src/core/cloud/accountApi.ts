import type { FromCloud } from '../../base/fromCloud';
import type { AppVersionInfo, Permissions, UnreadMessageSummary, UserDetail } from '../../base/types';
import { apiPath } from './apiPath';
import { act, post, read } from './calls';
import { asIs, entries, number, record, single, text, texts } from './shape';

/** What a mailed code is asked for. */
export type MailCodeKind = 'RESET_PWD' | 'REGISTER_USER' | 'REGISTER_DISTRIBUTOR' | 'UNREGISTER_USER' | 'RESET_ACCOUNT';

/** Whether the first-login settings are made and the first password was changed. */
export type SetUpFlags = FromCloud<{
  systemSettings: boolean;
  password: boolean;
}>;

export type UserCustomSetting = FromCloud<{
  businessId: string;
  businessBodys: {
    region: string;
    regionName: string;
    timeZone: string;
    timeZoneName: string;
    dateFormat: string;
    language: string;
  };
}>;

const userShape = record({
  ...Object.fromEntries(
    ['userType', 'roleType', 'account', 'userName', 'userId', 'image', 'orgCode', 'region', 'dateType'].map((name) => [name, text]),
  ),
  ...{ enableAIAgent: single, policyAgreeTime: single, statementDeny: single, systemSettings: single, password: single },
});
const permissionsShape = record({ deny: entries(text), readOnly: entries(text) });
const unreadShape = record({
  ...{ allCount: number, alarmCount: number, systemCount: number },
  lastUserMessage: record({ _id: text, announcementId: text, singleContent: texts(), content: entries(texts()) }),
});

/** A write that nobody waits for. */
const tell = (url: string, params: Record<string, unknown>) => act('own', url, params, { isQuiet: true });

/** Calls about the signed-in account. Every password in them has passed through `passwordFormat`. */
export const AccountApi = {
  login: (data: { account: string; pwd: string }) =>
    post<[token: string | null, userType: string | null]>('own', '/app/user/login', data, { needsBody: true, changes: false }),
  checkToken: () => read<boolean | null>(asIs, '/common/check_token'),
  checkSteps: () =>
    read<SetUpFlags | null>(
      record(() => single),
      '/app/user/check/steps',
    ),

  getEmailCode: (params: { account: string; codeType: MailCodeKind }) => act('own', '/app/user/email', params, { changes: false }),
  userResetPwd: (data: { account: string; mailCode: string; password: string; repeatPassword: string }) =>
    post('own', '/app/user/resetpwd', data),
  registerByEmail: (data: object) => post('own', '/app/user/register/by_email', data),
  registerByOrg: (data: object) => post('own', '/app/organization/register', data),
  validOldAccount: (data: { pwd: string }) => post('own', '/app/user/valid/account', data, { changes: false }),
  deleteAccount: (params: { mailCode: string }) => act('own', '/app/user/delete', params),

  modifyPwdFirst: (data: { newPassword: string; repeatPassword: string }) => post('own', '/app/user/modify/twoPwd', data),
  modifyPwd: (data: { newPassword: string; oldPassword: string; repeatPassword: string }) => post('own', '/app/user/modify/pwd', data),
  validOldEmailCode: (data: { email: string; code: string }) => post('own', '/app/user/valid/code', data, { changes: false }),
  modifyAccount: (data: { oldAccount: string; account: string; mailCode: string }) => post('own', '/app/user/modify/account', data),
  modifyAccountName: (params: { accountName: string }) => act('own', '/app/user/modify/accountName', params),
  modifyAccountImage: (params: { accountImage: string }) => act('own', '/app/user/modify/accountImage', params),
};

export const readUser = () => read<UserDetail>(userShape, '/app/user/userdetail', undefined, { needsBody: true });

/** The signed-in user; nothing when the cloud does not tell. */
export async function getUserInfo(): Promise<UserDetail | undefined> {
  try {
    return await readUser();
  } catch (error) {
    console.log('No user detail:', error);
  }
}

/** No lists in the reply: nothing is kept from the user. */
export const getPermission = async (isQuiet = false): Promise<Permissions> =>
  (await read<Permissions | null>(permissionsShape, '/app/user/getPermission', undefined, { isQuiet })) ?? {};

/** Not repeated: the start of the app waits for it. */
export const getAppVersionsById = (params: { appId: string }) =>
  act<AppVersionInfo | null>('own', '/appVersion/getAppVersionsById', params, { changes: false });

export const queryUnreadCount = () =>
  read<UnreadMessageSummary>(unreadShape, '/system/message/unread/count', undefined, { needsBody: true });

/** The announcement is not shown to the user again. */
export const noRemind = (params: { messageId: string }) => act('own', '/system/message/remind', params, { changes: false });

/** The user's preferences. */
export const UserSettingApi = {
  getCustomSetting: () =>
    read<UserCustomSetting[] | null>(entries(record({ businessId: text, businessBodys: texts() })), '/app/user/custom/setting/v2'),
  setCustomSetting: (businessBodys: { region: string; dateFormat: string; timeZone: string }) =>
    post('own', '/app/user/custom/setting', { businessBodys, businessId: 'user.setting' }),
  getDateFormat: () =>
    read<FromCloud<{ k: string; v: string }[]>>(entries(texts()), '/common/dateFormat/type', undefined, { needsBody: true }),
  /** `country` is a key such as "config.station.country.101". */
  defaultCountry: (country: string) =>
    read<FromCloud<{ timezone: string; timezoneKey: string }> | null>(
      texts(),
      apiPath`/app/user/country/default/${country.split('.')[3] ?? ''}`,
    ),
  /** The user wants no more reminders of the parameter disclaimer. */
  statementDeny: () => post('own', '/app/user/modify/statementDeny', undefined, { changes: false }),
  editAiAgentConfig: (enable: boolean) => post('own', '/ai_agent/config/edit', { enable }),
  editMessageLanguage: (language: string) => tell('/system/message/_edit/language', { language }),
  pushCid: (params: { cid: string }) => tell('/getui/bind', params),
  removeCid: (params: { cid: string }, token: string) => act('own', '/getui/unbind', params, { isQuiet: true, token }),
};

/** The problem report of the feedback page, as a multipart form. */
export const feedBack = (form: FormData) =>
  post('own', '/app/user/feedback', form, { headers: { Accept: 'application/json', 'Content-Type': 'multipart/form-data' } });

/** The partner of one edition, which needs to know the owner's devices. */
export const PartnerApi = {
  droskActiveCheck: () =>
    read<FromCloud<{ needActive: boolean; topic: string }> | null>(texts({ needActive: single }), '/openapi/drosk/active/check'),
  getDroskOwnerDevices: () => read<FromCloud<{ deviceName: string; deviceSN: string }[]> | null>(entries(texts()), '/openapi/devices'),
  getDroskTopic: () => act<string | null>('control', '/openapi/drosk/active'),
};

/** The user's day pattern, such as "DD.MM.YYYY", out of a date-format key; nothing when the key is none. */
export function datePatternOf(dateFormat: string | null | undefined): string | undefined {
  const pattern = dateFormat?.slice(-12, -2) ?? '';
  return pattern.length === 10 ? pattern : undefined;
}
