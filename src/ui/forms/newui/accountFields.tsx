import { View } from 'react-native';
import { accountError, codeError, newPasswordError, passwordError, repeatedError } from '../rules/accountRules';
import type { FieldType, FormFieldOption, FormValues } from '../rules/types';

// The fields of an account's forms in the new look. They have no title, only a hint.

/** Fields without a title stand close together otherwise. */
export const withGap = (field: FormFieldOption): FormFieldOption => ({
  ...field,
  renderAfterItem: (
    <>
      {field.renderAfterItem}
      <View style={{ height: 16 }} />
    </>
  ),
});

const field = (
  key: string,
  type: FieldType,
  placeholder: string,
  autoComplete: string,
  check: (text: string, values: FormValues) => string,
) =>
  withGap({ key, type, placeholder, autoComplete, allowClear: true, rules: [{ custom: (text, values) => check(text as string, values) }] });

export const emailField = (key: string, placeholder: string) => field(key, 'email', placeholder, 'username', accountError);

/** The code from an e-mail; `onSendCode` tells whether one is on its way. */
export const codeField = (key: string, onSendCode: () => Promise<boolean>) => ({
  ...field(key, 'code', 'login.verificationCode', 'one-time-code', codeError),
  onSendCode,
});

export const currentPasswordField = (key: string, placeholder: string) =>
  field(key, 'password', placeholder, 'current-password', passwordError);

export const newPasswordField = (key: string, placeholder: string) => field(key, 'password', placeholder, 'new-password', newPasswordError);

export const repeatedPasswordField = (key: string, placeholder: string, passwordKey: string) =>
  field(key, 'password', placeholder, 'new-password', (text, values) => repeatedError(text, values[passwordKey] as string));
