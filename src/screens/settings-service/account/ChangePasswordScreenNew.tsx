/*
 * Shows the three password fields on the NewAccountForm page, which keeps what is typed and passes
 * it to the hook's submit.
 */
import { useI18nFormat } from '../../../i18n';
import { currentPasswordField, newPasswordField, repeatedPasswordField } from '../../../ui/forms/newui/accountFields';
import { Text } from '../../../ui/look/Text';
import { NewAccountForm } from './NewAccountForm';
import { usePasswordChange } from './usePasswordChange';

export default function ChangePasswordScreen() {
  const { t } = useI18nFormat();
  const { isBusy, submit } = usePasswordChange();
  // No values are held here. The button is disabled while a change is under way, so a second press
  // cannot send the old password again.
  return (
    <NewAccountForm
      fields={[
        currentPasswordField('oldPassword', 'setting.passwordNow'),
        newPasswordField('newPassword', 'login.newPassword'),
        repeatedPasswordField('repeatPassword', 'login.confirmPassword', 'newPassword'),
      ]}
      btnDisabled={isBusy}
      submitText="base.okTxt"
      onSubmit={submit}
      renderBeforeSubmit={<Text kind="hint">{t('login.newPwdErrorReg')}</Text>}
    />
  );
}
