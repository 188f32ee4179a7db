/*
 * Shows a title, an input and, when there is one, the error of the last edit. The text is held by
 * the caller, while the error is state of this component and is also passed along with each edit.
 * An initial `value` is therefore not judged until the user changes it.
 */
import { useState } from 'react';
import { type KeyboardTypeOptions, type StyleProp, StyleSheet, Text, TextInput, type TextStyle, View, type ViewStyle } from 'react-native';
import { rowLines, rowStyles } from './rows';

type Props = {
  title?: string;
  textStyle?: StyleProp<TextStyle>;
  showRequire?: boolean;
  value?: string;
  placeholder?: string;
  keyboardType?: KeyboardTypeOptions;
  /** The error of a text, or nothing. */
  verify?: (text: string) => string | undefined | null;
  onTextChange?: (text: string, error: string) => void;
  borderTop?: boolean;
  borderBottom?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A labelled text field that judges each new text and shows its error. */
export function TouchInput({
  title,
  textStyle,
  showRequire = false,
  value,
  placeholder,
  keyboardType = 'default',
  verify,
  onTextChange,
  borderTop = false,
  borderBottom = false,
  containerStyle,
}: Props) {
  const [error, setError] = useState('');
  // Runs `verify` once and uses the result twice, so caller and field agree on the error. Null,
  // undefined and a missing `verify` all become '', so `onTextChange` gets a string in each case.
  // If 'ab' yields 'Too short', the caller receives both texts and the line under the input turns
  // red.
  const change = (text: string) => {
    const found = verify?.(text) || '';
    onTextChange?.(text, found);
    setError(found);
  };
  // The border lines come last in the array, so they win over `containerStyle`.
  return (
    <View style={[styles.block, rowStyles.line, containerStyle, rowLines(borderTop, borderBottom)]}>
      <View style={styles.title}>
        {showRequire && <Text style={rowStyles.star}>*</Text>}
        <Text style={[rowStyles.label, textStyle]}>{title}</Text>
      </View>
      <TextInput
        accessibilityLabel={title}
        value={value}
        placeholder={placeholder}
        placeholderTextColor="#b2b2b2"
        keyboardType={keyboardType}
        onChangeText={change}
        style={[styles.input, { borderBottomColor: error ? '#DA4E51' : '#EFEFEF' }]}
      />
      {!!error && (
        <Text accessibilityLiveRegion="polite" style={styles.error}>
          {error}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { width: '100%', minHeight: 70, justifyContent: 'center' },
  title: { flexDirection: 'row', alignItems: 'center' },
  input: { fontSize: 14, color: '#111111', borderBottomWidth: 1, paddingVertical: 8, paddingHorizontal: 0 },
  error: { fontSize: 12, color: '#DA4E51' },
});
