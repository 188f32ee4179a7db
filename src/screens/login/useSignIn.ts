import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { showAppPush_ODM } from '../../base/brandFeatures';
import { emitEvent } from '../../base/events';
import type { Navigation } from '../../base/routes';
import { StorageUtils, userRemember } from '../../base/storage';
import { showToast, toastHost } from '../../base/toast';
import type { RememberedAccount } from '../../base/types';
import { AccountApi, UserSettingApi } from '../../core/cloud/accountApi';
import { failureOf, failureText } from '../../core/cloud/failure';
import { useReturnedValue } from '../../core/hooks/returnValue';
import { useBusy } from '../../core/hooks/useBusy';
import { forgetUser } from '../../core/session/endSession';
import { bindNotices, leaveSession, unbindNotices } from '../../core/session/notices';
import { changeAccounts, type KnownAccount, readAccounts, withAccount } from '../../core/session/rememberedAccounts';
import { loadUser } from '../../core/session/session';
import { store, useAppDispatch, useAppSelector } from '../../core/store';
import { simpleActions } from '../../core/store/app';
import { i18nFormat } from '../../i18n';
import { firstSetUp, roleHome } from '../../navigation/roleHome';
import { onBack } from '../../platform/back';
import { init as initPush } from '../../platform/push';
import { exitApp } from '../../platform/system';
import { accountError, passwordError } from '../../ui/forms/rules/accountRules';
import { hasToChooseLook, keepAccount, loadDatePattern, type NewCredentials, openDemoSession, openSession } from './signIn';

export interface SignInProps {
  navigation: Navigation;
}

/** A failed transfer carries its text, and an answer that makes no sense has none. */
const reasonOf = (error: unknown) => failureText(error) || (error instanceof Error ? i18nFormat('Error.ServerData') : '');

/** Stands in the field for a remembered password, which signs in but is not shown. No keyboard has this dot. */
const DOT = '∙';
const hiddenPassword = DOT.repeat(8);

const nothingTouched = { account: false, pwd: false };

