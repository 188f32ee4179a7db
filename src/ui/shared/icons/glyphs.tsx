/*
 * Draws the icons as SVG shapes that scale with `size`, so no font has to load first. Icons of one
 * stroked path share a component; those that need circles, rectangles or two colours draw their
 * own shapes. The 24-unit icons are hidden from screen readers, so the control that holds one must
 * carry the label.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { Circle, Path, Rect, type SvgProps } from 'react-native-svg';

export type GlyphProps = { size?: number; color?: string; style?: StyleProp<ViewStyle> };
type Props = GlyphProps & { d: string; strokeWidth?: number };

/**
 * What remains in `path` after size and colour is the shape, its style and perhaps a stroke width,
 * which falls back to 1.8.
 */
const Line = ({ size = 20, color = '#fff', ...path }: Props) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden style={path.style}>
    <Path stroke={color} strokeWidth={path.strokeWidth ?? 1.8} strokeLinecap="round" strokeLinejoin="round" d={path.d} />
  </Svg>
);

/**
 * The path stands after the spread props, so it wins over anything handed in. The same holds for
 * the stroke widths below.
 */
export const CloseGlyph = (props: GlyphProps) => <Line {...props} d="M6 6 L18 18 M18 6 L6 18" />;
export const ChevronRightGlyph = (props: GlyphProps) => <Line {...props} d="M9 5 L16 12 L9 19" strokeWidth={2} />;
export const CheckGlyph = (props: GlyphProps) => <Line {...props} d="M5 12.5 L10 17.5 L19.5 7" strokeWidth={2.2} />;

/** A ring with an "i" in it. */
export function InfoGlyph({ size = 20, color = '#fff', style }: GlyphProps) {
  // The stroke reaches half its width beyond the radius: 9.2 + 0.85 = 10.05, which stays inside
  // the 12 units from the centre to the edge.
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden style={style}>
      <Circle cx={12} cy={12} r={9.2} stroke={color} strokeWidth={1.7} />
      <Path d="M12 11 V16.6" stroke={color} strokeWidth={1.9} strokeLinecap="round" />
      <Circle cx={12} cy={7.6} r={1.2} fill={color} />
    </Svg>
  );
}

/**
 * The handle starts about 7.1 units from the centre of the lens, within the rim's outer edge at
 * 7.4, so the two join without a gap.
 */
export const MagnifierGlyph = ({ size = 16, color = '#969696', ...rest }: GlyphProps) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden {...rest}>
    <Circle cx={10.5} cy={10.5} r={6.5} stroke={color} strokeWidth={1.8} />
    <Path d="M15.5 15.5 L20.5 20.5" stroke={color} strokeWidth={1.8} strokeLinecap="round" />
  </Svg>
);

/**
 * The colour tints the disc alone; the cross stays white and needs a disc dark enough to show it.
 */
export const ClearGlyph = ({ size = 24, color = '#C4C4C6', ...rest }: GlyphProps) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden {...rest}>
    <Circle cx={12} cy={12} r={8} fill={color} />
    <Path d="M9 9 L15 15 M15 9 L9 15" stroke="#fff" strokeWidth={1.6} strokeLinecap="round" />
  </Svg>
);

export const FilterGlyph = ({ size = 20, color = '#646464', ...rest }: GlyphProps) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden {...rest}>
    <Path d="M4 5.5 H20 L14 12.5 V18.5 L10 16.5 V12.5 Z" stroke={color} strokeWidth={1.7} strokeLinejoin="round" />
  </Svg>
);

/**
 * The two short strokes run from 3.5 to 7 and so cross the top edge of the sheet at 5.5.
 */
export const CalendarGlyph = ({ size = 20, color = '#646464', ...rest }: GlyphProps) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden {...rest}>
    <Rect x={4} y={5.5} width={16} height={14} rx={2.5} stroke={color} strokeWidth={1.7} />
    <Path d="M4 10 H20 M8.5 3.5 V7 M15.5 3.5 V7" stroke={color} strokeWidth={1.7} strokeLinecap="round" />
  </Svg>
);

/**
 * With its stroke the ring reaches 8.5 + 0.7 = 9.2 units, close to the 9 of the checked disc, so
 * switching between them hardly changes the outline.
 */
export const UncheckedGlyph = ({ size = 24, color = '#C4C4C6', ...rest }: GlyphProps) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden {...rest}>
    <Circle cx={12} cy={12} r={8.5} stroke={color} strokeWidth={1.4} />
  </Svg>
);

export const CheckedGlyph = ({ size = 24, color = '#676CC4', ...rest }: GlyphProps) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden {...rest}>
    <Circle cx={12} cy={12} r={9} fill={color} />
    <Path d="M8 12.2 L11 15.2 L16.4 9.4" stroke="#fff" strokeWidth={1.8} strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
);

/** A square with a dashed rim and a plus: there is no picture yet. */
export const SvgImagePlaceholder = ({ isDark = false, ...props }: SvgProps & { isDark?: boolean }) => (
  <Svg width={76} height={76} viewBox="0 0 76 76" fill="none" {...props}>
    <Rect
      x={0.5}
      y={0.5}
      width={75}
      height={75}
      fill={isDark ? '#2B2F34' : '#fff'}
      stroke={isDark ? '#5A5D61' : '#EAEAEA'}
      strokeDasharray="3 3"
    />
    <Path d="M31 37.5 H45 V38.5 H31 Z M37.5 31 H38.5 V45 H37.5 Z" fill="#999999" />
  </Svg>
);
