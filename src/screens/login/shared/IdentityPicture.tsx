/*
 * Draws one of two line pictures on a pale disc, all in the given colour: an envelope when isCode
 * is set, otherwise a person with a shield.
 */
import Svg, { Circle, Path, Rect } from 'react-native-svg';

/** A person with a shield; with a code, an envelope. */
export function IdentityPicture({ color, isCode = false, size }: { color: string; isCode?: boolean; size: number }) {
  // Shared by all outlines. Widths scale with the picture: at size 45 a stroke of 4 is drawn 2
  // wide.
  const line = { stroke: color, strokeWidth: 4, strokeLinecap: 'round', strokeLinejoin: 'round' } as const;
  return (
    <Svg width={size} height={size} viewBox="0 0 90 90" fill="none" aria-hidden>
      <Circle cx={45} cy={45} r={43} fill={color} opacity={0.14} />
      {isCode ? (
        <>
          <Rect x={20} y={28} width={50} height={36} rx={5} {...line} />
          <Path d="M22 32 L45 50 L68 32" {...line} />
        </>
      ) : (
        <>
          <Circle cx={40} cy={34} r={11} {...line} />
          <Path d="M21 66 C22 54 29 50 40 50" {...line} />
          <Path d="M58 46 L71 50 V59 C71 66 66 70 58 73 C50 70 45 66 45 59 V50 Z M52 59 L57 64 L65 55" {...line} />
        </>
      )}
    </Svg>
  );
}
