import { ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../../i18n';
import { withNewTheme } from '../../../navigation/pageTheme';
import { Text } from '../../../ui/look/Text';

function Disclaimer() {
  const { t } = useI18nFormat();
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView contentContainerStyle={{ padding: 26, paddingBottom: 26 + bottom }}>
      <Text color="label">{t('aiBot.agreement')}</Text>
    </ScrollView>
  );
}

export default withNewTheme(Disclaimer);
