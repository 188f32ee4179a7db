/*
 * Shows two time wheels and reports the whole range whenever one of them moves. The opening times
 * are fixed at the first render and only set where the wheels start; the running range lives in a
 * ref that both wheels write to. Row height and band position come from the same constants, so
 * that the band stays level with a row.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';
import { twoDigits } from '../../base/numbers';
import { useI18nFormat } from '../../i18n';
import { Timepicker } from '../classic/Timepicker';
import { lookStyles } from './colors';
import { useLook } from './look';
import { Text } from './Text';

/** As "08:05". */
export type TimeRange = { startTime: string; endTime: string };

type Props = {
  /** Taken once. */
  defaultValue?: Partial<TimeRange>;
  /** After each move, with both times. A time whose wheels were not moved is the text that was handed in. */
  onChange: (range: TimeRange) => void;
};

const SIDES = ['startTime', 'endTime'] as const;
const ROW = { classic: 45, new: 48 };
/**
 * The new look's band is taller than a row and so is centred on the third one: 2.5 * 48 - 56 / 2 =
 * 92 from the top, with its middle at 120. The classic band is the third row itself, from 90 to
 * 135.
 */
const BAND = 56;

/** Start and end of a daily range on wheels side by side. Whether they make sense is the caller's to judge. */
export function TimeRangePicker({ defaultValue, onChange }: Props) {
  const { t } = useI18nFormat();
  const look = useLook();
  const styles = useStyles();
  // A missing time becomes '', which splits into '' for the hours and undefined for the minutes.
  const [opening] = useState({ startTime: defaultValue?.startTime ?? '', endTime: defaultValue?.endTime ?? '' });
  // Holds the latest of both times without a render. If the moves were merged into `opening`
  // instead, moving the end would undo an earlier move of the start.
  const range = useRef(opening);
  const nameOf = (side: keyof TimeRange) => t(`directConnection.quickSetting.${side}`);
  const wheelStyles = { pickerItemContainer: { height: ROW[look] }, pickerItem: styles.item, selectedPickerItem: styles.selected };
  return (
    <View style={styles.frame}>
      <View style={styles.sides}>
        {SIDES.map((side) => (
          <Text key={side} style={styles.label}>
            {nameOf(side)}
          </Text>
        ))}
      </View>
      <View style={styles.sides}>
        <View style={styles.band} />
        {SIDES.map((side) => (
          <View key={side} style={styles.side}>
            <Timepicker
              name={nameOf(side)}
              initialHours={opening[side].split(':')[0]}
              initialMinutes={opening[side].split(':')[1]}
              styles={wheelStyles}
              onDurationChange={({ hours, minutes }) => {
                // A new object each time, so a range handed out earlier does not change. Hours 8
                // and minutes 5 become "08:05".
                range.current = { ...range.current, [side]: [hours, minutes].map(twoDigits).join(':') };
                onChange(range.current);
              }}
            />
          </View>
        ))}
      </View>
    </View>
  );
}

const useStyles = lookStyles((colors, look) => {
  const isNew = look === 'new';
  return {
    frame: isNew ? { gap: 8 } : { gap: 8, padding: 16, borderRadius: 12, backgroundColor: 'rgba(255, 255, 255, 0.65)' },
    sides: { flexDirection: 'row' },
    side: { flex: 1, paddingHorizontal: 24 },
    label: { flex: 1, textAlign: 'center', ...(isNew ? { fontSize: 16, fontWeight: '600' } : { fontSize: 12, color: '#969696' }) },
    item: { fontSize: isNew ? 14 : 16, color: isNew ? colors.hint : colors.label },
    selected: isNew ? { fontSize: 18, color: colors.accent } : { fontSize: 22, fontWeight: 'bold', color: colors.text },
    band: {
      position: 'absolute',
      left: 0,
      right: 0,
      ...(isNew
        ? { top: 2.5 * ROW.new - BAND / 2, height: BAND, borderRadius: 12, backgroundColor: '#18191B' }
        : { top: 2 * ROW.classic, height: ROW.classic, borderTopWidth: 1, borderBottomWidth: 1, borderColor: '#EAEAEA' }),
    },
  };
});
