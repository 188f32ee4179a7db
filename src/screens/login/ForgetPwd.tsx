import { useRef, useState } from 'react';
import { View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { TButton } from '../../ui/classic/TButton';
import { useAccountRows, usePairError } from '../../ui/forms/classic/accountRows';
import { FormLegacy, type FormLegacyHandle } from '../../ui/forms/classic/FormLegacy';
import { KeyboardFormBody } from '../../ui/forms/classic/KeyboardFormBody';
import { useFieldChain } from '../../ui/forms/fieldChain';
import { ForgetPwdStyles } from './forgetPwdStyles';
import { type PasswordResetProps, type PasswordResetValues, usePasswordReset } from './usePasswordReset';

export default function ForgetPwd(props: PasswordResetProps) {
  const { t } = useI18nFormat();
  const { isBusy, sendCode, reset } = usePasswordReset(props);
  const form = useRef<FormLegacyHandle>(null);
  const [values, setValues] = useState<PasswordResetValues>({ account: props.route.params?.account ?? '' });
  const row = useAccountRows();
  const options = [
    row.email('account', 'login.account'),
    row.code('verifyCode', () => sendCode(values)),
    row.newPassword('pwd', 'login.newPassword'),
    row.repeatedPassword('confirmPwd', 'login.confirmNewPassword', values.pwd),
  ];

  const finish = () => {
    if (form.current && !form.current.verifyForm()) reset(form.current.values);
  };

  const pairError = usePairError('confirmPwd', values.pwd, values.confirmPwd);
  const inChain = useFieldChain(finish);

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
        <FormLegacy ref={form} pure showBtn={false} options={inChain(options)} value={values} error={pairError} onChange={setValues} />
        <View style={ForgetPwdStyles.form} />
      </View>
    </KeyboardFormBody>
  );
}
