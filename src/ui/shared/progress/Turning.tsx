/*
 * Wraps its children in a Reanimated view that makes a full turn every 0.9 seconds.
 */
import type { ReactNode } from 'react';
import type { ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';

/** Turns its content round and round. */
export const Turning = ({ children }: { children: ReactNode }) => <Animated.View style={turning}>{children}</Animated.View>;

/**
 * Linear timing keeps the speed even where one turn runs into the next.
 */
const turning = {
  flex: 1,
  animationName: { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } },
  animationDuration: '0.9s',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
} as ViewStyle;
