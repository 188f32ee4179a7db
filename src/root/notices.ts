import { currentRouteName, openRoute } from '../base/navigationRef';
import type { PushPayload } from '../base/types';
import { getToken } from '../core/cloud/http';
import { init as initPush, onNotice } from '../platform/push';
import { closeWindows } from '../ui/shared/overlays/Modal';
import { noticePage, parseNotice } from './startRules';

let startNotice: PushPayload | undefined;

/** The notice whose tap started the app, once. */
export function takeStartNotice() {
  const notice = startNotice;
  startNotice = undefined;
  return notice;
}

async function openNotice(notice: PushPayload | undefined) {
  const route = currentRouteName();
  if (!route || route === 'loading') {
    startNotice = notice;
    return;
  }
  const page = noticePage(notice);
  if (!page || !(await getToken())) return;
  closeWindows();
  openRoute(page.name, page.params);
}

/** Opens what a tapped notice is about, for as long as the app runs. */
export async function listenForNotices() {
  // Before anything is awaited: the push client keeps no event for a listener that comes late.
  onNotice(({ type, payload }) => {
    if (type === 'notificationClicked') openNotice(parseNotice(payload));
  });
  // Everybody else comes by the sign-in page, which starts it.
  if (await getToken()) initPush();
}
