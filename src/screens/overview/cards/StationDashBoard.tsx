/*
 * Lays out the station's totals in the dark look, following the list in TOTALS. The grid is a
 * component apart from its card, because the forecast card draws the same grid on a background of
 * its own.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { StationGenerationTotals } from '../../../core/cloud/stationRecords';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { NumberFormatter } from '../../../ui/classic/NumberFormatter';
import { Card } from '../../../ui/newui/Card';
import { TOTALS } from './totals';

/** The dark twin of `StationDashBoardLegacy`. */
export const StationDashBoard = memo(function StationDashBoard({ totals }: { totals: StationGenerationTotals }) {
  // The card's own padding is taken away, since the grid brings its padding along; otherwise the
  // two would add up.
  return (
    <Card style={styles.card} contentStyle={styles.bare}>
      <DarkTotals totals={totals} />
    </Card>
  );
});

export function DarkTotals({ totals }: { totals: StationGenerationTotals }) {
  const { t } = useI18nFormat();
  // A total's unit is looked up under its field name with Unit added. A missing or empty unit
  // falls back to kWh.
  return (
    <View style={styles.content}>
      {TOTALS.map(({ field, label }) => (
        <View key={field} style={styles.cell}>
          <Text style={styles.value}>
            <NumberFormatter value={totals[field]} />
            <Text style={styles.unit}> {totals[`${field}Unit`] || 'kWh'}</Text>
          </Text>
          <Text style={styles.label}>{t(label)}</Text>
        </View>
      ))}
    </View>
  );
}

/**
 * Cells of half the width wrap after every second one, so four totals make two rows, 16 apart.
 */
const styles = StyleSheet.create({
  card: { marginTop: 0 },
  bare: { padding: 0 },
  content: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16, paddingHorizontal: 20, paddingVertical: 16 },
  cell: { width: '50%', gap: 2 },
  value: { fontSize: 20, color: '#ffffff', fontFamily: AppTheme.fontFamilyDinMedium },
  unit: { fontSize: 14 },
  label: { fontSize: 12, color: AppTheme.newLabelColor },
});
