/*
 * Shows one day and lets the user move it by single days or pick it on the wheel. The shown day is
 * kept in `held` beside the `value` it was based on, so a step shows at once, whether or not the
 * parent passes it back. Steps and picks both report through `onChange`.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { addDays, dateTextOf, dayText, formatDateString, today } from '../shared/dates/calendar';
import { CustomIcon } from '../shared/icons/icons';
import { DatePicker } from './DatePicker';
import { InnerShadow } from './InnerShadow';

type Props = {
  /** "YYYY-MM-DD", as are all dates here. */
  value?: string;
  /**
   * Shown at first when there is no `value`; it also serves as the latest day when `maxDate` is
   * missing.
   */
  defaultDate?: string;
  /** The pattern that the date is shown in. */
  format?: string;
  maxDate?: string;
  minDate?: string;
  placeholder?: string;
  onChange?: (date: string) => void;
  /** Stands in place of the bar. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** One day, stepped with arrows or chosen on the calendar wheel. */
export function DateSelect(props: Props) {
  const { value, defaultDate, format = 'YYYY-MM-DD', minDate = '2000-01-01', placeholder, onChange, children, style } = props;
  // The first of these that isn't empty wins: the caller's limit, the default date, today. Using
  // `||` lets an empty string fall through as well.
  const maxDate = props.maxDate || dateTextOf('day', defaultDate) || dayText(today());
  const { t } = useI18nFormat();
  const [isOpen, setOpen] = useState(false);
  const [held, setHeld] = useState({ value, date: value || defaultDate || '' });
  // Adopts a new `value` while drawing, before the old day reaches the screen. The condition is
  // what ends it: after the update `held.value` equals `value`, so the next pass doesn't set state
  // again. A `value` that becomes undefined clears the day; the default date isn't used again.
  if (held.value !== value) setHeld({ value, date: value ?? '' });

  const step = (days: number) => {
    const date = addDays(held.date || maxDate, days);
    // Stores the present `value` with the stepped day, so the check above leaves that day alone
    // until the parent passes a different `value`.
    setHeld({ value, date });
    onChange?.(date);
  };
  const open = () => setOpen(true);
  // Text comparison is enough because year-first, zero-padded dates sort in calendar order: with a
  // limit of "2024-03-10", "2024-03-09" still comes before it, while "2024-03-10" blocks the next
  // arrow.
  const isLast = held.date >= maxDate;
  return (
    <>
      <TouchableOpacity
        accessible={!!children}
        accessibilityRole={children ? 'button' : undefined}
        focusable={!!children}
        activeOpacity={0.85}
        onPress={open}
        style={[styles.field, style]}
      >
        {children ?? (
          <View style={styles.bar}>
            <InnerShadow />
            <TouchableOpacity
              accessibilityRole="button"
              accessibilityLabel={t('past.previous')}
              hitSlop={12}
              onPress={() => step(-1)}
              style={styles.arrow}
            >
              <CustomIcon name="icon_app_dateleft" size={16} color="#969696" />
            </TouchableOpacity>
            <TouchableOpacity accessibilityRole="button" activeOpacity={0.85} onPress={open} style={styles.date}>
              <Text style={styles.text}>{formatDateString(held.date, 'day', format) || placeholder || t('base.pleaseSelect')}</Text>
              <CustomIcon name="icon_app_arrow-down_16" size={14} color="#fff" />
            </TouchableOpacity>
            <TouchableOpacity
              accessibilityRole="button"
              accessibilityLabel={t('past.next')}
              disabled={isLast}
              hitSlop={12}
              onPress={() => step(1)}
              style={styles.arrow}
            >
              <CustomIcon name="icon_app_dateright" size={16} color={isLast ? 'rgba(150, 150, 150, 0.4)' : '#969696'} />
            </TouchableOpacity>
          </View>
        )}
      </TouchableOpacity>
      <DatePicker
        visible={isOpen}
        format={format.replaceAll('.', '-')}
        defaultTime={value}
        maxDate={maxDate}
        minDate={minDate}
        confirm={(choice) => onChange?.(choice.value.join('-'))}
        onBackdropPress={() => setOpen(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  field: { height: 50, flexDirection: 'row', alignItems: 'center' },
  bar: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 4,
    borderWidth: 1,
    borderColor: '#3F4144',
    borderRadius: 42,
    backgroundColor: '#28292E',
  },
  // Beside a picker the bar is narrow: its date takes what the arrows leave.
  arrow: { margin: 6 },
  date: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 5 },
  text: { paddingVertical: 10, color: '#fff', fontSize: 14, fontWeight: 'bold' },
});
