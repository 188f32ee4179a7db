import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, type LayoutRectangle, ScrollView, type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

type Props = Omit<ViewProps, 'style'> & { children?: ReactNode; footer?: ReactNode; style?: StyleProp<ViewStyle> };

const ABOVE_KEYBOARD = 100;

/** How far the page must scroll so that footer and focused field clear the keyboard. */
const keyboardRoom = (keyboardHeight: number, footerHeight: number) =>
  keyboardHeight ? keyboardHeight - footerHeight + ABOVE_KEYBOARD : 0;

/** A page exactly as high as its view, with its footer at the bottom. The keyboard does not squeeze it: the page scrolls. */
export function KeyboardFormBody({ children, footer, style, ...rest }: Props) {
  const [size, setSize] = useState<Pick<LayoutRectangle, 'width' | 'height'>>();
  const [footerHeight, setFooterHeight] = useState(0);
  const [keyboardHeight, setKeyboardHeight] = useState(0);

  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => setKeyboardHeight(endCoordinates.height));
    const hidden = Keyboard.addListener('keyboardDidHide', () => setKeyboardHeight(0));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);

  return (
    <View
      style={styles.view}
      onLayout={({ nativeEvent: { layout } }) => {
        // While the keyboard is up the view may be lower: the page keeps its height then.
        if (layout.width && layout.height && !keyboardHeight) setSize({ width: layout.width, height: layout.height });
      }}
    >
      <ScrollView keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View {...rest} style={size ?? styles.view}>
          <View style={[styles.body, style]}>{children}</View>
          <View onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}>{footer}</View>
        </View>
        <View style={{ height: keyboardRoom(keyboardHeight, footerHeight) }} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ view: { flex: 1 }, content: { flexGrow: 1 }, body: { flex: 1, minHeight: 0 } });
