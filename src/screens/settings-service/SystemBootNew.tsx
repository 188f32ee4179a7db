/*
 * Runs the first set-up in the new look, on the same useSystemBoot hook as the classic screen. The
 * hook's step picks the fields, layout, titles and save action, and the Form checks and submits
 * them. Changes go back to the hook, except for the language entry, which is merged in for display
 * from the app's locale.
 */
import { useMemo, useRef } from 'react';
import { Text, View } from 'react-native';
import { useAppSelector } from '../../core/store';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { useFieldChain } from '../../ui/forms/fieldChain';
import { Form, type FormHandle } from '../../ui/forms/newui/Form';
import { type Field, newField } from '../../ui/look/field';
import { MaskLoading } from '../../ui/newui/MaskLoading';
import { passwordFields, type SystemBootProps, useSystemBoot } from './useSystemBoot';

export default function SystemBoot(props: SystemBootProps) {
  const { t } = useI18nFormat();
  const locale = useAppSelector(({ app }) => app.locale);
  const boot = useSystemBoot(props);
  const isFirst = boot.step === 1;
  const form = useRef<FormHandle>(null);
  // The ref is read when the chain ends, not now, because it is still null during the first
  // render.
  const inChain = useFieldChain(() => form.current?.submit());
  // Memoised so that the form gets a new object just when the values or the locale change.
  // Language is added as a pair of text and value, and onChange takes it out again, so it never
  // enters boot.values through an edit.
  const initialValues = useMemo(() => {
    const name = AppTheme.languageList.find(({ value }) => value === locale)?.name;
    return { ...boot.values, language: { text: name, value: locale } };
  }, [boot.values, locale]);

  const settings: Field[] = [
    { key: 'language', title: 'languageCode', type: 'page', route: 'login/language' },
    { key: 'region', title: 'setting.country', type: 'page', route: '/common/region' },
    { key: 'timeZone', title: 'overView.timeZone', type: 'page', route: '/common/time-zone' },
  ];
  // The const assertion keeps type as the literal 'pick' instead of widening it to string.
  const dateFormat = { key: 'dateFormat', title: 'setting.dateType', type: 'pick', options: boot.dateFormats } as const;
  // Takes a single parameter, so map can call it directly without its index reaching newField.
  const asNew = (field: Field) => newField(field, 'account');
  // The panel config is added after the conversion, so it overrides a config that newField might
  // set.
  const fields = isFirst ? [...settings.map(asNew), { ...asNew(dateFormat), config: boot.dateFormatPanel }] : passwordFields.map(asNew);

  // Keying the form by step remounts it between settings and password, so initialValues is applied
  // afresh and old field state is gone. The password rule and the link back are limited to the
  // second step, and the link also needs boot.mayGoBack.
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

/**
 * The page sets no background of its own, and its light text relies on a dark one behind it.
 */
const styles = myStyleSheet.create({
  page: { flex: 1, paddingHorizontal: 20 },
  title: { fontSize: 24, fontWeight: 'bold', color: '#fff' },
  tip: { fontSize: 14, color: AppTheme.newDescColor, marginTop: 8, marginBottom: 24 },
  rule: { fontSize: 12, color: AppTheme.newDescColor },
  link: { alignSelf: 'center', padding: 12, fontSize: 14, color: AppTheme.newDescColor },
});
