/*
 * Renders one step of the set-up as a marker with a text beside it. The marker is a numbered
 * circle while the step waits, the number inside a spinner while it loads, and a status mark once
 * it has ended.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { StatusMark } from '../../../assets/images/StatusMark';
import { useColors } from '../../../ui/look/colors';
import { Text } from '../../../ui/look/Text';
import type { NetConfigStep } from '../../../ui/newui/NetConfigStep';
import { Spinner } from '../../../ui/shared/progress/Spinner';

/** The classic twin of `NetConfigStep`. */
export function ConfigStepRow({ status, text, loadingText, successText, failText }: ComponentProps<typeof NetConfigStep>) {
  const { accent, line } = useColors();
  // A step without a status has not begun. It falls through to `successText` in the hint colour,
  // just as a finished one does, so the marker alone tells the two apart.
  const [isLoading, hasFailed] = [status === 'loading', status === 'fail'];
  return (
    <View style={styles.row} accessibilityLiveRegion="polite">
      {status && !isLoading ? (
        <StatusMark kind={hasFailed ? 'failure' : 'success'} size={42} />
      ) : (
        <View style={[styles.marker, !isLoading && { borderWidth: 1, borderColor: line }]}>
          {isLoading && <Spinner size={42} color={accent} />}
          <Text kind="label" style={styles.number}>
            {text}
          </Text>
        </View>
      )}
      <Text color={isLoading ? 'text' : hasFailed ? 'danger' : 'hint'} style={styles.text}>
        {isLoading ? loadingText : hasFailed ? failText : successText}
      </Text>
    </View>
  );
}

/**
 * The number is taken out of the layout so that it lies over the spinner instead of beside it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingLeft: 15 },
  marker: { width: 42, height: 42, alignItems: 'center', justifyContent: 'center', borderRadius: 21 },
  number: { position: 'absolute' },
  text: { flex: 1 },
});
