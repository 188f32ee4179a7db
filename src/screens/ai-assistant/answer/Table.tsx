// biome-ignore-all lint/suspicious/noArrayIndexKey: an answer only grows at its end
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppTheme } from '../../../theme';
import type { Cell } from './markdown';
import { Spans, textStyles } from './Spans';

const LINE = 'rgba(174, 187, 206, 0.20)';
const NARROWEST_COLUMN = 104;
/** The margins of an answer and the table's own border. */
const AROUND = 42;

/** Equal columns, so that nothing moves while rows arrive. What does not fit scrolls sideways. */
export function Table({ rows }: { rows: Cell[][] }) {
  const window = useWindowDimensions();
  const width = Math.max(NARROWEST_COLUMN, (window.width - AROUND) / rows[0].length);
  return (
    <View style={styles.frame}>
      <ScrollView horizontal nestedScrollEnabled persistentScrollbar>
        <View role="table">
          {rows.map((cells, row) => (
            <View key={row} role="row" style={[styles.row, row ? styles.lined : styles.head]}>
              {cells.map(({ spans, align }, column) => (
                <View key={column} role={row ? 'cell' : 'columnheader'} style={[styles.cell, { width }]}>
                  <Spans spans={spans} style={[!row && textStyles.bold, { textAlign: align }]} />
                </View>
              ))}
            </View>
          ))}
        </View>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { marginVertical: 10, borderWidth: 1, borderColor: LINE, borderRadius: 12, overflow: 'hidden' },
  row: { flexDirection: 'row' },
  head: { backgroundColor: AppTheme.newFillColor },
  lined: { borderTopWidth: 1, borderColor: LINE },
  cell: { padding: 12 },
});
