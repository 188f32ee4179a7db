/*
 * Supplies the footer buttons that the dialogs share: a single text button, and a row with kit
 * buttons for cancel and confirm. Both take the same action shape, so a dialog can describe its
 * actions once and pick either look.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, TouchableOpacity, View } from 'react-native';
import { AppTheme } from '../../theme';
import { DOUBLE_TAP_MS } from '../shared/press/pressGuard';
import { usePress } from '../shared/press/usePress';
import { TButton } from './TButton';

type Action = { text: string; onPress?: () => void; disabled?: boolean; loading?: boolean };
type TextButtonProps = Action & { height: number; color?: string; style?: StyleProp<TextStyle>; icon?: ReactNode };

/**
 * Shared with the dialogs, so that their footer border and the line between buttons match.
 */
export const DIVIDER = '#F5F5F5';

/** One text button of a dialog's footer; it fills its share of the row. */
export function DialogTextButton({ text, onPress, disabled, loading, height, color = AppTheme.buttonColor, style, icon }: TextButtonProps) {
  // Presses pass through usePress with the double-tap guard time instead of reaching onPress
  // directly.
  const press = usePress(onPress, { disabled, guardMs: DOUBLE_TAP_MS });
  // The height is a minimum, so a wrapped text can make the button grow. Loading is only announced
  // to screen readers here; a visible spinner has to come in as the icon.
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={text}
      aria-disabled={disabled}
      aria-busy={loading}
      disabled={disabled}
      onPress={press}
      style={[styles.textButton, { minHeight: height }]}
    >
      {icon}
      <Text style={[styles.text, { color }, style]}>{text}</Text>
    </TouchableOpacity>
  );
}

/** Cancel and confirm as kit buttons, side by side. */
export function DialogKitButtons({ cancel, confirm, isReversed }: { cancel?: Action; confirm: Action; isReversed?: boolean }) {
  // Without a cancel action its slot is undefined, which React skips, and confirm fills the row.
  // Only confirm receives disabled and loading, so cancel can still be pressed meanwhile. The
  // array is new on each render, which lets reverse() work in place.
  const buttons = [
    cancel && (
      <TButton
        key="cancel"
        title={cancel.text}
        onPress={cancel.onPress}
        containerStyle={styles.share}
        buttonStyle={styles.white}
        textStyle={{ color: AppTheme.buttonColor }}
      />
    ),
    <TButton
      key="confirm"
      title={confirm.text}
      onPress={confirm.onPress}
      disabled={confirm.disabled}
      loading={confirm.loading}
      containerStyle={styles.share}
    />,
  ];
  return <View style={styles.kitRow}>{isReversed ? buttons.reverse() : buttons}</View>;
}

const styles = StyleSheet.create({
  textButton: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingHorizontal: 8 },
  text: { fontSize: 16, textAlign: 'center', flexShrink: 1 },
  kitRow: { flexDirection: 'row', gap: 10, padding: 16 },
  share: { flex: 1 },
  white: { backgroundColor: '#ffffff', borderWidth: 1, borderColor: AppTheme.buttonColor },
});
