import { buildSettings, Config } from '../../base/config';
import { listOf } from '../../base/lists';
import { passwordFormat } from '../../base/passwordFormat';
import { StorageUtils, userAccount, userPwd, userRemember } from '../../base/storage';
import type { RememberedAccount, RequestError } from '../../base/types';
import { AccountApi, UserSettingApi } from '../../core/cloud/accountApi';
import { sessionOver } from '../../core/cloud/http';
import { keepDatePattern, startSession } from '../../core/session/session';
import { store } from '../../core/store';
import { i18nFormat } from '../../i18n';
import * as plainStore from '../../platform/storage';

/** What a registration or a new password hands to the sign-in page, which fills it in. */
declare module '../../base/routes' {
  interface RouteResults {
    'login/forgetPwd': NewCredentials;
    'login/register': NewCredentials;
  }
}

export type NewCredentials = { account: string; pwd: string };

type SignInPage = { isFocused(): boolean };

/** Opens a session in the cloud and tells the user's type. None begins when the user has left `page` or the site before the answer. */
export async function openSession(page: SignInPage, account: string, password: string): Promise<string> {
  const { defaultSite } = store.getState().app;
  const [token, userType] = await AccountApi.login({ account, pwd: passwordFormat(password) });
  if (!token) throw { type: 'error', msg: i18nFormat('Error.ServerData') } satisfies RequestError;
  if (!page.isFocused() || store.getState().app.defaultSite !== defaultSite) throw sessionOver;
  await startSession(token, userType ?? '');
  return userType ?? '';
}

export const openDemoSession = (page: SignInPage) => openSession(page, buildSettings.demoAccount, buildSettings.demoPassword);

/** What the sign-in page shows the next time. */
export function keepAccount({ account, pwd, isRemember }: RememberedAccount) {
  StorageUtils.add(userAccount, account);
  StorageUtils.add(userPwd, pwd);
  StorageUtils.add(userRemember, String(isRemember));
}

/** The home may open before this has arrived; without an answer the pattern stays as it was. */
export async function loadDatePattern() {
  const settings = await UserSettingApi.getCustomSetting().catch(() => undefined);
  keepDatePattern(listOf(settings).find(({ businessId }) => businessId === 'user.setting')?.businessBodys?.dateFormat);
}

/** An owner of the maker's edition picks a look at the first sign-in on a phone. */
export const hasToChooseLook = async (userType: string | null | undefined) =>
  Config.HEADER_KEY === 'CRV' && userType === 'OWNER' && ((await plainStore.getItem('useNewUI')) ?? null) === null;
