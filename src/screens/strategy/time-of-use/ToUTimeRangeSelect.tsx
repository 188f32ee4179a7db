/*
 * Offers the day as slots of one interval and returns the selected range to the screen below. Each
 * slot is first matched with the other periods; one that overlaps any of them shows that period's
 * mode and cannot be tapped. A tap on a free slot goes through afterTap, which decides the new
 * range or reports it as taken. The range stays local until the button is pressed.
 */
import { memo, useMemo, useState } from 'react';
import { FlatList, Pressable, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { returnBelow } from '../../../core/hooks/returnValue';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { converteWorkMode } from '../../../device/settings/timeOfUseFields';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { lookStyles } from '../../../ui/look/colors';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { TickBox } from '../shared/TickBox';
import { Swatch } from './DayBar';
import { overlap, type Span, spanText } from './dayTime';
import { NO_PLAN, type Plan } from './plan';
import { afterTap, generateTimeIntervals } from './slots';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/toUManager/timeRange': { timeRange?: Span; interval?: number; others?: Plan['periods'] } | undefined;
  }
  // The key is present even when nothing is selected; its value is then undefined.
  interface RouteResults {
    '/screens/paramsController/toUManager/timeRange': { timeRange: Span | undefined };
  }
}

/**
 * The row style and getItemLayout share this height. If they differed, the list would scroll to
 * the wrong place.
 */
const ROW_HEIGHT = 52;
const FIRST_ROWS = 14;
/** Even the smallest phone shows so many. */
const ROWS_IN_SIGHT = 7;
/**
 * Starting at a row far down needs offsets without measuring. In a long enough list, a range from
 * minute 360 with an interval of 15 gives row 24, less one for the row above it: row 23, at an
 * offset of 23 * 52 = 1196.
 */
const getItemLayout = (_: unknown, index: number) => ({ index, length: ROW_HEIGHT, offset: index * ROW_HEIGHT });

/** Picks the time of a period as neighbouring slots of the day, clear of the other periods. */
export default function ToUTimeRangeSelect({ route }: ScreenProps<'/screens/paramsController/toUManager/timeRange'>) {
  const { timeRange, interval = NO_PLAN.interval, others = NO_PLAN.periods } = route.params ?? {};
  const { t } = useI18nFormat();
  const styles = useStyles();
  const toast = useToast();
  // A copy to work on; the parameter still decides where the list starts, so tapping does not move
  // it.
  const [range, setRange] = useState(timeRange);
  // Matched once per interval and set of periods, not at each tap. This also keeps the slot
  // objects the same, which the memoised rows rely on. If several periods overlap a slot, the
  // first one gives the mode.
  const slots = useMemo(
    () => generateTimeIntervals(interval).map((slot) => ({ slot, takenBy: others.find((other) => overlap(slot, other))?.toUWorkMode })),
    [interval, others],
  );
  const { onTap } = useHandlers({
    onTap(slot: Span) {
      // A free slot can still be refused, because the resulting range is checked against the other
      // periods too. The old range then stays.
      const next = afterTap(range, slot, others);
      if (next === 'taken') toast(t('toU.selectedTimeTip'));
      else setRange(next);
    },
  });
  // The range that is edited starts in sight, with a row above it.
  const firstRow = Math.max(0, Math.min(Math.floor((timeRange?.start ?? 0) / interval) - 1, slots.length - ROWS_IN_SIGHT));
  // Confirming is possible without a range and then returns undefined, which clears the time in
  // the screen below.
  const footer = (
    <>
      <View style={styles.summary}>
        <Text kind="label">{t('toU.seletedSlot')}</Text>
        <Text kind="title" accessibilityLiveRegion="polite">
          {range ? spanText(range) : '--'}
        </Text>
      </View>
      <Button
        title={t('base.affirm')}
        onPress={() => returnBelow<'/screens/paramsController/toUManager/timeRange'>({ timeRange: range })}
      />
    </>
  );
  // A slot counts as selected if it overlaps the range, so a range that does not start or end on a
  // slot border still ticks the slots it touches. The range is passed as extraData because the
  // slots themselves do not change with it.
  return (
    <PageFrame footer={footer}>
      <FlatList
        data={slots}
        extraData={range}
        keyExtractor={({ slot }) => String(slot.start)}
        getItemLayout={getItemLayout}
        initialNumToRender={FIRST_ROWS}
        windowSize={5}
        initialScrollIndex={firstRow}
        renderItem={({ item }) => <SlotRow {...item} isSelected={!!range && overlap(item.slot, range)} onTap={onTap} />}
        style={styles.list}
      />
    </PageFrame>
  );
}

/**
 * The mode of the period that holds the slot, or undefined for a free one.
 */
type RowProps = { slot: Span; takenBy?: number; isSelected: boolean; onTap: (slot: Span) => void };

const SlotRow = memo(function SlotRow({ slot, takenBy, isSelected, onTap }: RowProps) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  // Compared with undefined and not tested for truth, so that a mode numbered 0 also counts as
  // taken.
  const mode = takenBy === undefined ? undefined : converteWorkMode(takenBy);
  // A taken slot is drawn ticked but faded and disabled, so it differs from the slots of the range
  // being picked.
  return (
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={spanText(slot)}
      aria-checked={isSelected || !!mode}
      aria-disabled={!!mode}
      disabled={!!mode}
      onPress={() => onTap(slot)}
      style={styles.row}
    >
      <View style={mode && styles.taken}>
        <TickBox isTicked={isSelected || !!mode} />
      </View>
      <Text color={mode ? 'hint' : 'text'} style={styles.time}>
        {spanText(slot)}
      </Text>
      {mode && (
        <View style={styles.mode}>
          <Swatch color={mode.color} />
          <Text kind="hint" numberOfLines={2} style={styles.modeName}>
            {t(mode.text)}
          </Text>
        </View>
      )}
    </Pressable>
  );
});

/**
 * The border lies inside the fixed height, so it adds nothing to the offsets. The automatic margin
 * after the time pushes the mode to the right edge.
 */
const useStyles = lookStyles((colors, look) => ({
  list: { marginHorizontal: 16, marginTop: 16, borderRadius: 12, backgroundColor: colors.card },
  row: {
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 16,
    borderBottomWidth: 1,
    borderColor: look === 'new' ? colors.fill : colors.line,
  },
  taken: { opacity: 0.6 },
  time: { marginRight: 'auto' },
  mode: { maxWidth: '55%', flexDirection: 'row', alignItems: 'center', gap: 6 },
  modeName: { flexShrink: 1 },
  summary: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
}));
