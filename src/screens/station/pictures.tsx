/*
 * Supplies the station pictures, drawn as SVG so that they scale and can change colour with the
 * look. StationPicture prefers the station's own image and falls back to a drawn house; the others
 * illustrate sharing, an empty share list and a newly created station. The drawings are hidden
 * from screen readers, so the meaning has to stand in text beside them.
 */
import { useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';

/**
 * Day and dusk carry the same keys, because the house is drawn once and only looks its colours up
 * here. A new key belongs in both.
 */
const day = { sky: '#DCEBFA', sun: '#FFD466', hill: '#C4E0C0', lawn: '#A9D3A4', wall: '#FFFFFF', roof: '#5E6B85', window: '#9DC3EA' };
const dusk = { sky: '#343B5C', sun: '#F2B880', hill: '#2B3348', lawn: '#232A3A', wall: '#8A90A8', roof: '#1D2130', window: '#FFD98A' };

/** A house with panels on its roof. It fills its parent; a wide one shows more of the land. */
function StationDefault({ isDark, isWide }: { isDark?: boolean; isWide?: boolean }) {
  // The drawing is scaled to cover its parent and cropped around the middle. In a wide view of 300
  // by 100 the scale is 300 / 110, about 2.7, which leaves some 37 of the 100 units of height,
  // from about y 10 to 46. That is why the wide sun sits at y 20: at 11 its upper part would be
  // cut off. Sky and land run from -60 to 120 and so cover both view boxes.
  const colors = isDark ? dusk : day;
  return (
    <Svg width="100%" height="100%" viewBox={isWide ? '-25 -22 110 100' : '0 0 60 60'} preserveAspectRatio="xMidYMid slice" aria-hidden>
      <Rect x={-60} y={-60} width={180} height={180} fill={colors.sky} />
      <Circle cx={isWide ? 0 : 49} cy={isWide ? 20 : 11} r={5.5} fill={colors.sun} />
      <Path d="M-60 40 Q-20 26 10 40 T70 36 T120 38 V120 H-60 Z" fill={colors.hill} />
      <Rect x={-60} y={48} width={180} height={72} fill={colors.lawn} />
      <Rect x={13} y={34} width={34} height={16} fill={colors.wall} />
      <Path d="M15 20 H45 L51 35 H9 Z" fill={colors.roof} />
      <Path d="M18 22.5 H42 L46 32.5 H14 Z" fill="#3F6FD1" />
      <Path d="M16 27.5 H44 M24 22.5 L22 32.5 M30 22.5 V32.5 M36 22.5 L38 32.5" stroke="#B9D1FA" strokeWidth={0.6} />
      <Path d="M17 39 H24 V45 H17 Z M27 39 H33 V45 H27 Z" fill={colors.window} />
      <Rect x={37} y={39} width={6} height={11} fill={colors.roof} />
    </Svg>
  );
}

/**
 * The style has to give the box its size, since the image and the drawing both just fill it.
 */
type PictureProps = { uri?: string | null; isDark?: boolean; isWide?: boolean; style: StyleProp<ViewStyle> };

/** A station's own picture, or the drawn one when it has none or that cannot be loaded. */
export function StationPicture({ uri, style, ...drawing }: PictureProps) {
  // Keeps the address that failed rather than a flag. When 'a' fails the house appears, and a
  // change to 'b' is tried at once without any reset.
  const [broken, setBroken] = useState<string>();
  return (
    <View style={[styles.clipped, style]}>
      {uri && uri !== broken ? (
        <Image source={{ uri }} onError={() => setBroken(uri)} style={StyleSheet.absoluteFill} />
      ) : (
        <StationDefault {...drawing} />
      )}
    </View>
  );
}

/**
 * Has no Svg of its own and must stand inside one, in the units of a 90 by 90 view box.
 */
const Panels = () => (
  <>
    <Rect x={24} y={8} width={46} height={68} rx={9} fill="#8B5CE0" />
    <Rect x={31} y={16} width={18} height={4} rx={2} fill="#C9AEF7" />
  </>
);

/** A card that is handed on. */
export const SvgStationShare = () => (
  <Svg width={90} height={90} viewBox="0 0 90 90" aria-hidden>
    <Panels />
    {[30, 56].map((y, place) => (
      <G key={y}>
        <Rect x={8 + place * 22} y={y} width={54} height={20} rx={6} fill="#CDB6F5" fillOpacity={0.62} stroke="#fff" strokeOpacity={0.45} />
        <Rect x={16 + place * 22} y={y + 8} width={20} height={4} rx={2} fill="#fff" />
      </G>
    ))}
  </Svg>
);

/** An open envelope: nobody has been invited. */
export function SvgEmptyShare({ isDark = false }: { isDark?: boolean }) {
  const { soft, back, front, line } = isDark
    ? { soft: '#1E2026', back: '#2A2C33', front: '#3B3E46', line: '#5C6068' }
    : { soft: '#F3F5F9', back: '#CDD2DC', front: '#E4E7EE', line: '#A9B0BC' };
  // Later shapes cover earlier ones, so the order makes the envelope: back, sheet, person, then
  // the front over the sheet's lower part. The person's shoulders end at y 59 and the fold runs
  // near 66 beside them, so the figure stays visible.
  return (
    <Svg width={111} height={110} viewBox="0 0 111 110" fill="none" aria-hidden>
      <Circle cx={55} cy={54} r={46} fill={soft} />
      <Path
        d="M10 93 H18 M24 93 H88 M94 93 H101 M9 30 H21 M88 22 H102 M92 28 H98"
        stroke={line}
        strokeWidth={2}
        strokeLinecap="round"
        opacity={0.5}
      />
      <Path d="M26 52 L55 28 L84 52 V88 H26 Z" fill={back} />
      {isDark ? <Circle cx={55} cy={50} r={16} fill="#fff" /> : <Rect x={35} y={32} width={40} height={42} rx={4} fill="#fff" />}
      <Circle cx={55} cy={45} r={4.5} fill={line} />
      <Path d="M46 59 A9 8 0 0 1 64 59 Z" fill={line} />
      <Path d="M26 52 L55 72 L84 52 V85 Q84 89 80 89 H30 Q26 89 26 85 Z" fill={front} />
    </Svg>
  );
}

/**
 * Sets no fill, so the Svg around it must say fill="none"; SVG's default would fill the open tick
 * with black.
 */
const Check = ({ d }: { d: string }) => <Path d={d} stroke="#fff" strokeWidth={4} strokeLinecap="round" strokeLinejoin="round" />;

/** The station has been created. */
export const CreatedPicture = ({ isDark }: { isDark: boolean }) =>
  isDark ? (
    <Svg width={90} height={90} viewBox="0 0 90 90" fill="none" aria-hidden>
      <Rect x={10} y={20} width={42} height={60} rx={9} fill="#55388F" />
      <Panels />
      <Circle cx={63} cy={63} r={19} fill="#B996F3" stroke="#fff" strokeOpacity={0.45} />
      <Check d="M54 63 L61 70 L73 56" />
    </Svg>
  ) : (
    <Svg width={111} height={110} viewBox="0 0 111 110" fill="none" aria-hidden>
      <Circle cx={55} cy={56} r={46} fill="#F3F5F9" />
      <Ellipse cx={52} cy={98} rx={36} ry={4} fill="#E9ECF2" />
      <Path d="M25 56 L32 47 H72 L79 56 Z" fill="#A9B0BC" />
      <Path d="M25 56 L12 47 L21 39 L32 47 Z M79 56 L92 47 L83 39 L72 47 Z" fill="#D8DCE4" />
      <Path d="M25 56 H79 V93 Q79 97 75 97 H29 Q25 97 25 93 Z" fill="#C2C8D3" />
      <Check d="M41 76 L49 84 L64 68" />
      <Path d="M52 44 C44 30 62 34 74 24" stroke="#A9B0BC" strokeWidth={1.6} strokeDasharray="3 3" />
      <Path d="M74 17 L100 8 L90 31 L85 23 L81 28 L81 21 Z" fill="#A9B0BC" />
    </Svg>
  );

/**
 * Cuts the image or drawing at the box's edge, including rounded corners passed in by style.
 */
const styles = StyleSheet.create({
  clipped: { overflow: 'hidden' },
});
