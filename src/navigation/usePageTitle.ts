import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { useI18nFormat } from '../i18n';

/** Puts the text of this key into the header; without one the route's own title stays. */
export function usePageTitle(key: string | false | undefined) {
  const navigation = useNavigation();
  const { t } = useI18nFormat();
  const title = key && t(key);
  useLayoutEffect(() => {
    if (title) navigation.setOptions({ title });
  }, [navigation, title]);
}
