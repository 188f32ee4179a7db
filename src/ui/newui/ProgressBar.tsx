/*
 * Draws a thin track with a gradient fill and writes the same share beside it as a percentage. One
 * clamped fraction feeds the fill's width, the accessibility value and the text, so the three
 * differ only in rounding.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { numberFormatter } from '../../base/numbers';
import { clampFraction } from '../shared/progress/segments';
import { type Colors, DOWN, RIGHT } from './gradient';

type Props = { progress?: number; width?: number; colors?: Colors };

/** A thin bar with its fraction as a percent text. */
export function ProgressBar({ progress = 0.56, width = 64, colors = ['#0AB697', '#53F7D9'] }: Props) {
  // With the defaults the fill is (64 - 2) * 0.56 = 34.72 wide; the 2 is the track's padding of 1
  // on both sides. The accessibility value is rounded to 56, while the text keeps two decimals. At
  // 0 no fill is mounted.
  const fraction = clampFraction(progress);
  return (
    <View
      style={styles.row}
      accessibilityRole="progressbar"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(fraction * 100)}
    >
      <LinearGradient
        colors={['rgba(0,0,0,0.5)', 'rgba(0,0,0,0.2)', 'rgba(77,80,83,1)']}
        locations={[0, 0.5, 1]}
        {...DOWN}
        style={[styles.track, { width }]}
      >
        {fraction > 0 && <LinearGradient colors={colors} {...RIGHT} style={[styles.fill, { width: (width - 2) * fraction }]} />}
      </LinearGradient>
      <Text style={styles.text}>{numberFormatter({ value: `${(fraction * 100).toFixed(2)}%` })}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  track: { height: 5, padding: 1, borderRadius: 2.5, backgroundColor: '#2A2D30' },
  fill: { height: 3, borderRadius: 1.5 },
  text: { color: '#7F8489', fontSize: 12, fontWeight: 'normal' },
});
