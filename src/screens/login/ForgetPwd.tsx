import { useRef, useState } from 'react';
import { View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { TButton } from '../../ui/classic/TButton';
import { FormLegacy, type FormLegacyHandle } from '../../ui/forms/classic/FormLegacy';
import { KeyboardFormBody } from '../../ui/forms/classic/KeyboardFormBody';
import { accountError, codeError, newPasswordError, repeatedError } from '../../ui/forms/rules/accountRules';
import type { FormItemOption } from '../../ui/forms/rules/types';
import { ForgetPwdStyles } from './forgetPwdStyles';
import { SendCodeButton } from './mailCode';
import { usePairError } from './usePairError';
import { type PasswordResetProps, type PasswordResetValues, usePasswordReset } from './usePasswordReset';

export default function ForgetPwd(props: PasswordResetProps) {
  const { t } = useI18nFormat();
  const { isBusy, sendCode, reset } = usePasswordReset(props);
  const form = useRef<FormLegacyHandle>(null);
  const [values, setValues] = useState<PasswordResetValues>({ account: props.route.params?.account ?? '' });
  const message = (key: string) => key && t(key);

  const rows: FormItemOption[] = [
    {
      key: 'account',
      title: t('login.account'),
      type: 'text',
      keyboardType: 'email-address',
      autoComplete: 'username',
      verify: (account) => message(accountError(account)),
    },
    {
      key: 'verifyCode',
      title: t('login.verificationCode'),
      type: 'text',
      keyboardType: 'numeric',
      autoComplete: 'one-time-code',
      suffix: <SendCodeButton send={() => sendCode(values)} />,
      verify: (code) => message(codeError(code)),
    },
    {
      key: 'pwd',
      title: t('login.newPassword'),
      type: 'password',
      autoComplete: 'new-password',
      verify: (pwd) => message(newPasswordError(pwd)),
    },
    {
      key: 'confirmPwd',
      title: t('login.confirmNewPassword'),
      type: 'password',
      autoComplete: 'new-password',
      verify: (repeated) => message(repeatedError(repeated, values.pwd)),
    },
  ];
  const options = rows.map((row) => ({ ...row, isShown: true, isRequired: true }));

  const finish = () => {
    if (form.current && !form.current.verifyForm()) reset(form.current.values);
  };

  return (
    <KeyboardFormBody
      style={ForgetPwdStyles.wrapper}
      footer={
        <View style={ForgetPwdStyles.footer}>
          <TButton title={t('base.finish')} loading={isBusy} onPress={finish} containerStyle={ForgetPwdStyles.button} />
        </View>
      }
    >
      <View style={ForgetPwdStyles.body}>
        <FormLegacy
          ref={form}
          pure
          showBtn={false}
          options={options}
          value={values}
          error={usePairError('confirmPwd', values.pwd, values.confirmPwd)}
          onChange={setValues}
        />
        <View style={ForgetPwdStyles.form} />
      </View>
    </KeyboardFormBody>
  );
}
