import { StyleSheet, Text, View } from 'react-native';
import type { ToastOptions } from '../../base/toast';
import { useI18nFormat } from '../../i18n';
import { InfoGlyph } from '../shared/icons/glyphs';

function InfoCard({ text }: { text: string }) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.info}>
      <InfoGlyph size={28} />
      <Text style={styles.infoText}>{t(text)}</Text>
    </View>
  );
}

/** Options that turn a toast into an information card at the top; `key` is a translation key or a finished text. */
export const InfoOptions = (key: string): ToastOptions => ({
  placement: 'top',
  duration: 3000,
  normalColor: 'transparent',
  renderToast: () => <InfoCard text={key} />,
});

const styles = StyleSheet.create({
  info: {
    alignItems: 'center',
    gap: 10,
    borderRadius: 12,
    paddingHorizontal: 24,
    paddingVertical: 16,
    backgroundColor: 'rgba(15, 15, 16, 0.95)',
  },
  infoText: { color: '#fff', fontSize: 14, lineHeight: 20, textAlign: 'center' },
});
