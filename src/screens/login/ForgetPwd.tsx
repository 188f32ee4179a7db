import { useRef, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../i18n';
import { myStyleSheet } from '../../theme/style';
import { TButton } from '../../ui/classic/TButton';
import { useAccountRows, usePairError } from '../../ui/forms/classic/accountRows';
import { FormLegacy, type FormLegacyHandle } from '../../ui/forms/classic/FormLegacy';
import { KeyboardFormBody } from '../../ui/forms/classic/KeyboardFormBody';
import { useFieldChain } from '../../ui/forms/fieldChain';
import { type PasswordResetProps, type PasswordResetValues, usePasswordReset } from './usePasswordReset';

export default function ForgetPwd(props: PasswordResetProps) {
  const { t } = useI18nFormat();
  const { bottom } = useSafeAreaInsets();
  const { isBusy, sendCode, reset } = usePasswordReset();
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
      style={styles.page}
      footer={
        <View style={[styles.footer, { paddingBottom: bottom + 20 }]}>
          <TButton title={t('base.finish')} loading={isBusy} onPress={finish} />
        </View>
      }
    >
      <FormLegacy ref={form} pure showBtn={false} options={inChain(options)} value={values} error={pairError} onChange={setValues} />
    </KeyboardFormBody>
  );
}

const styles = myStyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff' },
  footer: { paddingTop: 10, paddingHorizontal: 16, backgroundColor: '#fff' },
});
