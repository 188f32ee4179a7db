/*
 * Draws an inverter, two batteries and the lines between them as one SVG in a fixed 240 by 172
 * coordinate space. The parts meet only because their coordinates agree: the wires start at the
 * ports and end where the batteries are placed.
 */
import Svg, { Circle, G, Path, Rect } from 'react-native-svg';
import { BatteyConnectionMethods } from '../../device/settings/features';
import { InverterDrawing } from './shared/InverterDrawing';

/**
 * The x positions of the ports. The wire paths repeat 104 and 136 as plain numbers, so a port that
 * moves needs both paths changed too.
 */
const PORTS = [104, 136];

/**
 * Drawn around its own x of 0 and then moved to x, with its top at y 112, where the wires end. The
 * body is 44 wide, so a battery at 62 covers 40 to 84.
 */
const Battery = ({ x, color }: { x: number; color: string }) => (
  <G transform={`translate(${x} 112)`}>
    <Rect x={-7} y={0} width={14} height={5} rx={1.5} fill={color} />
    <Rect x={-22} y={5} width={44} height={50} rx={6} fill={color} fillOpacity={0.12} />
    <Path d="M3 17 L-7 32 H0 L-3 43 L7 28 H0 Z" fill={color} strokeWidth={1} />
  </G>
);

/** Two batteries at an inverter: each on a port of its own, or both on one line that feeds the two ports. */
export function BatteryWiring({ method, color }: { method: number; color: string }) {
  // Any method other than PARALLEL gets the separate lines. In parallel the ports join at y 80,
  // one line runs down x 120 to y 97, and a bar from 62 to 178 feeds both batteries; the dots mark
  // the two joints.
  const isParallel = method === BatteyConnectionMethods.PARALLEL;
  return (
    <Svg width={240} height={172} viewBox="0 0 240 172" fill="none" aria-hidden>
      <G stroke={color} strokeWidth={2} strokeLinecap="round" strokeLinejoin="round">
        <InverterDrawing color={color} ports={PORTS} />
        {isParallel ? (
          <>
            <Path d="M104 70 V80 H136 V70 M120 80 V97 M62 112 V97 H178 V112" />
            <Circle cx={120} cy={80} r={2.5} fill={color} />
            <Circle cx={120} cy={97} r={2.5} fill={color} />
          </>
        ) : (
          <Path d="M104 70 V90 H62 V112 M136 70 V90 H178 V112" />
        )}
        <Battery x={62} color={color} />
        <Battery x={178} color={color} />
      </G>
    </Svg>
  );
}
