import { passwordFormat } from '../../base/passwordFormat';
import type { ScreenProps } from '../../base/routes';
import { AccountApi } from '../../core/cloud/accountApi';
import { returnValue } from '../../core/hooks/returnValue';
import { useBusy } from '../../core/hooks/useBusy';
import { sendMailCode } from './shared/mailCode';
import type { NewCredentials } from './signIn';

declare module '../../base/routes' {
  interface RouteParams {
    'login/forgetPwd': { account?: string } | undefined;
  }
}

export type PasswordResetProps = ScreenProps<'login/forgetPwd'>;

export type PasswordResetValues = {
  account?: string;
  verifyCode?: string;
  pwd?: string;
  confirmPwd?: string;
};

/** A new password for somebody who cannot sign in, proved by a mailed code. */
export function usePasswordReset() {
  const [isBusy, run] = useBusy();
  return {
    isBusy,
    sendCode: ({ account }: PasswordResetValues) => sendMailCode(account, 'RESET_PWD'),
    reset: ({ account = '', verifyCode = '', pwd = '', confirmPwd = '' }: PasswordResetValues) =>
      run(async () => {
        await AccountApi.userResetPwd({
          account,
          mailCode: verifyCode,
          password: passwordFormat(pwd),
          repeatPassword: passwordFormat(confirmPwd),
        });
        returnValue('login', { account, pwd } satisfies NewCredentials);
      }),
  };
}
