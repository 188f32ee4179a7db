import { Pressable, StatusBar, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ToastOptions, ToastRecord } from '../../base/toast';
import { useI18nFormat } from '../../i18n';
import { CloseGlyph, InfoGlyph } from '../shared/icons/glyphs';
import { Modal } from '../shared/overlays/Modal';

const noBack = () => {};

/** An orange notice at the top that stays, in a window of its own, until the user closes it. */
export function Warn({ toast }: { toast: ToastRecord }) {
  const insets = useSafeAreaInsets();
  const { width, height } = useWindowDimensions();
  const top = insets.top || StatusBar.currentHeight || 0;
  return (
    <Modal transparent statusBarTranslucent animationType="none" onRequestClose={noBack}>
      <View style={[styles.warnLayer, { top: -insets.top, height: height + insets.top + insets.bottom, paddingTop: top + 98 }]}>
        <Pressable
          accessibilityRole="button"
          disabled={!toast.onPress}
          onPress={() => toast.onPress?.(toast.id)}
          style={[styles.warn, { maxWidth: width - 32 }]}
        >
          <Text style={styles.warnText}>{toast.message}</Text>
          <CloseGlyph size={20} />
        </Pressable>
      </View>
    </Modal>
  );
}

export const toastRenderTypes = { warn_can_close: (toast: ToastRecord) => <Warn toast={toast} /> };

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
  warnLayer: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  warn: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderRadius: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: 'rgba(254, 80, 0, 0.85)',
  },
  warnText: { flexShrink: 1, color: '#fff', fontSize: 14, lineHeight: 20 },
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
