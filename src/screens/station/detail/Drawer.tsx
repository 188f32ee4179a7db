/*
 * Lays its children in a scrolling sheet pinned to the bottom of the page. The useTwoHeights hook
 * supplies the animated height, the gestures and the toggle, so a drag and a tap on the handle
 * change the same state.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../../i18n';
import { DEFAULT_CONTENT_BACKGROUND_COLORS } from '../../../ui/newui/BottomModal';
import { useTwoHeights } from '../../../ui/shared/overlays/useTwoHeights';

/** Of the window's height. */
export const RESTING = 0.7;
const EXPANDED = 0.85;

/** A sheet at the bottom of a page with two heights. A drag moves it between them, a tap on its handle to the other one. */
export function Drawer({ children }: { children: ReactNode }) {
  const { t } = useI18nFormat();
  const { bottom } = useSafeAreaInsets();
  // In a window 800 high the sheet rests at 560 and expands to 680.
  const { gestures, sized, toggle } = useTwoHeights({ resting: RESTING, expanded: EXPANDED, slop: 5, slidesIn: true });

  // The outer detector covers the whole sheet with its handle, the inner one just the scrolling
  // content, so the two gestures of the hook can tell a drag of the sheet from a scroll.
  return (
    <GestureDetector gesture={gestures.list}>
      <Animated.View testID="drawer" style={[styles.drawer, sized]}>
        <LinearGradient colors={DEFAULT_CONTENT_BACKGROUND_COLORS} style={StyleSheet.absoluteFill} />
        <Pressable accessibilityRole="button" accessibilityLabel={t('station.detail')} onPress={toggle} style={styles.handle}>
          <View style={styles.bar} />
        </Pressable>
        <GestureDetector gesture={gestures.scroll} touchAction="pan-y">
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={[styles.content, { paddingBottom: bottom + 24 }]}>
            {children}
          </ScrollView>
        </GestureDetector>
      </Animated.View>
    </GestureDetector>
  );
}

/**
 * With bottom at 0 a change of height moves only the upper edge. The hidden overflow cuts the
 * gradient to the round corners.
 */
const styles = StyleSheet.create({
  drawer: { position: 'absolute', left: 0, right: 0, bottom: 0, overflow: 'hidden', borderTopLeftRadius: 24, borderTopRightRadius: 24 },
  handle: { height: 32, alignItems: 'center', justifyContent: 'center' },
  bar: { width: 40, height: 4, borderRadius: 2, backgroundColor: 'rgba(255, 255, 255, 0.3)' },
  content: { flexGrow: 1, paddingHorizontal: 24 },
});
