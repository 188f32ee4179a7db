import Svg, { Circle, G, Path, Rect, Text } from 'react-native-svg';
import { useColors } from '../../../ui/look/colors';
import { InverterDrawing } from '../../params/shared/InverterDrawing';

const CONTACT = 'M-24 22 H-13 M-8 21 L9 10 M13 22 H24';
const PORTS = [
  { name: 'DO_1', socket: 98, x: 40, wire: 'M98 70 V84 H40 V100', sign: CONTACT },
  { name: 'DO_2', socket: 120, x: 120, wire: 'M120 70 V100', sign: CONTACT },
  { name: 'GEN', socket: 142, x: 200, wire: 'M142 70 V84 H200 V100', sign: 'M-24 18 H-12 M12 18 H24 M-6 18 Q-3 11 0 18 T6 18' },
];

/** An inverter with its two dry contacts and its generator port; the chosen one stands out. */
export function PortsPicture({ chosen }: { chosen?: string }) {
  const { accent, hint } = useColors();
  return (
    <Svg width={240} height={156} viewBox="0 0 240 156" fill="none" aria-hidden>
      <G stroke={accent} strokeWidth={2} strokeLinecap="round" strokeLinejoin="round">
        {PORTS.map(({ name, x, wire, sign }) => {
          const color = name === chosen ? accent : hint;
          return (
            <G key={name} stroke={color}>
              <Path d={wire} />
              <G transform={`translate(${x} 100)`}>
                <Rect x={-34} y={0} width={68} height={52} rx={6} fill={color} fillOpacity={0.12} />
                <Path d={sign} />
                {sign === CONTACT ? (
                  [-10.5, 10.5].map((cx) => <Circle key={cx} cx={cx} cy={22} r={2.5} />)
                ) : (
                  <Circle cx={0} cy={18} r={11} />
                )}
                <Text x={0} y={45} fill={color} stroke="none" fontFamily="sans-serif" fontSize={13} fontWeight="600" textAnchor="middle">
                  {name}
                </Text>
              </G>
            </G>
          );
        })}
        <InverterDrawing color={accent} ports={PORTS.map(({ socket }) => socket)} />
      </G>
    </Svg>
  );
}
