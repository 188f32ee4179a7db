/*
 * Shows one column of strings on a shared wheel and tags each change with the column's place, so a
 * parent with several columns can tell them apart. It keeps no state of its own: the chosen index
 * comes in as a prop and each change goes out through the callback.
 */
import { StyleSheet } from 'react-native';
import { Wheel } from '../shared/dates/Wheel';

type Props = {
  defaultColumn?: string[];
  /** The column's place in its picker, handed back with each change. */
  columnIndex: number;
  itemHeight?: number;
  /**
   * Rows in view: the wheel's height is this times itemHeight, so the defaults give 5 * 52 = 260.
   */
  itemNumber?: number;
  defaultIndex?: number;
  onChange: (change: { index: number; value: { index: number; val: string } }) => void;
  label?: string;
};

/** One wheel of the date-time picker. */
export function ColumnPicker({
  defaultColumn = [],
  columnIndex,
  itemHeight = 52,
  itemNumber = 5,
  defaultIndex = 0,
  onChange,
  label,
}: Props) {
  return (
    <Wheel
      items={defaultColumn}
      index={defaultIndex}
      onChange={(index) => onChange({ index: columnIndex, value: { index, val: defaultColumn[index] } })}
      itemHeight={itemHeight}
      height={itemHeight * itemNumber}
      itemStyle={(distance) => (distance ? styles.text : styles.selected)}
      label={label}
    />
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 14, color: '#999999' },
  selected: { fontSize: 14, color: '#676CC4', fontWeight: 'bold' },
});
