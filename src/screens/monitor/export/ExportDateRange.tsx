/*
 * Two day rows edit one range that the parent owns, and each pick reports a whole new pair through
 * `onChange`. The chosen start bounds the end row: it is the earliest day there, the day its
 * picker opens at, and the base of the latest day. Emptying the end with each new start keeps a
 * pair from outliving the limits it was picked under.
 */
import { useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { useAppSelector } from '../../../core/store';
import { i18nFormat, useI18nFormat } from '../../../i18n';
import { DatePicker } from '../../../ui/classic/DatePicker';
import { useColors } from '../../../ui/look/colors';
import { Text } from '../../../ui/look/Text';
import { addDays, formatDateString } from '../../../ui/shared/dates/calendar';
import { CustomIcon } from '../../../ui/shared/icons/icons';

/**
 * Days are strings joined with '-', and an empty end means that it has yet to be picked.
 */
export type DayRange = [start: string, end: string];

/**
 * Feeds both the end's upper limit and the hint below the rows, so the two stay in step. It is
 * added to the start: from 2024-03-01 the end may reach 2024-03-08.
 */
const LONGEST_DAYS = 7;

type Props = { value: DayRange; today: string; onChange: (range: DayRange) => void };

/** The first and the last day of an export. A new start empties the end, which must lie within a week of it. */
export function ExportDateRange({ value: [start, end], today, onChange }: Props) {
  const { t } = useI18nFormat();
  return (
    <>
      <DayRow label={t('starttime')} day={start} min="2000-01-01" max={today} onPick={(day) => onChange([day, ''])} />
      <DayRow
        label={t('endtime')}
        day={end}
        opensAt={start}
        min={start}
        max={addDays(start, LONGEST_DAYS)}
        onPick={(day) => onChange([start, day])}
      />
      <Text kind="hint">{i18nFormat('export.longest', { days: LONGEST_DAYS })}</Text>
    </>
  );
}

type RowProps = { label: string; day: string; opensAt?: string; min: string; max: string; onPick: (day: string) => void };

/**
 * Without a day the row shows its label in the placeholder colour, and the picker opens at
 * `opensAt` if there is one. The start row passes none.
 */
function DayRow({ label, day, opensAt, min, max, onPick }: RowProps) {
  const colors = useColors();
  // The text uses the user's pattern as it is, while the picker gets it with dashes for dots:
  // 'DD.MM.YYYY' becomes 'DD-MM-YYYY'.
  const pattern = useAppSelector(({ app }) => app.dateType);
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <TouchableOpacity accessibilityRole="button" accessibilityLabel={label} onPress={() => setOpen(true)} style={styles.row}>
        <View>
          <Text kind="hint">{label}</Text>
          <Text color={day ? 'text' : 'placeholder'}>{formatDateString(day, 'day', pattern) || label}</Text>
        </View>
        <CustomIcon name="icon_app_calendar_20" size={20} color={colors.hint} />
      </TouchableOpacity>
      <DatePicker
        visible={isOpen}
        format={pattern.replaceAll('.', '-')}
        defaultTime={day || opensAt}
        minDate={min}
        maxDate={max}
        confirm={({ value }) => onPick(value.join('-'))}
        onBackdropPress={() => setOpen(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingVertical: 10 },
});
