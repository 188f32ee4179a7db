/*
 * Shows a chosen day in a pressable row and opens a date picker to change it. The open state lives
 * here, while the day belongs to the caller: it comes in as value, and a confirmed choice goes out
 * through onChange. The format shapes the text in the row and is passed on to the picker.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { DatePicker } from '../classic/DatePicker';
import { dayText, formatDateString, toDay, today } from '../shared/dates/calendar';
import { CustomIcon } from '../shared/icons/icons';

type Props = {
  /** YYYY-MM-DD, whatever is shown. */
  value?: string;
  defaultDate?: Date | string;
  format?: string;
  label?: string;
  placeholder?: string;
  maxDate?: string;
  minDate?: string;
  itemNumber?: number;
  /** Stands in place of label, date and icon. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  onChange?: (date: string) => void;
};

/** The line above a light history chart on which its day is chosen. */
export function DateSelectLegacy({ value, defaultDate, format = 'YYYY-MM-DD', minDate = '2000-01-01', ...props }: Props) {
  // defaultDate sets just the latest day offered to the picker, and only when maxDate is absent;
  // with neither, today is the limit. It is not shown as the chosen day.
  const { maxDate = dayText(toDay(defaultDate) ?? today()), itemNumber, onChange } = props;
  const { t } = useI18nFormat();
  const [isOpen, setOpen] = useState(false);
  const label = props.label ?? t('inverter.searchTime');
  // Children replace the content of the row, not its press. An empty value counts as no day and
  // shows the placeholder. The picker gets the format with hyphens, so YYYY.MM.DD becomes
  // YYYY-MM-DD, and confirmed parts 2024, 03 and 05 leave as 2024-03-05.
  return (
    <>
      <TouchableOpacity accessibilityRole="button" activeOpacity={0.85} onPress={() => setOpen(true)} style={[styles.row, props.style]}>
        {props.children ?? (
          <>
            <Text style={styles.label}>{label}</Text>
            <View style={styles.choice}>
              <Text style={value ? styles.value : styles.placeholder}>
                {value ? formatDateString(value, 'day', format) : (props.placeholder ?? t('base.pleaseSelect'))}
              </Text>
              <CustomIcon name="icon_app_calendar_20" size={20} color="#969696" />
            </View>
          </>
        )}
      </TouchableOpacity>
      <DatePicker
        visible={isOpen}
        itemNumber={itemNumber}
        format={format.replaceAll('.', '-')}
        defaultTime={value}
        maxDate={maxDate}
        minDate={minDate}
        confirm={({ value: parts }) => onChange?.(parts.join('-'))}
        onBackdropPress={() => setOpen(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  row: { height: 50, flexDirection: 'row', alignItems: 'center' },
  label: { width: 120, fontSize: 14, color: '#111' },
  choice: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  value: { fontSize: 14, color: '#111' },
  placeholder: { fontSize: 14, color: '#969696' },
});
