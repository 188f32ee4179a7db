/*
 * Shows one toast as a notice in a modal of its own, below the status bar. The close glyph has no
 * press handler: the whole notice calls `toast.onPress`, and is disabled without one.
 */
import { Pressable, StatusBar, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ToastRecord } from '../../../base/toast';
import { CloseGlyph } from '../icons/glyphs';
import { Modal } from './Modal';

/**
 * Keeps the notice open on the back key, and on `closeWindows`, which calls the same handler.
 */
const noBack = () => {};

/** An orange notice at the top that stays, in a window of its own, until the user closes it. */
export function Warn({ toast }: { toast: ToastRecord }) {
  const insets = useSafeAreaInsets();
  const { width, height } = useWindowDimensions();
  // Falls back to the bar's height when there is no inset. With an inset of 44 the layer starts at
  // -44 and pads 142, which puts the notice 98 below the window's edge.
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
});
