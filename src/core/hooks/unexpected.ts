import { reportError } from '../../base/reportError';
import { toastHost } from '../../base/toast';
import { i18nFormat } from '../../i18n';

const BUGS = [TypeError, ReferenceError, RangeError, SyntaxError];

/** A mistake in the code, as opposed to a request or a device that has failed. */
export const isBug = (error: unknown) => BUGS.some((kind) => error instanceof kind);

/** The HTTP client toasts its own failures and never rejects with an `Error`. So nobody has told the user of one yet. */
export function showUnexpected(error: unknown) {
  if (isBug(error)) reportError(error);
  if (error instanceof Error) toastHost.show(i18nFormat('base.actionFailed'));
}
