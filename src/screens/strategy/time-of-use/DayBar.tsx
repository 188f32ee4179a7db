/*
 * Draws the day as a coloured bar with hour labels under it, and exports the colour square and the
 * colour for uncovered time that legends need. The whole bar is first filled with the general
 * colour; each period is then cut by stretchesOf into stretches, and each stretch is laid over the
 * bar at a left edge and width in percent of the day.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorMap } from '../../../device/settings/timeOfUseFields';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { DAY, type Span, stretchesOf } from './dayTime';
import type { ToUPeriodItem } from './plan';

/**
 * The styles below count on five labels: two outer ones of 12.5% and three inner ones of 25% make
 * 100%. Another number of labels needs other widths.
 */
const LABELS = ['00:00', '06:00', '12:00', '18:00', '23:59'];

/** The colour of the time that no period covers. */
export const useGeneralColor = () => (useLook() === 'new' ? '#5A7BFF' : '#81ABFF');

/**
 * A quarter of DAY gives 25%, which is also the centre of the second label.
 */
const percent = (minutes: number) => `${(minutes / DAY) * 100}%` as const;
/**
 * The end must not lie before the start, or the width turns negative.
 */
const coverTimeLine = ({ start, end }: Span) => ({ left: percent(start), width: percent(end - start) });

/** The day from left to right, each period in the colour of its mode. */
export const DayBar = memo(function DayBar({ periods }: { periods: readonly ToUPeriodItem[] }) {
  // Stands in for a mode that has no entry in colorMap, so that its period stays visible.
  const { hint } = useColors();
  // One period can yield several stretches, so the key joins its id with the start of the stretch.
  return (
    <View aria-hidden>
      <View style={[styles.bar, { backgroundColor: useGeneralColor() }]}>
        {periods.flatMap((period) =>
          stretchesOf(period).map((stretch) => (
            <View
              key={`${period.id} ${stretch.start}`}
              style={[styles.segment, coverTimeLine(stretch), { backgroundColor: colorMap[period.toUWorkMode] ?? hint }]}
            />
          )),
        )}
      </View>
      <View style={styles.labels}>
        {LABELS.map((label, index) => (
          <Text
            key={label}
            kind="hint"
            maxFontSizeMultiplier={1.1}
            numberOfLines={1}
            style={index === 0 ? styles.first : index === LABELS.length - 1 ? styles.last : styles.inner}
          >
            {label}
          </Text>
        ))}
      </View>
    </View>
  );
});

/**
 * Without a colour the square is transparent but keeps its place in the row.
 */
export const Swatch = ({ color }: { color?: string }) => <View style={[styles.swatch, { backgroundColor: color }]} />;

/**
 * Segments are placed absolutely inside the bar, whose hidden overflow also rounds those at the
 * ends.
 */
const styles = StyleSheet.create({
  bar: { height: 10, borderRadius: 5, overflow: 'hidden' },
  segment: { position: 'absolute', top: 0, bottom: 0 },
  // The inner labels stand exactly under their time.
  labels: { flexDirection: 'row', marginTop: 6 },
  first: { width: '12.5%' },
  inner: { width: '25%', textAlign: 'center' },
  last: { width: '12.5%', textAlign: 'right' },
  swatch: { width: 10, height: 10, borderRadius: 3 },
});
