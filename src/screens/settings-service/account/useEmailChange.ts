/*
 * Carries out the change of a sign-in address in two steps and reports the current step to the
 * screens. The code accepted in the first step is kept, because the second request must send it
 * again. Success ends the session.
 */
import { useState } from 'react';
import { AccountApi } from '../../../core/cloud/accountApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { endSession } from '../../../core/session/endSession';
import { rememberNewAddress } from '../../../core/session/rememberedAccounts';
import { useAppSelector } from '../../../core/store';
import { i18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import { sendMailCode } from '../../login/shared/mailCode';

export type EmailValues = { code?: string; newMail?: string; newMailRepeat?: string };

/** A new sign-in address: first a code mailed to the present one, then the new one twice. */
export function useEmailChange() {
  const toast = useToast();
  const email = useAppSelector(({ app }) => app.appUserInfo.account) ?? '';
  // This state is also the step: undefined means 0, and any string, even an empty one, means 1.
  const [provenCode, setProvenCode] = useState<string>();
  const [isBusy, run] = useBusy();

  // A rejected code throws before the state is set, so the user stays at step 0.
  const prove = async ({ code = '' }: EmailValues) => {
    await AccountApi.validOldEmailCode({ email, code });
    setProvenCode(code);
  };
  const change = async ({ newMail = '', newMailRepeat = '' }: EmailValues, mailCode: string) => {
    // This comparison minds letter case, unlike the form's rule: Ann@x and ann@x pass there and
    // stop here with a toast, before anything is sent.
    if (newMail.trim() !== newMailRepeat.trim()) return toast(i18nFormat('emailRepeatError'));
    await AccountApi.modifyAccount({ oldAccount: email, account: newMail, mailCode });
    // The server has already taken the new address, so the session ends even when remembering it
    // on the device fails.
    await rememberNewAddress(email, newMail).finally(() => endSession(i18nFormat('setting.emailChanged')));
  };

  return {
    email,
    step: provenCode === undefined ? 0 : 1,
    isBusy,
    sendCode: () => sendMailCode(email, 'RESET_ACCOUNT'),
    submit: (values: EmailValues) => run(() => (provenCode === undefined ? prove(values) : change(values, provenCode))),
  };
}
