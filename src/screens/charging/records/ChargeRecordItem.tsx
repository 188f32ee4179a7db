/*
 * Draws one charge record as a card with a heading and rows of facts. It accepts an empty record,
 * which gives the heading "--" and rows without values.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { numberFormatter } from '../../../base/numbers';
import type { ChargeRecord } from '../../../core/cloud/deviceRecords';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { lookStyles } from '../../../ui/look/colors';
import { Fact } from '../../../ui/look/Fact';
import { Text } from '../../../ui/look/Text';

const TYPES: Record<string, string | undefined> = { FAST_CHARGE: 'charging.fastEcoMode', GREEN_CHARGE: 'charging.green' };

/** One charge, in the cloud's own words. */
export const ChargeRecordItem = memo(function ChargeRecordItem({ record }: { record: ChargeRecord }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const type = TYPES[record.chargeTypeCode ?? ''];
  // Falsy values become an empty text, so null or undefined is never printed as a word.
  const row = (label: string, value: unknown) => <Fact label={t(label)} value={value ? String(value) : ''} lines={2} />;
  // The heading prefers the cloud's `chargeType`, then the translated code, then "--";
  // `SCHEDULE_CHARGE` is not in `TYPES`, so without a `chargeType` it shows "--". The ending
  // reason is read under two spellings, and the second counts only when the first is null or
  // undefined.
  return (
    <Card>
      <Text style={[styles.type, !!record.chargeType && styles.named]}>{record.chargeType || (type ? t(type) : '--')}</Text>
      <View style={styles.line} />
      {row('charge.StartingMethod', record.startType)}
      {row('Overview.Charged', numberFormatter({ value: record.charingCap, defaultString: '' }))}
      {row('charge.EndingReason', record.endResaon ?? record.endReason)}
      {row('charge.ChargingStartTime', record.startChargeTime)}
      {row('charge.ChargingEndTime', record.endChargeTime)}
    </Card>
  );
});

/**
 * `named` applies only to a heading that came from the cloud, which the classic look sets on a
 * tinted label.
 */
const useStyles = lookStyles((colors, look) => ({
  type: { alignSelf: 'flex-start', fontWeight: look === 'new' ? 'bold' : 'normal' },
  named:
    look === 'new' ? {} : { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 4, color: '#7A9FFF', backgroundColor: '#7A9FFF40' },
  line: { marginTop: 12, marginBottom: 6, borderTopWidth: 1, borderColor: colors.line, borderStyle: look === 'new' ? 'dashed' : 'solid' },
}));
