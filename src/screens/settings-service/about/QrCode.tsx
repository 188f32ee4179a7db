/*
 * Draws a text as a QR code in one SVG path, scaled by the viewBox to the wanted size.
 */
import { useMemo } from 'react';
import Svg, { Path, Rect } from 'react-native-svg';
import { toQR } from 'toqr';

/** Readers need four light modules around a code. */
const MARGIN = 4;

/**
 * The modules come as one flat list, row by row, so the square root of its length is the side.
 * With 441 modules count is 21 and side 29; module 22 is in column 1 of row 1 and draws M5
 * 5h1v1h-1z.
 */
function drawing(text: string) {
  const modules = toQR(text);
  const count = Math.sqrt(modules.length);
  const squares = [...modules].map((isDark, at) => (isDark ? `M${MARGIN + (at % count)} ${MARGIN + Math.floor(at / count)}h1v1h-1z` : ''));
  return { side: count + 2 * MARGIN, path: squares.join('') };
}

export function QrCode({ text, size }: { text: string; size: number }) {
  const { side, path } = useMemo(() => drawing(text), [text]);
  return (
    <Svg width={size} height={size} viewBox={`0 0 ${side} ${side}`} role="img" aria-label={text}>
      <Rect width={side} height={side} rx={2} fill="#fff" />
      <Path d={path} fill="#000" />
    </Svg>
  );
}
