/*
 * Lists the entries of toUModeMap in their order, each as a coloured square beside its translated
 * text, in a column of fixed width.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { toUModeMap } from './chartTime';

/**
 * Exported because the full-screen chart subtracts it from its own width; a change here moves
 * both.
 */
export const WORK_MODE_LEGEND_WIDTH = 227;

/** What the colours of the time-of-use bands mean: a column at the left of a light full-screen chart. */
export function WorkModeLegend() {
  const { t } = useI18nFormat();
  // The text serves as key, so two modes must not share one.
  return (
    <View style={styles.column}>
      {Object.values(toUModeMap).map(({ backgroundColor, text }) => (
        <View key={text} style={styles.row}>
          <View style={[styles.square, { backgroundColor }]} />
          <Text numberOfLines={1} style={styles.text}>
            {t(text)}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  column: {
    width: WORK_MODE_LEGEND_WIDTH,
    borderRightWidth: 1,
    borderRightColor: '#F5F5F5',
    justifyContent: 'center',
    padding: 20,
    gap: 12,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  square: { width: 10, height: 10, borderRadius: 2 },
  text: { maxWidth: 150, fontSize: 12, color: '#111' },
});
