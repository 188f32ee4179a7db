/*
 * Draws the commissioning pictures as vectors, coloured by the theme or by the caller. Each is
 * laid out in its own fixed view box and scaled to the size asked for, so coordinates and stroke
 * widths are in view box units, not points.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, G, Path, Rect, Text as SvgText } from 'react-native-svg';
import { AppTheme } from '../../theme';
import { Turning } from '../../ui/shared/progress/Turning';

type RingProps = { size: number; color: string; disc?: string; isTurning?: boolean; children?: ReactNode };

/** A dial around its content. Its arc turns while a test runs. */
export function Ring({ size, color, disc = '#fff', isTurning = false, children }: RingProps) {
  // The circle of radius 41 is about 258 units round, and the dashes 70 and 188 add up to that:
  // one arc of roughly a quarter, then a gap. Changing the radius means changing both, or a second
  // piece of arc appears.
  const arc = (
    <Svg width="100%" height="100%" viewBox="0 0 100 100" fill="none">
      <Circle cx={50} cy={50} r={41} stroke={color} strokeWidth={4} strokeLinecap="round" strokeDasharray={[70, 188]} />
    </Svg>
  );
  // The outer circle is about 301.6 units round and its dashes repeat after 5.02, which makes 60
  // tick marks. The content is held to 62 percent of the size, within the disc's 70: for a ring of
  // 180 that is 111.6 out of 126.
  return (
    <View style={[styles.ring, { width: size, height: size }]}>
      <Svg style={StyleSheet.absoluteFill} width={size} height={size} viewBox="0 0 100 100" fill="none">
        <Circle cx={50} cy={50} r={48} stroke={color} strokeOpacity={0.5} strokeWidth={3} strokeDasharray={[0.8, 4.22]} />
        <Circle cx={50} cy={50} r={41} stroke={color} strokeOpacity={0.25} strokeWidth={4} />
        <Circle cx={50} cy={50} r={35} fill={disc} />
      </Svg>
      {isTurning && (
        <View style={StyleSheet.absoluteFill}>
          <Turning>{arc}</Turning>
        </View>
      )}
      <View style={{ maxWidth: size * 0.62 }}>{children}</View>
    </View>
  );
}

/**
 * Outlines for a box of 48 by 48, meant to be stroked and not filled.
 */
const things = {
  inverter: 'M12 6h24a3 3 0 0 1 3 3v28a3 3 0 0 1-3 3H12a3 3 0 0 1-3-3V9a3 3 0 0 1 3-3zM16 20c3-7 5-7 8 0s5 7 8 0M16 33h16M17 40v4M31 40v4',
  battery: 'M19 9V5h10v4M15 9h18a3 3 0 0 1 3 3v28a3 3 0 0 1-3 3H15a3 3 0 0 1-3-3V12a3 3 0 0 1 3-3zM26 16l-7 11h10l-7 10',
  meter:
    'M11 6h26a3 3 0 0 1 3 3v30a3 3 0 0 1-3 3H11a3 3 0 0 1-3-3V9a3 3 0 0 1 3-3zM14 13h20v10H14zM21 13v10M27 13v10M16 33v3M24 33v3M32 33v3',
  /** A clamp around a cable. */
  transformer:
    'M2 22h15M31 22h15M24 7c5 0 8 7 8 15s-3 15-8 15-8-7-8-15 3-15 8-15zM24 13c2 0 3 4 3 9s-1 9-3 9M21 37v7M27 37v7M40 18l5 4-5 4',
  /** A spark between two contacts. */
  arc: 'M3 24h9M36 24h9M12 18v12M36 18v12M15 24l5-10 4 20 5-16 4 6M24 4v4M13 8l2 3M35 8l-2 3M24 40v4',
};

/**
 * Follows the keys above, so a pre-check's `thing` must have a drawing here to be accepted by
 * `ThingDrawing`.
 */
export type Thing = keyof typeof things;

export const ThingDrawing = ({ thing, size, color = AppTheme.buttonColor }: { thing: Thing; size: number; color?: string }) => (
  <Svg width={size} height={size} viewBox="0 0 48 48" fill="none" aria-hidden>
    <Path d={things[thing]} stroke={color} strokeWidth={2.2} strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
);

