import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showToast } from '../../base/toast';
import { i18n, useI18nFormat } from '../../i18n';
import { withNewTheme } from '../../navigation/pageTheme';
import { useFieldChain } from '../../ui/forms/fieldChain';
import { codeField, emailField, newPasswordField, repeatedPasswordField, withGap } from '../../ui/forms/newui/accountFields';
import { Form, type FormHandle } from '../../ui/forms/newui/Form';
import { cannotBeEmpty } from '../../ui/forms/rules/fieldRules';
import type { FormFieldOption } from '../../ui/forms/rules/types';
import { DashedLine } from '../../ui/newui/DashedLine';
import { AgreementLine } from './AgreementLine';
import { companyErrors, type RegistrationProps, type RegistrationValues, useRegistration } from './useRegistration';

function Register(props: RegistrationProps) {
  const { t } = useI18nFormat();
  const { isOwner, isBusy, sendCode, register } = useRegistration(props, showToast);
  const [isAgreed, setAgreed] = useState(false);
  const form = useRef<FormHandle>(null);
  const inChain = useFieldChain(() => form.current?.submit());

  const text = (key: keyof typeof companyErrors, placeholder: string, more?: Partial<FormFieldOption>): FormFieldOption =>
    withGap({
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
    withGap({
      key: 'region',
      type: 'page',
      placeholder: 'overView.country',
      routeName: '/login/region',
      params: { customNewUI: true, back: true },
      isShown: !isOwner,
      rules: [{ required: true, message: cannotBeEmpty(t('overView.country'), i18n.language, t('base.cannotEmpty')) }],
      renderAfterItem: <DashedLine style={styles.line} />,
    }),
    emailField('account', 'login.email'),
    codeField('mailCode', () => sendCode(form.current?.getFormData() ?? {})),
    newPasswordField('pwd', 'login.enterPwd'),
    repeatedPasswordField('repeatPassword', 'login.enterPwdAgain', 'pwd'),
  ];

  return (
    <View style={styles.page}>
      <Form
        ref={form}
        useKeyboardController
        options={[{ key: 'register', fields: inChain(fields) }]}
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
