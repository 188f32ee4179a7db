/*
 * Draws a tappable gradient row that leads to the inverter's way of working and, for the strategy,
 * three earnings below it. `entry` picks the title, the icons and the colours, and the earnings
 * appear only once revenue figures are there. The component keeps no state: taps go to the
 * handlers in `strategy`, which do the navigation. `RevenueCard` turns each column into a call of
 * `openRevenue` with its own period and date.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { numberFormatter, toRgba } from '../../../base/numbers';
import type { RevenueFigures } from '../../../core/cloud/stationRecords';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { GradientText } from '../../../ui/newui/GradientText';
import { addDays } from '../../../ui/shared/dates/calendar';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { ArrowInCircle, brandStops, GradientArrowIcon, GradientWorkModeIcon, RisingBars, TimeOfUsePicture } from './strategyPictures';
import type { Strategy } from './useStrategy';

/**
 * `entry` changes only what is drawn. The page that opens is chosen inside `openWorkMode` by
 * `showSystemStrategy`, so the caller has to keep the two in step.
 */
type Props = { entry: 'strategy' | 'workMode'; strategy: Strategy; revenueData: RevenueFigures | null };

/** Where a translation breaks its line. */
const BREAK = '{{newline}}';
/**
 * Runs the gradient from the top left corner to the bottom right one.
 */
const ACROSS = { start: { x: 0, y: 0 }, end: { x: 1, y: 1 } };

/** The light pages' entry to the system strategy, with what it has earned, or to the work mode. */
export const SystemStrategyComponent = memo(function SystemStrategyComponent({ entry, strategy, revenueData }: Props) {
  const { t } = useI18nFormat();
  const isStrategy = entry === 'strategy';
  // False for the work mode and null while there are no figures; the `!!` tests below treat both
  // as no revenue.
  const revenue = isStrategy && revenueData;
  // The strategy takes the first two brand colours, while the work mode uses one colour twice. The
  // tint fades from 9 percent to nothing in the middle and returns at 7 percent in the second
  // colour.
  const [from, to] = isStrategy ? brandStops() : [AppTheme.buttonColor, AppTheme.buttonColor];
  return (
    <View style={styles.frame}>
      <LinearGradient colors={[toRgba(from, 0.09), toRgba(from, 0), toRgba(to, 0.07)]} {...ACROSS} style={styles.back}>
        {!!revenue && <RisingBars color={to} />}
        <TouchableOpacity accessibilityRole="button" onPress={strategy.openWorkMode} style={[styles.row, !!revenue && styles.band]}>
          {isStrategy ? <GradientWorkModeIcon /> : <TimeOfUsePicture color={from} />}
          <View style={styles.title}>
            {isStrategy ? (
              <GradientText style={styles.name}>{t('station.systemStrategy')}</GradientText>
            ) : (
              <Text style={[styles.name, styles.plain]}>{t('inverter.workMode')}</Text>
            )}
          </View>
          {isStrategy ? <GradientArrowIcon /> : <CustomIcon name="icon_app_arrow" size={20} color={from} />}
        </TouchableOpacity>
        {!!revenue && <RevenueCard revenueData={revenue} strategy={strategy} />}
      </LinearGradient>
    </View>
  );
});

function RevenueCard({ revenueData, strategy: { stationDate, openRevenue } }: { revenueData: RevenueFigures; strategy: Strategy }) {
  const { t } = useI18nFormat();
  // `as const` keeps the field names literal, so the type checker accepts `${field}Unit` as a key
  // of the figures: 'todayProfile' leads to 'todayProfileUnit'.
  const columns = [
    { field: 'todayProfile', label: 'AIMode.todayProfit', open: () => openRevenue('day', stationDate) },
    {
      field: 'yesterdayProfile',
      label: 'AIMode.revenueYesterday',
      // Counts back from the station's date, not the phone's. While that date is unknown,
      // undefined is passed on and `addDays` is not called.
      open: () => openRevenue('day', stationDate && addDays(stationDate, -1)),
    },
    { field: 'totalProfile', label: 'AIMode.totalRevenue', open: () => openRevenue('toDate', '') },
  ] as const;
  return (
    <View style={styles.columns}>
      {columns.map(({ field, label, open }, place) => {
        // 'Total{{newline}}revenue' gives 'Total' for the upper text and 'revenue' for the last
        // line, which shares its row with the arrow. A label without a break leaves `lines` empty
        // after `pop`, and the whole text stands beside the arrow.
        const lines = t(label).split(BREAK);
        const last = lines.pop();
        // The divider is a left border on the second and third column, so none is drawn at the
        // card's outer edge.
        return (
          <TouchableOpacity key={field} accessibilityRole="button" onPress={open} style={[styles.column, place > 0 && styles.divided]}>
            <View style={styles.amount}>
              <GradientText style={styles.figure}>{numberFormatter({ value: revenueData[field] })}</GradientText>
              {!!revenueData[`${field}Unit`] && <GradientText style={styles.unit}>{revenueData[`${field}Unit`]}</GradientText>}
            </View>
            {lines.length > 0 && <Text style={styles.label}>{lines.join('\n')}</Text>}
            <View style={styles.lastLine}>
              <Text style={styles.label}>{last}</Text>
              <ArrowInCircle />
            </View>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

/**
 * `back` repeats the frame's radius and clips its content, so the bars in the corner follow the
 * rounding. `band` comes after `row` in the style list and lowers the height from 76 to 60 when
 * earnings follow.
 */
const styles = StyleSheet.create({
  frame: { borderRadius: 12, backgroundColor: '#ffffff', boxShadow: '0px -4px 14px rgba(90, 94, 166, 0.17)' },
  back: { borderRadius: 12, overflow: 'hidden' },
  row: { height: 76, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  band: { height: 60 },
  title: { flex: 1, alignItems: 'flex-start' },
  name: { fontSize: 16 },
  plain: { color: '#111111' },
  columns: { flexDirection: 'row', paddingBottom: 16 },
  column: { flex: 1, alignItems: 'center', paddingHorizontal: 6 },
  divided: { borderLeftWidth: 1, borderLeftColor: 'rgba(141, 145, 211, 0.17)' },
  amount: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', justifyContent: 'center', columnGap: 2, marginBottom: 4 },
  figure: { fontSize: 18, fontWeight: 'bold' },
  unit: { fontSize: 10 },
  lastLine: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 4 },
  label: { flexShrink: 1, fontSize: 12, lineHeight: 16, color: '#969696', textAlign: 'center' },
});
