import Svg, { Circle, Path } from 'react-native-svg';

const marks = {
  success: { color: '#33AB40', path: 'M14 24.5 L21 31.5 L34.5 17.5' },
  failure: { color: '#DA4E51', path: 'M17 17 L31 31 M31 17 L17 31' },
  warning: { color: '#F4A000', path: 'M24 13.5 V27 M24 34 V34.2' },
  info: { color: '#3D7BF7', path: 'M24 22 V34.5 M24 14 V14.2' },
} as const;

/** The round mark of a result. `color` replaces the colour of the kind. */
export function StatusMark({ kind, size = 48, color }: { kind: keyof typeof marks; size?: number; color?: string }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 48 48" fill="none" aria-hidden>
      <Circle cx={24} cy={24} r={22} fill={color ?? marks[kind].color} />
      <Path d={marks[kind].path} stroke="#fff" strokeWidth={4} strokeLinecap="round" strokeLinejoin="round" />
    </Svg>
  );
}
