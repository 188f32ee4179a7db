import type { ComponentProps } from 'react';
import { useI18nFormat } from '../../../i18n';
import { DateTimeWheel } from '../../classic/DateTimeWheel';
import { daysInMonth } from '../../shared/dates/calendar';

type Props = ComponentProps<typeof DateTimeWheel>;

/** The day wheel goes up to 31 in every month: what is confirmed is a day that exists. */
export function existingDay(format: string, values: string[]) {
  if (!['YYYY', 'MM', 'DD'].every((token) => format.includes(token))) return values;
  const [year, month, day, ...time] = values;
  const last = daysInMonth(Number(year), Number(month));
  return [year, month, Number(day) > last ? String(last) : day, ...time];
}

/** Date and time on one wheel for each field. It sets no lower limit. */
export function DateTimePicker({ format = 'YYYY-MM-DD HH:mm:ss', minDate: _none, cancelText, confirmText, confirm, ...wheels }: Props) {
  const { t } = useI18nFormat();
  return (
    <DateTimeWheel
      {...wheels}
      format={format}
      cancelText={cancelText || t('base.cancelTxt')}
      confirmText={confirmText || t('base.okTxt')}
      confirm={({ value }) => confirm?.({ value: existingDay(format, value) })}
    />
  );
}
