/*
 * Turns the stored user into the cards of the settings tab and opens their rows. Each time the tab
 * gains focus the user is fetched again, and a change in the store rebuilds the cards.
 */
import { CommonActions, useFocusEffect } from '@react-navigation/native';
import { useCallback, useMemo } from 'react';
import { Config } from '../../base/config';
import type { Navigation } from '../../base/routes';
import { isSameData } from '../../base/values';
import { getUserInfo } from '../../core/cloud/accountApi';
import { store, useAppSelector } from '../../core/store';
import { simpleActions } from '../../core/store/app';
import { AppTheme } from '../../theme';
import { type MenuRow, settingsMenu } from './settingsMenu';

export interface SettingsTabProps {
  navigation: Navigation;
}

/** Who is signed in and what this user can open; read anew whenever the tab is shown. */
export function useSettingsTab({ navigation }: SettingsTabProps, isNew: boolean) {
  const user = useAppSelector(({ app }) => app.appUserInfo);

  useFocusEffect(
    useCallback(() => {
      getUserInfo().then((detail) => {
        // Read from the store when the answer arrives, since `user` in this callback would be that
        // of the first render. Equal data is not dispatched, so `user` stays the same object and
        // the cards are not rebuilt.
        const known = store.getState().app.appUserInfo;
        if (detail && !isSameData(detail, known)) store.dispatch(simpleActions.setAppUserInfo(detail));
      });
    }, []),
  );

  return {
    user,
    cards: useMemo(() => settingsMenu(user, { build: Config.HEADER_KEY, theme: AppTheme.headerKey, isNew }), [user, isNew]),
    open: ({ target }: Pick<MenuRow, 'target'>) => navigation.dispatch(CommonActions.navigate(target[0], target[1])),
  };
}
