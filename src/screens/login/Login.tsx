/*
 * Draws the classic sign-in page and passes what the user does on to useSignIn. That hook holds
 * the account, the password, the errors, the agreement and the busy state, and the page draws from
 * what it returns. The page itself keeps only whether the list of earlier accounts is open and a
 * ref to the password field. Submitting starts from the button or from the return key of the
 * password field, and both call the same page.submit.
 */
import { useRef, useState } from 'react';
import { Pressable, ScrollView, Text, type TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from '../../assets/images/Backdrop';
import { Config, isTestPackage } from '../../base/config';
import { useAppSelector } from '../../core/store';
import { i18nFormat, useI18nFormat } from '../../i18n';
import { FormScroll } from '../../platform/keyboard';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { LoadingMaskModal } from '../../ui/classic/LoadingMaskModal';
import { TButton } from '../../ui/classic/TButton';
import { TouchView } from '../../ui/classic/TouchView';
import { TextItem } from '../../ui/forms/classic/TextItem';
import { keepsFocus } from '../../ui/forms/inputFocus';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { AgreementLine } from './AgreementLine';
import { hasDemo } from './editions';
import { NetworkQuestion } from './NetworkQuestion';
import { PrivacyConsentModal } from './PrivacyConsentModal';
import { UpdateQuestion } from './UpdateQuestion';
import { type SignInProps, useSignIn } from './useSignIn';

/**
 * Read once when the module loads, so a later change of the theme's button color does not reach
 * this page.
 */
const color = AppTheme.buttonColor;
/** No room for a star, and the field always shows: a password manager fills only what can be seen. */
const plainRow = { isLoginStyle: true, requiredWidth: 0, config: { alwaysShowText: true } };

/**
 * The password field draws page.shownPwd, while its clear button goes by page.pwd, so the two must
 * not be swapped. The eye is offered only while page.isFilledIn is false. The consent question,
 * the update and network questions and the loading mask stand beside the scroll view, not in it,
 * so they do not depend on how far the page is scrolled.
 */
export default function Login(props: SignInProps) {
  const { navigation } = props;
  const { t } = useI18nFormat();
  // The insets are added to the page's own padding: with a top inset of 47 and a bottom one of 34,
  // the content keeps 55 above and 50 below. The backdrop lies outside the scroll view and does
  // not get this padding.
  const { top, bottom } = useSafeAreaInsets();
  // Serves to find the language's name for the top line. A locale that is not in
  // AppTheme.languageList leaves the line with its arrow but no name.
  const locale = useAppSelector(({ app }) => app.locale);
  // LoginNew uses the same hook with 'new', so a change to what it returns touches both pages.
  const page = useSignIn(props, 'classic');
  // The list needs two things to show: this flag and at least one entry in page.history. Focus on
  // the account field sets the flag; typing, picking an entry or leaving the field clears it.
  const [isHistoryOpen, setHistoryOpen] = useState(false);
  // The return key of the account field moves the focus here. That field has submitBehavior
  // "submit", which keeps it from losing the focus by itself, so the focus goes straight from one
  // field to the other and the keyboard need not close in between.
  const passwordField = useRef<TextInput>(null);
  // Turns any empty value into undefined, so that the optional chaining below covers every case
  // without a site. The route then gets no area, and 'Test Site' stands in when the title yields
  // no text.
  const site = page.site || undefined;

  return (
    <View style={styles.page}>
      <Backdrop {...AppTheme.loginBgPath} />
      <FormScroll
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingTop: top + 8, paddingBottom: bottom + 16 }]}
      >
        <View style={styles.topLine}>
          <TouchView style={styles.choice} onPress={() => navigation.navigate('login/language')}>
            <Text style={styles.choiceText}>{AppTheme.languageList.find(({ value }) => value === locale)?.name}</Text>
            <CustomIcon name="icon_app_arrow-down_16" size={16} color="#111" />
          </TouchView>
          {isTestPackage && AppTheme.haveSite && (
            <TouchView style={styles.choice} onPress={() => navigation.navigate('login/siteSelect', { site: site?.area })}>
              <Text style={styles.choiceText}>{t(site?.title ?? '') || 'Test Site'}</Text>
              <CustomIcon name="icon_app_arrow-down_16" size={16} color="#111" />
            </TouchView>
          )}
        </View>

        <View style={styles.card}>
          <View style={styles.heading}>
            <Text style={styles.title}>{t('login.login')}</Text>
            {hasDemo && (
              <TouchView contentStyle={styles.demo} style={styles.choice} onPress={page.signInAsDemo}>
                <Text style={[styles.demo, { color }]}>{t('login.experienceSite')}</Text>
                <CustomIcon name="app-arrow-next" size={16} color={color} />
              </TouchView>
            )}
          </View>

          <View style={styles.account}>
            <TextItem
              {...plainRow}
              type="account"
              keyboardType="email-address"
              title={t('login.account')}
              value={page.account}
              error={page.errors.account && t(page.errors.account)}
              onChange={(text) => {
                // The open list lies over the password field, so it goes as soon as the user types
                // a new account. It opens again the next time the field gets the focus.
                setHistoryOpen(false);
                // A null or undefined value from the field becomes empty text, so the hook gets a
                // string in each case.
                page.setAccount(String(text ?? ''));
              }}
              focusStateChange={(isFocused) => {
                // Closing at once would unmount the entry between touch and release, and its
                // onPress would not run. For example, if the field loses the focus at 0 ms and the
                // finger lifts at 120 ms, the entry is still there, and the list closes at 200 ms
                // at the latest.
                if (isFocused) setHistoryOpen(true);
                // A tap on an entry takes the focus first.
                else setTimeout(() => setHistoryOpen(false), 200);
              }}
              onBlur={() => page.touch('account')}
              suffix={clearButton(page.account, () => page.setAccount(''))}
              autoComplete="username"
              returnKeyType="next"
              submitBehavior="submit"
              onSubmitEditing={() => passwordField.current?.focus()}
            />
            {isHistoryOpen && page.history.length > 0 && (
              <View style={styles.history} {...keepsFocus}>
                <ScrollView keyboardShouldPersistTaps="always" nestedScrollEnabled>
                  {page.history.map((entry) => (
                    <Pressable
                      key={entry.account}
                      accessibilityRole="button"
                      // The key "tab" leads on to the password.
                      focusable={false}
                      onPress={() => {
                        // Closes the list without waiting for the timer. If the timer still fires
                        // afterwards, it sets false once more, which changes nothing.
                        setHistoryOpen(false);
                        page.pick(entry);
                      }}
                    >
                      <Text numberOfLines={1} style={styles.entry}>
                        {entry.account}
                      </Text>
                    </Pressable>
                  ))}
                </ScrollView>
              </View>
            )}
          </View>
          <TextItem
            ref={passwordField}
            {...plainRow}
            type="password"
            title={t('login.password')}
            value={page.shownPwd}
            hasEye={!page.isFilledIn}
            error={page.errors.pwd && t(page.errors.pwd)}
            onChange={(text) => page.setPwd(String(text ?? ''))}
            onBlur={() => page.touch('pwd')}
            suffix={clearButton(page.pwd, () => page.setPwd(''))}
            autoComplete="current-password"
            returnKeyType="done"
            onSubmitEditing={page.submit}
          />

          <View style={styles.options}>
            <TouchView
              preQuickClick={false}
              accessibilityRole="checkbox"
              aria-checked={page.isRemember}
              style={styles.choice}
              onPress={page.toggleRemember}
            >
              <CustomIcon
                name={page.isRemember ? 'icon_app_rect-checked_18' : 'icon_app_rect-uncheck_18'}
                size={18}
                color={page.isRemember ? color : '#969696'}
              />
              <Text style={styles.small}>{t('login.rememberMe')}</Text>
            </TouchView>
            <Text
              role="link"
              style={[styles.link, { color }]}
              onPress={() => navigation.navigate('login/forgetPwd', { account: page.account })}
            >
              {t('login.forgetPwd')}
            </Text>
          </View>
          <TButton title={t('login.login')} loading={page.isBusy} onPress={page.submit} />
          <View style={styles.agreement}>
            <AgreementLine isChecked={page.isAgreed} onCheckChange={page.setAgreed} />
          </View>
        </View>

        <TouchView contentStyle={styles.onSite} style={styles.choice} onPress={() => navigation.navigate('directConnection/login')}>
          <Text style={{ color }}>{t('login.localConfig')}</Text>
          <CustomIcon name="app-arrow-next" size={16} color={color} />
        </TouchView>
        <View style={styles.foot}>
          <Text role="link" style={styles.register} onPress={() => navigation.navigate('login/register/selectSite')}>
            {t('login.signUp')}
          </Text>
          <Text style={styles.version}>{`${t('login.version')} ${Config.VERSION_NAME}`}</Text>
        </View>
      </FormScroll>

      <PrivacyConsentModal
        visible={page.isAsking}
        title={t('base.tip')}
        onAgree={page.agree}
        onDecline={page.decline}
        onOpenDocument={page.readDocument}
      />
      <UpdateQuestion />
      <NetworkQuestion />
      <LoadingMaskModal visible={page.isMasked} />
    </View>
  );
}

