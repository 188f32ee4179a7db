import { userInfo } from './base/records';
import { StorageUtils, TOKEN } from './base/storage';
import { store } from './store';
import { simpleActions } from './store/app';

/** Keeps what the cloud answered to a sign-in. Requests read the token from storage, so the next one waits for this. */
export async function startSession(token: string, userType: string) {
  userInfo.tokenVal = token;
  userInfo.role = userType;
  await Promise.all([StorageUtils.add(TOKEN, token), StorageUtils.add('loginUserType', userType)]);
  store.dispatch(simpleActions.setLoginUserType(userType));
  store.dispatch(simpleActions.setToken(token));
}

/** Forgets who is signed in. Accounts remembered for the sign-in page stay. */
export async function forgetSession() {
  userInfo.tokenVal = '';
  userInfo.role = '';
  userInfo.siteAddress = '';
  store.dispatch(simpleActions.setLoginUserType(''));
  store.dispatch(simpleActions.setToken(''));
  store.dispatch(simpleActions.setAppUserInfo({}));
  await Promise.all([StorageUtils.remove(TOKEN), StorageUtils.remove('userDetail')]);
}
