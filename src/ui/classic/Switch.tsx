/*
 * Draws a switch that keeps no state of its own: its look follows `value`, and a press merely
 * tells the caller. If the caller does not pass a changed `value`, the knob stays where it is.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { AppTheme } from '../../theme';
import { touchArea } from '../shared/press/touchArea';

type Props = {
  value?: boolean;
  disabled?: boolean;
  /** Called on every press; the caller turns the value. */
  onSwitchChange?: () => void;
  accessibilityLabel?: string;
};

/** The on/off switch of the light screens. */
export function Switch({ value = false, disabled = false, onSwitchChange, accessibilityLabel }: Props) {
  return (
    <TouchableOpacity
      accessibilityRole="switch"
      accessibilityLabel={accessibilityLabel}
      aria-checked={value}
      aria-disabled={disabled}
      activeOpacity={0.85}
      disabled={disabled}
      hitSlop={touchArea(40, 22)}
      onPress={() => onSwitchChange?.()}
      style={[styles.track, value ? styles.on : styles.off]}
    >
      <View style={styles.knob} />
    </TouchableOpacity>
  );
}

/**
 * The knob is moved by `justifyContent` alone, which needs the row direction. The sizes depend on
 * each other: 18 for the knob plus twice 2 of padding gives the height of 22.
 */
const styles = StyleSheet.create({
  track: { width: 40, height: 22, borderRadius: 11, padding: 2, flexDirection: 'row' },
  on: { backgroundColor: AppTheme.buttonColor, justifyContent: 'flex-end' },
  off: { backgroundColor: '#D9D9D9', justifyContent: 'flex-start' },
  knob: { width: 18, height: 18, borderRadius: 9, backgroundColor: '#ffffff' },
});
