import { StyleSheet, View } from 'react-native';
import { numberFormatter } from '../../../base/numbers';
import { isSecondDevice } from '../../../device/identity/deviceTypes';
import { isParamConfigV2 } from '../../../device/settings/features';
import { asNumber } from '../../../device/settings/rules/judge';
import type { SettingContext } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { Text } from '../../../ui/look/Text';

const colors = { off: '#F43E42', on: '#FF9E44', charge: '#0AB697' };

/** The limits of a battery as the device holds them: red keeps for the worst, orange for a grid failure, green is for every day. */
export function SocBar({ context: { sn, values }, channel }: { context: SettingContext; channel: '' | '2' }) {
  const { t } = useI18nFormat();
  const limit = (code: string) => asNumber(values[code + channel]);
  // The newest series has no switches for its floors.
  const hasFloors = isParamConfigV2(sn) || (limit('jointProtect') === 1 && limit('leaveSOCProtect') === 1);
  const off = limit('leaveStopSOC');
  const on = Math.max(off, limit('joinStopSOC'));
  // A floor that was not read would stand at 0 %, as if the battery might be emptied.
  if (isSecondDevice(sn) || !hasFloors || Number.isNaN(on)) return null;
  // Older devices have none.
  const charge = limit('chargedEndSoc') || 0;
  return (
    <View style={styles.view}>
      <End percent={0} />
      <View style={styles.scale}>
        <View style={[styles.labels, charge > 0 && styles.twoLines]}>
          <Marker at={off} color={colors.off} label={t('directConnection.basicParams.leaveStopSOC')} />
          {charge > 0 && <Marker at={charge} color={colors.charge} label={t('toU.chargingEndSoc')} isRaised />}
        </View>
        <View style={styles.bar}>
          <View style={{ width: `${off}%`, backgroundColor: colors.off }} />
          <View style={{ width: `${on - off}%`, backgroundColor: colors.on }} />
          <View style={{ flex: 1, backgroundColor: colors.charge }} />
        </View>
        <View style={[styles.labels, styles.below]}>
          <Marker at={limit('joinStopSOC')} color={colors.on} label={t('directConnection.basicParams.joinStopSOC')} />
        </View>
      </View>
      <End percent={100} />
    </View>
  );
}

const End = ({ percent }: { percent: number }) => (
  <Text kind="hint" style={[styles.label, styles.end]}>
    {percent}%
  </Text>
);

interface MarkerProps {
  at: number;
  color: string;
  label: string;
  /** Its text stands above that of the other one. */
  isRaised?: boolean;
}

/** Stands at its value; the text grows to the side on which it has room on the card. */
function Marker({ at, color, label, isRaised = false }: MarkerProps) {
  const isLeft = at <= 40;
  return (
    <View
      style={[
        styles.marker,
        isRaised && styles.raised,
        isLeft ? { left: `${at}%`, borderLeftWidth: 2 } : { right: `${100 - at}%`, borderRightWidth: 2 },
        { borderColor: color },
      ]}
    >
      <Text kind="label" numberOfLines={1} style={styles.label}>
        {label} {numberFormatter({ value: at })}%
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  view: { marginTop: 12, marginBottom: 4, flexDirection: 'row', alignItems: 'flex-end', gap: 4 },
  scale: { flex: 1 },
  // Level with the bar, above the lower label.
  end: { marginBottom: 22 },
  labels: { height: 20 },
  twoLines: { height: 34 },
  below: { marginTop: 4 },
  bar: { height: 10, flexDirection: 'row', borderRadius: 5, overflow: 'hidden' },
  marker: { position: 'absolute', bottom: 4, height: 16, paddingHorizontal: 4 },
  raised: { height: 30 },
  label: { fontSize: 10, lineHeight: 14 },
});
