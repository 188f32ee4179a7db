/*
 * Lets the user remove the account in two steps on one form: step 0 asks for the password, step 1
 * for a code. useAccountDeletion holds the step, the busy state and the requests, while the page
 * keeps the typed text. The step decides which field shows, the heading, the button's text and
 * whether submitting calls prove or remove.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { codeField } from '../../ui/look/accountFields';
import { useColors } from '../../ui/look/colors';
import { Form } from '../../ui/look/Form';
import type { Field } from '../../ui/look/field';
import { useLook } from '../../ui/look/look';
import { Steps } from '../../ui/look/Steps';
import { Text } from '../../ui/look/Text';
import { IdentityPicture } from './shared/IdentityPicture';
import { type AccountDeletionProps, useAccountDeletion } from './useAccountDeletion';

type Values = { account?: string; password?: string; code?: string };

export default function AccountLogoff(props: AccountDeletionProps) {
  const { t } = useI18nFormat();
  const { accent } = useColors();
  const isNew = useLook() === 'new';
  const { account, step, isBusy, sendCode, prove, remove } = useAccountDeletion(props);
  const [typed, setTyped] = useState<Values>({});

  // Password and code both stay in the list, and isShown switches between them: at step 1 the
  // password is hidden and the code shows.
  const fields: Field<keyof Values>[] = [
    { key: 'account', title: 'login.email', type: 'email', isLocked: true, isOptional: true },
    {
      key: 'password',
      title: 'login.password',
      placeholder: 'login.passwordPlaceholder',
      type: 'password',
      autoComplete: 'current-password',
      isShown: step === 0,
      emptyText: 'login.pwdEmpty',
    },
    { ...codeField('code', sendCode), isShown: step === 1 },
  ];
  // The account is spread last, so the hook's value wins over one that onChange has put into
  // typed.
  return (
    <Form
      kind="account"
      fields={fields}
      values={{ ...typed, account }}
      onChange={setTyped}
      above={
        <View style={styles.head}>
          <IdentityPicture color={accent} isCode={step === 1} size={isNew ? 90 : 110} />
          <Text style={styles.text}>{t(step === 0 ? 'setting.verifyIdentity' : 'setting.logoffConfirm')}</Text>
        </View>
      }
      aboveButton={<Steps step={step} />}
      submitText={step === 0 ? 'base.next' : 'base.finish'}
      isBusy={isBusy}
      onSubmit={({ password = '', code = '' }) => (step === 0 ? prove(password) : remove(code))}
    />
  );
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: 16, marginVertical: 24 },
  text: { textAlign: 'center' },
});
