/*
 * Draws a sample day as bars coloured by price level, with labels for the kind of trigger. The
 * bars and cuts are the same for each kind; the labels change, and TIME_RANGE has no dashed lines.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Line, Rect, Text } from 'react-native-svg';
import { decimalFormatter } from '../../../../base/numbers';
import { useColors } from '../../../../ui/look/colors';
import { HIGH_COLOR, LOW_COLOR } from '../day/chartOption';
import type { Kind } from './conditions';

/**
 * Bars are 14 wide at steps of 17, so the last ends at 15 * 17 + 14 = 269, short of the labels at
 * 277.
 */
const DAY = [34, 26, 14, 22, 38, 56, 64, 54, 44, 40, 46, 62, 84, 96, 88, 58].map((height, index) => ({ height, x: index * 17 }));
/**
 * Three bars rise above 80 (84, 96, 88) and three stay under 30 (26, 14, 22), which fits the '3 h'
 * labels. Change them together.
 */
const [HIGH, LOW, FLOOR] = [80, 30, 108];
const LABELS: Record<Kind, [string, string]> = { TIME_RANGE: ['3 h', '3 h'], PERCENTAGE: ['80 %', '20 %'], FIXED: ['0.40', '0.15'] };

/** An example day, cut into the three levels by a kind of threshold. */
export function KindPicture({ kind }: { kind: Kind }) {
  const { placeholder } = useColors();
  // SVG counts y downwards, so height 80 lies at 108 - 80 = 28.
  const threshold = (height: number, color: string, label: string) => (
    <>
      {kind !== 'TIME_RANGE' && <Line x1={0} x2={272} y1={FLOOR - height} y2={FLOOR - height} stroke={color} strokeDasharray="4 3" />}
      <Text x={277} y={FLOOR - height + 4} fill={color} fontSize={12} fontFamily="sans-serif">
        {decimalFormatter(label)}
      </Text>
    </>
  );
  return (
    <View style={styles.picture}>
      <Svg width="100%" height="100%" viewBox="0 0 311 112">
        {DAY.map(({ height, x }) => (
          <Rect
            key={x}
            x={x}
            y={FLOOR - height}
            width={14}
            height={height}
            rx={2}
            fill={height > HIGH ? HIGH_COLOR : height < LOW ? LOW_COLOR : placeholder}
          />
        ))}
        {threshold(HIGH, HIGH_COLOR, LABELS[kind][0])}
        {threshold(LOW, LOW_COLOR, LABELS[kind][1])}
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ picture: { aspectRatio: 311 / 112, marginVertical: 8, pointerEvents: 'none' } });
