import type { AppVersionInfo, Permissions, UnreadMessageSummary, UserDetail } from '../../base/types';
import { apiPath } from './apiPath';
import { apiRequest } from './http';

/** What a mailed code is asked for. */
export type MailCodeKind = 'RESET_PWD' | 'REGISTER_USER' | 'REGISTER_DISTRIBUTOR' | 'UNREGISTER_USER' | 'RESET_ACCOUNT';

/** Whether the first-login settings are made and the first password was changed. */
export interface SetUpFlags {
  systemSettings?: boolean;
  password?: boolean;
}

export interface UserCustomSetting {
  businessId: string;
  businessBodys?: {
    region?: string;
    regionName?: string;
    timeZone?: string;
    timeZoneName?: string;
    dateFormat?: string;
    language?: string;
  };
}

const get = <Body>(url: string, params?: Record<string, unknown>) => apiRequest<Body>({ url, method: 'get', params, reads: true });
/** A GET that changes something: it must not be repeated by itself. */
const act = (url: string, params?: Record<string, unknown>) => apiRequest<unknown>({ url, method: 'get', params });
/** The same, in the background. */
const tell = (url: string, params: Record<string, unknown>) => apiRequest<unknown>({ url, params, isQuiet: true });
const post = <Body = unknown>(url: string, data?: object) => apiRequest<Body>({ url, method: 'post', data });

/** Calls about the signed-in account. Every password in them has passed through `passwordFormat`. */
export const AccountApi = {
  login: (data: { account: string; pwd: string }) => post<[token: string, userType: string]>('/app/user/login', data),
  checkToken: () => get<boolean>('/common/check_token'),
  checkSteps: () => get<SetUpFlags | null>('/app/user/check/steps'),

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

export const readUser = () => apiRequest<UserDetail>({ url: '/app/user/userdetail', reads: true, needsBody: true });

/** The signed-in user; nothing when the cloud does not tell. */
export async function getUserInfo(): Promise<UserDetail | undefined> {
  try {
    return await readUser();
  } catch (error) {
    console.log('No user detail:', error);
  }
}

export const getPermission = (isQuiet = false) =>
  apiRequest<Permissions>({ url: '/app/user/getPermission', reads: true, needsBody: true, isQuiet });

/** Not repeated: the start of the app waits for it. */
export const getAppVersionsById = (params: { appId: string }) =>
  apiRequest<AppVersionInfo>({ url: '/appVersion/getAppVersionsById', params });

export const queryUnreadCount = (data?: object) =>
  apiRequest<UnreadMessageSummary>({ url: '/system/message/unread/count', data, reads: true, needsBody: true });

/** The announcement is not shown to the user again. */
export const noRemind = (params: { messageId: string }) => apiRequest<unknown>({ url: '/system/message/remind', params });

/** The user's preferences. */
export const UserSettingApi = {
  getCustomSetting: () => get<UserCustomSetting[] | null>('/app/user/custom/setting/v2'),
  setCustomSetting: (businessBodys: { region: string; dateFormat: string; timeZone: string }) =>
    post('/app/user/custom/setting', { businessBodys, businessId: 'user.setting' }),
  getDateFormat: () => apiRequest<{ k: string; v: string }[]>({ url: '/common/dateFormat/type', reads: true, needsBody: true }),
  /** `country` is a key such as "config.station.country.101". */
  defaultCountry: (country: string) =>
    get<{ timezone: string; timezoneKey: string }>(apiPath`/app/user/country/default/${country.split('.')[3] ?? ''}`),
  /** The user wants no more reminders of the parameter disclaimer. */
  statementDeny: () => post('/app/user/modify/statementDeny'),
  editAiAgentConfig: (enable: boolean) => post('/ai_agent/config/edit', { enable }),
  editMessageLanguage: (language: string) => tell('/system/message/_edit/language', { language }),
  pushCid: (params: { cid: string }) => tell('/getui/bind', params),
  removeCid: (params: { cid: string }, token: string) => apiRequest<unknown>({ url: '/getui/unbind', params, isQuiet: true, token }),
};

/** The problem report of the feedback page, as a multipart form. */
export const feedBack = (form: FormData) =>
  apiRequest<unknown>({
    url: '/app/user/feedback',
    method: 'post',
    data: form,
    headers: { Accept: 'application/json', 'Content-Type': 'multipart/form-data' },
  });

/** The partner of one edition, which needs to know the owner's devices. */
export const PartnerApi = {
  droskActiveCheck: () => get<{ needActive?: boolean; topic?: string }>('/openapi/drosk/active/check'),
  getDroskOwnerDevices: () => get<{ deviceName: string; deviceSN: string }[]>('/openapi/devices'),
  getDroskTopic: () => act('/openapi/drosk/active') as Promise<string>,
};

/** The user's day pattern, such as "DD.MM.YYYY", out of a date-format key; nothing when the key is none. */
export function datePatternOf(dateFormat: string | undefined): string | undefined {
  const pattern = dateFormat?.slice(-12, -2) ?? '';
  return pattern.length === 10 ? pattern : undefined;
}
