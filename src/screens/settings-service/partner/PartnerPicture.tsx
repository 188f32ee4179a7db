/*
 * Draws a decorative picture in white over a background of the caller's colour, hidden from screen
 * readers. The shapes are placed in a box of 375 by 220 units that is scaled until it covers the
 * parent: a wider parent cuts off the top, a narrower one cuts both sides equally.
 */
import Svg, { Circle, Path, Rect } from 'react-native-svg';

const line = { stroke: '#fff', strokeWidth: 3, strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/** A house that is linked to an energy manager. It fills its parent. */
export function PartnerPicture({ color }: { color: string }) {
  return (
    <Svg width="100%" height="100%" viewBox="0 0 375 220" preserveAspectRatio="xMidYMax slice" fill="none" aria-hidden>
      <Rect width={375} height={220} fill={color} />
      <Circle cx={320} cy={40} r={90} fill="#fff" opacity={0.12} />
      <Path d="M0 190 C90 172 250 200 375 178 V220 H0 Z" fill="#fff" opacity={0.2} />
      <Path d="M62 132 L108 92 L154 132 M74 124 V176 H142 V124 M112 128 L100 148 H116 L104 168" {...line} />
      <Path d="M156 152 H226" {...line} strokeDasharray="2 9" />
      <Rect x={238} y={116} width={68} height={60} rx={10} {...line} />
      <Path d="M252 158 L265 143 L277 152 L292 134 M260 102 Q272 92 284 102 M252 93 Q272 76 292 93" {...line} />
    </Svg>
  );
}
