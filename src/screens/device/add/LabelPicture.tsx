import Svg, { G, Path, Rect, Text } from 'react-native-svg';
import { useColors } from '../../../ui/look/colors';

const BARS = [2, 1, 3, 1, 1, 2, 1, 3, 2, 1, 1, 3, 1, 2, 2, 1, 3, 1, 2, 1];

/** A device with its label, and that label enlarged: the code, the serial number and the check code. */
export function LabelPicture() {
  const { accent, hint, text, card } = useColors();
  return (
    <Svg width={280} height={116} viewBox="0 0 280 116" fill="none" aria-hidden>
      <G stroke={accent} strokeWidth={2} strokeLinecap="round" strokeLinejoin="round">
        <Rect x={4} y={8} width={80} height={98} rx={9} fill={accent} fillOpacity={0.12} />
        <Rect x={26} y={22} width={36} height={16} rx={3} />
        <Path d="M30 56 Q37 45 44 56 T58 56M22 106v6M44 106v6M66 106v6" />
        <Rect x={52} y={76} width={24} height={18} rx={2} fill={card} strokeWidth={1.5} />
        <Path d="M76 76 L124 16M76 94 L124 100" strokeWidth={1} strokeDasharray="3 4" />
        <Rect x={122} y={14} width={154} height={88} rx={6} fill={card} />
      </G>
      {BARS.map((width, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the bars never change places
        <Rect key={index} x={136 + index * 6.5} y={26} width={width * 1.4} height={30} fill={text} />
      ))}
      <G fill={hint} fontFamily="sans-serif" fontSize={11}>
        <Text x={136} y={74}>
          SN A11240700•••••••
        </Text>
        <Text x={136} y={90}>
          CC ••••••
        </Text>
      </G>
    </Svg>
  );
}
