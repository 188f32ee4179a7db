/*
 * Offers the current language and a `choose` function to the language pages. A choice is applied
 * first, then reported to the cloud and to the form that asked for it, and only then does the page
 * close.
 */
import type { ScreenProps } from '../../base/routes';
import type { LanguageOption } from '../../base/types';
import { UserSettingApi } from '../../core/cloud/accountApi';
import { chooseLanguage, reloadMessages } from '../../core/session/chooseLanguage';
import { useAppSelector } from '../../core/store';

/** `onSelect`: a form's field takes the choice. */
type Params = { onSelect?: (choice: LanguageOption & { text: string }) => void };

declare module '../../base/routes' {
  interface RouteParams {
    'login/language': Params | undefined;
    '/common/language': Params | undefined;
  }
}

export type LanguagePageProps = ScreenProps<'login/language' | '/common/language'>;

/** Switches the app's language and goes back. */
export function useLanguagePage({ navigation, route }: LanguagePageProps, tellsCloud: boolean) {
  const locale = useAppSelector(({ app }) => app.locale);
  const isSignedIn = useAppSelector(({ app }) => !!app.token);
  return {
    locale,
    async choose(language: LanguageOption) {
      if (language.value === locale) return;
      await chooseLanguage(language);
      // Not awaited, and a failure is dropped: the app's own language has already changed.
      if (tellsCloud && isSignedIn) UserSettingApi.editMessageLanguage(language.value).catch(() => {});
      route.params?.onSelect?.({ ...language, text: language.name });
      // The user may have left during the wait above, and going back would then close another
      // page.
      if (navigation.isFocused()) navigation.goBack();
      reloadMessages();
    },
  };
}
