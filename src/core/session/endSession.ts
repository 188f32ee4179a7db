import { emitEvent } from '../../base/events';
import { navigationRef } from '../../base/navigationRef';
import { removeUserValues } from '../../base/storage';
import { toastAtSignIn, toastHost } from '../../base/toast';

/** Empties all that belongs to a user: in memory at once, in storage by the time it settles. What belongs to the phone stays. */
export function forgetUser(): Promise<void> {
  // First, so that a request which the event sets off no longer finds the token.
  const removed = removeUserValues();
  emitEvent('sessionEnded', true);
  return removed;
}

/** The one way out of a session: forgets the user and leaves only the sign-in page, which shows `message`. Nothing waits for the network. */
export function endSession(message?: string): Promise<void> {
  const forgotten = forgetUser().catch((error) => console.log('Something of the session is still stored:', error));
  if (!navigationRef.isReady()) return forgotten;

  const current = navigationRef.getCurrentRoute();
  // A sign-in page that is open already keeps what was typed into it.
  const key = current?.name === 'login' ? current.key : undefined;
  if (message && key) toastHost.show(message);
  else if (message) toastAtSignIn(message);
  navigationRef.reset({ index: 0, routes: [{ name: 'login', key }] });
  return forgotten;
}
