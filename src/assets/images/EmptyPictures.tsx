import Svg, { Circle, Ellipse, G, Line, Path, Rect } from 'react-native-svg';

/** The pictures of pages without content: one family, a line drawing on a soft shade, for light and for dark pages. */
export type EmptyPictureProps = { size?: number; dark?: boolean };

const shades = (dark?: boolean) =>
  dark
    ? { line: '#7F8489', fill: '#2A2C33', soft: '#1E2026', paper: '#34373F' }
    : { line: '#A9B0BC', fill: '#E9ECF2', soft: '#F3F5F9', paper: '#FFFFFF' };

function Frame({ size = 120, dark, children }: EmptyPictureProps & { children: React.ReactNode }) {
  const { soft, fill } = shades(dark);
  return (
    <Svg width={size} height={size} viewBox="0 0 120 120" fill="none" aria-hidden>
      <Circle cx={60} cy={56} r={46} fill={soft} />
      <Ellipse cx={60} cy={104} rx={38} ry={5} fill={fill} />
      {children}
    </Svg>
  );
}

/** An open box: a list without entries. */
export function EmptyBox(props: EmptyPictureProps) {
  const { line, fill, paper } = shades(props.dark);
  return (
    <Frame {...props}>
      <G stroke={line} strokeWidth={2} strokeLinejoin="round" strokeLinecap="round">
        <Path d="M30 58 L60 46 L90 58 L60 70 Z" fill={fill} />
        <Path d="M30 58 V86 L60 99 V70 Z" fill={paper} />
        <Path d="M90 58 V86 L60 99 V70 Z" fill={fill} />
        <Path d="M30 58 L20 69 L50 82 L60 70" fill={paper} />
        <Path d="M90 58 L100 69 L70 82 L60 70" fill={paper} />
        <Path d="M60 36 V24 M44 38 L38 28 M76 38 L82 28" />
      </G>
    </Frame>
  );
}

/** An inverter without a cable: no device yet. */
export function EmptyDevice(props: EmptyPictureProps) {
  const { line, fill, paper } = shades(props.dark);
  return (
    <Frame {...props}>
      <G stroke={line} strokeWidth={2} strokeLinejoin="round" strokeLinecap="round">
        <Rect x={36} y={22} width={48} height={58} rx={6} fill={paper} />
        <Rect x={44} y={31} width={32} height={17} rx={3} fill={fill} />
        <Path d="M49 40 C52 33 56 33 60 40 S68 47 71 40" />
        <Line x1={46} y1={58} x2={74} y2={58} />
        <Line x1={46} y1={65} x2={64} y2={65} />
        <Path d="M50 80 V88 M70 80 V88" />
        <Path d="M70 94 V97 C70 101 92 96 92 102" strokeDasharray="3 4" />
      </G>
    </Frame>
  );
}

/** A cloud with a broken line: no connection. */
export function NetworkLost(props: EmptyPictureProps) {
  const { line, paper } = shades(props.dark);
  return (
    <Frame {...props}>
      <G stroke={line} strokeWidth={2} strokeLinejoin="round" strokeLinecap="round">
        <Path d="M42 66 H80 A14 14 0 0 0 81 38 A20 20 0 0 0 43 40 A13.2 13.2 0 0 0 42 66 Z" fill={paper} />
        <Path d="M60 66 V74 M60 92 V99" />
        <Path d="M53 78 L67 90 M67 78 L53 90" stroke="#DA4E51" strokeWidth={2.6} />
      </G>
    </Frame>
  );
}
