import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { SlideInRight, SlideOutRight } from 'react-native-reanimated';

/** A page that slides over the one before it, and away again. */
export const SlidingPage = ({ children }: { children: ReactNode }) => (
  <Animated.View entering={SlideInRight} exiting={SlideOutRight} style={StyleSheet.absoluteFill}>
    {children}
  </Animated.View>
);
