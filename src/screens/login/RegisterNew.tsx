import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { i18n, useI18nFormat } from '../../i18n';
import { withNewTheme } from '../../navigation/pageTheme';
import { Form, type FormHandle } from '../../ui/forms/newui/Form';
import { withGap } from '../../ui/forms/newui/fieldGap';
import { accountError, codeError, newPasswordError, repeatedError } from '../../ui/forms/rules/accountRules';
import { cannotBeEmpty } from '../../ui/forms/rules/fieldRules';
import type { FormFieldOption } from '../../ui/forms/rules/types';
import { DashedLine } from '../../ui/newui/DashedLine';
import { AgreementLine } from './AgreementLine';
import { companyErrors, type RegistrationProps, type RegistrationValues, useRegistration } from './useRegistration';

function Register(props: RegistrationProps) {
  const { t } = useI18nFormat();
  const { isOwner, isBusy, sendCode, register } = useRegistration(props);
  const [isAgreed, setAgreed] = useState(false);
  const form = useRef<FormHandle>(null);

  const text = (key: keyof typeof companyErrors, placeholder: string, more?: Partial<FormFieldOption>): FormFieldOption => ({
    key,
    type: 'text',
    placeholder,
    allowClear: true,
    isShown: !isOwner,
    rules: [{ custom: (value) => companyErrors[key](value as string) }],
    ...more,
  });

  const fields: FormFieldOption[] = [
    text('name', 'orgDetail.componyName'),
    text('parentOrgCode', 'newOrg.parentOrgCode', { suffix: 'login.distributor.connect', suffixType: 'popover' }),
    text('contact', 'orgDetail.contact'),
    text('address', 'overView.detailAddress'),
    {
      key: 'region',
      type: 'page',
      placeholder: 'overView.country',
      routeName: '/login/region',
      params: { customNewUI: true, back: true },
      isShown: !isOwner,
      rules: [{ required: true, message: cannotBeEmpty(t('overView.country'), i18n.language, t('base.cannotEmpty')) }],
      renderAfterItem: <DashedLine style={styles.line} />,
    },
    {
      key: 'account',
      type: 'email',
      placeholder: 'login.email',
      allowClear: true,
      autoComplete: 'username',
      rules: [{ custom: (value) => accountError(value as string) }],
    },
    {
      key: 'mailCode',
      type: 'code',
      placeholder: 'login.verificationCode',
      autoComplete: 'one-time-code',
      onSendCode: () => sendCode(form.current?.getFormData() ?? {}),
      rules: [{ custom: (value) => codeError(value as string) }],
    },
    {
      key: 'pwd',
      type: 'password',
      placeholder: 'login.enterPwd',
      autoComplete: 'new-password',
      rules: [{ custom: (value) => newPasswordError(value as string) }],
    },
    {
      key: 'repeatPassword',
      type: 'password',
      placeholder: 'login.enterPwdAgain',
      autoComplete: 'new-password',
      rules: [{ custom: (value, values) => repeatedError(value as string, values.pwd as string) }],
    },
  ];

  return (
    <View style={styles.page}>
      <Form
        ref={form}
        useKeyboardController
        options={[{ key: 'register', fields: fields.map(withGap) }]}
        submitText="login.registerText"
        btnDisabled={!isAgreed}
        loading={isBusy}
        onSubmit={(values) => register(values as RegistrationValues)}
        renderBeforeSubmit={
          <View style={styles.agreement}>
            <AgreementLine isNew isChecked={isAgreed} onCheckChange={setAgreed} />
          </View>
        }
      />
    </View>
  );
}

export default withNewTheme(Register);

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 20 },
  line: { marginTop: 20 },
  agreement: { marginTop: 16 },
});
