import type { AppVersionInfo, Permissions, UnreadMessageSummary, UserDetail } from './base/types';
import { apiRequest, getToken } from './http';

// The calls that the core itself makes.

export const readUser = () => apiRequest<UserDetail | null>({ url: '/app/user/userdetail', reads: true });

/** The signed-in user; nothing when the cloud does not tell. */
export async function getUserInfo(): Promise<UserDetail | undefined> {
  try {
    return (await readUser()) ?? undefined;
  } catch (error) {
    console.log('No user detail:', error);
  }
}

export const getPermission = (isQuiet = false) => apiRequest<Permissions>({ url: '/app/user/getPermission', reads: true, isQuiet });

/** Not repeated: the start of the app waits for it. */
export const getAppVersionsById = (params: { appId: string }) =>
  apiRequest<AppVersionInfo>({ url: '/appVersion/getAppVersionsById', params });

export const queryUnreadCount = (data?: object) =>
  apiRequest<UnreadMessageSummary>({ url: '/system/message/unread/count', data, reads: true });

/** The announcement is not shown to the user again. */
export const noRemind = (params: { messageId: string }) => apiRequest<unknown>({ url: '/system/message/remind', params });

/** The answer to a question about the user; nothing when somebody else has signed in meanwhile. */
export async function forSameUser<T>(ask: () => Promise<T>): Promise<T | undefined> {
  const token = await getToken();
  const answer = await ask();
  return (await getToken()) === token ? answer : undefined;
}
