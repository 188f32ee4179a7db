import type { ReactNode } from 'react';
import { type LayoutChangeEvent, type StyleProp, View, type ViewStyle } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';

type Props = {
  /** How far the page is scrolled. */
  animHeaderValue?: SharedValue<number>;
  /** The scroll offset at which the floating card becomes a bar at the top edge. */
  datePickerOffset: number;
  onLayout?: (event: LayoutChangeEvent) => void;
  dateStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** The sticky holder of the date bar: a card in the page, a flat bar once the page is scrolled past it. */
export function AnimatedHeader({ animHeaderValue, datePickerOffset, onLayout, dateStyle, children }: Props) {
  const look = useAnimatedStyle(() => {
    if (!animHeaderValue) return { boxShadow: '0px 0px 0px 0px rgba(0, 0, 0, 0.03)' };
    const isPinned = animHeaderValue.value > datePickerOffset;
    return {
      margin: isPinned ? 0 : 16,
      borderTopLeftRadius: isPinned ? 0 : 8,
      borderTopRightRadius: isPinned ? 0 : 8,
      boxShadow: isPinned ? '0px 2px 5px 0px rgba(0, 0, 0, 0.08)' : '0px 0px 0px 0px rgba(0, 0, 0, 0.03)',
    };
  });
  return (
    <View onLayout={onLayout}>
      <Animated.View style={[dateStyle, look]}>{children}</Animated.View>
    </View>
  );
}
