/*
 * Builds field descriptions that either look's form can turn into a row. Each takes its key from
 * the caller, so a form keeps its own names for its values, and brings the check that belongs to
 * it.
 */
import type { TextKey } from '../../i18n/rows';
import { accountError, codeError, newPasswordError, passwordError, repeatedError } from '../forms/rules/accountRules';
import type { FormValues } from '../forms/rules/types';
import type { Field } from './field';

// The fields that the forms of an account share.

export const emailField = <Key extends string>(key: Key, title: TextKey): Field<Key> => ({
  key,
  title,
  type: 'email',
  autoComplete: 'username',
  check: accountError,
});

export const codeField = <Key extends string>(key: Key, send: () => Promise<boolean>): Field<Key> => ({
  key,
  title: 'login.verificationCode',
  type: 'code',
  send,
  check: codeError,
});

/**
 * Spread first in the password fields below, so that a later property wins: the current password
 * replaces `autoComplete` this way.
 */
const password = { type: 'password', autoComplete: 'new-password' } as const;

export const currentPasswordField = <Key extends string>(key: Key, title: TextKey): Field<Key> => ({
  ...password,
  key,
  title,
  autoComplete: 'current-password',
  check: passwordError,
});

export const newPasswordField = <Key extends string>(key: Key, title: TextKey): Field<Key> => ({
  ...password,
  key,
  title,
  check: newPasswordError,
});

/** `above` is the key of the field whose password is typed here once more. */
export const repeatedPasswordField = <Key extends string>(key: Key, title: TextKey, above: Key): Field<Key> => ({
  ...password,
  key,
  title,
  repeats: above,
  // Reads the other password from the form's values at each check, so the result also changes when
  // that one is edited.
  check: (text: string, values: FormValues) => repeatedError(text, values[above] as string),
});
