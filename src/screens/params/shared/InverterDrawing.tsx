import { Path, Rect } from 'react-native-svg';

/** The inverter at the top of a wiring picture 240 wide. `ports` are the middles of its sockets, which end at y = 70. */
export const InverterDrawing = ({ color, ports }: { color: string; ports: readonly number[] }) => (
  <>
    <Rect x={78} y={4} width={84} height={59} rx={8} fill={color} fillOpacity={0.12} />
    <Rect x={102} y={14} width={36} height={16} rx={3} />
    <Path d="M106 46 Q113 35 120 46 T134 46" />
    {ports.map((x) => (
      <Rect key={x} x={x - 6} y={63} width={12} height={7} rx={1} fill={color} />
    ))}
  </>
);
