/*
 * Lets the user pick a time of day on two wheels, one for hours and one for minutes. The chosen
 * time is state of this component, started from the initial props and then changed by the wheels
 * alone. Each change updates that state and is reported to the caller with both parts, so the
 * caller need not combine them.
 */
import { type ComponentType, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { twoDigits } from '../../base/numbers';
import { useI18nFormat } from '../../i18n';
import { Wheel } from '../shared/dates/Wheel';

type Duration = { hours: number; minutes: number; seconds: number };
type Styles = {
  theme?: 'light' | 'dark';
  pickerContainer?: StyleProp<ViewStyle>;
  pickerItem?: StyleProp<TextStyle>;
  pickerItemContainer?: StyleProp<ViewStyle>;
  pickerLabel?: StyleProp<TextStyle>;
  pickerLabelContainer?: StyleProp<ViewStyle>;
  selectedPickerItem?: StyleProp<TextStyle>;
  selectedPickerItemContainer?: StyleProp<ViewStyle>;
};
type Props = {
  /** What the time is, for a screen reader: a page may have two. */
  name?: string;
  /** Each newly settled time of day. */
  onDurationChange?: (duration: Duration) => void;
  /**
   * Read on the first render only; a later change does not move the wheel. To start from another
   * time, the caller must remount the component with a new `key`.
   */
  initialHours?: number | string;
  initialMinutes?: number | string;
  hourLabel?: string;
  minuteLabel?: string;
  /** Rows above and below the selected one. */
  padWithNItems?: number;
  styles?: Styles;
  hideSeconds?: boolean;
  disableInfiniteScroll?: boolean;
  LinearGradient?: ComponentType<never>;
  eadgeOpacity?: unknown;
};

/**
 * Each entry's index equals its number, so a wheel index can be stored as the hour or minute
 * without parsing. The hours are the first 24 entries, '00' to '23'.
 */
const ENTRIES = Array.from({ length: 60 }, (_, entry) => twoDigits(entry));
const HOURS = ENTRIES.slice(0, 24);
const ROW = 50;

/** Hours and minutes on two wheels. */
export function Timepicker({
  name,
  onDurationChange,
  initialHours = 0,
  initialMinutes = 0,
  hourLabel,
  minuteLabel,
  padWithNItems = 2,
  styles: look = {},
}: Props) {
  const { t } = useI18nFormat();
  // Texts are accepted too: '08' becomes 8, and anything that is not a number becomes 0.
  const [time, setTime] = useState({ hours: Number(initialHours) || 0, minutes: Number(initialMinutes) || 0 });
  const { height: itemHeight = ROW } = StyleSheet.flatten(look.pickerItemContainer) ?? {};
  // The row height comes from the caller's item style, so wheels and band agree with it. A
  // percentage such as '20%' turns into NaN and falls back to 50, as does 0.
  const row = Number(itemHeight) || ROW;
  const color = { color: look.theme === 'dark' ? '#ffffff' : '#111111' };
  // Builds one column. The selected row (distance 0) gets `selectedPickerItem`, its neighbours an
  // opacity of 0.5 and rows further away 0.2.
  const wheel = (part: 'hours' | 'minutes', items: string[], label?: string) => (
    <View style={styles.column}>
      <Wheel
        items={items}
        index={time[part]}
        onChange={(entry) => {
          // Copies the other part from the current time, so turning the minutes keeps the hours.
          const next = { ...time, [part]: entry };
          setTime(next);
          onDurationChange?.({ ...next, seconds: 0 });
        }}
        itemHeight={row}
        height={row * (2 * padWithNItems + 1)}
        rowStyle={look.pickerItemContainer}
        itemStyle={(distance) => [
          styles.text,
          color,
          look.pickerItem,
          distance ? { opacity: distance > 1 ? 0.2 : 0.5 } : look.selectedPickerItem,
        ]}
        label={[name, label || t(part === 'hours' ? 'base.hour' : 'base.minute')].filter(Boolean).join(', ')}
      />
      {!!label && (
        <View style={look.pickerLabelContainer}>
          <Text style={[color, look.pickerLabel]}>{label}</Text>
        </View>
      )}
    </View>
  );
  // With rows of 50 and a padding of 2, each wheel is 50 * 5 = 250 high and the band starts at
  // 100, behind the middle row. It comes before the wheels so that it is painted under their text.
  return (
    <View style={[styles.row, look.pickerContainer]}>
      <View style={[styles.band, { top: row * padWithNItems, height: row }, look.selectedPickerItemContainer]} />
      {wheel('hours', HOURS, hourLabel)}
      {wheel('minutes', ENTRIES, minuteLabel)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  column: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  band: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
  text: { fontSize: 18 },
});
