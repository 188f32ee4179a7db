/*
 * Asks for the present password and twice for the new one, then leaves the change to
 * usePasswordChange. The typed values live here and reach the hook on submit.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { currentPasswordField, newPasswordField, repeatedPasswordField } from '../../../ui/look/accountFields';
import { Form } from '../../../ui/look/Form';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { type Passwords, usePasswordChange } from './usePasswordChange';

export default function ChangePasswordScreen() {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const { isBusy, submit } = usePasswordChange();
  const [typed, setTyped] = useState<Passwords>({});
  // The third field is given the key 'newPassword' to name the field it repeats, so the two must
  // be renamed together. While the request runs the form is locked in both looks, but isBusy is
  // passed on in the classic look alone.
  return (
    <Form
      kind="account"
      fields={[
        currentPasswordField('oldPassword', 'setting.passwordNow'),
        newPasswordField('newPassword', 'login.newPassword'),
        repeatedPasswordField('repeatPassword', 'login.confirmPassword', 'newPassword'),
      ]}
      values={typed}
      onChange={setTyped}
      below={
        <Text kind="hint" style={!isNew && styles.centred}>
          {t('login.newPwdErrorReg')}
        </Text>
      }
      submitText="base.okTxt"
      isBusy={isBusy && !isNew}
      isLocked={isBusy}
      onSubmit={submit}
    />
  );
}

const styles = StyleSheet.create({ centred: { textAlign: 'center' } });
