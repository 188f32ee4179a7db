import type { ReactNode } from 'react';
import { type ScrollViewProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { FormScroll } from '../../platform/keyboard';

type Props = Omit<ScrollViewProps, 'style'> & {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Room between the focused field and the keyboard. */
  extraHeight?: number;
};

/** A scrolling form whose focused field stays above the keyboard. */
export function KeyboardView({ children, style, extraHeight = 100, ...rest }: Props) {
  return (
    <FormScroll
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      bottomOffset={extraHeight}
      {...rest}
      style={[styles.form, style]}
    >
      {children}
    </FormScroll>
  );
}

const styles = StyleSheet.create({ form: { flex: 1 } });