/** It acts when it is touched: the field loses the focus then, and the button goes. */
const clearButton = (text: string, clear: () => void) =>
  text
    ? {
        focusShow: true,
        content: (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={i18nFormat('base.clear')}
            focusable={false}
            hitSlop={10}
            onPressIn={clear}
            style={{ marginRight: 8 }}
          >
            <CustomIcon name="icon_app_clear_18" size={18} color="#b2b2b2" />
          </Pressable>
        ),
      }
    : undefined;

/**
 * The history list is placed absolutely within the account block, so opening it moves nothing
 * below. The block's zIndex lifts it over the password field, which is drawn later and would
 * otherwise cover it. Taken as they stand, the 172 of maxHeight less 2 for borders and 8 for
 * padding leave 162; an entry takes 20 of padding plus a line of about 17, so about 4.4 entries
 * show. Both content and foot have flexGrow, which pushes the foot to the bottom edge on a tall
 * screen and lets the page scroll on a short one.
 */
const styles = myStyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff' },
  content: { flexGrow: 1, paddingHorizontal: 20 },
  topLine: { flexDirection: 'row', justifyContent: 'space-between', height: 40, alignItems: 'center', marginBottom: 120 },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  choiceText: { color: '#111', fontSize: 14 },
  card: { backgroundColor: '#fff', borderRadius: 12, paddingHorizontal: 16, boxShadow: '0 4px 24px rgba(17, 17, 17, 0.08)' },
  demo: { flexShrink: 1 },
  heading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    alignItems: 'center',
    gap: 12,
    paddingTop: 20,
    paddingBottom: 8,
  },
  title: { flexShrink: 1, fontSize: 24, fontWeight: 'bold', color: '#111' },
  account: { zIndex: 2 },
  history: {
    position: 'absolute',
    top: 74,
    // Half an entry shows that there are more.
    maxHeight: 172,
    left: 0,
    right: 0,
    backgroundColor: '#fff',
    borderRadius: 8,
    borderWidth: 1,
    borderColor: '#efefef',
    paddingVertical: 4,
  },
  entry: { paddingHorizontal: 16, paddingVertical: 10, fontSize: 14, color: '#333' },
  options: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: 12, marginVertical: 20 },
  link: { flexShrink: 1, textAlign: 'right' },
  small: { fontSize: 14, color: '#646464' },
  agreement: { marginTop: 16, marginBottom: 20 },
  onSite: { alignSelf: 'flex-end', marginTop: 16 },
  foot: { flexGrow: 1, justifyContent: 'flex-end', alignItems: 'center', gap: 12, marginTop: 24 },
  register: { fontSize: 16, color: '#111', textDecorationLine: 'underline' },
  version: { fontSize: 12, color: '#646464' },
});
