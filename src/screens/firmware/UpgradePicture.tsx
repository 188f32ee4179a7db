import Svg, { Circle, Path, Rect } from 'react-native-svg';
import { useColors } from '../../ui/look/colors';

const marks = { upgrade: 'M112 121v-18m-8 8l8-8 8 8', latest: 'M103 112l7 7 12-13' };

/** An inverter under a cloud, with an arrow while it is upgraded or a tick when it is up to date. */
export function UpgradePicture({ size, mark }: { size: number; mark: keyof typeof marks }) {
  const { accent, card, success } = useColors();
  const line = { stroke: accent, strokeWidth: 2.5, strokeLinecap: 'round', strokeLinejoin: 'round' } as const;
  return (
    <Svg width={size} height={size} viewBox="0 0 160 160" fill="none" aria-hidden>
      <Circle cx={80} cy={80} r={78} fill={accent} opacity={0.1} />
      <Path d="M62 50a11 11 0 0 1 0-22 17 17 0 0 1 32-2 12 12 0 1 1 4 24z" fill={card} {...line} />
      <Path d="M80 57v12" strokeDasharray="1 5" {...line} />
      <Rect x={52} y={75} width={56} height={58} rx={8} fill={card} {...line} />
      <Rect x={64} y={87} width={32} height={13} rx={3} fill={accent} opacity={0.3} />
      <Path d="M64 113h20M64 121h14" {...line} />
      <Circle cx={112} cy={112} r={19} fill={mark === 'latest' ? success : accent} />
      <Path d={marks[mark]} {...line} stroke="#fff" strokeWidth={3.5} />
    </Svg>
  );
}
