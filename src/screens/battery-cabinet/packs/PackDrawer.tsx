import { type ReactNode, useCallback, useMemo, useState } from 'react';
import { Pressable, ScrollView, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { useI18nFormat } from '../../../i18n';
import { lookStyles } from '../../../ui/look/colors';

/** Of the window's height. */
export const RESTING = 0.36;
const EXPANDED = 0.88;
/** The drawer reaches this far below the screen, so that its spring opens no gap. */
const SUNK = 20;
const SPRING_CONFIG = { stiffness: 300, damping: 30, mass: 0.8, overshootClamping: false };

function useDrawer() {
  const window = useWindowDimensions().height;
  const [low, high] = [window * RESTING, window * EXPANDED];
  const height = useSharedValue(low);
  const scrolled = useSharedValue(0);
  const [isExpanded, setExpanded] = useState(false);
  const settle = useCallback(
    (isUp: boolean) => {
      'worklet';
      height.set(withSpring(isUp ? high : low, SPRING_CONFIG));
      scheduleOnRN(setExpanded, isUp);
    },
    [height, low, high],
  );
  const gestures = useMemo(() => {
    const drag = (yieldsToList: boolean) =>
      Gesture.Pan()
        .activeOffsetY([-10, 10])
        .onChange(({ changeY }) => {
          if (yieldsToList && scrolled.get() > 0 && height.get() > high - 1) return;
          height.set(Math.min(high, Math.max(low, height.get() - changeY)));
        })
        .onEnd(() => settle(height.get() > (low + high) / 2));
    const scroll = Gesture.Native();
    return { head: drag(false), list: drag(true).simultaneousWithExternalGesture(scroll), scroll };
  }, [height, scrolled, low, high, settle]);
  const sized = useAnimatedStyle(() => ({ height: height.get() }));
  return { gestures, sized, scrolled, isExpanded, toggle: () => settle(!isExpanded) };
}

/** A sheet with two heights. While it is low every drag moves it; once it is up its list scrolls, and pulls it down from the top. */
export function PackDrawer({ head, children }: { head: ReactNode; children: ReactNode }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const { bottom } = useSafeAreaInsets();
  const { gestures, sized, scrolled, isExpanded, toggle } = useDrawer();
  const touchAction = isExpanded ? 'pan-y' : 'none';
  return (
    <Animated.View testID="drawer" style={[styles.drawer, { bottom: -SUNK - bottom }, sized]}>
      <GestureDetector gesture={gestures.head}>
        <View collapsable={false}>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={t('device.realInfo')}
            aria-expanded={isExpanded}
            onPress={toggle}
            style={styles.handle}
          >
            <View style={styles.bar} />
          </Pressable>
          {head}
        </View>
      </GestureDetector>
      <GestureDetector gesture={gestures.list} touchAction={touchAction}>
        <View collapsable={false} style={styles.fill}>
          <GestureDetector gesture={gestures.scroll} touchAction={touchAction}>
            <ScrollView
              scrollEnabled={isExpanded}
              showsVerticalScrollIndicator={false}
              overScrollMode="never"
              scrollEventThrottle={16}
              onScroll={({ nativeEvent }) => scrolled.set(nativeEvent.contentOffset.y)}
              contentContainerStyle={[styles.list, { paddingBottom: bottom + 180 }]}
            >
              {children}
            </ScrollView>
          </GestureDetector>
        </View>
      </GestureDetector>
    </Animated.View>
  );
}

const useStyles = lookStyles((colors, look) => ({
  drawer: {
    position: 'absolute',
    left: 0,
    right: 0,
    borderTopLeftRadius: look === 'new' ? 24 : 16,
    borderTopRightRadius: look === 'new' ? 24 : 16,
    backgroundColor: look === 'new' ? '#202227' : colors.card,
    boxShadow: '0 -2px 8px rgba(0, 0, 0, 0.08)',
  },
  handle: { height: 28, alignItems: 'center', justifyContent: 'center' },
  bar: { width: 48, height: 5, borderRadius: 3, backgroundColor: colors.placeholder },
  fill: { flex: 1 },
  list: { paddingHorizontal: 20 },
}));
