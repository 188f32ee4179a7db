/*
 * Supplies the signed-in user's page with its data and its actions, for both looks. The photo and
 * deletion dialogs share one state, `open`, so at most one of them is shown. The actions close
 * their dialog before they go on to the cloud or to the next page.
 */
import { useState } from 'react';
import type { Navigation } from '../../base/routes';
import { showToast } from '../../base/toast';
import { AccountApi } from '../../core/cloud/accountApi';
import { whenAllowed } from '../../core/session/rights';
import { useAppDispatch, useAppSelector } from '../../core/store';
import { getUserDetail } from '../../core/store/user';
import { i18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { shownName } from './settingsMenu';
import { signOut } from './signOut';

export interface MineProps {
  navigation: Navigation;
}

/** The rows of the page; a demo user can look at the first four only. */
const pages = {
  name: '/setting/mine/username',
  custom: '/setting/mine/custom',
  account: '/setting/mine/account',
  appearance: '/setting/appearance',
} as const;

/** The signed-in user's own page. */
export function useMine({ navigation }: MineProps, isNew: boolean) {
  const dispatch = useAppDispatch();
  const { appUserInfo: user, locale } = useAppSelector(({ app }) => app);
  const [open, setOpen] = useState<'photo' | 'deletion'>();
  const isDemo = user.roleType === 'DEMO';

  return {
    user,
    name: shownName(user),
    language: AppTheme.languageList.find(({ value }) => value === locale)?.name,
    hasAppearance: user.roleType === 'OWNER' && AppTheme.headerKey === 'CRV',
    open,
    close: () => setOpen(undefined),
    openPage(page: keyof typeof pages) {
      // For a demo user a press on the other rows does nothing.
      if (!isDemo || page === 'appearance') navigation.navigate(pages[page]);
    },
    openLanguages: () => navigation.navigate('login/language'),
    changePhoto: () => isDemo || setOpen('photo'),
    // Only the upload stands in the `try`. When it fails, neither the success message nor the
    // reload of the user follows; when it succeeds, the reload brings the user's new details into
    // the store.
    async keepPhoto({ path }: { path: string }) {
      setOpen(undefined);
      try {
        await AccountApi.modifyAccountImage({ accountImage: path });
      } catch {
        return; // The HTTP client has told the user.
      }
      showToast(i18nFormat('setting.editAccountImageSuccess'));
      dispatch(getUserDetail());
    },
    askDeletion: () => whenAllowed('account_logoff', () => setOpen('deletion'), true),
    // Nothing is deleted here: the confirmation only leads on to the page for it, with the account
    // as parameter.
    deleteAccount() {
      setOpen(undefined);
      navigation.navigate('/setting/mine/logoff', { account: user.account ?? undefined });
    },
    signOut: () => signOut(isNew),
  };
}
