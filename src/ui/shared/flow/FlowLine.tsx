/*
 * Draws a still track and, while power flows, a dash that Reanimated moves along it by changing
 * the stroke's dash offset. Path length and direction give the distance of one pass; a glow three
 * times as wide shares the same offset, so it stays under the dash.
 */
import { memo, useEffect, useMemo } from 'react';
import Animated, { cancelAnimation, Easing, useAnimatedProps, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { DASH, dashShift, type FlowLineProps, PASS_MS } from './flowLineSkins';
import { pathLength } from './pathLength';

const AnimatedPath = Animated.createAnimatedComponent(Path);

/** A line on which one dash runs the way of the power. The browser has a twin of its own. */
export const FlowLine = memo(function FlowLine({ width, height, path, transform, direction, disabled, skin }: FlowLineProps) {
  const length = useMemo(() => pathLength(path), [path]);
  const isRunning = !disabled && direction !== 'stop';
  const shift = isRunning ? dashShift(direction, length) : 0;
  const offset = useSharedValue(0);
  useEffect(() => {
    offset.value = 0;
    // Each repeat starts again from 0, and -1 repeats without end. A shift of 0, as on a stopped
    // or disabled line, starts no animation.
    if (shift) offset.value = withRepeat(withTiming(shift, { duration: PASS_MS, easing: Easing.linear }), -1);
    return () => cancelAnimation(offset);
  }, [shift, offset]);
  const moving = useAnimatedProps(() => ({ strokeDashoffset: offset.value }));

  const line = { d: path, transform, fill: 'none', strokeWidth: skin.strokeWidth };
  // The gap is as long as the whole path, so the pattern does not show a second full dash at the
  // same time.
  const dash = { ...line, stroke: skin.dashColor, strokeLinecap: 'round' as const, strokeDasharray: [DASH, length] };
  return (
    <Svg width={width} height={height} pointerEvents="none">
      <Path {...line} stroke={disabled ? skin.disabledColor : skin.trackColor} strokeOpacity={disabled ? 1 : skin.trackOpacity} />
      {isRunning && skin.glowOpacity > 0 && (
        <AnimatedPath {...dash} strokeWidth={skin.strokeWidth * 3} strokeOpacity={skin.glowOpacity} animatedProps={moving} />
      )}
      {isRunning && <AnimatedPath {...dash} animatedProps={moving} />}
    </Svg>
  );
});
