/*
 * Draws a gradient disc with a large and a small white star in a view box of 48 units, scaled to
 * size. The curves of a star bend towards points a sixth of its radius from the centre on both
 * axes, 2 units for radius 12.
 */
import { memo, useId } from 'react';
import Svg, { Circle, Defs, LinearGradient, Path, Stop } from 'react-native-svg';

/** A star with four points and hollow sides. */
const spark = (x: number, y: number, r: number) =>
  `M${x} ${y - r}Q${x + r / 6} ${y - r / 6} ${x + r} ${y}Q${x + r / 6} ${y + r / 6} ${x} ${y + r}` +
  `Q${x - r / 6} ${y + r / 6} ${x - r} ${y}Q${x - r / 6} ${y - r / 6} ${x} ${y - r}Z`;

/** The assistant's picture. */
export const Emblem = memo(function Emblem({ size }: { size: number }) {
  // An id for each instance keeps the fill of one emblem from pointing at the gradient of another.
  const id = useId();
  return (
    <Svg width={size} height={size} viewBox="0 0 48 48" aria-hidden>
      <Defs>
        <LinearGradient id={id} x1="0.15" y1="0" x2="0.85" y2="1">
          <Stop offset="0" stopColor="#D3A9FF" />
          <Stop offset="0.5" stopColor="#8F5BE8" />
          <Stop offset="1" stopColor="#3D7BD9" />
        </LinearGradient>
      </Defs>
      <Circle cx={24} cy={24} r={24} fill={`url(#${id})`} />
      <Path d={spark(21.5, 26, 12) + spark(33, 15, 5.5)} fill="#fff" />
    </Svg>
  );
});
