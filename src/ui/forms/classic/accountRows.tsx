import { useMemo, useState } from 'react';
import { useI18nFormat } from '../../../i18n';
import { CountdownButton } from '../CountdownButton';
import { accountError, codeError, newPasswordError, passwordError, repeatedError } from '../rules/accountRules';
import type { FormItemOption } from '../rules/types';

// The rows of an account's forms in the classic look.

/** Counts down once a code is on its way; `send` tells whether one is. */
function SendCodeButton({ send }: { send: () => Promise<boolean> }) {
  const [isCounting, setCounting] = useState(false);
  return <CountdownButton reset={isCounting} onPress={async () => setCounting(await send())} onEnd={() => setCounting(false)} />;
}

export function useAccountRows() {
  const { t } = useI18nFormat();
  const row = (key: string, title: string, check: (text: string) => string, more: Partial<FormItemOption>): FormItemOption => ({
    key,
    title: t(title),
    type: 'text',
    isShown: true,
    isRequired: true,
    verify: (text) => {
      const error = check(text);
      return error && t(error);
    },
    ...more,
  });
  const password = { type: 'password', autoComplete: 'new-password' } as const;
  return {
    email: (key: string, title: string) => row(key, title, accountError, { keyboardType: 'email-address', autoComplete: 'username' }),
    code: (key: string, send: () => Promise<boolean>) =>
      row(key, 'login.verificationCode', codeError, {
        keyboardType: 'numeric',
        autoComplete: 'one-time-code',
        suffix: <SendCodeButton send={send} />,
      }),
    currentPassword: (key: string, title: string) => row(key, title, passwordError, { ...password, autoComplete: 'current-password' }),
    newPassword: (key: string, title: string) => row(key, title, newPasswordError, password),
    /** Use it with `usePairError`: what it says also depends on the password above. */
    repeatedPassword: (key: string, title: string, above: string | undefined) =>
      row(key, title, (text) => repeatedError(text, above), password),
  };
}

/** The form's errors as far as a repeated password is concerned, renewed when either of the two changes. */
export function usePairError(key: string, password: string | undefined, repeated: string | undefined) {
  const { t } = useI18nFormat();
  const error = repeated ? repeatedError(repeated, password) : '';
  return useMemo(() => ({ [key]: error && t(error) }), [key, error, t]);
}
