/*
 * Builds a fixed drawing from SVG shapes, painted in source order, so later shapes cover earlier
 * ones. The disc and dots come first, then a tilted clipboard, a larger upright one that partly
 * covers it, and the plant. One helper draws both clipboards; the surrounding groups place, turn
 * and scale it.
 */
import Svg, { Circle, Defs, Ellipse, G, LinearGradient, Path, Rect, Stop, type SvgProps } from 'react-native-svg';

const GREY = '#B4B4B4';
/**
 * Indexes of the text lines beside each small box. A line's y is the box's y plus index times 4,
 * so the box at 25 has lines at 25, 29 and 33; the last is 8 wide instead of 12.
 */
const LINES = [0, 1, 2];

/**
 * Draws from its own origin, 32 by 42, with the clip reaching up to y = -3. The place on the
 * picture must come from a transform around it. Children use the same coordinates and are painted
 * last, on top of the sheet.
 */
function Clipboard({ fill, children }: { fill: string; children: React.ReactNode }) {
  return (
    <>
      <Rect width={32} height={42} rx={3} fill={fill} stroke={GREY} strokeWidth={1} />
      <Rect x={10} y={-3} width={12} height={6} rx={2} fill={GREY} />
      {children}
    </>
  );
}

/** The grey picture of a list without data: two clipboards and a plant on a faint disc. */
export function SvgEmptyDataDevice(props: SvgProps) {
  // `props` is spread last, so a caller can change the size or any other default; the fixed
  // `viewBox` makes the shapes scale with it.
  return (
    <Svg width={111} height={110} viewBox="0 0 111 110" fill="none" aria-hidden {...props}>
      <Defs>
        <LinearGradient id="disc" x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor={GREY} stopOpacity={0.1} />
          <Stop offset={1} stopColor={GREY} stopOpacity={0.35} />
        </LinearGradient>
      </Defs>
      <G opacity={0.8}>
        <Circle cx={55.5} cy={55} r={50} fill="url(#disc)" opacity={0.4} />
        <G fill={GREY}>
          <Circle cx={14} cy={30} r={2} />
          <Circle cx={95} cy={24} r={2.4} />
          <Circle cx={101} cy={66} r={1.6} />
          <Circle cx={62} cy={13} r={1.6} />
        </G>
        <G transform="translate(23 34) rotate(-12)">
          <Clipboard fill="#EDEDED">
            <Path
              d="M6 10h20M6 15h16M6 20h20M6 25h14M6 30h20M6 35h11"
              stroke={GREY}
              strokeWidth={1.4}
              strokeOpacity={0.6}
              strokeLinecap="round"
            />
          </Clipboard>
        </G>
        <G transform="translate(49 34) scale(1.12)">
          <Clipboard fill="#FAFAFA">
            {[9, 25].map((y) => (
              <G key={y}>
                <Rect x={5} y={y} width={7} height={7} rx={1.5} fill={GREY} fillOpacity={0.7} />
                {LINES.map((line) => (
                  <Rect
                    key={line}
                    x={15}
                    y={y + line * 4}
                    width={line === 2 ? 8 : 12}
                    height={1.5}
                    rx={0.7}
                    fill={GREY}
                    fillOpacity={0.7}
                  />
                ))}
              </G>
            ))}
          </Clipboard>
        </G>
        <Ellipse cx={25} cy={92} rx={14} ry={2.5} fill={GREY} fillOpacity={0.4} />
        <Path
          d="M25 92V74M25 84C17 84 14 79 14 74C21 74 25 78 25 84ZM25 79C33 79 36 74 36 69C29 69 25 73 25 79ZM25 75C20 71 20 66 24 62C29 66 29 71 25 75Z"
          fill="#D6D6D6"
          stroke={GREY}
          strokeWidth={1}
          strokeLinejoin="round"
        />
      </G>
    </Svg>
  );
}
