import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { useAccountRows, usePairError } from '../../../ui/forms/classic/accountRows';
import { Text } from '../../../ui/look/Text';
import { AccountFormPage } from './AccountFormPage';
import { type Passwords, usePasswordChange } from './usePasswordChange';

export default function ChangePasswordScreen() {
  const { t } = useI18nFormat();
  const { isBusy, submit } = usePasswordChange();
  const [typed, setTyped] = useState<Passwords>({ oldPassword: '', newPassword: '', repeatPassword: '' });
  const row = useAccountRows();
  const pairError = usePairError('repeatPassword', typed.newPassword, typed.repeatPassword);
  return (
    <AccountFormPage
      rows={[
        row.currentPassword('oldPassword', 'setting.passwordNow'),
        row.newPassword('newPassword', 'login.newPassword'),
        row.repeatedPassword('repeatPassword', 'login.confirmPassword', typed.newPassword),
      ]}
      value={typed}
      error={pairError}
      onChange={setTyped}
      belowForm={
        <Text kind="hint" style={styles.rule}>
          {t('login.newPwdErrorReg')}
        </Text>
      }
      buttonText={t('base.okTxt')}
      isBusy={isBusy}
      onSubmit={submit}
    />
  );
}

const styles = StyleSheet.create({ rule: { margin: 16, marginHorizontal: 32, textAlign: 'center' } });
