/*
 * Draws a figure with its label and unit on a round disc, with two waves drifting behind the text
 * and two rings around it. Each wave is a picture twice as wide as the disc that slides left by
 * half its width, again and again, while the disc cuts off what lies outside. The texts come ready
 * made from the caller; colours come from the theme.
 */
import { StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Circle, Path } from 'react-native-svg';
import { useAppSelector } from '../../../core/store';
import { AppTheme } from '../../../theme';

const SIZE = 160;
const DISC = 130;
/**
 * The shift of 130 is one full period of the wave, so the last frame equals the first and the
 * endless repeat shows no jump. Changing it apart from the period in `wave` would make the water
 * jerk.
 */
const drift = { from: { transform: [{ translateX: 0 }] }, to: { transform: [{ translateX: -DISC }] } };

/** Two periods of a wave: moved by one of them, it is where it began. */
const wave = (level: number, swing: number) =>
  `M0 ${level}q${DISC / 4} ${swing} ${DISC / 2} 0t${DISC / 2} 0t${DISC / 2} 0t${DISC / 2} 0V${DISC}H0z`;
/**
 * The first wave is painted behind the second. Opposite signs of the swing let one rise where the
 * other falls at the start, and the different durations keep them from moving as one. The path is
 * also the React key, so no two entries may share it.
 */
const WAVES = [
  { path: wave(24, 14), opacity: 0.4, animationDuration: 7000 },
  { path: wave(30, -12), opacity: 0.9, animationDuration: 4500 },
];

/** The present power of all stations, on a disc of moving water. */
export function CurrentPowerCircle({ value, label, unit }: { value: string; label: string; unit: string }) {
  const { circle, circleBg, circleTextShadow } = AppTheme.liquid;
  const color = AppTheme.buttonColor;
  const hasLongWords = useAppSelector(({ app }) => app.locale === 'hu');
  // Without a `circle` colour the inner ring is dashed. Its circumference is 2π × 71.5, about
  // 449.2, and a dash with its gap takes 1.5 + 5.987 = 7.487, so 60 of them close the ring without
  // a cut dash. A new radius needs a new gap.
  const ring = { cx: SIZE / 2, cy: SIZE / 2, fill: 'none', stroke: circle ?? color };
  return (
    <View style={styles.circle}>
      <Svg width={SIZE} height={SIZE} style={StyleSheet.absoluteFill} aria-hidden>
        <Circle {...ring} r={78} strokeOpacity={0.2} strokeWidth={2} />
        <Circle {...ring} r={71.5} strokeOpacity={0.45} strokeWidth={4} strokeDasharray={circle ? undefined : [1.5, 5.987]} />
      </Svg>
      <View style={[styles.disc, { backgroundColor: circleBg }]}>
        {WAVES.map(({ path, opacity, animationDuration }) => (
          <Animated.View
            key={path}
            style={[
              styles.wave,
              { animationName: drift, animationDuration, animationIterationCount: 'infinite', animationTimingFunction: 'linear' },
            ]}
          >
            <Svg width={2 * DISC} height={DISC} aria-hidden>
              <Path d={path} fill={color} fillOpacity={opacity} />
            </Svg>
          </Animated.View>
        ))}
        <Text
          allowFontScaling={false}
          numberOfLines={1}
          style={[styles.value, value.length > 7 && styles.long, { textShadowColor: circleTextShadow }]}
        >
          {value}
        </Text>
        <Text allowFontScaling={false} numberOfLines={2} style={styles.label}>
          {hasLongWords ? label : `${label} ${unit}`}
        </Text>
        {hasLongWords && (
          <Text allowFontScaling={false} style={styles.label}>
            {unit}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * `long` overrides the size in `value` because it comes later in the style list: "1,234.56" has 8
 * characters and is drawn at 20 instead of 26.
 */
const styles = StyleSheet.create({
  circle: { width: SIZE, height: SIZE, alignSelf: 'center', alignItems: 'center', justifyContent: 'center', marginBottom: 8 },
  disc: {
    width: DISC,
    height: DISC,
    borderRadius: DISC / 2,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: 18,
  },
  wave: { position: 'absolute', top: 0, left: 0, width: 2 * DISC, height: DISC },
  value: { fontSize: 26, fontWeight: 'bold', color: '#ffffff', textShadowOffset: { width: 0, height: 1 }, textShadowRadius: 4 },
  long: { fontSize: 20 },
  label: { maxWidth: 104, fontSize: 11, lineHeight: 14, color: '#ffffff', textAlign: 'center' },
});
