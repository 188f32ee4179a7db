/*
 * Shows dates in a filter panel as pressable texts that open a date picker, either one date or a
 * start and an end. The look passed in supplies both the picker component and the styles, so the
 * logic here serves panels of different design. The values stay with the owner: a confirmed date
 * goes up through onChange and shows once it comes back as a prop.
 */
import { type ComponentType, useState } from 'react';
import { type StyleProp, Text, type TextStyle, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { userInfo } from '../../base/records';
import { useI18nFormat } from '../../i18n';
import { dayText, formatDateString, today } from '../shared/dates/calendar';

type PickerProps = {
  visible: boolean;
  format?: string;
  defaultTime?: string;
  minDate?: string;
  maxDate?: string;
  confirm?: (choice: { value: string[] }) => void;
  onBackdropPress?: () => void;
};

export type DateInputLook = {
  Picker: ComponentType<PickerProps>;
  styles: Record<'row' | 'field', StyleProp<ViewStyle>> & Record<'text' | 'placeholder' | 'separator', StyleProp<TextStyle>>;
};

type FieldProps = {
  look: DateInputLook;
  value?: string;
  placeholder: string;
  min?: string;
  max?: string;
  onChange: (date: string) => void;
};

/**
 * Lower limit where no min is given or where it is empty, as for the end of a range without a
 * start.
 */
const FIRST_DAY = '2000-01-01';

function DateInput({ look: { Picker, styles }, value = '', placeholder, min, max, onChange }: FieldProps) {
  // Each input keeps its own flag, so the two pickers of a range open independently.
  const [isOpen, setOpen] = useState(false);
  // The same pattern formats the text and is handed to the picker. An empty user setting falls
  // back to year, month, day.
  const pattern = userInfo.dateType || 'YYYY-MM-DD';
  return (
    <>
      <TouchableOpacity accessibilityRole="button" onPress={() => setOpen(true)} style={styles.field}>
        <Text numberOfLines={1} style={value ? styles.text : styles.placeholder}>
          {value ? formatDateString(value, 'day', pattern) : placeholder}
        </Text>
      </TouchableOpacity>
      <Picker
        visible={isOpen}
        format={pattern}
        defaultTime={value || undefined}
        minDate={min || FIRST_DAY}
        maxDate={max || dayText(today())}
        confirm={({ value: parts }) => onChange(parts.join('-'))}
        onBackdropPress={() => setOpen(false)}
      />
    </>
  );
}

export type RangeDateInputProps = { value?: string[]; placeholder?: string[]; seperator?: string; onChange?: (range: string[]) => void };

/** Start and end of a period in a filter panel. Neither can pass the other. */
export function RangeDateInput({ look, value = [], placeholder, seperator, onChange }: RangeDateInputProps & { look: DateInputLook }) {
  const { t } = useI18nFormat();
  // Missing ends become '', which shows the placeholder and lifts the limit on the other field.
  // Choosing a start first tells ['2024-05-01']; choosing an end first tells ['', '2024-05-31'],
  // and that length of 2 makes a later start keep the end.
  const [start = '', end = ''] = value;
  const hints = placeholder ?? [t('starttime'), t('endtime')];
  return (
    <View style={look.styles.row}>
      <DateInput
        look={look}
        value={start}
        placeholder={hints[0]}
        max={end}
        onChange={(date) => onChange?.(value.length > 1 ? [date, end] : [date])}
      />
      <Text style={look.styles.separator}>{seperator ?? t('toText')}</Text>
      <DateInput look={look} value={end} placeholder={hints[1]} min={start} onChange={(date) => onChange?.([start, date])} />
    </View>
  );
}

export type SingleDateInputProps = { value?: string; placeholder?: string; onChange?: (date: string) => void };

/** One date in a filter panel. */
export function SingleDateInput({ look, value, placeholder, onChange }: SingleDateInputProps & { look: DateInputLook }) {
  // No limits are passed on, so the choice runs from FIRST_DAY to today.
  const { t } = useI18nFormat();
  return (
    <View style={look.styles.row}>
      <DateInput look={look} value={value} placeholder={placeholder ?? t('starttime')} onChange={(date) => onChange?.(date)} />
    </View>
  );
}
