/*
 * Resets a password on one form with the account, a code, the new password and its repetition.
 * usePasswordReset supplies the requests and the busy state. The page holds the typed values
 * itself, because sending the code needs them before the form is submitted.
 */
import { useState } from 'react';
import { useI18nFormat } from '../../i18n';
import { codeField, emailField, newPasswordField, repeatedPasswordField } from '../../ui/look/accountFields';
import { Form } from '../../ui/look/Form';
import { useLook } from '../../ui/look/look';
import { Text } from '../../ui/look/Text';
import { type PasswordResetProps, type PasswordResetValues, usePasswordReset } from './usePasswordReset';

export default function ForgetPwd(props: PasswordResetProps) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const { isBusy, sendCode, reset } = usePasswordReset();
  // The sign-in pages pass their account along, so it need not be typed twice.
  const [values, setValues] = useState<PasswordResetValues>({ account: props.route.params?.account ?? '' });
  return (
    <Form
      kind="account"
      fields={[
        emailField('account', 'login.account'),
        codeField('verifyCode', () => sendCode(values)),
        newPasswordField('pwd', 'login.newPassword'),
        repeatedPasswordField('confirmPwd', 'login.confirmNewPassword', 'pwd'),
      ]}
      values={values}
      onChange={setValues}
      below={isNew && <Text kind="hint">{t('login.newPwdErrorReg')}</Text>}
      isBusy={isBusy}
      onSubmit={reset}
    />
  );
}
