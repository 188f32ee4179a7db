import { showAppPush_ODM } from '../../base/brandFeatures';
import { userInfo } from '../../base/records';
import { clientId } from '../../platform/push';
import { UserSettingApi } from '../cloud/accountApi';
import { endSession } from './endSession';

/** The cloud sends the user's notices to this phone. */
export async function bindNotices() {
  if (!showAppPush_ODM) return;
  const cid = await clientId().catch(() => '');
  if (cid) UserSettingApi.pushCid({ cid }).catch(() => {});
}

/** It no longer does. Call it before the session ends; the push id may come long after that, hence the token. */
export async function unbindNotices() {
  const token = userInfo.tokenVal;
  if (!showAppPush_ODM || !token) return;
  const cid = await clientId().catch(() => '');
  if (cid) UserSettingApi.removeCid({ cid }, token).catch(() => {});
}

/** Ends a session that the cloud still knows, as when the user leaves by choice: without its notices. Nothing waits for the network. */
export function leaveSession(message?: string) {
  unbindNotices();
  return endSession(message);
}