/** All that the sign-in page does, for both of its looks. */
export function useSignIn({ navigation }: SignInProps, look: 'classic' | 'new') {
  const isNew = look === 'new';
  const dispatch = useAppDispatch();
  const site = useAppSelector(({ app }) => app.defaultSite);
  const [form, setForm] = useState({ account: '', pwd: '', isFilledIn: false, isRemember: true });
  const [touched, setTouched] = useState(nothingTouched);
  const [history, setHistory] = useState<KnownAccount[]>([]);
  const [isAgreed, setAgreed] = useState(false);
  const [isAsking, setAsking] = useState(false);
  const [isBusy, run] = useBusy();
  const [isMasked, runDemo] = useBusy();

  useEffect(() => {
    toastHost.hideAll();
    StorageUtils.get(userRemember).then((stored) => setForm((now) => ({ ...now, isRemember: String(stored) !== 'false' })));
  }, []);

  // A session that began here, until it has led home.
  const opened = useRef<'underWay' | 'left'>(undefined);
  const siteCode = site ? site.code : undefined;
  useEffect(() => {
    // Another site does not know the session, and its sign-in goes no further.
    if (opened.current) {
      unbindNotices();
      forgetUser();
    }
    opened.current = undefined;
    if (!siteCode) return;
    let isCurrent = true;
    readAccounts(siteCode).then((list) => {
      if (!isCurrent) return;
      setHistory(list);
      const { account = '', pwd = '' } = list[0] ?? {};
      setForm((now) => (now.account ? now : { ...now, account, pwd, isFilledIn: !!pwd }));
    });
    return () => {
      isCurrent = false;
      // A password is told to no other site than its own.
      setForm((now) => ({ ...now, account: '', pwd: '', isFilledIn: false }));
      setTouched(nothingTouched);
    };
  }, [siteCode]);

  useReturnedValue<NewCredentials>((credentials) => {
    setForm((now) => ({ ...now, ...credentials, isFilledIn: false }));
    setTouched(nothingTouched);
  });

  // The question for consent gives way to a document that is opened from it, and comes back with the page.
  const asksAgain = useRef(false);
  useFocusEffect(
    useCallback(() => {
      // The user went elsewhere meanwhile, or has come back from the set-up, which ends the session itself only once it has loaded.
      if (opened.current === 'left') {
        opened.current = undefined;
        leaveSession();
      }
      if (asksAgain.current) setAsking(true);
      asksAgain.current = false;
      if (showAppPush_ODM) initPush();
      dispatch(simpleActions.setAppUserInfo({}));
      emitEvent('loginShown', undefined);
      // The dark theme that a sign-out left on may go once this page is drawn.
      const timer = isNew ? setTimeout(() => dispatch(simpleActions.setForceDarkTheme(false))) : undefined;
      const stop = onBack(() => {
        exitApp();
        return true;
      });
      return () => {
        clearTimeout(timer);
        stop();
      };
    }, [dispatch, isNew]),
  );

  const touch = (field: 'account' | 'pwd') => setTouched((now) => (isNew ? { account: true, pwd: true } : { ...now, [field]: true }));

  const enter = async (session: Promise<string>, lead: (userType: string) => Promise<void>) => {
    const userType = await session;
    opened.current = 'underWay';
    await lead(userType).finally(() => {
      if (opened.current) opened.current = 'left';
    });
  };
  const fail = (error: unknown) => {
    const reason = reasonOf(error);
    if (opened.current && navigation.isFocused()) {
      opened.current = undefined;
      // It takes away all toasts, also that of a refusal.
      leaveSession(reason);
    } else if (reason && failureOf(error).failure !== 'refused') showToast(reason);
  };

  const openHome = async () => {
    loadDatePattern();
    const { userType } = await loadUser();
    if (!navigation.isFocused()) return;
    if (isNew) dispatch(simpleActions.setForceDarkTheme(false));
    const home = roleHome(userType);
    if (isNew && (await hasToChooseLook(userType))) {
      navigation.navigate('/common/guide/home-style', { routeName: [home.name, home.params], isLogin: true });
      return;
    }
    navigation.reset({ index: 0, routes: [home] });
  };

  const signIn = () => {
    const { account, pwd, isRemember } = form;
    const lead = async (userType: string) => {
      const entry = { account, pwd: isRemember ? pwd : '', isRemember };
      changeAccounts(withAccount(entry)).then(setHistory);
      keepAccount(entry);
      if (isNew) UserSettingApi.editMessageLanguage(store.getState().app.locale).catch(() => {});
      bindNotices();

      const setUp = firstSetUp((await AccountApi.checkSteps()) ?? {});
      if (!setUp) return openHome();
      if (!navigation.isFocused()) return;
      if (isNew && (await hasToChooseLook(userType))) {
        navigation.navigate('/common/guide/home-style', { routeName: 'systemBoot', step: setUp });
      } else {
        navigation.navigate('systemBoot', setUp);
      }
    };
    run(() => enter(openSession(navigation, account, pwd), lead), fail);
  };

  return {
    ...form,
    shownPwd: form.isFilledIn ? hiddenPassword : form.pwd,
    errors: {
      account: touched.account ? accountError(form.account) : '',
      pwd: touched.pwd ? passwordError(form.pwd) : '',
    },
    history,
    isAgreed,
    setAgreed,
    isAsking,
    decline: () => setAsking(false),
    readDocument() {
      setAsking(false);
      asksAgain.current = true;
    },
    isBusy,
    isMasked,
    site,
    touch,
    setAccount(account: string) {
      setForm((now) => ({ ...now, account, ...(!account && { pwd: '', isFilledIn: false }) }));
      touch('account');
    },
    setPwd(text: string) {
      // The first edit takes the dots away, and so the password; what was typed beside them stays.
      setForm((now) => ({ ...now, pwd: text.replaceAll(DOT, ''), isFilledIn: false }));
      touch('pwd');
    },
    toggleRemember: () => setForm((now) => ({ ...now, isRemember: !now.isRemember })),
    pick({ account = '', pwd = '', isRemember = false }: RememberedAccount) {
      setForm({ account, pwd, isFilledIn: !!pwd, isRemember });
      setTouched(nothingTouched);
    },
    submit() {
      setTouched({ account: true, pwd: true });
      if (accountError(form.account) || passwordError(form.pwd)) return;
      if (isAgreed) signIn();
      else setAsking(true);
    },
    agree() {
      setAsking(false);
      setAgreed(true);
      signIn();
    },
    signInAsDemo() {
      if (isBusy) return;
      runDemo(() => enter(openDemoSession(navigation), openHome), fail);
    },
  };
}
