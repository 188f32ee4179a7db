import { navigationRef } from '../../base/navigationRef';
import { onSessionEnd } from '../../base/perUser';
import { toastHost } from '../../base/toast';
import { i18nFormat } from '../../i18n';
import { endSession } from './endSession';

export type ExpiryOptions = {
  showToast?: boolean;
  /** Without the half second in which the message can be read. */
  immediate?: boolean;
  onBeforeRedirect?: () => void;
  onAfterRedirect?: () => void;
};

let redirecting = false;
let timer: ReturnType<typeof setTimeout> | undefined;

export const isRedirectingToLogin = () => redirecting;

export function resetRedirectFlag() {
  clearTimeout(timer);
  timer = undefined;
  redirecting = false;
}

// A way that is still pending must not end the next user's session.
onSessionEnd(resetRedirectFlag);

export function cancelPendingRedirect() {
  if (timer) resetRedirectFlag();
}

/**
 * For clients of other services than the cloud: their token has expired. Tells the user once, forgets the session and leaves only the
 * sign-in page. False when that is already under way.
 */
export function handleTokenExpired({
  showToast = true,
  immediate = false,
  onBeforeRedirect,
  onAfterRedirect,
}: ExpiryOptions = {}): boolean {
  if (redirecting) {
    console.log('The way to the sign-in page is already being taken.');
    return false;
  }
  redirecting = true;
  try {
    if (showToast) toastHost.show(i18nFormat('login.infoExpire'));
    onBeforeRedirect?.();
  } catch (error) {
    console.warn('Before the sign-in page:', error);
  }
  if (immediate) redirect(showToast, onAfterRedirect);
  else timer = setTimeout(redirect, 500, showToast, onAfterRedirect);
  return true;
}

function redirect(isTold: boolean, onAfterRedirect?: () => void) {
  endSession(isTold ? i18nFormat('login.infoExpire') : undefined);
  if (navigationRef.isReady()) onAfterRedirect?.();
}
