import { watchAbsence } from '../../base/away';
import { watchSession } from '../../base/perUser';
import { toastHost } from '../../base/toast';
import { i18nFormat } from '../../i18n';
import type { TextKey } from '../../i18n/rows';

/** What a watch needs of a page's `navigation`. */
export type WatchedPage = {
  isFocused(): boolean;
  addListener(event: 'blur', act: () => void): () => void;
  getState(): { index: number; routes: readonly { key: string }[] } | undefined;
};

const watches = new Map<() => void, WatchedPage>();

/** A press on this page is over: what it has watched is no longer told of. */
export function endWatches(page: WatchedPage | undefined) {
  for (const [stop, watched] of watches) if (watched === page) stop();
}

const TOAST = 'notSent';
/** The user tries again: what is said of the former try would stand over the outcome of this one. */
export const hideNotSent = () => toastHost.hide(TOAST);

/**
 * For a press that has to read before it writes. What it returns tells whether the page is still in front: behind one that was left nothing is
 * sent, nor after the phone has slept for long. The user, unless another one has come, is then told so: by "sendFail" where a device was to be
 * written, by "base.notSaved" where the cloud was to store something.
 */
export function watchSend(page: WatchedPage, told: TextKey = 'sendFail'): () => boolean {
  const lasts = watchSession();
  const wasAway = watchAbsence();
  let isTold = false;
  const tell = () => {
    if (!isTold && lasts()) toastHost.show(i18nFormat(told), { id: TOAST, duration: 5000 });
    isTold = true;
  };
  const opened = page.getState();
  const own = opened?.routes[opened.index].key;
  // Who has closed the page hears it at once: after the read it might stand over the next try. Who looks at another one may be back by then.
  const unsubscribe = page.addListener('blur', () => {
    if (!page.getState()?.routes.some(({ key }) => key === own)) tell();
  });
  const stop = () => {
    unsubscribe();
    watches.delete(stop);
  };
  watches.set(stop, page);
  return () => {
    stop();
    if (isTold) return false;
    const isInFront = page.isFocused() && !wasAway();
    if (!isInFront) tell();
    return isInFront;
  };
}
