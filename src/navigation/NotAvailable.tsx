/*
 * Draws a centred placeholder out of one translated sentence and the two strings it is given. Only
 * the sentence goes through t; screen and route appear exactly as passed, so a caller translates
 * them beforehand if needed.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useI18nFormat } from '../i18n';

/** Stands in for a screen that is still to be built, and names it. */
export function NotAvailable({ screen, route }: { screen: string; route: string }) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.page}>
      <Text style={styles.title}>{t('base.notAvailableYet')}</Text>
      <Text style={styles.name}>{screen}</Text>
      <Text style={styles.name}>{route}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  title: { fontSize: 18, marginBottom: 12, color: '#7F8489', textAlign: 'center' },
  name: { fontSize: 14, color: '#7F8489', textAlign: 'center' },
});
