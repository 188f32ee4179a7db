import { useState } from 'react';
import { Keyboard } from 'react-native';
import { DatePicker } from '../../newui/DatePicker';
import { DateTimePicker } from '../../newui/DateTimePicker';
import { formatDateString } from '../../shared/dates/calendar';
import type { FormRule } from '../rules/types';
import type { FieldLayout } from './FieldFrame';
import { ValueField } from './ValueField';

type Props = {
  title?: string;
  rules?: FormRule[];
  /** "YYYY-MM-DD", whatever the field shows. */
  value?: string | null;
  onChange?: (date: string) => void;
  /** The pattern in which the date is shown, such as the user's own. */
  valueFormat?: string;
  /** The order of the wheels. */
  formatTime?: string;
  minDate?: string;
  /** "specificTime" picks a time too. */
  detailType?: string;
  disabled?: boolean;
  readOnly?: boolean;
  error?: string;
  /** The field is a row in both; between the labelled fields of a vertical form it keeps their distance. */
  layout?: FieldLayout;
};

const apart = { marginTop: 24 };

/** A date that is chosen on a wheel. */
export function DateField({
  title,
  rules,
  value,
  onChange,
  valueFormat,
  formatTime = 'YYYY-MM-DD',
  minDate,
  detailType,
  disabled = false,
  readOnly = false,
  error,
  layout,
}: Props) {
  const [isOpen, setOpen] = useState(false);
  const Wheels = detailType === 'specificTime' ? DateTimePicker : DatePicker;
  const text = value && valueFormat ? formatDateString(value, 'day', valueFormat) || value : value;
  return (
    <>
      <ValueField
        layout="horizontal"
        style={layout === 'vertical' && apart}
        title={title}
        rules={rules}
        error={error}
        text={text ?? ''}
        textStyle={[!!text && { color: '#fff' }, readOnly && { color: 'rgba(127, 132, 137, 0.6)' }]}
        isLocked={disabled || readOnly}
        onPress={() => {
          Keyboard.dismiss();
          setOpen(true);
        }}
      />
      <Wheels
        visible={isOpen}
        format={formatTime}
        minDate={minDate}
        defaultTime={value || undefined}
        confirm={({ value: parts }) => onChange?.(parts.join('-'))}
        cancel={() => setOpen(false)}
        onBackdropPress={() => setOpen(false)}
      />
    </>
  );
}
