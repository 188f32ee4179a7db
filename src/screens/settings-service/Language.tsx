/*
 * Draws the classic page for picking the app language: one card with a radio row per entry of
 * AppTheme.languageList. useLanguagePage supplies the current locale and the choose handler, and a
 * press passes the whole list entry to choose, not just its value. The page holds no state itself,
 * so the highlight moves when the hook returns another locale.
 */
import { Pressable, ScrollView, Text } from 'react-native';
import { AppTheme } from '../../theme';
import { getColorWithOpacity, myStyleSheet } from '../../theme/style';
import { Card } from '../../ui/classic/Card';
import { type LanguagePageProps, useLanguagePage } from './useLanguagePage';

export default function Language(props: LanguagePageProps) {
  const { locale, choose } = useLanguagePage(props, true);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Card contentStyle={styles.list}>
        {AppTheme.languageList.map((language, place) => {
          // A locale that matches no entry leaves all rows unchecked. The value is also the row's
          // React key, so it has to be unique in the list.
          const isCurrent = language.value === locale;
          return (
            <Pressable
              key={language.value}
              accessibilityRole="radio"
              aria-checked={isCurrent}
              onPress={() => choose(language)}
              style={[
                styles.row,
                place > 0 && styles.line,
                isCurrent && { backgroundColor: getColorWithOpacity(AppTheme.buttonColor, 0.1) },
              ]}
            >
              <Text style={[styles.name, isCurrent && { color: AppTheme.buttonColor }]}>{language.name}</Text>
            </Pressable>
          );
        })}
      </Card>
    </ScrollView>
  );
}

const styles = myStyleSheet.create({
  page: { padding: 16 },
  list: { padding: 0, paddingHorizontal: 0, paddingVertical: 0, overflow: 'hidden' },
  row: { height: 52, justifyContent: 'center', paddingHorizontal: 16 },
  line: { borderTopWidth: 1, borderTopColor: AppTheme.lineColor },
  name: { fontSize: 16, color: '#111' },
});
