import type { RouteProp } from '@react-navigation/native';
import type { Navigation } from '../../base/routes';
import type { LanguageOption } from '../../base/types';
import { UserSettingApi } from '../../core/cloud/accountApi';
import { chooseLanguage, reloadMessages } from '../../core/session/chooseLanguage';
import { useAppSelector } from '../../core/store';

export interface LanguagePageProps {
  navigation: Navigation;
  /** `onSelect`: a form's field takes the choice. */
  route: RouteProp<Record<string, { onSelect?: (choice: LanguageOption & { text: string }) => void } | undefined>>;
}

/** Switches the app's language and goes back. */
export function useLanguagePage({ navigation, route }: LanguagePageProps, tellsCloud: boolean) {
  const locale = useAppSelector(({ app }) => app.locale);
  const isSignedIn = useAppSelector(({ app }) => !!app.token);
  return {
    locale,
    async choose(language: LanguageOption) {
      if (language.value === locale) return;
      await chooseLanguage(language);
      if (tellsCloud && isSignedIn) UserSettingApi.editMessageLanguage(language.value).catch(() => {});
      route.params?.onSelect?.({ ...language, text: language.name });
      if (navigation.isFocused()) navigation.goBack();
      reloadMessages();
    },
  };
}
