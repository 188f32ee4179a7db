/*
 * Draws a checkbox whose state belongs to the caller: a press only calls `onPress`, and the tick
 * changes once a new `isChecked` comes in.
 */
import { Pressable, StyleSheet } from 'react-native';
import { AppTheme } from '../../theme';
import { CheckGlyph } from './icons/glyphs';

/**
 * `label` is read out by screen readers and not drawn.
 */
type Props = { isChecked: boolean; label: string; onPress: () => void; isNew?: boolean };

/** The box before a sentence of agreement. */
export function AgreementBox({ isChecked, label, onPress, isNew }: Props) {
  const color = isNew ? AppTheme.newButtonColor : AppTheme.buttonColor;
  // The checked colours stand last in the style list, or the transparent `newBox` would hide the
  // fill.
  return (
    <Pressable
      role="checkbox"
      aria-checked={isChecked}
      accessibilityLabel={label}
      hitSlop={14}
      onPress={onPress}
      style={[styles.box, isNew && styles.newBox, isChecked && { backgroundColor: color, borderColor: color }]}
    >
      {isChecked && <CheckGlyph size={14} color="#fff" />}
    </Pressable>
  );
}

/**
 * With the `hitSlop` of 14 on each side, the box of 16 answers touches over 44.
 */
const styles = StyleSheet.create({
  box: {
    width: 16,
    height: 16,
    marginTop: 2,
    borderRadius: 2,
    borderWidth: 1,
    borderColor: '#969696',
    backgroundColor: '#fff',
    alignItems: 'center',
    justifyContent: 'center',
  },
  newBox: { backgroundColor: 'transparent', borderRadius: 4, borderColor: '#7F8489' },
});
