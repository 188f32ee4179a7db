import { useId } from 'react';
import Svg, { ClipPath, Defs, G, LinearGradient, Path, Rect, Stop, type SvgProps } from 'react-native-svg';

/** Left edge, width and top of each tower; the group repeats along the picture. */
const TOWERS = [
  [0, 16, 46],
  [18, 12, 30],
  [32, 20, 54],
  [54, 14, 22],
  [70, 18, 40],
  [90, 10, 58],
] as const;
const GROUP = 104;

/** One outline: the towers with their window slots cut out, and a spire on the tallest. */
const skyline = Array.from({ length: 4 }, (_, group) =>
  TOWERS.map(([left, width, top]) => {
    const x = left + group * GROUP - 14;
    const slots = Array.from({ length: Math.floor((80 - top) / 9) }, (_slot, row) => {
      const y = top + 6 + row * 9;
      return `M${x + 3} ${y} v4 h${width - 6} v-4 Z`;
    });
    const spire = top === 22 ? `M${x + width / 2 - 1} ${top} v-14 h2 v14 Z` : '';
    return `M${x} ${top} H${x + width} V85 H${x} Z ${slots.join(' ')} ${spire}`;
  }).join(' '),
).join(' ');

/** A faint skyline behind a card, fading out towards its bottom left. */
export function SvgBgImg(props: SvgProps) {
  const id = useId().replace(/\W/g, '');
  return (
    <Svg width={343} height={85} viewBox="0 0 343 85" fill="none" aria-hidden {...props}>
      <Defs>
        <ClipPath id={`clip${id}`}>
          <Rect width={343} height={85} rx={4} />
        </ClipPath>
        <LinearGradient id={`fade${id}`} x1={495} y1={-3} x2={-394} y2={67} gradientUnits="userSpaceOnUse">
          <Stop offset="0" stopColor="#7C7C7C" />
          <Stop offset="1" stopColor="#fff" stopOpacity={0} />
        </LinearGradient>
      </Defs>
      <G clipPath={`url(#clip${id})`}>
        <Path d={skyline} fill={`url(#fade${id})`} fillOpacity={0.1} fillRule="evenodd" />
      </G>
    </Svg>
  );
}
