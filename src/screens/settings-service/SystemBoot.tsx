/*
 * Runs the first set-up after sign-in in the classic look, as a form with up to two steps:
 * regional settings, then a new password. useSystemBoot holds the step, the values and the saving,
 * while this screen turns the step into form rows, titles and button texts. Edits flow from the
 * form to boot.change and come back as boot.values. The button and the last field of the chain
 * share goOn, which checks the form and then saves.
 */
import { useRef } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from '../../assets/images/Backdrop';
import { useAppSelector } from '../../core/store';
import { useI18nFormat } from '../../i18n';
import { FormScroll } from '../../platform/keyboard';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { LoadingMaskModal } from '../../ui/classic/LoadingMaskModal';
import { TButton } from '../../ui/classic/TButton';
import { TouchView } from '../../ui/classic/TouchView';
import { FormLegacy, type FormLegacyHandle } from '../../ui/forms/classic/FormLegacy';
import { RowArrow } from '../../ui/forms/classic/ValueRow';
import { useFieldChain } from '../../ui/forms/fieldChain';
import type { FormItemOption } from '../../ui/forms/rules/types';
import { classicRow, usePairError } from '../../ui/look/field';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { passwordFields, type SetUpValues, type SystemBootProps, useSystemBoot } from './useSystemBoot';

export default function SystemBoot(props: SystemBootProps) {
  const { t } = useI18nFormat();
  const { top, bottom } = useSafeAreaInsets();
  const locale = useAppSelector(({ app }) => app.locale);
  const boot = useSystemBoot(props);
  // The form has its own button hidden, so checking it and reading its values go through this
  // handle.
  const form = useRef<FormLegacyHandle>(null);
  const isFirst = boot.step === 1;
  // Prompt and arrow for rows that still lack a value.
  const toChoose = (
    <View style={styles.toChoose}>
      <Text style={styles.hint}>{t('base.pleaseSelect')}</Text>
      <RowArrow />
    </View>
  );

  // The language row shows the name of the current locale and opens a page of its own; it is
  // marked as not required, so it cannot block the step. Its text is undefined if the locale is
  // not in the list. The date format row drops the prompt once it has a value.
  const rows: FormItemOption[] = isFirst
    ? [
        {
          key: 'language',
          type: 'page',
          title: t('languageCode'),
          route: 'login/language',
          withCommonPrefix: false,
          displayText: AppTheme.languageList.find(({ value }) => value === locale)?.name,
          isRequired: false,
          requiredStyle: {},
        },
        { key: 'region', type: 'region', title: t('setting.country'), placeholderAndSuffix: toChoose },
        { key: 'timeZone', type: 'time-zone', title: t('overView.timeZone'), placeholderAndSuffix: toChoose },
        {
          key: 'dateFormat',
          type: 'pick',
          title: t('setting.dateType'),
          options: boot.dateFormats,
          config: boot.dateFormatPanel,
          suffix: boot.values.dateFormat ? undefined : toChoose,
        },
      ]
    : passwordFields.map((field) => classicRow(field, boot.values));

  const goOn = () => {
    // A truthy result from verifyForm means the check failed, so nothing is saved. The same line
    // covers a call while no form is mounted.
    if (!form.current || form.current.verifyForm()) return;
    // Read from the form after the check, so the saved values are the ones just verified.
    const values: SetUpValues = form.current.values;
    if (isFirst) boot.saveSettings(values);
    else boot.savePassword(values);
  };

  // Wraps the rows so that finishing the field chain does the same as pressing the button.
  const inChain = useFieldChain(goOn);
  const pairError = usePairError(passwordFields, boot.values);

  // The step is the form's key, so changing step mounts a fresh form and no field state carries
  // over. Rows are shown and required by default, but the row is spread last and wins, which keeps
  // the language row optional. The button says base.next just when a second step follows; a first
  // step that is also the last shows base.okTxt. The link back needs both the second step and
  // boot.mayGoBack.
  return (
    <View style={styles.page}>
      <Backdrop {...AppTheme.loginBgPath} />
      <FormScroll
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingTop: top + 12, paddingBottom: bottom + 20 }]}
      >
        <TouchView accessibilityLabel={t('login.login')} onPress={boot.backToLogin} contentStyle={styles.back}>
          <CustomIcon name="icon_app_arrow-back_24" size={24} color="#111" />
        </TouchView>
        <Text style={styles.title}>{t(isFirst ? 'system.setting' : 'setting.editPwd')}</Text>
        <Text style={styles.tip}>{t(isFirst ? 'system.settingTip' : 'system.editPwdTip')}</Text>
        <FormLegacy
          key={boot.step}
          ref={form}
          pure
          showBtn={false}
          containerStyle={styles.card}
          options={inChain(rows.map((row) => ({ isShown: true, isRequired: true, ...row })))}
          value={boot.values}
          error={pairError}
          onChange={boot.change}
        />
        <TButton title={t(isFirst && !boot.isLastStep ? 'base.next' : 'base.okTxt')} onPress={goOn} containerStyle={styles.button} />
        {!isFirst && boot.mayGoBack && (
          <Text role="link" style={styles.link} onPress={boot.backToFirstStep}>
            {t('directConnection.quickSetting.back')}
          </Text>
        )}
      </FormScroll>
      <LoadingMaskModal visible={boot.isBusy} />
    </View>
  );
}

/**
 * The content grows to fill the screen but the button is not pushed down; it keeps a fixed 32
 * below the form.
 */
const styles = myStyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff' },
  content: { flexGrow: 1, paddingHorizontal: 16 },
  back: { width: 44, height: 44, justifyContent: 'center' },
  title: { fontSize: 24, fontWeight: 'bold', color: '#111', marginTop: 24 },
  tip: { fontSize: 14, color: '#646464', marginTop: 8, marginBottom: 24 },
  card: { margin: 0 },
  button: { marginTop: 32 },
  toChoose: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  hint: { fontSize: 16, color: '#969696' },
  link: { alignSelf: 'center', padding: 12, fontSize: 14, color: AppTheme.buttonColor, textDecorationLine: 'underline' },
});
