import { watchSession } from '../../../base/perUser';
import { toastHost } from '../../../base/toast';
import { i18nFormat } from '../../../i18n';

/**
 * For a send that has to read first. What it returns tells whether the page is still in front: behind one that was left nothing is sent, and
 * the user, unless another one has come, hears that.
 */
export function watchSend(page: { isFocused(): boolean }): () => boolean {
  const lasts = watchSession();
  return () => {
    const isInFront = page.isFocused();
    if (!isInFront && lasts()) toastHost.show(i18nFormat('sendFail'), { duration: 5000 });
    return isInFront;
  };
}
