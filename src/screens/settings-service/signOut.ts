import { leaveSession } from '../../core/session/notices';
import { store } from '../../core/store';
import { simpleActions } from '../../core/store/app';

/** The user leaves by choice. */
export function signOut(isNew: boolean) {
  // The sign-in page opens on a dark screen and switches the theme back itself.
  if (isNew) store.dispatch(simpleActions.setForceDarkTheme(true));
  leaveSession();
}
