/*
 * Draws the box that floats over a chart near the touched point. `CustomTooltip` decides whether
 * there is anything to draw and where it goes, `Lines` takes the heading from the first series,
 * and each `Line` splits its series name through `tooltipLine` to get a label, a unit and possibly
 * a badge. The box ignores touches, so what lies under it keeps receiving them.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { AppTheme } from '../../theme';
import { NumberFormatter } from '../classic/NumberFormatter';
import { placeTooltip } from '../shared/overlays/popoverPlacement';
import { CardFrame } from './CardFrame';

export type TooltipEntry = {
  /** "label, unit, text of a positive value, text of a negative value" */
  name?: string;
  value?: number | string | null;
  dataIndex: number;
  /**
   * Looked up with `dataIndex`; only the first entry's point is read, for the heading and the
   * coloured mode line.
   */
  data?: { name?: string; toUText?: string; toUColor?: string }[];
  color?: string;
  marker?: ReactNode;
  suffix?: string;
};

type Props = {
  params?: TooltipEntry[] | null;
  position: readonly [number, number];
  isFull?: boolean;
  noBottomOffset?: boolean;
  content?: ReactNode;
};

/** The parts of a series name and the badge that its value asks for. */
export function tooltipLine({ name = '', value }: Pick<TooltipEntry, 'name' | 'value'>) {
  // The name carries four parts between commas, and missing ones become empty.
  // "Power,kW,Charging,Discharging" with -3 gives label "Power", unit "kW" and badge
  // "Discharging". Parts are not trimmed, and a comma inside a label would shift the rest.
  const [label = '', unit = '', positive = '', negative = ''] = name.split(',');
  const amount = value === '' || value === null ? Number.NaN : Number(value);
  // Zero and anything that is not a number fail both comparisons, so they get no badge.
  return { label, unit, badge: amount > 0 ? positive : amount < 0 ? negative : '' };
}

/** The value box of a chart: the touched time and one line for each series. */
export function CustomTooltip({ params, position, isFull = false, noBottomOffset = false, content }: Props) {
  const window = useWindowDimensions();
  // Must stay below the window hook: hooks have to run in the same order on every drawing, with or
  // without params. `content` alone doesn't open the box either.
  if (!params?.length) return null;
  return (
    <View style={[styles.box, { maxWidth: isFull ? 400 : 200 }, placeTooltip(position, window, isFull, noBottomOffset)]}>
      <CardFrame radius={12} backgroundGradientColors={['#353A41', '#202227']} contentStyle={styles.content}>
        {content ?? <Lines params={params} />}
      </CardFrame>
    </View>
  );
}

function Lines({ params }: { params: TooltipEntry[] }) {
  // The optional chaining covers a series without data or an index outside it; the time is then
  // blank and the mode line is left out. `params[0]` exists because `CustomTooltip` has already
  // returned on an empty list.
  const point = params[0].data?.[params[0].dataIndex];
  return (
    <>
      <Text style={styles.time}>{point?.name}</Text>
      {!!point?.toUText && (
        <View style={styles.line}>
          <View style={[styles.square, { backgroundColor: point.toUColor }]} />
          <Text style={styles.mode}>{point.toUText}</Text>
        </View>
      )}
      {params.map((entry, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: series have no identity of their own and keep their order
        <Line key={place} {...entry} />
      ))}
    </>
  );
}

function Line(entry: TooltipEntry) {
  const { label, unit, badge } = tooltipLine(entry);
  return (
    <View style={styles.entry}>
      <View style={styles.line}>
        {entry.marker ?? <View style={[styles.dot, { backgroundColor: entry.color }]} />}
        <Text style={styles.label} numberOfLines={2}>
          {label}
          {': '}
          <Text style={styles.value}>
            <NumberFormatter value={entry.value} />
          </Text>
          <Text style={styles.unit}>{` ${unit}  `}</Text>
          {!!entry.suffix && <Text style={styles.value}>{entry.suffix}</Text>}
        </Text>
      </View>
      {!!badge && (
        <View style={styles.badge}>
          <Text style={styles.badgeText}>{badge}</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { position: 'absolute', zIndex: 100, borderRadius: 12, boxShadow: '0px 4px 8px rgba(0, 0, 0, 0.3)', pointerEvents: 'none' },
  content: { padding: 12, gap: 6 },
  time: { color: AppTheme.newDescColor, fontSize: 12, fontFamily: AppTheme.fontFamilyDinMedium },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  square: { width: 10, height: 10, borderRadius: 3 },
  mode: { flexShrink: 1, color: '#fff', fontSize: 12 },
  entry: { maxWidth: 230, gap: 4 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  label: { flexShrink: 1, color: AppTheme.newLabelColor, fontSize: 12 },
  value: { color: '#fff', fontSize: 12, fontFamily: AppTheme.fontFamilyDinMedium },
  unit: { color: '#fff', fontSize: 12, fontWeight: 'normal' },
  badge: {
    alignSelf: 'flex-start',
    marginLeft: 14,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 20,
    backgroundColor: 'rgba(255, 255, 255, 0.22)',
  },
  badgeText: { color: '#fff', fontSize: 10 },
});
