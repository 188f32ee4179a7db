/*
 * Draws a read-only row with a label on the left and a value with its unit on the right, plus a
 * copy icon on request. `RowViewWithItem` unpacks a list's `item` into the same props and leaves
 * the drawing to `RowView`.
 */
import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { toastHost } from '../../../base/toast';
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';
import { CopyIcon } from '../../shared/icons/CopyIcon';

export type RowViewProps = {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** Stands before the title, such as a coloured square. */
  prefix?: ReactNode;
  /**
   * Null, an empty text, `false` and 0 read "--", while the text "0" is shown as it is. With the
   * suffix "kW", 5 reads "5 kW" and null reads "-- kW".
   */
  value?: string | number | boolean | null;
  valueStyle?: StyleProp<TextStyle>;
  /** The unit. */
  suffix?: string;
  /**
   * The icon receives the bare `value`, without the unit or the dashes.
   */
  canCopy?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A label and its value. */
export function RowView({ title, titleStyle, prefix, value, valueStyle, suffix, canCopy = false, style }: RowViewProps) {
  return (
    <View style={[styles.row, style]}>
      <View style={styles.left}>
        {prefix}
        <Text style={[styles.title, titleStyle]}>{title}</Text>
      </View>
      <View style={styles.right}>
        <Text style={[styles.value, valueStyle]}>{`${value || '--'}${suffix ? ` ${suffix}` : ''}`}</Text>
        {canCopy && <CopyIcon value={value} color={AppTheme.newLabelColor} onCopied={toastHost.show} />}
      </View>
    </View>
  );
}

/** A row as a list hands it over; members beside `item` win over those in it. */
export const RowViewWithItem = ({ item, ...more }: RowViewProps & { item?: RowViewProps }) => <RowView {...item} {...more} />;

/**
 * The right side takes the free width and keeps at least 40% of the row, so a long title wraps
 * before it squeezes the value out.
 */
const styles = myStyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 10, paddingHorizontal: 16 },
  left: { flexDirection: 'row', alignItems: 'center', minWidth: '20%', flexShrink: 1 },
  title: { color: '#7F8489', fontSize: 14, flexShrink: 1 },
  right: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 4, minWidth: '40%', flex: 1, marginLeft: 20 },
  value: { color: '#fff', fontSize: 14, textAlign: 'right', flexShrink: 1 },
});
