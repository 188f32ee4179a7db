import { watchAbsence } from '../../base/away';
import { watchSession } from '../../base/perUser';
import { toastHost } from '../../base/toast';
import { i18nFormat } from '../../i18n';

/**
 * For a press that has to read before it writes. What it returns tells whether the page is still in front: behind one that was left nothing is
 * sent, nor after the phone has slept for long. The user, unless another one has come, is then told so: by "sendFail" where a device was to be
 * written, by "base.notSaved" where the cloud was to store something.
 */
export function watchSend(page: { isFocused(): boolean }, told = 'sendFail'): () => boolean {
  const lasts = watchSession();
  const wasAway = watchAbsence();
  return () => {
    const isInFront = page.isFocused() && !wasAway();
    if (!isInFront && lasts()) toastHost.show(i18nFormat(told), { duration: 5000 });
    return isInFront;
  };
}