/** Houses and a pylon along the foot of a page or a card. */
export const Skyline = ({ height = 110 }: { height?: number }) => (
  <Svg style={styles.skyline} width="100%" height={height} viewBox="0 0 375 110" preserveAspectRatio="xMidYMax slice" aria-hidden>
    <G fill={AppTheme.buttonColor} stroke={AppTheme.buttonColor} opacity={0.08}>
      <Path d="M0 110V78l28-22 28 22v12h18V50h34v40h22V72l32-24 32 24v24h40V64h26v28h34V82l22-16 22 16v14h37v14z" />
      <Path d="M344 96l9-76 9 76M339 36h28M336 52h34M349 52l10 20M357 52l-10 20" fill="none" strokeWidth={3} />
    </G>
  </Svg>
);

/**
 * `x` is where the phase's wire runs down the wiring drawing. The 40 units between wires leave
 * room for clamps 20 wide.
 */
const phases = [
  { name: 'L1', x: 130, color: '#A8713A' },
  { name: 'L2', x: 170, color: '#323232' },
  { name: 'L3', x: 210, color: '#969696' },
];

/** From the inverter at the top to the grid below: on each phase a transformer that points to the grid, and a tap for the meter's voltage. */
export function WiringDrawing({ height = 300 }: { height?: number }) {
  const color = AppTheme.buttonColor;
  // The factor 0.74 keeps the proportions of the 240 by 324 view box: a height of 300 gives a
  // width of 222.
  return (
    <Svg width={height * 0.74} height={height} viewBox="0 0 240 324" fill="none" strokeLinecap="round" strokeLinejoin="round" aria-hidden>
      <Rect x={110} y={4} width={120} height={56} rx={8} stroke={color} strokeWidth={2} />
      <Path d="M150 32c7-16 13-16 20 0s13 16 20 0" stroke={color} strokeWidth={2} />
      <Rect x={6} y={104} width={60} height={136} rx={8} stroke={color} strokeWidth={2} />
      <SvgText x={36} y={176} fill={color} fontSize={15} fontFamily="sans-serif" textAnchor="middle">
        kWh
      </SvgText>
      {phases.map(({ name, x, color: wire }, index) => {
        // Staggered so that no two leads share a height: the clamps sit at 118, 140 and 162, the
        // taps at 192, 210 and 228. All six lie between 104 and 240, the span of the kWh box,
        // whose right edge at 66 is where the leads begin.
        const [clamp, tap] = [118 + index * 22, 192 + index * 18];
        // Later shapes cover earlier ones: the wire goes first, then the white clamp over it, then
        // the arrow on the clamp. The wire joins the inverter's lower edge at 60 to the pylon's
        // top at 268.
        return (
          <G key={name} stroke={wire} strokeWidth={2}>
            <Path d={`M${x} 60V268`} strokeWidth={3} />
            <SvgText x={x - 6} y={82} fill={wire} stroke="none" fontSize={12} fontFamily="sans-serif" textAnchor="end">
              {name}
            </SvgText>
            <Path d={`M66 ${clamp}H${x - 10}`} strokeDasharray={[3, 4]} strokeWidth={1.5} />
            <Rect x={x - 10} y={clamp - 9} width={20} height={18} rx={4} fill="#fff" stroke={color} />
            <Path d={`M${x} ${clamp - 5}v10m-4-4l4 4 4-4`} stroke={color} strokeWidth={1.6} />
            <Path d={`M66 ${tap}H${x}`} strokeWidth={1.5} />
            <Circle cx={x} cy={tap} r={3} fill={wire} />
          </G>
        );
      })}
      <Path d="M120 268h100M154 322l16-54 16 54M148 286h44M160 302l26 20M180 302l-26 20M160 302h20" stroke={color} strokeWidth={2} />
    </Svg>
  );
}

/**
 * The skyline is taken out of the layout and lets touches through, so it can lie behind a page's
 * content without moving it or blocking its buttons.
 */
const styles = StyleSheet.create({
  ring: { alignItems: 'center', justifyContent: 'center', alignSelf: 'center' },
  skyline: { position: 'absolute', left: 0, bottom: 0, pointerEvents: 'none' },
});
