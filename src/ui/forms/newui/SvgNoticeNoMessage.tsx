import Svg, { Circle, Ellipse, G, Path, Rect, type SvgProps } from 'react-native-svg';

/** A sheet of paper under a magnifier: there is nothing to read. */
export const SvgNoticeNoMessage = (props: SvgProps) => (
  <Svg width={110} height={110} viewBox="0 0 110 110" fill="none" {...props}>
    <Ellipse cx={55} cy={97} rx={40} ry={6} fill="#1E2024" />
    <Path d="M10 44 a6 6 0 0 1 10 -4 a7 7 0 0 1 12 5 h-20 a3 3 0 0 1 -2 -1 Z" fill="#2B2E33" />
    <Path d="M80 30 a5 5 0 0 1 9 -3 a6 6 0 0 1 10 4 h-17 a2 2 0 0 1 -2 -1 Z" fill="#2B2E33" />
    <Rect x={30} y={26} width={46} height={62} rx={5} fill="#4A4E55" />
    <Rect x={30} y={26} width={46} height={10} rx={5} fill="#5A5F67" />
    <G stroke="#7F8489" strokeWidth={3} strokeLinecap="round">
      <Path d="M38 46 H68 M38 55 H62 M38 64 H56 M38 73 H52" />
    </G>
    <Circle cx={72} cy={72} r={13} fill="#33363C" stroke="#9AA0A8" strokeWidth={4} />
    <Path d="M82 82 L92 92" stroke="#9AA0A8" strokeWidth={6} strokeLinecap="round" />
    <Path d="M22 62 v8 M18 66 h8 M88 48 v8 M84 52 h8" stroke="#5A5F67" strokeWidth={2} strokeLinecap="round" />
    <Circle cx={53} cy={14} r={3} stroke="#5A5F67" strokeWidth={2} />
  </Svg>
);
