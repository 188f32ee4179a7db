/*
 * Offers the language list as a radio group in the new look. useLanguagePage gives the current
 * locale and takes the choice, as on the classic page, but gets false as its second argument here.
 */
import { ScrollView } from 'react-native';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { CustomRadioGroup } from '../../ui/forms/newui/CustomRadioGroup';
import { Card } from '../../ui/newui/Card';
import { useSafeBottomHeight } from '../../ui/newui/useSafeBottomHeight';
import { type LanguagePageProps, useLanguagePage } from './useLanguagePage';

export default function Language(props: LanguagePageProps) {
  const bottom = useSafeBottomHeight();
  // The radio group reports both the value and its list entry; choose takes the entry, so the
  // value is dropped.
  const { locale, choose } = useLanguagePage(props, false);
  return (
    <ScrollView contentContainerStyle={[styles.page, { paddingBottom: bottom }]}>
      <Card style={styles.card} contentStyle={styles.content}>
        <CustomRadioGroup
          options={AppTheme.languageList}
          value={locale}
          refreshable={false}
          onValueChange={(_value, language) => choose(language)}
        />
      </Card>
    </ScrollView>
  );
}

const styles = myStyleSheet.create({
  page: { paddingHorizontal: 16 },
  card: { margin: 0 },
  content: { paddingHorizontal: 16 },
});
