/*
 * Draws the registration page in the new look. Unlike a page with its own value state, it leaves
 * the typed values inside Form and reaches them through a ref: to submit from the field chain, and
 * to let the account fields read what has been entered. useRegistration supplies the fields and
 * the register call, which receives the form's values on submit. The only state here is the
 * consent, which enables the button.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showToast } from '../../base/toast';
import { i18n, useI18nFormat } from '../../i18n';
import { withNewTheme } from '../../navigation/pageTheme';
import { useFieldChain } from '../../ui/forms/fieldChain';
import { Form, type FormHandle } from '../../ui/forms/newui/Form';
import { cannotBeEmpty } from '../../ui/forms/rules/fieldRules';
import type { FormFieldOption } from '../../ui/forms/rules/types';
import { type Field, newField } from '../../ui/look/field';
import { DashedLine } from '../../ui/newui/DashedLine';
import { AgreementLine } from './AgreementLine';
import { type RegistrationProps, type RegistrationValues, useRegistration } from './useRegistration';

function Register(props: RegistrationProps) {
  const { t } = useI18nFormat();
  const { isOwner, isBusy, company, account, register } = useRegistration(props, showToast);
  const [isAgreed, setAgreed] = useState(false);
  // Null until Form has mounted, so the readers below use optional chaining, and the account
  // fields fall back to an empty object.
  const form = useRef<FormHandle>(null);
  const inChain = useFieldChain(() => form.current?.submit());

  // Choosing a region happens on a page of its own. Owners don't get the field; for others its
  // rule demands a value.
  const region: FormFieldOption = {
    key: 'region',
    type: 'page',
    placeholder: 'overView.country',
    routeName: '/login/region',
    params: { customNewUI: true, back: true },
    isShown: !isOwner,
    rules: [{ required: true, message: cannotBeEmpty(t('overView.country'), i18n.language, t('base.cannotEmpty')) }],
    renderAfterItem: <DashedLine style={styles.line} />,
  };
  // Taking only the field keeps the index that map also passes away from newField.
  const asNew = (field: Field) => newField(field, 'account');
  // The region stands between the company's fields and those of the account.
  const fields = [...company.map(asNew), region, ...account(() => form.current?.getFormData() ?? {}).map(asNew)];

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
  line: { marginTop: 20, marginBottom: 16 },
  agreement: { marginTop: 16 },
});
