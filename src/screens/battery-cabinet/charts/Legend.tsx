/*
 * Draws the entries that switch the lines of a chart on and off. The new look leaves this to a
 * shared legend, while the classic one builds its own entries and only arranges them differently
 * on a card and in the full-screen view. Which lines are active is kept by the caller, who gets
 * the name of the tapped one.
 */
import { ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import { CustomLegend } from '../../../ui/charts/CustomLegend';
import type { LegendItem } from '../../../ui/charts/series';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';

type Props = { legendItems: LegendItem[]; toggleLegend: (name: string) => void; isFull?: boolean };

/** A tap hides or shows a line. The classic look has two columns on a card, and one row that scrolls in the full-screen view. */
export function Legend({ legendItems, toggleLegend, isFull = false }: Props) {
  if (useLook() === 'new') return <CustomLegend legendItems={legendItems} toggleLegend={toggleLegend} isFullScreen={isFull} />;
  // `name` identifies the line and `label` is only its text. A hidden line keeps its entry, with a
  // grey dot, because the same tap has to bring it back.
  const entries = legendItems.map(({ name, label, color, active }) => (
    <TouchableOpacity key={name} accessibilityRole="checkbox" aria-checked={active} onPress={() => toggleLegend(name)} style={styles.entry}>
      <View style={[styles.dot, { backgroundColor: active ? color : '#ccc' }]} />
      <Text kind="hint" color={active ? 'text' : 'hint'} style={styles.label}>
        {label}
      </Text>
    </TouchableOpacity>
  ));
  if (isFull) {
    return (
      <ScrollView horizontal style={styles.line} contentContainerStyle={styles.row}>
        {entries}
      </ScrollView>
    );
  }
  // Rounds up, so an odd entry goes to the first column: five entries split into three and two.
  // They read down the columns, not across.
  const half = Math.ceil(entries.length / 2);
  return (
    <View style={styles.row}>
      <View style={styles.column}>{entries.slice(0, half)}</View>
      <View style={styles.column}>{entries.slice(half)}</View>
    </View>
  );
}

/**
 * A ScrollView grows by default; `flexGrow: 0` on `line` keeps the single row from taking up spare
 * height.
 */
const styles = StyleSheet.create({
  line: { flexGrow: 0 },
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: 12 },
  column: { flex: 1 },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 30 },
  label: { flexShrink: 1 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
