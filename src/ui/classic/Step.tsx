/*
 * Draws one bar per step and colours the present one, with the same numbers given to screen
 * readers.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';

type Props = {
  stepNum: number;
  /** Counted from 1. */
  current: number;
  viewStyle?: StyleProp<ViewStyle>;
};

/** Short bars that mark the present step of a wizard. */
export function Step({ stepNum, current, viewStyle }: Props) {
  // With `stepNum` 3 and `current` 2, the bars are 1, 2 and 3 and the second is coloured. A
  // `current` of 0 or 4 would match no bar, so none would stand out.
  return (
    <View accessibilityRole="progressbar" aria-valuemin={1} aria-valuemax={stepNum} aria-valuenow={current} style={[styles.row, viewStyle]}>
      {Array.from({ length: stepNum }, (_, index) => index + 1).map((step) => (
        <View key={step} style={[styles.bar, step === current && styles.current]} />
      ))}
    </View>
  );
}

const styles = myStyleSheet.create({
  row: { width: '100%', height: 10, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  bar: { width: 40, height: 4, marginHorizontal: 5, backgroundColor: AppTheme.fontStepDisabled },
  current: { backgroundColor: AppTheme.buttonColor },
});
