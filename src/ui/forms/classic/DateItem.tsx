import { type ReactNode, useState } from 'react';
import { Keyboard } from 'react-native';
import { DatePicker } from '../../classic/DatePicker';
import { formatDateString } from '../../shared/dates/calendar';
import { CalendarGlyph } from '../../shared/icons/glyphs';
import { DateTimePicker } from './DateTimePicker';
import type { ItemProps } from './ItemRow';
import { ValueRow } from './ValueRow';

export type DateItemProps = ItemProps & {
  /** "date"; anything else is a time of day. */
  type?: string;
  /** "specificTime" has a wheel for each field of the format, another picker only dates. */
  detailType?: string;
  /** The order of the wheels. */
  formatTime?: string;
  /** The pattern in which the row shows its date. */
  valueFormat?: string;
  minDate?: string;
  /** "YYYY-MM-DD" or "HH:mm", whatever the row shows. */
  value?: string | null;
  placeholder?: string;
  suffix?: ReactNode;
  onChange?: (value: string) => void;
};

/** A date or a time of day, chosen on a wheel. */
export function DateItem({ type, detailType, formatTime, valueFormat, minDate, value, suffix, onChange, ...row }: DateItemProps) {
  const [isOpen, setOpen] = useState(false);
  const isDate = type === 'date';
  const Wheels = detailType === 'specificTime' ? DateTimePicker : DatePicker;
  const text = (value && valueFormat && formatDateString(value, 'day', valueFormat)) || value || '';
  const close = () => setOpen(false);
  return (
    <>
      <ValueRow
        {...row}
        kind="date"
        states={[isOpen && 'focus']}
        text={text}
        isShowing={isOpen || !!value}
        isGreyed={row.readOnly}
        suffix={suffix ?? <CalendarGlyph />}
        onPress={() => {
          Keyboard.dismiss();
          setOpen(true);
        }}
      />
      <Wheels
        visible={isOpen}
        format={formatTime ?? (isDate ? 'YYYY-MM-DD' : 'HH:mm')}
        minDate={minDate}
        defaultTime={value || undefined}
        confirm={({ value: parts }) => onChange?.(parts.join(isDate ? '-' : ':'))}
        cancel={close}
        onBackdropPress={close}
      />
    </>
  );
}
