/*
 * Sends a password change to the server, updates the remembered account and ends the session.
 */
import { passwordFormat } from '../../../base/passwordFormat';
import { AccountApi } from '../../../core/cloud/accountApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { endSession } from '../../../core/session/endSession';
import { rememberNewPassword } from '../../../core/session/rememberedAccounts';
import { useAppSelector } from '../../../core/store';
import { i18nFormat } from '../../../i18n';

export type Passwords = { oldPassword?: string; newPassword?: string; repeatPassword?: string };

/** The user signs in again with the new password. */
export function usePasswordChange() {
  const account = useAppSelector(({ app }) => app.appUserInfo.account);
  const [isBusy, run] = useBusy();
  const submit = ({ oldPassword = '', newPassword = '', repeatPassword = '' }: Passwords) =>
    run(async () => {
      // The three passwords go through the same passwordFormat, so the server can compare them
      // with each other. A rejection here leaves the session and the remembered password as they
      // were.
      await AccountApi.modifyPwd({
        oldPassword: passwordFormat(oldPassword),
        newPassword: passwordFormat(newPassword),
        repeatPassword: passwordFormat(repeatPassword),
      });
      // The remembered account gets the new password as typed, not as formatted for the request.
      // With finally the session ends even if remembering fails, since the old password is no
      // longer valid.
      await rememberNewPassword(account, newPassword).finally(() => endSession(i18nFormat('setting.passwordChanged')));
    });
  return { isBusy, submit };
}
