import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

/** Turns its content round and round: the browser does that by itself. */
export const Turning = ({ children }: { children: ReactNode }) => <View style={styles.turning}>{children}</View>;

const styles = StyleSheet.create({
  turning: {
    flex: 1,
    animationKeyframes: { from: { transform: 'rotate(0deg)' }, to: { transform: 'rotate(360deg)' } },
    animationDuration: '0.9s',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  } as ViewStyle,
});
