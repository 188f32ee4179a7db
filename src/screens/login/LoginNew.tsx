/*
 * Draws the sign-in page in the new look on top of the same useSignIn hook as the classic page.
 * The hook holds the typed values, the errors, the agreement and the busy state; the page adds
 * only which of its two sheets is open. Both fields, the options and the button sit in a frosted
 * card that scrolls, while the sheets, the questions and the mask stand beside it. The export
 * wraps the page in its theme and backdrop.
 */
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, type TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from '../../assets/images/Backdrop';
import { Logo } from '../../assets/images/Logo';
import { Config } from '../../base/config';
import { openRoute } from '../../base/navigationRef';
import { useAppSelector } from '../../core/store';
import { useI18nFormat } from '../../i18n';
import { withTheme } from '../../navigation/pageTheme';
import { FormScroll } from '../../platform/keyboard';
import { AppTheme } from '../../theme';
import { CheckBoxSingleButton } from '../../ui/forms/newui/CheckBoxSingleButton';
import { SignInInput } from '../../ui/forms/newui/SignInInput';
import { ConfirmModal } from '../../ui/newui/ConfirmModal';
import { MaskLoading } from '../../ui/newui/MaskLoading';
import { TButton } from '../../ui/newui/TButton';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { AgreementLine } from './AgreementLine';
import { AgreementText } from './AgreementText';
import { LanuageModal } from './LanuageModal';
import { LoginContainer } from './LoginContainer';
import { ManageModal } from './ManageModal';
import { NetworkQuestion } from './NetworkQuestion';
import { UpdateQuestion } from './UpdateQuestion';
import { type SignInProps, useSignIn } from './useSignIn';

function Login(props: SignInProps) {
  const { navigation } = props;
  const { t } = useI18nFormat();
  const { top, bottom } = useSafeAreaInsets();
  // Serves twice: it finds the language's name for the top line and marks the current entry in the
  // language sheet.
  const locale = useAppSelector(({ app }) => app.locale);
  // Errors go to the fields just as the hook gives them, whereas the classic page runs them
  // through t first. The list of earlier accounts is offered only while page.isBusy is false, so
  // no other account can be picked from it during a sign-in.
  const page = useSignIn(props, 'new');
  // One value instead of two flags, so the menu and the language sheet cannot be open together.
  // Undefined means that both are closed.
  const [open, setOpen] = useState<'menu' | 'languages'>();
  // Lets the return key of the account field lead on to the password, whose own return key
  // submits.
  const passwordField = useRef<TextInput>(null);
  const close = () => setOpen(undefined);

  // The top inset goes to the whole page, but the bottom one only to the scrolled content: with an
  // inset of 34 the content ends 54 above the edge, while the card still reaches down to it. In
  // the consent question a tap on a document calls page.readDocument before the document opens,
  // since AgreementText calls onOpen first.
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={styles.topLine}>
        <Pressable accessibilityRole="button" hitSlop={12} onPress={() => setOpen('languages')} style={styles.language}>
          <Text style={styles.languageName}>{AppTheme.languageList.find(({ value }) => value === locale)?.name}</Text>
          <CustomIcon name="icon_app_arrowDrop" size={16} color="#fff" />
        </Pressable>
        <Pressable accessibilityRole="button" accessibilityLabel={t('setting.more')} hitSlop={12} onPress={() => setOpen('menu')}>
          <CustomIcon name="icon_app_button_menu" size={24} color="#fff" />
        </Pressable>
      </View>

      <LoginContainer>
        <FormScroll keyboardShouldPersistTaps="handled" contentContainerStyle={[styles.form, { paddingBottom: bottom + 20 }]}>
          <View style={styles.logo}>
            <Logo name={Config.APP_NAME} />
          </View>
          <SignInInput
            type="email"
            preIconName="icon_app_mail"
            placeholder="login.account"
            value={page.account}
            onChange={page.setAccount}
            error={page.errors.account}
            showHistoryList={!page.isBusy}
            historyList={page.history}
            onSelectHistory={page.pick}
            autoComplete="username"
            returnKeyType="next"
            submitBehavior="submit"
            onSubmitEditing={() => passwordField.current?.focus()}
          />
          <SignInInput
            ref={passwordField}
            type="password"
            preIconName="icon_app_password"
            placeholder="login.password"
            value={page.shownPwd}
            hasEye={!page.isFilledIn}
            onChange={page.setPwd}
            error={page.errors.pwd}
            containerStyle={styles.password}
            autoComplete="current-password"
            returnKeyType="done"
            onSubmitEditing={page.submit}
          />
          <View style={styles.options}>
            <CheckBoxSingleButton checked={page.isRemember} onChange={page.toggleRemember} text="login.rememberMe" />
            <Text role="link" style={styles.link} onPress={() => navigation.navigate('login/forgetPwd', { account: page.account })}>
              {t('login.forgetPwd')}
            </Text>
          </View>
          <TButton title={t('login.login')} height={56} loading={page.isBusy} onPress={page.submit} />
          <Text role="link" style={[styles.link, styles.register]} onPress={() => navigation.navigate('login/register/selectSite')}>
            {t('login.registerText')}
          </Text>
          <View style={styles.foot}>
            <AgreementLine isNew isChecked={page.isAgreed} onCheckChange={page.setAgreed} />
            <Text style={styles.version}>{`${t('login.version')} ${Config.VERSION_NAME}`}</Text>
          </View>
        </FormScroll>
      </LoginContainer>

      <ManageModal
        visible={open === 'menu'}
        onClose={close}
        onLoginExperience={page.signInAsDemo}
        onOpen={openRoute}
        defaultSite={page.site || undefined}
      />
      <LanuageModal visible={open === 'languages'} languageList={AppTheme.languageList} locale={locale} onClose={close} />
      <ConfirmModal
        visible={page.isAsking}
        content={<AgreementText isNew onOpen={page.readDocument} />}
        confirmText="agree.and.login"
        cancelText="login.decline"
        confirmLoading={page.isBusy}
        onConfirm={page.agree}
        onCancel={page.decline}
        footerWrapperStyle={styles.stacked}
        buttonStyle={styles.wide}
      />
      <UpdateQuestion isNew />
      <NetworkQuestion isNew />
      <MaskLoading visible={page.isMasked} />
    </View>
  );
}

/**
 * The page adds the top inset by itself, which is why the theme is given a paddingTop of 0.
 */
export default withTheme(Login, {}, { newUI: true, imageBg: <Backdrop dark color={AppTheme.newButtonColor} />, paddingTop: 0 });

/**
 * The reversed column puts the last button of the consent question's footer on top, and each
 * button takes the full width. As in the classic page, flexGrow on form and foot holds the
 * agreement and the version at the bottom when there is room to spare.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  topLine: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', paddingHorizontal: 20, height: 56 },
  language: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  languageName: { color: '#fff', fontSize: 14 },
  form: { flexGrow: 1, paddingHorizontal: 21, paddingTop: 36 },
  logo: { alignItems: 'center', marginBottom: 36 },
  password: { marginTop: 16, zIndex: 1 },
  options: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', alignItems: 'center', gap: 12, marginVertical: 24 },
  link: { color: AppTheme.newButtonColor, fontSize: 14 },
  register: { alignSelf: 'center', marginTop: 24, padding: 4 },
  foot: { flexGrow: 1, justifyContent: 'flex-end', gap: 16, marginTop: 24 },
  version: { color: AppTheme.newLabelColor, fontSize: 12, textAlign: 'center' },
  stacked: { flexDirection: 'column-reverse' },
  wide: { width: '100%' },
});
