import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getSizeFromStyle } from '../../theme/style';
import { Spinner } from '../shared/progress/Spinner';

type Props = {
  style?: StyleProp<ViewStyle>;
  /** Size of the spinner. */
  loadStyle?: StyleProp<ViewStyle>;
  text?: string;
};

/** A row with a spinner, in the place of content that is still loading. */
export function LoadingIndicator({ style, loadStyle }: Props) {
  return (
    <View style={[styles.row, style]}>
      <Spinner size={spinnerSize(loadStyle, 30)} />
    </View>
  );
}

export function spinnerSize(style: StyleProp<ViewStyle>, size: number): number {
  const { width, height } = getSizeFromStyle(StyleSheet.flatten(style) as { width?: number; height?: number });
  return Number(width ?? height) || size;
}

const styles = StyleSheet.create({
  row: { height: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
