/*
 * Draws a small bar chart with a badge and a line of text, in one of two states. While loading,
 * the badge shows the hands of a clock; otherwise it shows an exclamation mark and the text tells
 * of the failure. It keeps no state: `isLoading` alone decides.
 */
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Circle, Path, Rect } from 'react-native-svg';
import { useI18nFormat } from '../../../../i18n';
import { AppTheme } from '../../../../theme';

/**
 * Heights in units of the drawing. They also serve as keys, so no two may be equal. A bar starts
 * at 78 minus its height, so all stand on one line: 22 starts at 56, 50 at 28.
 */
const BARS = [22, 38, 30, 50];

/** Stands where a chart's data is still arriving, or has turned out to be unusable. */
export function ChartPlaceholder({ isLoading }: { isLoading: boolean }) {
  const { t } = useI18nFormat();
  const accent = isLoading ? AppTheme.newButtonColor : AppTheme.newLabelColor;
  return (
    <View style={styles.block}>
      <Svg width={110} height={110} viewBox="0 0 110 110" fill="none">
        <Rect x={8} y={14} width={88} height={76} rx={12} fill="#2B2D33" stroke={AppTheme.newBorderColor} />
        {BARS.map((height, place) => (
          <Rect
            key={height}
            x={21 + place * 17}
            y={78 - height}
            width={11}
            height={height}
            rx={3}
            fill={accent}
            opacity={0.3 + place * 0.15}
          />
        ))}
        <Circle cx={88} cy={84} r={16} fill={AppTheme.newBgColor} stroke={AppTheme.newBorderColor} />
        <Path
          d={isLoading ? 'M88 75 V84 L94 88' : 'M88 76 V86 M88 92 V92.1'}
          stroke={isLoading ? accent : AppTheme.newErrorTextColor}
          strokeWidth={3}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      </Svg>
      <Text style={styles.text}>{t(isLoading ? 'base.loading' : 'base.loadFailed')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    minHeight: 368,
    marginVertical: 10,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 24,
    borderRadius: 12,
    backgroundColor: AppTheme.newFillColor,
  },
  text: { color: AppTheme.newLabelColor, fontSize: 14 },
});
