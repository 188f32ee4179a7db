import type { FromCloud } from '../../base/fromCloud';
import type { AppVersionInfo, Permissions, UnreadMessageSummary, UserDetail } from '../../base/types';
import { apiPath } from './apiPath';
import { act, post, read } from './calls';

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

/** A write that nobody waits for. */
const tell = (url: string, params: Record<string, unknown>) => act(url, params, { isQuiet: true });

/** Calls about the signed-in account. Every password in them has passed through `passwordFormat`. */
export const AccountApi = {
  login: (data: { account: string; pwd: string }) =>
    post<[token: string | null, userType: string | null]>('/app/user/login', data, { needsBody: true }),
  checkToken: () => read<boolean | null>('/common/check_token'),
  checkSteps: () => read<SetUpFlags | null>('/app/user/check/steps'),

  getEmailCode: (params: { account: string; codeType: MailCodeKind }) => act('/app/user/email', params),
  userResetPwd: (data: { account: string; mailCode: string; password: string; repeatPassword: string }) => post('/app/user/resetpwd', data),
  registerByEmail: (data: object) => post('/app/user/register/by_email', data),
  registerByOrg: (data: object) => post('/app/organization/register', data),
  validOldAccount: (data: { pwd: string }) => post('/app/user/valid/account', data),
  deleteAccount: (params: { mailCode: string }) => act('/app/user/delete', params),

  modifyPwdFirst: (data: { newPassword: string; repeatPassword: string }) => post('/app/user/modify/twoPwd', data),
  modifyPwd: (data: { newPassword: string; oldPassword: string; repeatPassword: string }) => post('/app/user/modify/pwd', data),
  validOldEmailCode: (data: { email: string; code: string }) => post('/app/user/valid/code', data),
  modifyAccount: (data: { oldAccount: string; account: string; mailCode: string }) => post('/app/user/modify/account', data),
  modifyAccountName: (params: { accountName: string }) => act('/app/user/modify/accountName', params),
  modifyAccountImage: (params: { accountImage: string }) => act('/app/user/modify/accountImage', params),
};

export const readUser = () => read<UserDetail>('/app/user/userdetail', undefined, { needsBody: true });

/** The signed-in user; nothing when the cloud does not tell. */
export async function getUserInfo(): Promise<UserDetail | undefined> {
  try {
    return await readUser();
  } catch (error) {
    console.log('No user detail:', error);
  }
}

export const getPermission = (isQuiet = false) => read<Permissions>('/app/user/getPermission', undefined, { needsBody: true, isQuiet });

/** Not repeated: the start of the app waits for it. */
export const getAppVersionsById = (params: { appId: string }) => act<AppVersionInfo | null>('/appVersion/getAppVersionsById', params);

export const queryUnreadCount = () => read<UnreadMessageSummary>('/system/message/unread/count', undefined, { needsBody: true });

/** The announcement is not shown to the user again. */
export const noRemind = (params: { messageId: string }) => act('/system/message/remind', params);

/** The user's preferences. */
export const UserSettingApi = {
  getCustomSetting: () => read<UserCustomSetting[] | null>('/app/user/custom/setting/v2'),
  setCustomSetting: (businessBodys: { region: string; dateFormat: string; timeZone: string }) =>
    post('/app/user/custom/setting', { businessBodys, businessId: 'user.setting' }),
  getDateFormat: () => read<FromCloud<{ k: string; v: string }[]>>('/common/dateFormat/type', undefined, { needsBody: true }),
  /** `country` is a key such as "config.station.country.101". */
  defaultCountry: (country: string) =>
    read<FromCloud<{ timezone: string; timezoneKey: string }> | null>(apiPath`/app/user/country/default/${country.split('.')[3] ?? ''}`),
  /** The user wants no more reminders of the parameter disclaimer. */
  statementDeny: () => post('/app/user/modify/statementDeny'),
  editAiAgentConfig: (enable: boolean) => post('/ai_agent/config/edit', { enable }),
  editMessageLanguage: (language: string) => tell('/system/message/_edit/language', { language }),
  pushCid: (params: { cid: string }) => tell('/getui/bind', params),
  removeCid: (params: { cid: string }, token: string) => act('/getui/unbind', params, { isQuiet: true, token }),
};

/** The problem report of the feedback page, as a multipart form. */
export const feedBack = (form: FormData) =>
  post('/app/user/feedback', form, { headers: { Accept: 'application/json', 'Content-Type': 'multipart/form-data' } });

/** The partner of one edition, which needs to know the owner's devices. */
export const PartnerApi = {
  droskActiveCheck: () => read<FromCloud<{ needActive: boolean; topic: string }> | null>('/openapi/drosk/active/check'),
  getDroskOwnerDevices: () => read<FromCloud<{ deviceName: string; deviceSN: string }[]> | null>('/openapi/devices'),
  getDroskTopic: () => act<string | null>('/openapi/drosk/active'),
};

/** The user's day pattern, such as "DD.MM.YYYY", out of a date-format key; nothing when the key is none. */
export function datePatternOf(dateFormat: string | null | undefined): string | undefined {
  const pattern = dateFormat?.slice(-12, -2) ?? '';
  return pattern.length === 10 ? pattern : undefined;
}
