import Svg, { Circle, G, Path, Rect, Text } from 'react-native-svg';

/** By access method: the cable from the generator, the one from the grid, and the port of the inverter that each reaches. */
const wirings: Record<number, { generator: string; grid?: string; ports: [name: string, y: number][] }> = {
  1: {
    generator: 'M52 88H214',
    grid: 'M52 32H214',
    ports: [
      ['GRID', 32],
      ['GEN', 88],
    ],
  },
  2: { generator: 'M52 88H120V76M162 60H214', grid: 'M52 32H120V44', ports: [['GRID', 60]] },
  3: { generator: 'M52 88H120V60H214', ports: [['GRID', 60]] },
};

/** How a generator reaches its inverter. */
export function AccessDrawing({ method, color, plain }: { method: number; color: string; plain: string }) {
  const { generator, grid, ports } = wirings[method];
  const label = { fontSize: 11, fontFamily: 'sans-serif', stroke: 'none' };
  return (
    <Svg
      width="100%"
      height={120}
      viewBox="0 0 300 120"
      fill="none"
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden
    >
      <G stroke={plain}>
        {grid && <Path d={`${grid}M20 52L32 10L44 52M18 22H46M16 33H48M26 33L41 50M38 33L23 50`} />}
        <Rect x={214} y={12} width={76} height={96} rx={8} />
        <Path d="M260 60c4-12 8-12 11 0s7 12 11 0" />
      </G>
      <G stroke={color}>
        <Path d={generator} />
        <Circle cx={32} cy={88} r={20} />
        <Text x={32} y={94} {...label} fontSize={17} fill={color} textAnchor="middle">
          G
        </Text>
        {method === 2 && (
          <>
            <Rect x={104} y={44} width={58} height={32} rx={6} />
            <Text x={133} y={64} {...label} fill={color} textAnchor="middle">
              ATS
            </Text>
          </>
        )}
      </G>
      {ports.map(([name, y]) => (
        <G key={name}>
          <Circle cx={214} cy={y} r={4} fill={plain} />
          <Text x={222} y={y + 4} {...label} fill={plain}>
            {name}
          </Text>
        </G>
      ))}
    </Svg>
  );
}
