/*
 * Lets the user pick a year, month or day on side-by-side wheels. The state is one row number for
 * each column; the lists on the wheels and the chosen day are worked out from those numbers and
 * the limits. A turned wheel passes through `turn`, which stores the new places and then reports
 * the day to `onDateChange`. A parent can also read or move the choice through the ref handle,
 * which reports nothing back.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { twoDigits } from '../../../base/numbers';
import { useI18nFormat } from '../../../i18n';
import { dayText, toDay, today, toLocalDate } from './calendar';
import {
  type DateWheelColumn,
  type DateWheelPlaces,
  dateWheelFormat,
  dateWheelLists,
  dateWheelPlaces,
  selectedDay,
  turnDateWheel,
} from './dateWheelPlaces';
import { Wheel } from './Wheel';

type DateInput = Date | string | number | null;

export type DateWheelHandle = {
  getSelectedDate: () => Date;
  getFormattedDate: () => string;
  /** The choice as "YYYY", "YYYY-MM" or "YYYY-MM-DD", by the wheel's format. */
  getDateYMD: () => string;
  /**
   * Goes to today when no date is given.
   */
  setDate: (date?: DateInput) => void;
  /**
   * Returns to the `value` prop as it is now, not as it was at first.
   */
  reset: () => void;
};

type Props = {
  ref?: Ref<DateWheelHandle>;
  /** The day selected at first. */
  value?: DateInput;
  /** Null: no limit. */
  minDate?: DateInput;
  /**
   * Left out, the limit is today; only an explicit null lifts it.
   */
  maxDate?: DateInput;
  /**
   * Decides which columns appear and how `getDateYMD` writes the choice.
   */
  format?: string;
  onDateChange?: (date: Date) => void;
  height?: number;
  itemHeight?: number;
  yearRange?: { start: number; end: number };
  isClassic?: boolean;
  style?: StyleProp<ViewStyle>;
  columnStyle?: StyleProp<ViewStyle>;
  itemStyle?: StyleProp<ViewStyle>;
  selectedItemStyle?: StyleProp<ViewStyle>;
  selectedLabelStyle?: StyleProp<TextStyle>;
};

const LABELS: Record<DateWheelColumn, string> = { year: 'past.year', month: 'past.month', day: 'past.day' };

/** A calendar on wheels: only days that exist and lie within the limits can be chosen. */
export function DateWheel({
  ref,
  value,
  minDate = '2000-01-01',
  maxDate,
  format = 'YYYY-MM-DD',
  onDateChange,
  height = 250,
  itemHeight = 56,
  yearRange,
  isClassic = false,
  style,
  columnStyle,
  itemStyle,
  selectedItemStyle,
  selectedLabelStyle,
}: Props) {
  const { t } = useI18nFormat();
  const limits = { min: toDay(minDate), max: maxDate === undefined ? today() : toDay(maxDate), yearRange };
  const placesOf = (date: DateInput | undefined) => dateWheelPlaces(limits, toDay(date) ?? today());
  // `value` counts only at the first drawing; a later change moves no wheel until `reset` is
  // called.
  const [places, setPlaces] = useState(() => placesOf(value));
  // The places as of the last move, ahead of the drawn state. Several wheels may stop one after
  // the other, and a parent may read the date right after a turn, so both must build on this and
  // not on `places`.
  const latest = useRef(places);

  const { columns, textOf } = dateWheelFormat(format);
  // Depends on the places as well as the limits, since the month and year decide how many days
  // there are: 29 for February 2024, 28 for 2023.
  const lists = dateWheelLists(limits, places);
  const chosen = () => selectedDay(limits, latest.current) ?? today();
  const move = (next: DateWheelPlaces) => {
    latest.current = next;
    setPlaces(next);
  };
  // Without a dependency list the handle is renewed at each drawing, so its methods see the
  // current limits, format and `value`.
  useImperativeHandle(ref, () => ({
    getSelectedDate: () => toLocalDate(chosen()),
    getFormattedDate: () => dayText(chosen()),
    getDateYMD: () => textOf(chosen()),
    setDate: (date) => move(placesOf(date)),
    reset: () => move(placesOf(value)),
  }));

  const turn = (column: DateWheelColumn, place: number) => {
    // Must come before the report: `chosen` reads the ref that `move` has just set.
    move(turnDateWheel(limits, latest.current, column, place));
    onDateChange?.(toLocalDate(chosen()));
  };
  const selectedText = isClassic ? styles.classicText : styles.selectedText;
  // Centres the band: with the defaults, (250 - 56) / 2 = 97 from the top. `Wheel` puts a space of
  // the same height above its first row, so the selected row rests on the band.
  const band = { height: itemHeight, top: (height - itemHeight) / 2 };
  return (
    <View style={[styles.wheel, { height }, style]}>
      <View style={[styles.band, isClassic ? styles.classicBand : styles.darkBand, band, selectedItemStyle]} />
      {columns.map((column) => (
        <Wheel
          key={column}
          label={t(LABELS[column])}
          items={lists[column].map(twoDigits)}
          index={places[column]}
          onChange={(place) => turn(column, place)}
          itemHeight={itemHeight}
          height={height}
          itemStyle={(distance) => (distance ? styles.text : [styles.text, selectedText, selectedLabelStyle])}
          rowStyle={itemStyle}
          style={columnStyle}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  wheel: { flexDirection: 'row', borderRadius: 8, overflow: 'hidden' },
  band: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
  darkBand: { borderRadius: 12, backgroundColor: '#18191B' },
  classicBand: { borderWidth: 1, borderColor: '#EFEFEF' },
  text: { color: 'rgba(127, 132, 137, 0.5)', fontSize: 14 },
  selectedText: { color: '#BB80FF', fontSize: 18, fontWeight: '600' },
  classicText: { color: '#111111', fontSize: 18, fontWeight: '600' },
});
