/*
 * Runs the removal of an account in the new look, as a form with two steps. useAccountDeletion
 * holds the step and the requests: step 0 submits the password to prove, step 1 the code to
 * remove. Unlike the other page for this task, the typed values live inside the form, which is
 * reached through a ref.
 */
import { useMemo, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { useFieldChain } from '../../ui/forms/fieldChain';
import { codeField, withGap } from '../../ui/forms/newui/accountFields';
import { Form, type FormHandle } from '../../ui/forms/newui/Form';
import { passwordError } from '../../ui/forms/rules/accountRules';
import type { FormFieldOption } from '../../ui/forms/rules/types';
import { NewUIStepProgress } from '../../ui/newui/StepProgress';
import { IdentityPicture } from './shared/IdentityPicture';
import { type AccountDeletionProps, useAccountDeletion } from './useAccountDeletion';

export default function AccountLogoff(props: AccountDeletionProps) {
  const { t } = useI18nFormat();
  const { account, step, isBusy, sendCode, prove, remove } = useAccountDeletion(props);
  const form = useRef<FormHandle>(null);
  // The ref is read when the callback runs, not here, because it is still null during the first
  // render.
  const inChain = useFieldChain(() => form.current?.submit());
  // Memoized, so that the form gets the same object on each render until the account itself
  // changes.
  const initialValues = useMemo(() => ({ account }), [account]);

  // The options are built on each render, since isShown follows the step. The password rule trims
  // the text first, so spaces alone are judged like an empty field.
  const options: FormFieldOption[] = [
    withGap({ key: 'account', type: 'email', placeholder: 'login.email', readOnly: true, disabled: true, allowClear: false }),
    withGap({
      key: 'password',
      type: 'password',
      placeholder: 'login.passwordPlaceholder',
      allowClear: true,
      autoComplete: 'current-password',
      isShown: step === 0,
      rules: [{ custom: (password) => passwordError(String(password ?? '').trim()) }],
    }),
    { ...codeField('code', sendCode), isShown: step === 1 },
  ];

  return (
    <View style={styles.page}>
      <Form
        ref={form}
        options={inChain(options)}
        initialValues={initialValues}
        loading={isBusy}
        submitText={step === 0 ? 'base.next' : 'base.finish'}
        onSubmit={({ password, code }) => (step === 0 ? prove(String(password)) : remove(String(code)))}
        renderBeforForm={
          <View style={styles.head}>
            <IdentityPicture color={AppTheme.newButtonColor} isCode={step === 1} size={90} />
            <Text style={styles.text}>{t(step === 0 ? 'setting.verifyIdentity' : 'setting.logoffConfirm')}</Text>
          </View>
        }
        renderBeforeSubmit={<NewUIStepProgress steps={[0, 1]} activeStep={step} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 20 },
  head: { alignItems: 'center', gap: 16, marginVertical: 24 },
  text: { color: '#fff', fontSize: 14, textAlign: 'center' },
});
