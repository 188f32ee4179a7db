/*
 * Draws one selectable row with a label, an optional description and a mark, and reports presses.
 * It keeps no state: the owner says whether the row is chosen and supplies the mark that fits.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { AppTheme } from '../../../theme';

type Props = {
  /** A text, or an element that is drawn as it is. */
  label: ReactNode;
  /**
   * An empty description is left out, so it takes up no line.
   */
  desc?: string;
  isChosen: boolean;
  isMultiple?: boolean;
  disabled?: boolean;
  onPress: () => void;
  mark: ReactNode;
  markFirst?: boolean;
  activeColor?: string;
  wraps?: boolean;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  testID?: string;
};

/** A row of a list to choose from: its label and the mark that shows whether it is chosen. */
export function ChoiceRow({
  label,
  desc,
  isChosen,
  isMultiple = false,
  disabled = false,
  onPress,
  mark,
  markFirst = false,
  activeColor = AppTheme.newButtonColor,
  wraps = false,
  style,
  labelStyle,
  testID,
}: Props) {
  // Tints label and description of a chosen row. On a disabled row the later grey wins for the
  // label, while the description keeps the tint.
  const color = isChosen && { color: activeColor };
  // React Native needs bare text inside a Text element; a number counts too, so a label of 0 is
  // shown.
  const isText = typeof label === 'string' || typeof label === 'number';
  return (
    <TouchableOpacity
      accessibilityRole={isMultiple ? 'checkbox' : 'radio'}
      aria-checked={isChosen}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      style={[styles.row, markFirst && styles.reversed, disabled && styles.disabled, style]}
    >
      <View style={styles.texts}>
        {isText ? (
          <Text numberOfLines={wraps ? undefined : 1} style={[styles.label, color, disabled && styles.greyed, labelStyle]}>
            {label}
          </Text>
        ) : (
          label
        )}
        {!!desc && <Text style={[styles.desc, color]}>{desc}</Text>}
      </View>
      {mark}
    </TouchableOpacity>
  );
}

/**
 * Reversing the row moves the mark to the left, so the 16 points of padding change sides with the
 * label.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingLeft: 16 },
  reversed: { flexDirection: 'row-reverse', justifyContent: 'flex-end', paddingLeft: 0, paddingRight: 16 },
  disabled: { opacity: 0.5 },
  texts: { flexShrink: 1, flexGrow: 1, paddingVertical: 12 },
  label: { color: '#fff', fontSize: 16 },
  greyed: { color: '#aaa' },
  desc: { color: '#fff', fontSize: 12, marginTop: 4 },
});
