/*
 * Draws the classic registration page for owners and for companies. useRegistration supplies the
 * field descriptions, the busy flag and the register call, while this component holds the typed
 * values and the consent. On each render the fields are turned into form rows from those values,
 * and the same fields decide whether the form is complete. The form's own button is hidden; the
 * page's button and the field chain both go through submit.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Backdrop } from '../../assets/images/Backdrop';
import { useI18nFormat } from '../../i18n';
import { FormScroll } from '../../platform/keyboard';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { TButton } from '../../ui/classic/TButton';
import { Toast } from '../../ui/classic/Toast';
import { TouchView } from '../../ui/classic/TouchView';
import { FormLegacy } from '../../ui/forms/classic/FormLegacy';
import { useFieldChain } from '../../ui/forms/fieldChain';
import type { FormItemOption } from '../../ui/forms/rules/types';
import { classicRow, messageOf, usePairError } from '../../ui/look/field';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { AgreementLine } from './AgreementLine';
import { type RegistrationProps, type RegistrationValues, useRegistration } from './useRegistration';

/**
 * The starting values carry no region, so a company's form can't be complete before one is chosen.
 */
const nothingTyped: RegistrationValues = { name: '', parentOrgCode: '', contact: '', address: '' };

const tellSuccess = (title: string) => Toast.show({ title, type: 'success' });

export default function Register(props: RegistrationProps) {
  const { t } = useI18nFormat();
  const { isOwner, isBusy, company, account, register } = useRegistration(props, tellSuccess);
  const [isAgreed, setAgreed] = useState(false);
  const [values, setValues] = useState(nothingTyped);
  // The account fields get a function returning the values of this render, not a copy made
  // earlier.
  const fields = [...company, ...account(() => values)];
  const rows = fields.map((field) => classicRow(field, values));
  // Owners don't see this row, and isComplete asks no region of them either; the two conditions
  // have to change together.
  const region: FormItemOption = { key: 'region', title: t('overView.country'), type: 'region', isRequired: true, isShown: !isOwner };
  // rows has one entry for each field in the same order, so company.length is the border between
  // the groups. With 3 company fields, rows 0 to 2 come first, then the region, then the account
  // rows from 3 on.
  const options = [...rows.slice(0, company.length), region, ...rows.slice(company.length)];
  // The region isn't among fields, which is why it is checked separately. A field counts as valid
  // when messageOf returns nothing for it.
  const isComplete = isAgreed && (isOwner || !!values.region?.value) && fields.every((field) => !messageOf(field, values));

  // An edition without a picture for registration shows the one of the login page.
  const picture = AppTheme.registerBgPath ?? AppTheme.loginBgPath;
  const color = picture.dark ? '#fff' : '#111';

  const pairError = usePairError(fields, values);

  // The check is repeated here because the field chain gets this function too, and the button's
  // disabled state doesn't cover that path.
  const submit = () => {
    if (isComplete) register(values);
  };
  const inChain = useFieldChain(submit);

  return (
    <View style={styles.page}>
      <Backdrop {...picture} />
      <FormScroll keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <View style={[styles.top, AppTheme.headerKey === 'HXA' && styles.higher]}>
          <TouchView accessibilityLabel={t('login.login')} onPress={() => props.navigation.popTo('login')}>
            <CustomIcon name="icon_app_arrow-back_24" size={24} color={color} />
          </TouchView>
          <Text style={[styles.title, { color }]}>{t('login.register.welcome')}</Text>
        </View>
        <View style={styles.card}>
          <FormLegacy
            pure
            showBtn={false}
            noShadow
            containerStyle={styles.fields}
            options={inChain(options)}
            value={values}
            error={pairError}
            onChange={setValues}
          />
          <View style={styles.foot}>
            <AgreementLine isChecked={isAgreed} onCheckChange={setAgreed} />
            <TButton title={t('login.registerText')} disabled={!isComplete} disabledColor="#D1D1D1" loading={isBusy} onPress={submit} />
          </View>
        </View>
      </FormScroll>
    </View>
  );
}

const styles = myStyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff' },
  content: { padding: 20 },
  top: { marginTop: 54, marginBottom: 24, gap: 12, flexDirection: 'row', alignItems: 'center' },
  higher: { marginTop: 14 },
  title: { fontSize: 24, fontWeight: 'bold' },
  card: { backgroundColor: '#fff', borderRadius: 12 },
  fields: { margin: 0 },
  foot: { padding: 16, gap: 20 },
});
