import { showToast } from '../../../base/toast';
import { AccountApi, type MailCodeKind } from '../../../core/cloud/accountApi';
import { i18nFormat } from '../../../i18n';
import { accountError } from '../../../ui/forms/rules/accountRules';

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
