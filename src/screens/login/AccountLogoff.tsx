import { useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { TButton } from '../../ui/classic/TButton';
import { useAccountRows } from '../../ui/forms/classic/accountRows';
import { FormLegacy, type FormLegacyHandle } from '../../ui/forms/classic/FormLegacy';
import { KeyboardFormBody } from '../../ui/forms/classic/KeyboardFormBody';
import { useFieldChain } from '../../ui/forms/fieldChain';
import type { FormItemOption, FormValues } from '../../ui/forms/rules/types';
import { IdentityPicture } from './shared/IdentityPicture';
import { type AccountDeletionProps, useAccountDeletion } from './useAccountDeletion';

export default function AccountLogoff(props: AccountDeletionProps) {
  const { t } = useI18nFormat();
  const { bottom } = useSafeAreaInsets();
  const { account, step, isBusy, sendCode, prove, remove } = useAccountDeletion(props);
  const [typed, setTyped] = useState<FormValues>({ password: '', code: '' });
  const form = useRef<FormLegacyHandle>(null);

  const row = useAccountRows();
  const options: FormItemOption[] = [
    { key: 'account', title: t('login.email'), type: 'text', isShown: true, readOnly: true },
    {
      key: 'password',
      title: t('login.password'),
      type: 'password',
      autoComplete: 'current-password',
      isShown: step === 0,
      isRequired: true,
      showRequired: false,
    },
    { ...row.code('code', sendCode), isShown: step === 1, showRequired: false },
  ];

  const goOn = () => {
    if (!form.current || form.current.verifyForm()) return;
    const { password, code } = form.current.values;
    if (step === 0) prove(String(password));
    else remove(String(code));
  };

  const inChain = useFieldChain(goOn);

  return (
    <KeyboardFormBody
      style={styles.page}
      footer={
        <View style={[styles.footer, { paddingBottom: bottom + 20 }]}>
          <View style={styles.steps}>
            {[0, 1].map((one) => (
              <View key={one} style={[styles.step, one <= step && { backgroundColor: AppTheme.buttonColor }]} />
            ))}
          </View>
          <TButton title={t(step === 0 ? 'base.next' : 'base.finish')} loading={isBusy} onPress={goOn} />
        </View>
      }
    >
      <FormLegacy
        ref={form}
        pure
        showBtn={false}
        disabled={isBusy}
        options={inChain(options)}
        value={{ ...typed, account }}
        onChange={setTyped}
        before={
          <View style={styles.head}>
            <IdentityPicture color={AppTheme.buttonColor} isCode={step === 1} size={110} />
            <Text style={styles.text}>{t(step === 0 ? 'setting.verifyIdentity' : 'setting.logoffConfirm')}</Text>
          </View>
        }
      />
    </KeyboardFormBody>
  );
}

const styles = myStyleSheet.create({
  page: { flex: 1 },
  head: { alignItems: 'center', gap: 16, marginVertical: 24 },
  text: { fontSize: 14, color: '#111', textAlign: 'center' },
  footer: { padding: 16, gap: 20 },
  steps: { flexDirection: 'row', justifyContent: 'center', gap: 10 },
  step: { width: 28, height: 3, borderRadius: 2, backgroundColor: '#E1E2F3' },
});
