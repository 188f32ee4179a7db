/*
 * Puts the calendar wheel in the confirm sheet and hands the result out in pieces. The wheel keeps
 * the turned date to itself; it is read through the ref only at confirm, so a cancel reports no
 * date. Dots in `format` become dashes before the wheel gets it.
 */
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { dayText, today } from '../shared/dates/calendar';
import { DateWheel, type DateWheelHandle } from '../shared/dates/DateWheel';
import { ConfirmModalBottom } from './ConfirmModalBottom';

export type DatePickerProps = {
  visible: boolean;
  format?: string;
  defaultTime?: string;
  maxDate?: Date | string | null;
  minDate?: Date | string;
  /**
   * Also picks the sheet's padding and gives the wheel a height of 200 with rows of 44.
   */
  fullScreen?: boolean;
  /** Receives the chosen date's parts, year first. */
  confirm?: (choice: { value: string[] }) => void;
  cancel?: () => void;
  /** After every confirm and cancel: the caller hides the picker here. */
  onBackdropPress?: () => void;
};

/** Chooses a date, a month or a year on the calendar wheel. */
export function DatePicker(props: DatePickerProps) {
  const { visible, format = 'YYYY-MM-DD', defaultTime, maxDate, minDate, fullScreen = false, confirm, cancel, onBackdropPress } = props;
  const wheel = useRef<DateWheelHandle>(null);
  return (
    <ConfirmModalBottom
      visible={visible}
      fullScreen={fullScreen}
      contentBackgroundColors={['#22272D']}
      contentStyleOuter={fullScreen ? styles.fullScreen : styles.sheet}
      onCancel={() => {
        cancel?.();
        onBackdropPress?.();
      }}
      onConfirm={() => {
        // "2024-03-05" comes out as ["2024", "03", "05"]. If the wheel is not mounted there is no
        // value and `confirm` is skipped, but the caller is still told to hide the picker.
        const value = wheel.current?.getDateYMD().split('-');
        if (value) confirm?.({ value });
        onBackdropPress?.();
      }}
    >
      <DateWheel
        ref={wheel}
        value={defaultTime || dayText(today())}
        format={format.replaceAll('.', '-')}
        maxDate={maxDate || undefined}
        minDate={minDate || undefined}
        {...(fullScreen && { height: 200, itemHeight: 44 })}
      />
    </ConfirmModalBottom>
  );
}

const styles = StyleSheet.create({
  sheet: { paddingTop: 36, paddingHorizontal: 36 },
  fullScreen: { paddingTop: 20, paddingHorizontal: 100 },
});
