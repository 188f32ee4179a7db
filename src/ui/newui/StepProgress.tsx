/*
 * Draws one bar for each entry of `steps` and colours those whose place is not past `activeStep`;
 * the entries themselves are not read. Being memoized, it redraws on a new array or other changed
 * props, not when the same array is altered in place.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

type Props = {
  steps: readonly unknown[];
  /** The current step, counted from 0. */
  activeStep: number;
  activeColor?: string;
  inactiveColor?: string;
  dotSize?: readonly [width: number, height: number];
  gap?: number;
  style?: StyleProp<ViewStyle>;
  dotStyle?: StyleProp<ViewStyle>;
};

/** A row of short bars, lit up to the current step. */
export const StepProgress = memo(function StepProgress({
  steps,
  activeStep,
  activeColor = '#6C63FF',
  inactiveColor = '#E5E5E5',
  dotSize: [width, height] = [40, 3],
  gap = 8,
  style,
  dotStyle,
}: Props) {
  // The spoken value counts from 1 and stays within the steps: of 4 steps, an `activeStep` of 1
  // gives 2, -1 gives 0 and 9 gives 4.
  return (
    <View
      accessibilityRole="progressbar"
      aria-valuemin={0}
      aria-valuemax={steps.length}
      aria-valuenow={Math.min(Math.max(activeStep + 1, 0), steps.length)}
      style={[styles.row, { gap }, style]}
    >
      {steps.map((_step, place) => {
        const color = place <= activeStep ? { borderColor: activeColor, backgroundColor: activeColor } : { borderColor: inactiveColor };
        // biome-ignore lint/suspicious/noArrayIndexKey: a step is its place
        return <View key={place} style={[styles.bar, { width, height }, color, dotStyle]} />;
      })}
    </View>
  );
});

/**
 * The caller's props are spread last and so replace these presets.
 */
export const NewUIStepProgress = (props: Props) => (
  <StepProgress dotSize={[20, 4]} gap={4} activeColor="#BB80FF" inactiveColor="rgba(175, 181, 186, 0.12)" {...props} />
);

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', justifyContent: 'center' },
  bar: { borderRadius: 10, borderWidth: 2 },
});
