/*
 * Shows a bottom sheet with one wheel per column and reports one chosen entry from each.
 * `handlyData` prepares the columns, an effect sets the wheels at opening, and turning a wheel
 * changes only the local `selected`. The caller hears of the choice through `confirm`, when the
 * confirm text is pressed. Confirm, cancel and backdrop all finish with `onBackdropPress`, where
 * the caller hides the sheet.
 */
import { memo, useEffect, useMemo, useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { Wheel } from '../shared/dates/Wheel';
import { BottomSheet, type BottomSheetProps } from './BottomSheet';
import { labelOf, type PickerItem, type PickerResult, pickerResult } from './pickerItems';
import { SheetHeader } from './SheetHeader';

type Format = (item: PickerItem) => PickerItem | undefined;

type Props = Omit<BottomSheetProps, 'children'> & {
  columns?: PickerItem[][];
  confirm?: (result: PickerResult<number[]>) => void;
  cancel?: () => void;
  viewContainer?: StyleProp<ViewStyle>;
  itemHeight?: number;
  itemNumber?: number;
  keyName?: string;
  valueName?: string;
  /**
   * One row per column; a missing one counts as 0. Keep the same array between renders: a new one,
   * even with equal numbers, sets the wheels back while the sheet is visible. The same holds for
   * `columns` and `format`.
   */
  defaultIndex?: number[];
  /** A change sets the wheels back to `defaultIndex`. */
  defaultTime?: unknown;
  cancelText?: string;
  confirmText?: string;
  /** Rewrites every entry; entries that become empty are left out. */
  format?: Format;
};

/** The columns to draw; the caller's own are left alone. */
export function handlyData(columns: PickerItem[][] = [], format?: unknown): PickerItem[][] {
  // Returning the very same array keeps its identity, on which the memo and the effect in
  // `MultiPicker` depend.
  if (typeof format !== 'function') return columns;
  // Rows are counted after the empty entries are gone: if the second of three is dropped, index 1
  // means the former third.
  return columns.map((column) => column.map((item) => (format as Format)(item)).filter((item): item is PickerItem => !!item));
}

/** One wheel for each column, with a cancel and a confirm text. */
export const MultiPicker = memo(function MultiPicker(props: Props) {
  const { columns, confirm, cancel, viewContainer, itemHeight = 48, itemNumber = 5, keyName = 'name', valueName = 'id', ...others } = props;
  const { defaultIndex, defaultTime, cancelText, confirmText, format, visible = false, onBackdropPress, ...rest } = others;
  const { t } = useI18nFormat();
  const entries = useMemo(() => handlyData(columns, format), [columns, format]);
  const [selected, setSelected] = useState<number[]>([]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new time or row height sets the wheels back too
  useEffect(() => {
    // Runs at each opening, so a choice left by cancelling is not kept for the next one.
    if (visible) setSelected(entries.map((_, column) => defaultIndex?.[column] ?? 0));
  }, [visible, defaultIndex, entries, defaultTime, itemHeight]);

  // Builds a handler that runs the action first and then asks the caller to close.
  // `onBackdropPress` therefore also follows a confirmed choice and cannot be read as a cancel.
  const leave = (action?: () => void) => () => {
    action?.();
    onBackdropPress?.();
  };
  // `selected` is empty until the effect has run and may be shorter than new columns; the gaps are
  // filled with 0, so each wheel has an index.
  const indexes = entries.map((_, column) => selected[column] ?? 0);
  const choose = () => {
    // A column without entries puts undefined in its place, so the items stay in step with the
    // columns.
    const items = entries.map((column, place) => column[indexes[place]]);
    confirm?.({ ...pickerResult(items, keyName, valueName), index: indexes });
  };
  return (
    <BottomSheet {...rest} visible={visible} onBackdropPress={leave(cancel)}>
      <SheetHeader
        cancelText={cancelText || t('base.cancelTxt')}
        confirmText={confirmText || t('base.okTxt')}
        onCancel={leave(cancel)}
        onConfirm={leave(choose)}
        style={styles.header}
        cancelStyle={styles.cancel}
        confirmStyle={styles.confirm}
      />
      <View style={[styles.wheels, { height: itemHeight * itemNumber }, viewContainer]}>
        {entries.map((column, place) => (
          <Wheel
            // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place
            key={place}
            items={column.map((item) => labelOf(item, keyName))}
            index={indexes[place]}
            onChange={(row) => setSelected(indexes.map((held, other) => (other === place ? row : held)))}
            itemHeight={itemHeight}
            height={itemHeight * itemNumber}
            renderItem={(row, isSelected) => {
              const item = column[row];
              return (
                <>
                  <Text style={[styles.text, isSelected && styles.selected]}>{labelOf(item, keyName)}</Text>
                  {typeof item === 'object' && !!item.desc && <Text style={styles.desc}>{String(item.desc)}</Text>}
                </>
              );
            }}
          />
        ))}
      </View>
    </BottomSheet>
  );
});

const styles = StyleSheet.create({
  header: { height: 60, borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: '#efefef' },
  cancel: { fontSize: 14, color: '#646464' },
  confirm: { fontSize: 14, color: '#674DA1' },
  wheels: { flexDirection: 'row', backgroundColor: '#ffffff' },
  text: { fontSize: 14, color: '#999999', textAlign: 'center' },
  selected: { fontWeight: 'bold', color: '#323232' },
  desc: { fontSize: 12, color: '#999999', textAlign: 'center' },
});
