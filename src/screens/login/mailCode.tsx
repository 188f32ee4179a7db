import { useState } from 'react';
import { AccountApi, type MailCodeKind } from '../../core/accountApi';
import { showToast } from '../../core/base/toast';
import { i18nFormat } from '../../i18n';
import { CountdownButton } from '../../ui/forms/CountdownButton';
import { accountError } from '../../ui/forms/rules/accountRules';

/** Has a code mailed to the account. False when there is none on its way; the user has been told why. */
export async function sendMailCode(account: string | undefined, codeType: MailCodeKind): Promise<boolean> {
  const error = accountError(account);
  if (error) {
    showToast(i18nFormat(error));
    return false;
  }
  try {
    await AccountApi.getEmailCode({ account: account as string, codeType });
  } catch {
    return false;
  }
  showToast(i18nFormat('login.sendCodeSuccess'));
  return true;
}

/** The classic forms' button at the end of the code field; counts down once a code is on its way. */
export function SendCodeButton({ send }: { send: () => Promise<boolean> }) {
  const [isCounting, setCounting] = useState(false);
  return <CountdownButton reset={isCounting} onPress={async () => setCounting(await send())} onEnd={() => setCounting(false)} />;
}
