/*
 * Draws the battery's level and charge on the left and the day's two flows on the right. It tells
 * three cases apart: no battery, nothing known yet, and a station that is offline. Figure prints
 * each number with its unit, and the optional chaining lets the card stand before its data has
 * come.
 */
import { StyleSheet, Text, View } from 'react-native';
import { numberFormatter } from '../../../base/numbers';
import type { StationCurrentInfo } from '../../../core/cloud/stationRecords';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/newui/Card';
import { DashedLine } from '../../../ui/newui/DashedLine';
import { SegmentedProgressBar } from '../../../ui/newui/SegmentedProgressBar';

/** What the battery holds, and what went in and out today. A station without one has no card. */
export function BatteryPower({ powerData = {} }: { powerData?: StationCurrentInfo }) {
  const { t } = useI18nFormat();
  const { batteryCard: card, socUnit } = powerData;
  // Only null means that there is no battery. undefined means the data is not here yet, and the
  // card stays with empty figures. The hook above must stay ahead of this return, so that it runs
  // on every render.
  if (card === null) return null;
  // What a station held when it was last heard is not what it holds.
  const isOffline = powerData.status === 'OFFLINE';
  // null and undefined part ways below: null, as for an offline station, draws an empty bar, while
  // undefined draws none.
  const soc = isOffline ? null : powerData.soc;
  // The charge is a percentage and the bar wants a fraction: 75 becomes 0.75 of its ten segments.
  // Offline blanks the level and the charge, but the two flows on the right are still shown.
  return (
    <Card style={styles.card} contentStyle={styles.content}>
      <View style={styles.left}>
        <Figure
          isLarge
          value={isOffline ? null : card?.currentBatteryLevel}
          unit={card?.currentBatteryLevelUnit}
          label={t('Overview.BatteryLevel')}
        />
        <View style={styles.level}>
          <Figure isLarge value={soc} unit={socUnit} />
          {soc !== undefined && <SegmentedProgressBar totalSegments={10} progress={(soc ?? 0) / 100} />}
        </View>
      </View>
      <View style={styles.right}>
        <Figure value={card?.charged} unit={card?.chargedUnit} label={t('Overview.Charged')} />
        <DashedLine color="#7F8489" strokeWidth={2} dashArray={DASHES} />
        <Figure value={card?.disCharged} unit={card?.disChargedUnit} label={t('Overview.Discharged')} />
      </View>
    </Card>
  );
}

/**
 * One array for all renders, so the line gets the same prop each time.
 */
const DASHES = [4, 2];

type FigureProps = { value?: number | string | null; unit?: string | null; label?: string; isLarge?: boolean };

/**
 * The unit is a Text within the value's Text, so both run on one line and the unit inherits font
 * and colour, changing only the size. A figure without a label, like the charge, leaves that line
 * out.
 */
const Figure = ({ value, unit, label, isLarge }: FigureProps) => (
  <View>
    <Text style={[styles.value, isLarge && styles.large]}>
      {numberFormatter({ value })}
      {!!unit && <Text style={styles.unit}> {unit}</Text>}
    </Text>
    {!!label && <Text style={styles.label}>{label}</Text>}
  </View>
);

/**
 * The two sides add up to 100%, so the gaps lie within each side and not between them.
 */
const styles = StyleSheet.create({
  card: { marginTop: 0 },
  content: { flexDirection: 'row', paddingHorizontal: 20, paddingVertical: 16 },
  left: { width: '60%', justifyContent: 'space-between', gap: 12, paddingRight: 24 },
  level: { gap: 4 },
  right: { width: '40%', justifyContent: 'space-between', gap: 10 },
  value: { fontSize: 20, color: '#ffffff', fontFamily: AppTheme.fontFamilyDinBold },
  large: { fontSize: 24 },
  unit: { fontSize: 14 },
  label: { fontSize: 12, lineHeight: 18, color: AppTheme.newDescColor },
});
