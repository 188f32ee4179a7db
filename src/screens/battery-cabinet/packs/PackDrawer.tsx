import { type ReactNode, useMemo } from 'react';
import { Pressable, ScrollView, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../../i18n';
import { lookStyles } from '../../../ui/look/colors';

/** Of the window's height. */
export const RESTING = 0.34;
const EXPANDED = 0.84;
const SPRING_CONFIG = { stiffness: 300, damping: 30, mass: 0.8, overshootClamping: false };

/** A sheet with two heights. Its handle and its head drag it; what is below them scrolls. */
export function PackDrawer({ head, children }: { head: ReactNode; children: ReactNode }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const { bottom } = useSafeAreaInsets();
  const window = useWindowDimensions().height;
  const [low, high] = [window * RESTING, window * EXPANDED];
  const middle = (low + high) / 2;
  const height = useSharedValue(low);
  const start = useSharedValue(low);
  const drag = useMemo(
    () =>
      Gesture.Pan()
        .activeOffsetY([-10, 10])
        .onStart(() => start.set(height.get()))
        .onUpdate(({ translationY }) => height.set(Math.min(high, Math.max(low, start.get() - translationY))))
        .onEnd(() => height.set(withSpring(height.get() > middle ? high : low, SPRING_CONFIG))),
    [start, height, low, high, middle],
  );
  const toggle = () => height.set(withSpring(height.get() > middle ? low : high, SPRING_CONFIG));
  const sized = useAnimatedStyle(() => ({ height: height.get() }));
  return (
    <Animated.View testID="drawer" style={[styles.drawer, sized]}>
      <GestureDetector gesture={drag}>
        <View collapsable={false}>
          <Pressable accessibilityRole="button" accessibilityLabel={t('device.realInfo')} onPress={toggle} style={styles.handle}>
            <View style={styles.bar} />
          </Pressable>
          {head}
        </View>
      </GestureDetector>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ paddingBottom: bottom + 24 }}>
        {children}
      </ScrollView>
    </Animated.View>
  );
}

const useStyles = lookStyles((colors, look) => ({
  drawer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    maxHeight: '100%',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: look === 'new' ? '#202227' : colors.card,
    boxShadow: '0 -2px 8px rgba(0, 0, 0, 0.08)',
  },
  handle: { height: 28, alignItems: 'center', justifyContent: 'center' },
  bar: { width: 48, height: 5, borderRadius: 3, backgroundColor: colors.placeholder },
}));
