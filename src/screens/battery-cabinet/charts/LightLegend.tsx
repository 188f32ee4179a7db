/*
 * Draws a row of checkboxes, one for each line of a chart, without regard to the current look. It
 * is stateless: `active` comes from the caller, and a tap only reports the name.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import type { LegendItem } from '../../../ui/charts/series';
import { Text } from '../../../ui/look/Text';

/** The legend of the classic look. A tap hides or shows a line. */
export const LightLegend = ({ legendItems, toggleLegend }: { legendItems: LegendItem[]; toggleLegend: (name: string) => void }) => (
  <View style={styles.legend}>
    {legendItems.map(({ name, label, color, active }) => (
      <TouchableOpacity
        key={name}
        accessibilityRole="checkbox"
        aria-checked={active}
        onPress={() => toggleLegend(name)}
        style={styles.entry}
      >
        <View style={[styles.dot, { backgroundColor: active ? color : '#ccc' }]} />
        <Text kind="hint" color={active ? 'text' : 'hint'}>
          {label}
        </Text>
      </TouchableOpacity>
    ))}
  </View>
);

/**
 * Entries that do not fit move on to another row, so long labels are not squeezed into fixed
 * columns.
 */
const styles = StyleSheet.create({
  legend: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, marginHorizontal: 12 },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 30 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
