import { useMemo, useRef } from 'react';
import { Text, View } from 'react-native';
import { useAppSelector } from '../../core/store';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { useFieldChain } from '../../ui/forms/fieldChain';
import { newPasswordField, repeatedPasswordField, withGap } from '../../ui/forms/newui/accountFields';
import { Form, type FormHandle } from '../../ui/forms/newui/Form';
import type { FormFieldOption } from '../../ui/forms/rules/types';
import { MaskLoading } from '../../ui/newui/MaskLoading';
import { type SystemBootProps, useSystemBoot } from './useSystemBoot';

export default function SystemBoot(props: SystemBootProps) {
  const { t } = useI18nFormat();
  const locale = useAppSelector(({ app }) => app.locale);
  const boot = useSystemBoot(props);
  const isFirst = boot.step === 1;
  const form = useRef<FormHandle>(null);
  const inChain = useFieldChain(() => form.current?.submit());
  const initialValues = useMemo(() => {
    const name = AppTheme.languageList.find(({ value }) => value === locale)?.name;
    return { ...boot.values, language: { text: name, value: locale } };
  }, [boot.values, locale]);

  const fields: FormFieldOption[] = isFirst
    ? (
        [
          { key: 'language', type: 'page', title: t('languageCode'), routeName: 'login/language' },
          { key: 'region', type: 'page', title: t('setting.country'), routeName: '/common/region' },
          { key: 'timeZone', type: 'page', title: t('overView.timeZone'), routeName: '/common/time-zone' },
          { key: 'dateFormat', type: 'pick', title: t('setting.dateType'), options: boot.dateFormats, config: boot.dateFormatPanel },
        ] satisfies FormFieldOption[]
      ).map((field) => withGap({ ...field, placeholder: 'base.pleaseSelect', rules: [{ required: true }] }))
    : [
        newPasswordField('newPassword', 'login.newPassword'),
        repeatedPasswordField('repeatPassword', 'login.confirmNewPassword', 'newPassword'),
      ];

  return (
    <View style={styles.page}>
      <Form
        key={boot.step}
        ref={form}
        options={inChain(fields)}
        initialValues={initialValues}
        layout={isFirst ? 'horizontal' : 'vertical'}
        showRedStarForRequired={false}
        onChange={({ language, ...values }) => boot.change(values)}
        submitText={isFirst && !boot.isLastStep ? 'base.next' : 'base.okTxt'}
        onSubmit={(values) => (isFirst ? boot.saveSettings(values) : boot.savePassword(values))}
        renderBeforForm={
          <>
            <Text style={styles.title}>{t(isFirst ? 'system.setting' : 'setting.editPwd')}</Text>
            <Text style={styles.tip}>{t(isFirst ? 'system.settingTip' : 'system.editPwdTip')}</Text>
          </>
        }
        renderBeforeSubmit={!isFirst && <Text style={styles.rule}>{t('login.newPwdErrorReg')}</Text>}
        renderAfterSubmit={
          !isFirst &&
          boot.mayGoBack && (
            <Text role="button" style={styles.link} onPress={boot.backToFirstStep}>
              {t('directConnection.quickSetting.back')}
            </Text>
          )
        }
      />
      <MaskLoading visible={boot.isBusy} />
    </View>
  );
}

const styles = myStyleSheet.create({
  page: { flex: 1, paddingHorizontal: 20 },
  title: { fontSize: 24, fontWeight: 'bold', color: '#fff' },
  tip: { fontSize: 14, color: AppTheme.newDescColor, marginTop: 8, marginBottom: 24 },
  rule: { fontSize: 12, color: AppTheme.newDescColor },
  link: { alignSelf: 'center', padding: 12, fontSize: 14, color: AppTheme.newDescColor },
});
