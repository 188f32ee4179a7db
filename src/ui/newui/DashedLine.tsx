import { type DimensionValue, type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Line } from 'react-native-svg';

type Props = {
  direction?: 'horizontal' | 'vertical';
  color?: string;
  strokeWidth?: number;
  /** Thickness of the line's box. */
  defaultSize?: number;
  dashArray?: readonly number[];
  length?: number | `${number}%`;
  style?: StyleProp<ViewStyle>;
};

/** A dashed separator. It runs along the edge of its box, so half of its stroke shows. */
export function DashedLine({
  direction = 'horizontal',
  color = '#3F4144',
  strokeWidth = 1,
  defaultSize = 1,
  dashArray = [6, 4],
  length = '100%',
  style,
}: Props) {
  const isFlat = direction === 'horizontal';
  const [width, height]: DimensionValue[] = isFlat ? [length, defaultSize] : [defaultSize, length];
  return (
    <View style={[{ width, height }, style]} aria-hidden>
      <Svg width="100%" height="100%">
        <Line
          x1={0}
          y1={0}
          x2={isFlat ? '100%' : 0}
          y2={isFlat ? 0 : '100%'}
          stroke={color}
          strokeWidth={strokeWidth}
          strokeDasharray={dashArray.join(',')}
        />
      </Svg>
    </View>
  );
}
