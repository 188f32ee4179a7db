/*
 * Draws a titled text box that keeps no text itself: `value` comes from the caller, and what is
 * typed goes out through `onChange`.
 */
import { StyleSheet, TextInput, View } from 'react-native';
import { useCursorAtEnd } from '../forms/useCursorAtEnd';
import { useColors } from './colors';
import { Text } from './Text';

type Props = {
  title: string;
  placeholder: string;
  /**
   * Limits what can be typed and ends the counter, which reads 4/200 for "Home" when this is 200.
   */
  maxLength: number;
  value: string;
  isLocked?: boolean;
  onChange: (text: string) => void;
};

/** Several lines of text with a counter, as the classic look draws them in a card of their own. */
export function Notes({ title, placeholder, maxLength, value, isLocked, onChange }: Props) {
  const colors = useColors();
  // Spread after `value` and `onChangeText`, so a prop of the same name from the hook would win.
  const cursor = useCursorAtEnd(value);
  return (
    <View style={styles.notes}>
      <Text kind="title">{title}</Text>
      <TextInput
        accessibilityLabel={title}
        multiline
        editable={!isLocked}
        value={value}
        onChangeText={onChange}
        maxLength={maxLength}
        placeholder={placeholder}
        placeholderTextColor={colors.placeholder}
        {...cursor}
        style={[styles.input, { color: colors.text }]}
      />
      <Text kind="hint" style={styles.counter}>{`${value.length}/${maxLength}`}</Text>
    </View>
  );
}

/**
 * The input's height is fixed, and without `textAlignVertical` Android would centre the text in
 * it.
 */
const styles = StyleSheet.create({
  notes: { paddingVertical: 16, gap: 8 },
  input: { height: 96, padding: 0, fontSize: 14, textAlignVertical: 'top' },
  counter: { textAlign: 'right' },
});
