import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { stickyHeaderLook } from '../shared/lists/stickyHeader';
import { type ColorList, DOWN, gradientColors } from './gradient';

type Props = {
  /** The page's scroll offset. */
  animHeaderValue: SharedValue<number>;
  /** The offset at which the header reaches the top edge. */
  datePickerOffset: number;
  onLayout?: (event: LayoutChangeEvent) => void;
  gradientColors?: ColorList;
  dateStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

const HEIGHT = 110;

/** Holds the date bar of a scrolling page: a floating card that fades into a pinned dark bar. */
export function AnimatedHeader({ animHeaderValue, datePickerOffset, onLayout, gradientColors: colors, dateStyle, children }: Props) {
  const edges = useAnimatedStyle(() => {
    const { margin, corner } = stickyHeaderLook(animHeaderValue.get(), datePickerOffset);
    // Not marginHorizontal: in the browser it would keep its first value.
    return { marginLeft: margin, marginRight: margin, borderTopLeftRadius: corner, borderTopRightRadius: corner };
  });
  const fade = useAnimatedStyle(() => ({ opacity: stickyHeaderLook(animHeaderValue.get(), datePickerOffset).fade }));
  return (
    <Animated.View onLayout={onLayout} style={[dateStyle, styles.clipped, edges]}>
      <View style={styles.spacer} />
      <Animated.View style={[styles.back, fade]}>
        <LinearGradient colors={gradientColors(colors, ['#2b2f34', '#24272c'])} {...DOWN} style={styles.fill} />
      </Animated.View>
      <View style={styles.content}>{children}</View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  clipped: { overflow: 'hidden' },
  spacer: { height: HEIGHT },
  back: { position: 'absolute', top: 0, left: 0, right: 0, height: HEIGHT },
  fill: { flex: 1 },
  content: { position: 'absolute', top: 0, bottom: 0, left: 16, right: 16, justifyContent: 'center' },
});
