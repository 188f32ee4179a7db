import dayjs from 'dayjs';
import { useEffect, useMemo, useRef } from 'react';
import { Pressable, View } from 'react-native';
import { decimalFormatter } from '../../../../base/numbers';
import { useAppSelector } from '../../../../core/store';
import { useI18nFormat } from '../../../../i18n';
import { APP, type ChartHandle } from '../../../../ui/charts/APP';
import { lookStyles, useColors } from '../../../../ui/look/colors';
import { Empty } from '../../../../ui/look/Empty';
import { Text } from '../../../../ui/look/Text';
import { ChevronRightGlyph } from '../../../../ui/shared/icons/glyphs';
import { showDateSelect } from '../sources';
import { HIGH_COLOR, LOW_COLOR, priceChartOption } from './chartOption';
import { modeOf, pricesOf } from './curve';
import { dayFromToday, type PriceDay } from './usePriceDay';

// What the page and its full-screen view both show.

const DAYS_BACK = 7;

export const priceText = (price: unknown) => ((price ?? '') === '' ? '--' : decimalFormatter(price));

export type DayChoiceProps = { date: string; setDate: (date: string) => void };

export function DayChoice({ date, setDate }: DayChoiceProps) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const colors = useColors();
  const pattern = useAppSelector((state) => state.app.dateType);
  const arrow = (by: number) => {
    const next = dayjs(date).add(by, 'day');
    const day = next.format('YYYY-MM-DD');
    const disabled = day < dayFromToday(-DAYS_BACK) || day > dayFromToday(1);
    return (
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={next.format(pattern)}
        disabled={disabled}
        onPress={() => setDate(day)}
        style={[styles.arrow, by < 0 && styles.turned]}
      >
        <ChevronRightGlyph size={16} color={disabled ? colors.placeholder : colors.text} />
      </Pressable>
    );
  };
  return (
    <View style={[styles.row, styles.wraps]}>
      {['week.today', 'week.tomorrow'].map((name, days) => {
        const isShown = date === dayFromToday(days);
        return (
          <Pressable
            key={name}
            accessibilityRole="tab"
            aria-selected={isShown}
            onPress={() => setDate(dayFromToday(days))}
            style={[styles.pill, isShown && styles.lit]}
          >
            <Text color={isShown ? 'card' : 'accent'}>{t(name)}</Text>
          </Pressable>
        );
      })}
      {showDateSelect() && (
        <View style={styles.dateBar}>
          {arrow(-1)}
          <Text>{dayjs(date).format(pattern)}</Text>
          {arrow(1)}
        </View>
      )}
    </View>
  );
}

/** The highest and the lowest price of the day. */
export function PriceBadges({ day: { curve, unit } }: { day: PriceDay }) {
  const styles = useStyles();
  const badge = (mark: string, color: string, price: unknown) => (
    <Text kind="title">
      <Text style={{ color }}>{mark}</Text>
      {priceText(price)}
      <Text kind="hint">{` ${unit}`}</Text>
    </Text>
  );
  return (
    <View style={[styles.row, styles.wraps]}>
      {badge('▲ ', HIGH_COLOR, curve.maxPrice)}
      {badge('▼ ', LOW_COLOR, curve.minPrice)}
    </View>
  );
}

export function ModeName({ workMode }: { workMode: string | null | undefined }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const { backgroundColor, text } = modeOf(workMode);
  return (
    <View style={[styles.row, styles.shrinks]}>
      <View style={[styles.square, { backgroundColor }]} />
      <Text kind="label" style={styles.shrinks}>
        {t(text)}
      </Text>
    </View>
  );
}

type ChartProps = {
  day: PriceDay;
  height: number;
  selected?: number /** Makes it the full-screen chart. */;
  onSelect?: (index: number) => void;
};

export function PriceChart({ day: { slots, thresholds }, height, selected, onSelect }: ChartProps) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const chart = useRef<ChartHandle>(null);
  const isFull = !!onSelect;
  const option = useMemo(
    () => priceChartOption(slots, thresholds, { colors, isByMode: isFull || !showDateSelect(), isFull, selected }),
    [slots, thresholds, colors, isFull, selected],
  );
  useEffect(() => chart.current?.setNewOption(option), [option]);
  if (pricesOf(slots).length === 0) return <Empty text={t('noPriceData')} />;
  return (
    <View style={{ pointerEvents: isFull ? 'auto' : 'none' }}>
      <APP
        ref={chart}
        option={option}
        height={height}
        eventActions={{ showTip: ({ dataIndex = -1 }) => slots[dataIndex] && onSelect?.(dataIndex) }}
      />
    </View>
  );
}

const useStyles = lookStyles((colors) => ({
  row: { flexDirection: 'row', alignItems: 'center', columnGap: 8 },
  wraps: { flexWrap: 'wrap', flexShrink: 1 },
  shrinks: { flexShrink: 1 },
  pill: { paddingHorizontal: 12, paddingVertical: 6, borderRadius: 17, borderWidth: 1, borderColor: colors.accent },
  lit: { backgroundColor: colors.accent },
  dateBar: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto' },
  arrow: { padding: 10 },
  turned: { transform: [{ rotate: '180deg' }] },
  square: { width: 10, height: 10, borderRadius: 2 },
}));
