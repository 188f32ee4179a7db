import { accountError } from '../../../ui/forms/rules/accountRules';

/** Letter case passes here: the button tells about it. */
export const repeatedEmailError = (repeated: string | undefined, email: string | undefined) =>
  (repeated ?? '').toUpperCase() === (email ?? '').toUpperCase() ? accountError(repeated) : 'email.check.error';
