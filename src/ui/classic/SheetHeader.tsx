/*
 * Draws a header with two text buttons and sends their presses through one shared guard. Cancel
 * calls its handler directly from there, while confirm first passes through the wheel hook and
 * then the press hook. Nothing is closed here, so the handlers decide what happens to the sheet.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { AppTheme } from '../../theme';
import { useWheelConfirm } from '../shared/dates/Wheel';
import { DOUBLE_TAP_MS, usePressGuard } from '../shared/press/pressGuard';
import { touchArea } from '../shared/press/touchArea';
import { usePress } from '../shared/press/usePress';

type Props = {
  cancelText: string;
  confirmText: string;
  onCancel: () => void;
  onConfirm: () => void;
  style?: StyleProp<ViewStyle>;
  cancelStyle?: StyleProp<TextStyle>;
  confirmStyle?: StyleProp<TextStyle>;
};

/** The line above the wheels: cancel on the left, confirm on the right. */
export function SheetHeader({ cancelText, confirmText, onCancel, onConfirm, style, cancelStyle, confirmStyle }: Props) {
  // Both buttons use this same guard, so a press on one counts for the other too; two separate
  // guards would judge cancel and confirm independently.
  const guard = usePressGuard(DOUBLE_TAP_MS);
  // `guarded: false` because the press has already passed the guard above, and a second one would
  // only repeat that check.
  const confirm = usePress(useWheelConfirm(onConfirm), { guarded: false });
  return (
    <View style={[styles.header, style]}>
      <TouchableOpacity accessibilityRole="button" hitSlop={touchArea(44, 20)} onPress={() => guard(onCancel)}>
        <Text style={[styles.cancel, cancelStyle]}>{cancelText}</Text>
      </TouchableOpacity>
      <TouchableOpacity accessibilityRole="button" hitSlop={touchArea(44, 20)} onPress={() => guard(confirm)}>
        <Text style={[styles.confirm, confirmStyle]}>{confirmText}</Text>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: AppTheme.contentPadding,
    backgroundColor: '#ffffff',
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    borderBottomWidth: 1,
    borderBottomColor: AppTheme.listLineColor,
  },
  cancel: { fontSize: AppTheme.mFontSize, color: AppTheme.fontSecondary },
  confirm: { fontSize: AppTheme.mFontSize, color: AppTheme.buttonColor },
});
