/*
 * Draws the small vector pictures of the strategy entry from path data. The two gradient icons
 * share `GradientStroke`, which takes its colours from `brandStops`; the others use a colour from
 * the caller or fixed ones. All are hidden from screen readers, so the element around them has to
 * carry the name.
 */
import { useId } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import { gradientOf } from '../../../ui/newui/GradientText.types';

/**
 * SVG fills a path with black unless told otherwise, hence the explicit `none`.
 */
const stroke = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;
/**
 * A function and not a constant, so the colours are looked up at each render instead of once at
 * load.
 */
export const brandStops = () => gradientOf({}).colors.map(String);

/**
 * `box` is the coordinate space of the path, and the picture is always 18 wide. A width of 2.2 in
 * a box of 24 is drawn as 1.65, and 1.5 in a box of 16 as about 1.69, so both icons look equally
 * heavy.
 */
function GradientStroke({ box, path, width, isDiagonal }: { box: number; path: string; width: number; isDiagonal?: boolean }) {
  // Gradients are found by id, and on the web ids count for the whole page, so each icon needs its
  // own.
  const id = useId();
  const [from, to] = brandStops();
  return (
    <Svg width={18} height={18} viewBox={`0 0 ${box} ${box}`} aria-hidden>
      <Defs>
        <LinearGradient id={id} x1={0} y1={0} x2={isDiagonal ? 1 : 0} y2={1}>
          <Stop offset={0} stopColor={from} />
          <Stop offset={1} stopColor={to} />
        </LinearGradient>
      </Defs>
      <Path {...stroke} d={path} stroke={`url(#${id})`} strokeWidth={width} />
    </Svg>
  );
}

export const GradientWorkModeIcon = () => (
  <GradientStroke
    box={24}
    width={2.2}
    path="M5 16a3 3 0 0 1-3-3V5a3 3 0 0 1 3-3h8a3 3 0 0 1 3 3v8a3 3 0 0 1-3 3h-1M19 8a3 3 0 0 1 3 3v8a3 3 0 0 1-3 3h-8a3 3 0 0 1-3-3v-8a3 3 0 0 1 3-3h1"
  />
);

export const GradientArrowIcon = () => <GradientStroke box={16} width={1.5} isDiagonal path="M6 3l5 5-5 5" />;

/** A clock whose rim is cut into the periods of a day. */
export const TimeOfUsePicture = ({ color }: { color: string }) => (
  <Svg width={24} height={24} viewBox="0 0 24 24" aria-hidden>
    <Circle cx={12} cy={12} r={10} fill={color} fillOpacity={0.12} />
    <Path {...stroke} stroke={color} strokeWidth={2} d="M12 2a10 10 0 0 1 9.4 13.4M18.4 19.7A10 10 0 0 1 3.3 17M12 7v5l3.2 2" />
    <Path {...stroke} stroke={color} strokeWidth={2} strokeOpacity={0.4} d="M2 12a10 10 0 0 1 5.8-9.1" />
  </Svg>
);

export const ArrowInCircle = () => (
  <Svg width={12} height={12} viewBox="0 0 12 12" aria-hidden>
    <Circle cx={6} cy={6} r={6} fill="#8D91D3" fillOpacity={0.2} />
    <Path {...stroke} stroke="#7B7FB8" strokeWidth={1.2} d="M5 3.6 7.4 6 5 8.4" />
  </Svg>
);

/** Faint rising bars in the lower right corner of a card. */
export const RisingBars = ({ color }: { color: string }) => (
  <Svg width={110} height={64} viewBox="0 0 110 64" style={styles.corner} aria-hidden>
    <G fill={color} fillOpacity={0.06}>
      {[18, 30, 44, 60].map((height, place) => (
        <Rect key={height} x={6 + place * 25} y={64 - height} width={18} height={height + 6} rx={5} />
      ))}
    </G>
  </Svg>
);

/**
 * Lets touches through to what lies beneath the bars. Each bar is 6 longer than its visible
 * height: the one of 18 runs from 46 to 70 in a picture 64 high, which cuts off its lower
 * rounding.
 */
const styles = StyleSheet.create({ corner: { position: 'absolute', right: 0, bottom: 0, pointerEvents: 'none' } });
