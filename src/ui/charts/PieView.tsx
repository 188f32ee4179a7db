import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { Circle, type NumberProp } from 'react-native-svg';
import { getSizeFromStyle } from '../../theme/style';

const PALETTE = ['#676CC4', '#EBB105', '#00A870', '#0594FA', '#834EC2', '#ED7B2F', '#fc8452', '#9a60b4', '#ea7ccc'];
const GAP = 0.5;

type Props = {
  style: StyleProp<ViewStyle>;
  /** Lengths along the ring, which is 94.2 long. */
  options?: { value: number | null; color?: string }[] | null;
};

/** A ring of arcs, one after the other, clockwise from the right. */
export function PieView({ style, options }: Props) {
  const { width = '100%', height = '100%' } = getSizeFromStyle(style as object) as { width?: NumberProp; height?: NumberProp };
  let start = 0;
  return (
    <Svg width={width} height={height} viewBox="0 0 32 32">
      {options?.map(({ value: length, color }, place) => {
        const value = length ?? 0;
        const from = start + GAP;
        start += value;
        return (
          value > GAP && (
            <Circle
              // biome-ignore lint/suspicious/noArrayIndexKey: arcs have no identity but their place
              key={place}
              cx={16}
              cy={16}
              r={15}
              fill="none"
              strokeWidth={2}
              stroke={color ?? PALETTE[place % PALETTE.length]}
              strokeDasharray={[value - GAP, 100]}
              strokeDashoffset={-from}
            />
          )
        );
      })}
    </Svg>
  );
}
