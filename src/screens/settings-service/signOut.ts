import { showAppPush_ODM } from '../../base/brandFeatures';
import { userInfo } from '../../base/records';
import { UserSettingApi } from '../../core/cloud/accountApi';
import { endSession } from '../../core/session/endSession';
import { store } from '../../core/store';
import { simpleActions } from '../../core/store/app';
import { clientId } from '../../platform/push';

/** The cloud sends this user's notices elsewhere from now on. The push id may come long after the user has left, hence the token. */
async function unbindNotices(token: string) {
  const cid = await clientId();
  if (cid) await UserSettingApi.removeCid({ cid }, token);
}

/** The user leaves by choice. Nothing waits for the network. */
export function signOut(isNew: boolean) {
  if (showAppPush_ODM) unbindNotices(userInfo.tokenVal).catch(() => {});
  // The sign-in page opens on a dark screen and switches the theme back itself.
  if (isNew) store.dispatch(simpleActions.setForceDarkTheme(true));
  endSession();
}
