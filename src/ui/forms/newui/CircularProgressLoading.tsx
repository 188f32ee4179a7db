/*
 * Draws a ring with a gradient arc that turns endlessly while loading. Two shared values drive it:
 * one holds the angle, the other decides whether the arc is visible. Both are read in animated
 * styles and props, so the movement needs no React render per frame. The length of the arc is
 * fixed and does not follow the progress.
 */
import { useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedProps,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Circle, Defs, LinearGradient, Stop } from 'react-native-svg';

type Props = {
  size?: number;
  strokeWidth?: number;
  /** The arc shows while this is above 0. */
  progress?: number;
  animated?: boolean;
  isLoading?: boolean;
  progressColor?: string;
  style?: StyleProp<ViewStyle>;
};

const AnimatedCircle = Animated.createAnimatedComponent(Circle);
const TURN_MS = 2000;
/** The part of the ring that the arc covers. */
const ARC = 0.76;

/** A turning ring: something is being sent. */
export function CircularProgressLoading({
  size = 48,
  strokeWidth = 4,
  progress = 0.45,
  animated = true,
  isLoading = true,
  progressColor = '#8A2BE2',
  style,
}: Props) {
  const turn = useSharedValue(0);
  // With animation the value starts at 0, so the arc is hidden until the first step above it.
  const shown = useSharedValue(animated ? 0 : progress);

  useEffect(() => {
    shown.set(animated ? withTiming(progress, { duration: 1000, easing: Easing.out(Easing.cubic) }) : progress);
  }, [shown, progress, animated]);

  // Each turn restarts from 0, which looks the same as 360, so there is no jump. When loading
  // ends, the cleanup cancels the endless repeat and the ring stands still at 0.
  useEffect(() => {
    turn.set(0);
    if (isLoading) turn.set(withRepeat(withTiming(360, { duration: TURN_MS, easing: Easing.linear }), -1));
    return () => cancelAnimation(turn);
  }, [turn, isLoading]);

  const turning = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.get()}deg` }] }));
  // Any value above 0 gives full opacity, so progress 0.1 and 0.9 end up looking alike.
  const arc = useAnimatedProps(() => ({ opacity: shown.get() > 0 ? 1 : 0 }));

  const middle = size / 2;
  // A stroke lies half on each side of its circle. Size 48 with width 4 gives radius 22, and the
  // outer edge at 24 just fits.
  const radius = (size - strokeWidth) / 2;
  const arcRadius = radius - 1.5;
  // The dash pattern needs the circumference. With arcRadius 20.5 it is about 128.8, so the dash
  // is about 97.9; the gap is a whole circumference long, so no second dash appears.
  const length = 2 * Math.PI * arcRadius;
  const ring = { cx: middle, cy: middle, fill: 'none' };
  return (
    <View style={[CircularProgressLoadingStyles.box, { width: size, height: size }, style]} accessibilityRole="progressbar">
      <Animated.View style={[CircularProgressLoadingStyles.ring, { width: size, height: size }, turning]}>
        <Svg width={size} height={size}>
          <Defs>
            <LinearGradient id="track" x1="0" y1="0" x2="1" y2="1">
              <Stop offset="0" stopColor="#3A3D42" />
              <Stop offset="1" stopColor="#232529" />
            </LinearGradient>
            <LinearGradient id="arc" x1="0" y1="0" x2="1" y2="1">
              <Stop offset="0" stopColor={progressColor} />
              <Stop offset="0.5" stopColor="#7F4DCC" />
              <Stop offset="1" stopColor="#232529" stopOpacity={0.1} />
            </LinearGradient>
          </Defs>
          <Circle {...ring} r={radius} stroke="url(#track)" strokeWidth={strokeWidth} />
          <Circle {...ring} r={radius} stroke="#1B1C1F" strokeWidth={1} />
          <AnimatedCircle
            {...ring}
            animatedProps={arc}
            r={arcRadius}
            stroke="url(#arc)"
            strokeWidth={strokeWidth}
            strokeLinecap="round"
            strokeDasharray={[length * ARC, length]}
            transform={`rotate(-90 ${middle} ${middle})`}
          />
        </Svg>
      </Animated.View>
    </View>
  );
}

export const CircularProgressLoadingStyles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
  ring: { alignItems: 'center', justifyContent: 'center' },
});
