import { useState } from 'react';
import { Text, View } from 'react-native';
import { Backdrop } from '../../assets/images/Backdrop';
import { useI18nFormat } from '../../i18n';
import { FormScroll } from '../../platform/keyboard';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { TButton } from '../../ui/classic/TButton';
import { TouchView } from '../../ui/classic/TouchView';
import { FormLegacy } from '../../ui/forms/classic/FormLegacy';
import { accountError, codeError, newPasswordError, repeatedError } from '../../ui/forms/rules/accountRules';
import type { FormItemOption } from '../../ui/forms/rules/types';
import { CustomIcon } from '../../ui/shared/icons';
import { AgreementLine } from './AgreementLine';
import { SendCodeButton } from './mailCode';
import { usePairError } from './usePairError';
import { companyErrors, type RegistrationProps, type RegistrationValues, useRegistration } from './useRegistration';

const nothingTyped: RegistrationValues = { name: '', parentOrgCode: '', contact: '', address: '' };

export default function Register(props: RegistrationProps) {
  const { t } = useI18nFormat();
  const { isOwner, isBusy, sendCode, register } = useRegistration(props);
  const [isAgreed, setAgreed] = useState(false);
  const [values, setValues] = useState(nothingTyped);
  const message = (key: string) => key && t(key);

  const company = (key: keyof typeof companyErrors, title: string, more?: Partial<FormItemOption>): FormItemOption => ({
    key,
    title: t(title),
    type: 'text',
    verify: (value) => message(companyErrors[key](value)),
    isShown: !isOwner,
    ...more,
  });

  const rows: FormItemOption[] = [
    company('name', 'orgDetail.componyName'),
    company('parentOrgCode', 'newOrg.parentOrgCode', { message: t('login.distributor.connect') }),
    company('contact', 'orgDetail.contact'),
    company('address', 'overView.detailAddress'),
    { key: 'region', title: t('overView.country'), type: 'region', isShown: !isOwner },
    {
      key: 'account',
      title: t('login.email'),
      type: 'text',
      keyboardType: 'email-address',
      autoComplete: 'username',
      verify: (account) => message(accountError(account)),
    },
    {
      key: 'mailCode',
      title: t('login.verificationCode'),
      type: 'text',
      keyboardType: 'numeric',
      autoComplete: 'one-time-code',
      suffix: <SendCodeButton send={() => sendCode(values)} />,
      verify: (code) => message(codeError(code)),
    },
    {
      key: 'pwd',
      title: t('login.enterPwd'),
      type: 'password',
      autoComplete: 'new-password',
      verify: (pwd) => message(newPasswordError(pwd)),
    },
    {
      key: 'repeatPassword',
      title: t('login.enterPwdAgain'),
      type: 'password',
      autoComplete: 'new-password',
      verify: (repeated) => message(repeatedError(repeated, values.pwd)),
    },
  ];
  const options = rows.map((row) => ({ isShown: true, isRequired: true, ...row }));

  const { account, mailCode, pwd, repeatPassword, region } = values;
  const isCompanyComplete =
    !!region?.value && (Object.keys(companyErrors) as (keyof typeof companyErrors)[]).every((key) => !companyErrors[key](values[key]));
  const isComplete =
    isAgreed &&
    !accountError(account) &&
    !codeError(mailCode) &&
    !newPasswordError(pwd) &&
    !repeatedError(repeatPassword, pwd) &&
    (isOwner || isCompanyComplete);

  const picture = AppTheme.registerBgPath ?? AppTheme.loginBgPath;
  const color = picture.dark ? '#fff' : '#111';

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
            options={options}
            value={values}
            error={usePairError('repeatPassword', pwd, repeatPassword)}
            onChange={setValues}
          />
          <View style={styles.foot}>
            <AgreementLine isChecked={isAgreed} onCheckChange={setAgreed} />
            <TButton
              title={t('login.registerText')}
              disabled={!isComplete}
              disabledColor="#D1D1D1"
              loading={isBusy}
              onPress={() => register(values)}
            />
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
  foot: { padding: 16, gap: 20 },
});
