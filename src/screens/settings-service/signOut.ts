import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { selectedStation, showAppPush_ODM } from '../../base/records';
import { UserSettingApi } from '../../core/cloud/accountApi';
import { forgetSession } from '../../core/session/session';
import { store } from '../../core/store';
import { simpleActions } from '../../core/store/app';
import { updateOwnerSelectStation, updateStationList } from '../../core/store/user';
import { clientId } from '../../platform/push';

const patience = 500;

/** The cloud sends this user's notices elsewhere from now on. */
async function unbindNotices() {
  if (!showAppPush_ODM) return;
  const cid = await Promise.race([clientId().catch(() => ''), new Promise<string>((done) => setTimeout(done, patience, ''))]);
  // The request reads the token before anything that follows can remove it: the store serves one key in turn.
  if (cid) UserSettingApi.removeCid({ cid }).catch(() => {});
}

/** Ends the session on this phone. Nothing waits for the network. */
export async function signOut(navigation: NavigationProp<ParamListBase>, isNew: boolean) {
  await unbindNotices();
  const { roleType } = store.getState().app.appUserInfo;
  // The sign-in page opens on a dark screen and switches the theme back itself.
  if (isNew) store.dispatch(simpleActions.setForceDarkTheme(true));
  Object.assign(selectedStation, { id: '', name: '', isEmpty: false });
  navigation.reset({ index: 0, routes: [{ name: 'login' }] } as never);
  if (roleType === 'OWNER') {
    store.dispatch(updateOwnerSelectStation({}));
    store.dispatch(updateStationList([]));
  }
  // The page that is leaving would change its look for a moment.
  setTimeout(forgetSession);
}
