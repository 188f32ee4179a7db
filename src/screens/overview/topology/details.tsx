import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { numberFormatter } from '../../../base/numbers';
import type { StationCurrentInfo } from '../../../core/cloud/stationRecords';
import { useI18nFormat } from '../../../i18n';
import { BatteryOutline, batteryColor, Drawing, type DrawingName, Lightning } from './drawings';
import { gaugeFill, type TopologyKey } from './topologyRules';

const LARGE = 60 / 28;

/** The battery with its state of charge, and a flash while it is charged. */
export function BatteryGauge({ data: { soc, showSOC, batteryPower }, isLarge }: { data: StationCurrentInfo; isLarge?: boolean }) {
  const scale = isLarge ? LARGE : 1;
  const inside = { position: 'absolute', top: 3 * scale, left: 3 * scale, height: 16 * scale } as const;
  const width = 28 * scale * gaugeFill(soc, !!showSOC, isLarge ? 7 : 5);
  return (
    <View>
      <BatteryOutline scale={scale} />
      <LinearGradient colors={batteryColor} style={[inside, { width, borderRadius: 2 * scale }]} />
      <View style={[inside, styles.marks, { width: 28 * scale }]}>
        {!!showSOC && typeof soc === 'number' && (
          <Text allowFontScaling={false} style={[styles.soc, { fontSize: isLarge ? 20 : 11 }]}>
            {Math.round(soc)}
          </Text>
        )}
        {(batteryPower ?? 0) < 0 && (soc ?? 0) < 100 && <Lightning height={isLarge ? 20 : 12} />}
      </View>
    </View>
  );
}

const bySign = (power: number | null | undefined, positive: string, negative: string, still: string) =>
  power ? (power > 0 ? positive : negative) : still;

/** What the bubble of a part tells. */
export function NodeDetail({ node, data }: { node: TopologyKey; data: StationCurrentInfo }) {
  switch (node) {
    case 'pv':
      return (
        <NodePowerDetail icon={<Drawing name="pv" size={88} />} value={data.pvPower} unit={data.pvPowerUnit} label="inverter.pvPower" />
      );
    case 'meter': {
      const label = bySign(data.meterPower, 'export.power', 'import.power', 'device.gridPower');
      return <NodePowerDetail icon={<Drawing name="meter" size={88} />} value={data.meterPower} unit={data.meterPowerUnit} label={label} />;
    }
    case 'batter': {
      const label = bySign(data.batteryPower, 'discharging.power', 'charging.power', 'inverter.batteryPower');
      return (
        <NodePowerDetail icon={<BatteryGauge data={data} isLarge />} value={data.batteryPower} unit={data.batteryPowerUnit} label={label} />
      );
    }
    case 'load':
      return <NodeBreakdownDetail title="overView.useElectricity" rows={LOAD_ROWS} data={data} />;
    case 'third':
      return <NodeBreakdownDetail title="statistics.station.total_THIRD_PART_POWER" rows={THIRD_ROWS} data={data} />;
  }
}

function NodePowerDetail({ icon, value, unit, label }: { icon: ReactNode; value?: number | null; unit?: string | null; label: string }) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.power}>
      {icon}
      <Text style={styles.large}>
        {numberFormatter({ value, decimal: 2 })} {unit}
      </Text>
      <Text style={styles.caption}>{t(label)}</Text>
    </View>
  );
}

const LOAD_ROWS = [
  ['charger', 'chargingStationPower', 'statistics.station.CP_CHARGER_OUT_POWER'],
  ['consumption', 'loadPower', 'statistics.station.LOAD_POWER'],
  ['load', 'totalLoadPower', 'overView.total'],
] as const satisfies [DrawingName, string, string][];
const THIRD_ROWS = [
  ['generator', 'dgPower', 'statistics.station.DIESEL_GENERATOR_POWER'],
  ['pv', 'threeWayPowerGeneration', 'statistics.station.THIRD_PART_POWER'],
  ['third', 'totalThirdPowerGeneration', 'overView.total'],
] as const satisfies [DrawingName, string, string][];

function NodeBreakdownDetail({
  title,
  rows,
  data,
}: {
  title: string;
  rows: typeof LOAD_ROWS | typeof THIRD_ROWS;
  data: StationCurrentInfo;
}) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.breakdown}>
      <Text style={styles.title}>{t(title)}</Text>
      {rows.map(([icon, power, label]) => {
        const text = data[`${power}Str`];
        if (text === null || text === undefined) return null;
        // The cloud's text may bring its unit along.
        const unit = /\d$/.test(text) ? data[`${power}Unit`] : '';
        return (
          <View key={power} style={styles.row}>
            <Drawing name={icon} size={36} />
            <Text style={styles.label}>{t(label)}</Text>
            <Text style={styles.value}>
              {numberFormatter({ value: text })} {unit}
            </Text>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  marks: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  soc: { fontWeight: '600', color: '#111111' },
  power: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  large: { marginTop: 18, fontSize: 28, fontWeight: '600', color: '#111111' },
  caption: { marginTop: 4, fontSize: 16, color: '#646464' },
  breakdown: { padding: 16 },
  title: { marginRight: 32, marginBottom: 16, fontSize: 16, fontWeight: '600', color: '#111111' },
  row: { height: 86, flexDirection: 'row', alignItems: 'center', gap: 12, borderBottomWidth: 1, borderBottomColor: '#EFEFEF' },
  label: { flex: 1, fontSize: 14, color: '#646464' },
  value: { fontSize: 16, fontWeight: '600', color: '#111111' },
});
