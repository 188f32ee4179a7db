import { StyleSheet, View } from 'react-native';

type Props = { color?: string; onPress?: () => void };

/**
 * Fills the window behind a dialog. Not a button: screen readers and the keyboard leave a dialog by its own buttons or the
 * back key.
 */
export function Backdrop({ color, onPress }: Props) {
  return (
    <View
      aria-hidden
      importantForAccessibility="no"
      onStartShouldSetResponder={() => !!onPress}
      onResponderRelease={() => onPress?.()}
      style={[styles.fill, { backgroundColor: color }]}
    />
  );
}

const styles = StyleSheet.create({ fill: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } });
