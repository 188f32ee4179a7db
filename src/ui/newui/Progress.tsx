/*
 * Draws a fixed picture from two circles of one size; it takes no props, so the arc shows no
 * actual value.
 */
import { useId } from 'react';
import Svg, { Circle, Defs, LinearGradient, Stop } from 'react-native-svg';

/**
 * About 377 units. One dash of this length, shifted by 54%, leaves 46% to see, about 173, running
 * clockwise from three o'clock.
 */
const ROUND = 2 * Math.PI * 60;
const ring = { cx: 100, cy: 100, r: 60, fill: 'none', strokeLinecap: 'round' } as const;

/** The picture of a gauge: a grey ring with a purple arc along its lower half. */
export function Progress() {
  // Stripped to word characters so that it fits into `url(#...)`.
  const id = useId().replace(/\W/g, '');
  return (
    <Svg width={148} height={148} viewBox="0 -30 200 200" aria-hidden>
      <Defs>
        <LinearGradient id={id} x1="0" y1="0" x2="1" y2="0">
          <Stop offset="0" stopColor="rgba(127, 77, 204, 1)" />
          <Stop offset="0.48" stopColor="rgba(187, 128, 255, 1)" />
          <Stop offset="1" stopColor="rgba(0, 0, 0, 0)" />
        </LinearGradient>
      </Defs>
      <Circle {...ring} stroke="#4c4f52" strokeWidth={12} />
      <Circle {...ring} stroke={`url(#${id})`} strokeWidth={10} strokeDasharray={ROUND} strokeDashoffset={ROUND * 0.54} />
    </Svg>
  );
}
