/*
 * Shows a sheet with one wheel for each field of a date-time format. handleData turns the format
 * and the starting time into columns with an opening entry each, and these entries seed the chosen
 * state. On each render cappedColumns combines that state with the limits, and its result feeds
 * the wheels, the next change and the confirm.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { memo, useEffect, useMemo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { getColorWithOpacity } from '../../theme/style';
import { nowText } from '../shared/dates/calendar';
import { cappedColumns, handleData } from '../shared/dates/dateTimeColumns';
import { BottomSheet, type BottomSheetProps } from './BottomSheet';
import { ColumnPicker } from './ColumnPicker';
import { SheetHeader } from './SheetHeader';

type Props = Omit<BottomSheetProps, 'children'> & {
  /** Date fields, time fields, or both with a space between them. */
  format?: string;
  /**
   * When missing or empty, the time at which the component was mounted is used.
   */
  defaultTime?: string;
  maxDate?: string;
  minDate?: string;
  /**
   * An odd number centres the band: 5 rows of 52 make 260, and the band covers 104 to 156.
   */
  itemNumber?: number;
  itemHeight?: number;
  viewContainer?: StyleProp<ViewStyle>;
  cancelText?: string;
  confirmText?: string;
  /** Receives the chosen entry of each wheel. */
  confirm?: (choice: { value: string[] }) => void;
  cancel?: () => void;
};

/** Date and time, each field on a wheel of its own. */
export const DateTimeWheel = memo(function DateTimeWheel(props: Props) {
  const {
    format = 'YYYY-MM-DD HH:mm:ss',
    defaultTime,
    maxDate,
    minDate,
    itemNumber = 5,
    itemHeight = 52,
    viewContainer,
    ...others
  } = props;
  const { cancelText, confirmText, confirm, cancel, onBackdropPress, ...rest } = others;
  const { t } = useI18nFormat();
  // Passing the function itself makes React call it at mount only. A fresh time on each render
  // would rebuild the columns and throw away the user's choice.
  const [created] = useState(nowText);
  // The memo keeps opening the same array between renders. Without it the effect below would run
  // after each render, set a new array and so render again without end.
  const { columns, opening } = useMemo(() => {
    const built = handleData({ format, defaultTime: defaultTime || created, yearRange: [-30, 30] });
    // An index of 1 in the column 01, 02, 03 opens that wheel at 02.
    return { columns: built.columns, opening: built.columns.map((column, place) => column[built.indexs[place]]) };
  }, [format, defaultTime, created]);
  const [chosen, setChosen] = useState(opening);
  useEffect(() => setChosen(opening), [opening]);

  // Derived rather than stored, so new limits count from the next render. A change starts from
  // shown.values and replaces only the entry at its own place.
  const shown = cappedColumns(columns, chosen, maxDate, minDate);
  // The state outlives a closed sheet that stays mounted, so leaving restores the opening entries
  // for the next time. A confirm closes without this reset.
  const leave = () => {
    setChosen(opening);
    onBackdropPress?.();
  };
  return (
    <BottomSheet {...rest} onBackdropPress={leave}>
      <SheetHeader
        cancelText={cancelText || t('cancel')}
        confirmText={confirmText || t('sure')}
        onCancel={() => {
          cancel?.();
          leave();
        }}
        onConfirm={() => {
          confirm?.({ value: shown.values });
          onBackdropPress?.();
        }}
      />
      <View style={[{ height: itemHeight * itemNumber }, viewContainer]}>
        <LinearGradient colors={[AppTheme.whiteColor, AppTheme.gapColor, AppTheme.whiteColor]} style={styles.wheels}>
          {shown.columns.map((column, place) => (
            <ColumnPicker
              // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place
              key={place}
              defaultColumn={column}
              columnIndex={place}
              itemHeight={itemHeight}
              itemNumber={itemNumber}
              defaultIndex={shown.indexs[place]}
              onChange={({ value }) => setChosen(shown.values.map((entry, other) => (other === place ? value.val : entry)))}
            />
          ))}
        </LinearGradient>
        <View style={[styles.band, { height: itemHeight, top: Math.floor(itemNumber / 2) * itemHeight }]} />
      </View>
    </BottomSheet>
  );
});

/**
 * The band lies over the wheels and must let touches through, or the middle row could not be
 * dragged.
 */
const styles = StyleSheet.create({
  wheels: { flex: 1, flexDirection: 'row' },
  band: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none', backgroundColor: getColorWithOpacity(AppTheme.buttonColor, 0.1) },
});
