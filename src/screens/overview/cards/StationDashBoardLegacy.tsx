/*
 * Draws a station's four generation totals as a grid, either inside a card or bare. The memoised
 * wrapper adds only the frame; the grid walks the TOTALS table, whose entries give the icon, the
 * translation key and the name of the field to read.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { StationGenerationTotals } from '../../../core/cloud/stationRecords';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/classic/Card';
import { NumberFormatter } from '../../../ui/classic/NumberFormatter';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { TOTALS } from './totals';

/** What the station has generated today, this month, this year and in all its life. */
export const StationDashBoardLegacy = memo(function StationDashBoardLegacy({ totals }: { totals: StationGenerationTotals }) {
  return (
    <Card containerStyle={styles.card} contentStyle={styles.bare}>
      <LightTotals totals={totals} />
    </Card>
  );
});

/**
 * The unit is read from the field's name with "Unit" added: powerGenerationToday goes with
 * powerGenerationTodayUnit. A null or empty unit shows as kWh. So a new entry in TOTALS needs both
 * fields in the record.
 */
export function LightTotals({ totals }: { totals: StationGenerationTotals }) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.content}>
      {TOTALS.map(({ field, icon, label }) => (
        <View key={field} style={styles.cell}>
          <CustomIcon name={icon} size={20} color={AppTheme.buttonColor} />
          <View style={styles.texts}>
            <Text style={styles.value}>
              <NumberFormatter value={totals[field]} />
              <Text style={styles.unit}> {totals[`${field}Unit`] || 'kWh'}</Text>
            </Text>
            <Text style={styles.label}>{t(label)}</Text>
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * Cells of half the width wrap into two rows of two. The card's padding is zero because the
 * content brings its own 16.
 */
const styles = StyleSheet.create({
  card: { marginTop: 16, marginHorizontal: 16 },
  bare: { padding: 0 },
  content: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16, padding: 16 },
  cell: { width: '50%', flexDirection: 'row', gap: 8 },
  texts: { flexShrink: 1, gap: 2 },
  value: { fontSize: 16, color: '#111111' },
  unit: { fontSize: 12 },
  label: { fontSize: 12, color: '#969696' },
});
