import { Pressable, StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../../../i18n';
import { AppTheme } from '../../../../theme';
import { DatePickerSelect as ClassicDateBar } from '../../../../ui/classic/DatePickerSelect';
import { useLook } from '../../../../ui/look/look';
import { Text } from '../../../../ui/look/Text';
import { DatePickerSelect as NewDateBar } from '../../../../ui/newui/DatePickerSelect';
import { TabPicker } from '../../../../ui/newui/TabPicker';
import { addDays } from '../../../../ui/shared/dates/calendar';
import type { DateBarChange } from '../../../../ui/shared/dates/dateBar';
import { showDateSelect } from '../sources';

const DAYS_BACK = 7;
/** In the order of their distance from today. */
const DAYS = ['week.today', 'week.tomorrow'];

export type DayChoiceProps = {
  /** Where the station stands. */ today: string;
  date: string;
  setDate: (date: string) => void;
  isFullScreen?: boolean;
};

/** Today or tomorrow, and on one brand any day of the last week. */
export function DayChoice(props: DayChoiceProps) {
  const dateBar = showDateSelect() && <DateBar {...props} />;
  return props.isFullScreen ? (
    <View style={styles.row}>
      {dateBar}
      <View style={styles.fullTabs}>
        <DayTabs {...props} />
      </View>
    </View>
  ) : (
    <View style={styles.column}>
      <DayTabs {...props} />
      {dateBar}
    </View>
  );
}

function DayTabs({ today, date, setDate, isFullScreen }: DayChoiceProps) {
  const { t } = useI18nFormat();
  const shown = DAYS.findIndex((_, days) => date === addDays(today, days));
  const choose = (days: unknown) => setDate(addDays(today, Number(days)));
  if (useLook() === 'new') return <TabPicker tabList={DAYS.map((name) => ({ name: t(name) }))} activeKey={shown} onChange={choose} />;
  const standApart = isFullScreen || showDateSelect();
  return (
    <View accessibilityRole="tablist" style={[styles.row, standApart ? styles.apart : styles.bar]}>
      {DAYS.map((name, days) => (
        <Pressable
          key={name}
          accessibilityRole="tab"
          aria-selected={days === shown}
          hitSlop={6}
          onPress={() => choose(days)}
          style={[styles.tab, standApart && styles.outlined, days === shown && styles.lit]}
        >
          <Text numberOfLines={1} color={days === shown ? 'card' : 'accent'}>
            {t(name)}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

function DateBar({ today, date, setDate, isFullScreen }: DayChoiceProps) {
  const Bar = useLook() === 'new' ? NewDateBar : ClassicDateBar;
  const choose = ({ currentDate }: DateBarChange) => setDate(currentDate);
  return (
    <Bar
      isShowTab={false}
      tabList={[]}
      isFullScreen={isFullScreen}
      fullScreenStyle={isFullScreen && styles.row}
      defaultDate={date}
      leftDisabledDate={addDays(today, -DAYS_BACK)}
      rightDisabledDate={addDays(today, 1)}
      previousDayCallback={choose}
      nextDayCallback={choose}
      pickerConfirmCallback={choose}
    />
  );
}

const styles = StyleSheet.create({
  column: { marginHorizontal: 16, marginTop: 16 },
  row: { flexDirection: 'row', alignItems: 'center' },
  fullTabs: { width: 176 },
  apart: { gap: 12 },
  bar: { borderRadius: 17, backgroundColor: AppTheme.selectSiteBgColor },
  tab: { flex: 1, height: 34, alignItems: 'center', justifyContent: 'center', borderRadius: 17 },
  outlined: { borderWidth: 1, borderColor: AppTheme.buttonColor },
  lit: { backgroundColor: AppTheme.buttonColor },
});
