/*
 * Turns the format into columns of texts, shows each on a wheel and returns the selected texts.
 * `handleData` builds the columns and starting rows, `held` remembers what was turned, and
 * `cappedColumns` combines both with `maxDate` on each drawing. The wheels, the next turn and
 * `confirm` all read that combined result, not `held.chosen` itself.
 */
import { useMemo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppTheme } from '../../theme';
import { nowText } from '../shared/dates/calendar';
import { cappedColumns, handleData } from '../shared/dates/dateTimeColumns';
import { Wheel } from '../shared/dates/Wheel';
import { ConfirmModalBottom, type ConfirmModalBottomProps } from './ConfirmModalBottom';

type Props = Omit<ConfirmModalBottomProps, 'onConfirm' | 'onCancel'> & {
  format?: string;
  defaultTime?: string;
  maxDate?: string;
  itemHeight?: number;
  itemNumber?: number;
  viewContainer?: StyleProp<ViewStyle>;
  /** Receives the chosen texts in the order of the columns. */
  confirm?: (choice: { value: string[] }) => void;
  cancel?: () => void;
  /** After every confirm and cancel: the caller hides the picker here. */
  onBackdropPress?: () => void;
};

/** Date and time on text wheels, one for each field of the format. */
export function DateTimePicker({
  format = 'YYYY-MM-DD HH:mm:ss',
  defaultTime,
  maxDate,
  itemHeight = 52,
  itemNumber = 5,
  viewContainer,
  confirm,
  cancel,
  onBackdropPress,
  ...sheet
}: Props) {
  // Memoized so that the current time isn't read again while `defaultTime` stays the same. Read
  // afresh on every drawing, it could change `defaults` and reset the wheels while the user turns
  // them.
  const preset = useMemo(() => defaultTime || nowText(), [defaultTime]);
  const data = useMemo(() => handleData({ format, defaultTime: preset, maxDate }), [format, preset, maxDate]);
  const defaults = useMemo(() => data.columns.map((entries, place) => entries[data.indexs[place]]), [data]);

  // Each opening starts at the defaults, so what was turned before a cancel is forgotten.
  const [held, setHeld] = useState({ defaults, visible: sheet.visible, chosen: defaults });
  // `defaults` is compared by identity, which works because it is memoized. Setting state here
  // while drawing ends after one extra pass, as both fields then match.
  if (held.defaults !== defaults || held.visible !== sheet.visible) setHeld({ defaults, visible: sheet.visible, chosen: defaults });
  const shown = cappedColumns(data.columns, held.chosen, maxDate);

  const height = itemHeight * itemNumber;
  // The band lies over the middle row: with 5 rows of 52 the wheels are 260 high and the band
  // starts at 2 × 52 = 104.
  const bandTop = Math.floor(itemNumber / 2) * itemHeight;
  return (
    <ConfirmModalBottom
      {...sheet}
      onCancel={() => {
        cancel?.();
        onBackdropPress?.();
      }}
      onConfirm={() => {
        // The choice goes out before the caller is told to hide the picker.
        confirm?.({ value: shown.values });
        onBackdropPress?.();
      }}
    >
      <View style={[styles.wheels, { height }, viewContainer]}>
        {shown.columns.map((entries, place) => (
          <Wheel
            // biome-ignore lint/suspicious/noArrayIndexKey: a column is known by its place
            key={place}
            items={entries}
            index={shown.indexs[place]}
            onChange={(row) => setHeld({ ...held, chosen: shown.values.map((value, i) => (i === place ? entries[row] : value)) })}
            itemHeight={itemHeight}
            height={height}
            itemStyle={(distance) => [styles.text, distance === 0 ? styles.selected : { opacity: distance > 1 ? 0.2 : 0.5 }]}
          />
        ))}
        <View style={[styles.band, { height: itemHeight, top: bandTop }]} />
      </View>
    </ConfirmModalBottom>
  );
}

const styles = StyleSheet.create({
  wheels: { flexDirection: 'row' },
  band: { position: 'absolute', left: 0, right: 0, borderRadius: 12, backgroundColor: 'rgba(0, 0, 0, 0.2)', pointerEvents: 'none' },
  text: { color: '#fff', fontSize: 14 },
  selected: { color: AppTheme.newButtonColor, fontSize: 18, fontWeight: 'bold' },
});
