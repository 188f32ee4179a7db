/*
 * Resets a password in one cloud call and then hands the new credentials to the sign-in page
 * through `useWayToSignIn`. The mailed code has to be asked for first with `sendCode`, whose
 * answer says whether it was sent.
 */
import { passwordFormat } from '../../base/passwordFormat';
import type { ScreenProps } from '../../base/routes';
import { AccountApi } from '../../core/cloud/accountApi';
import { useBusy } from '../../core/hooks/useBusy';
import { sendMailCode } from './shared/mailCode';
import { useWayToSignIn } from './useWayToSignIn';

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
  const toSignIn = useWayToSignIn();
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
        // The password goes back as it was typed, not formatted, because `openSession` applies
        // `passwordFormat` itself. A failed reset throws above and never gets here.
        toSignIn({ account, pwd });
      }),
  };
}
