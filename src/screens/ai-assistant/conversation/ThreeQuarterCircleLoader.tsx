/*
 * Draws an arc over three quarters of a circle, fading towards its start, and lets Turning rotate
 * it.
 */
import { memo, useId } from 'react';
import { View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { Turning } from '../../../ui/shared/progress/Turning';

export const ThreeQuarterCircleLoader = memo(function ThreeQuarterCircleLoader({ size = 12 }: { size?: number }) {
  // The gradient is referenced by id, so each loader needs its own when several are on one page.
  const id = useId();
  // For size 14 the centre is 7 and the radius 6.5: the arc runs clockwise from (7, 0.5) to (0.5,
  // 7). The half unit left over keeps the stroke, 1 wide by default, inside the box.
  const [c, r] = [size / 2, (size - 1) / 2];
  return (
    <View accessibilityRole="progressbar" style={{ width: size, height: size }}>
      <Turning>
        <Svg width={size} height={size}>
          <Defs>
            <LinearGradient id={id} gradientUnits="userSpaceOnUse" x1={c} y1={c - r} x2={c - r} y2={c}>
              <Stop offset="0" stopColor="#fff" stopOpacity={0.2} />
              <Stop offset="1" stopColor="#fff" />
            </LinearGradient>
          </Defs>
          <Path d={`M${c} ${c - r}A${r} ${r} 0 1 1 ${c - r} ${c}`} stroke={`url(#${id})`} strokeLinecap="round" fill="none" />
        </Svg>
      </Turning>
    </View>
  );
});
