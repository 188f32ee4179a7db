import { useMemo, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { withNewTheme } from '../../navigation/pageTheme';
import { AppTheme } from '../../theme';
import { Form, type FormHandle } from '../../ui/forms/newui/Form';
import { withGap } from '../../ui/forms/newui/fieldGap';
import { accountError, codeError, newPasswordError, repeatedError } from '../../ui/forms/rules/accountRules';
import type { FormFieldOption } from '../../ui/forms/rules/types';
import { type PasswordResetProps, type PasswordResetValues, usePasswordReset } from './usePasswordReset';

function ForgetPwd(props: PasswordResetProps) {
  const { t } = useI18nFormat();
  const { isBusy, sendCode, reset } = usePasswordReset(props);
  const form = useRef<FormHandle>(null);
  const account = props.route.params?.account;
  const initialValues = useMemo(() => ({ account: account ?? '' }), [account]);

  const options: FormFieldOption[] = [
    {
      key: 'account',
      type: 'email',
      placeholder: 'login.account',
      allowClear: true,
      autoComplete: 'username',
      rules: [{ custom: (value) => accountError(value as string) }],
    },
    {
      key: 'verifyCode',
      type: 'code',
      placeholder: 'login.verificationCode',
      autoComplete: 'one-time-code',
      onSendCode: () => sendCode(form.current?.getFormData() ?? {}),
      rules: [{ custom: (value) => codeError(value as string) }],
    },
    {
      key: 'pwd',
      type: 'password',
      placeholder: 'login.newPassword',
      autoComplete: 'new-password',
      rules: [{ custom: (value) => newPasswordError(value as string) }],
    },
    {
      key: 'confirmPwd',
      type: 'password',
      placeholder: 'login.confirmNewPassword',
      autoComplete: 'new-password',
      rules: [{ custom: (value, values) => repeatedError(value as string, values.pwd as string) }],
    },
  ];

  return (
    <View style={styles.page}>
      <Form
        ref={form}
        options={options.map(withGap)}
        initialValues={initialValues}
        loading={isBusy}
        onSubmit={(values) => reset(values as PasswordResetValues)}
        renderBeforeSubmit={<Text style={styles.hint}>{t('login.newPwdErrorReg')}</Text>}
      />
    </View>
  );
}

export default withNewTheme(ForgetPwd);

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 20 },
  hint: { color: AppTheme.newDescColor, fontSize: 12, marginTop: 16 },
});
