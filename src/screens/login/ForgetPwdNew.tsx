import { useMemo, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { withNewTheme } from '../../navigation/pageTheme';
import { AppTheme } from '../../theme';
import { useFieldChain } from '../../ui/forms/fieldChain';
import { codeField, emailField, newPasswordField, repeatedPasswordField } from '../../ui/forms/newui/accountFields';
import { Form, type FormHandle } from '../../ui/forms/newui/Form';
import { type PasswordResetProps, type PasswordResetValues, usePasswordReset } from './usePasswordReset';

function ForgetPwd(props: PasswordResetProps) {
  const { t } = useI18nFormat();
  const { isBusy, sendCode, reset } = usePasswordReset();
  const form = useRef<FormHandle>(null);
  const inChain = useFieldChain(() => form.current?.submit());
  const account = props.route.params?.account;
  const initialValues = useMemo(() => ({ account: account ?? '' }), [account]);

  const options = [
    emailField('account', 'login.account'),
    codeField('verifyCode', () => sendCode(form.current?.getFormData() ?? {})),
    newPasswordField('pwd', 'login.newPassword'),
    repeatedPasswordField('confirmPwd', 'login.confirmNewPassword', 'pwd'),
  ];

  return (
    <View style={styles.page}>
      <Form
        ref={form}
        options={inChain(options)}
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
