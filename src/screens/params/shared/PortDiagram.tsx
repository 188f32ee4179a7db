import Svg, { Circle, G, Path, Rect, Text } from 'react-native-svg';
import { InverterDrawing } from './InverterDrawing';

const Contact = ({ x, name, color }: { x: number; name: string; color: string }) => (
  <G transform={`translate(${x} 100)`}>
    <Rect x={-38} y={0} width={76} height={52} rx={6} fill={color} fillOpacity={0.12} />
    <Path d="M-28 22 H-14 M-9 21 L10 10 M14 22 H28" />
    <Circle cx={-11.5} cy={22} r={2.5} />
    <Circle cx={11.5} cy={22} r={2.5} />
    <Text x={0} y={44} fill={color} stroke="none" fontFamily="sans-serif" fontSize={13} fontWeight="600" textAnchor="middle">
      {name}
    </Text>
  </G>
);

/** The picture of a card with `cardImgTop: 'ports'`, in the look's colour: the two digital outputs, each a contact that the inverter closes. */
export const PortDiagram = ({ color }: { color: string }) => (
  <Svg width={240} height={156} viewBox="0 0 240 156" fill="none" aria-hidden>
    <G stroke={color} strokeWidth={2} strokeLinecap="round" strokeLinejoin="round">
      <InverterDrawing color={color} ports={[104, 136]} />
      <Path d="M104 70 V84 H62 V100 M136 70 V84 H178 V100" />
      <Contact x={62} name="DO1" color={color} />
      <Contact x={178} name="DO2" color={color} />
    </G>
  </Svg>
);
