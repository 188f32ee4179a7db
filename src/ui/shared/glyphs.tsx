/*
 * Draws small icons as SVG on a grid of 24 by 24 units, scaled to the asked size. Those made of
 * one stroked path share a component, while the ring draws its own circles. All are hidden from
 * screen readers, so the control around an icon needs its own label.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

export type GlyphProps = { size?: number; color?: string; style?: StyleProp<ViewStyle> };
type Props = GlyphProps & { d: string; strokeWidth?: number };

const Line = ({ size = 20, color = '#fff', ...path }: Props) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden style={path.style}>
    <Path stroke={color} strokeWidth={path.strokeWidth ?? 1.8} strokeLinecap="round" strokeLinejoin="round" d={path.d} />
  </Svg>
);

/**
 * The fixed path comes after the spread props, so a caller cannot replace it.
 */
export const CloseGlyph = (props: GlyphProps) => <Line {...props} d="M6 6 L18 18 M18 6 L6 18" />;
export const ChevronRightGlyph = (props: GlyphProps) => <Line {...props} d="M9 5 L16 12 L9 19" strokeWidth={2} />;
export const CheckGlyph = (props: GlyphProps) => <Line {...props} d="M5 12.5 L10 17.5 L19.5 7" strokeWidth={2.2} />;

/** A ring with an "i" in it. */
export function InfoGlyph({ size = 20, color = '#fff', style }: GlyphProps) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden style={style}>
      <Circle cx={12} cy={12} r={9.2} stroke={color} strokeWidth={1.7} />
      <Path d="M12 11 V16.6" stroke={color} strokeWidth={1.9} strokeLinecap="round" />
      <Circle cx={12} cy={7.6} r={1.2} fill={color} />
    </Svg>
  );
}
