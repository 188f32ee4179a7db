import { onEvent } from '../../base/events';
import { watchSession } from '../../base/perUser';
import { userInfo } from '../../base/records';
import { sleep } from '../../base/sleep';
import { StorageUtils, TOKEN } from '../../base/storage';
import type { UserDetail } from '../../base/types';
import { datePatternOf, readUser } from '../cloud/accountApi';
import { sessionOver } from '../cloud/http';
import { store } from '../store';
import { simpleActions } from '../store/app';
import { getUserDetail, getUserPermission } from '../store/user';
import { forgetUser } from './endSession';

const RIGHTS_WAIT = 3000;

/**
 * Keeps what the cloud answered to a sign-in. It starts from nothing, however the sign-in page was reached. Requests read the token from
 * storage, so the next one waits for this.
 */
export async function startSession(token: string, userType: string) {
  await forgetUser();
  userInfo.tokenVal = token;
  userInfo.role = userType;
  await Promise.all([StorageUtils.add(TOKEN, token), StorageUtils.add('loginUserType', userType)]);
  store.dispatch(simpleActions.setLoginUserType(userType));
  store.dispatch(simpleActions.setToken(token));
}

/** The signed-in user, kept for the app and for its next start. */
export async function loadUser(): Promise<UserDetail> {
  const lasts = watchSession();
  const user = await readUser();
  StorageUtils.add('userDetail', user);
  // The first page should not show what the user may not touch, but does not wait for a slow answer either.
  await Promise.race([store.dispatch(getUserPermission()), sleep(RIGHTS_WAIT)]);
  if (!lasts()) throw sessionOver;
  store.dispatch(simpleActions.setAppUserInfo(user));
  return user;
}

/** The change may have been one of the user's own name, picture or address. */
onEvent('changeInDoubt', () => store.getState().app.token && store.dispatch(getUserDetail()));

/** Dates are shown in the pattern that a date-format key holds; a key without one leaves the present pattern, at first the usual one. */
export function keepDatePattern(dateFormat: string | null | undefined) {
  const pattern = datePatternOf(dateFormat) ?? (userInfo.dateType || 'YYYY.MM.DD');
  userInfo.dateType = pattern;
  store.dispatch(simpleActions.setDateType(pattern));
}
