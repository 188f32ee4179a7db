import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect, useMemo } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../../i18n';
import { DEFAULT_CONTENT_BACKGROUND_COLORS } from '../../../ui/newui/BottomModal';

/** Of the window's height. */
export const RESTING = 0.7;
const EXPANDED = 0.85;
const SPRING_CONFIG = { stiffness: 300, damping: 30, mass: 0.8, overshootClamping: false };

/** A sheet at the bottom of a page with two heights. A drag moves it between them, a tap on its handle to the other one. */
export function Drawer({ children }: { children: ReactNode }) {
  const { t } = useI18nFormat();
  const { bottom } = useSafeAreaInsets();
  const window = useWindowDimensions().height;
  const [low, high] = [window * RESTING, window * EXPANDED];
  const middle = (low + high) / 2;
  const height = useSharedValue(0);
  const start = useSharedValue(0);
  useEffect(() => height.set(withSpring(low, SPRING_CONFIG)), [height, low]);

  const scroll = useMemo(() => Gesture.Native(), []);
  const drag = useMemo(
    () =>
      Gesture.Pan()
        .activeOffsetY([-5, 5])
        .simultaneousWithExternalGesture(scroll)
        .onStart(() => start.set(height.get()))
        .onUpdate(({ translationY }) => height.set(Math.min(high, Math.max(low, start.get() - translationY))))
        .onEnd(() => height.set(withSpring(height.get() > middle ? high : low, SPRING_CONFIG))),
    [scroll, start, height, low, high, middle],
  );
  const toggle = () => height.set(withSpring(height.get() > middle ? low : high, SPRING_CONFIG));
  const sized = useAnimatedStyle(() => ({ height: height.get() }));

  return (
    <GestureDetector gesture={drag}>
      <Animated.View testID="drawer" style={[styles.drawer, sized]}>
        <LinearGradient colors={DEFAULT_CONTENT_BACKGROUND_COLORS} style={StyleSheet.absoluteFill} />
        <Pressable accessibilityRole="button" accessibilityLabel={t('station.detail')} onPress={toggle} style={styles.handle}>
          <View style={styles.bar} />
        </Pressable>
        <GestureDetector gesture={scroll} touchAction="pan-y">
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={[styles.content, { paddingBottom: bottom + 24 }]}>
            {children}
          </ScrollView>
        </GestureDetector>
      </Animated.View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  drawer: { position: 'absolute', left: 0, right: 0, bottom: 0, overflow: 'hidden', borderTopLeftRadius: 24, borderTopRightRadius: 24 },
  handle: { height: 32, alignItems: 'center', justifyContent: 'center' },
  bar: { width: 40, height: 4, borderRadius: 2, backgroundColor: 'rgba(255, 255, 255, 0.3)' },
  content: { flexGrow: 1, paddingHorizontal: 24 },
});
