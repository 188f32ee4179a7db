import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { numberFormatter } from '../../../base/numbers';
import type { StationCurrentInfo } from '../../../core/cloud/stationRecords';
import { useI18nFormat } from '../../../i18n';
import { FlowLine } from '../../../ui/shared/flow/FlowLine';
import { classicFlowSkin } from '../../../ui/shared/flow/flowLineSkins';
import { OffGridMark } from '../flow/OffGridMark';
import { flowDirections } from '../rules/flowDirections';
import { BatteryGauge, NodeDetail } from './details';
import { BatteryOutline, Drawing, InverterDrawing, strokeBgColor, strokeColor } from './drawings';
import { NodeBubble } from './NodeBubble';
import { AREA_HEIGHT, INVERTER_SIZE, layoutOf, NODE, nodeCount, type TopologyKey } from './topologyRules';

const PARTS = {
  pv: { power: 'pvPower', direction: 'pvDirection', name: 'PV' },
  meter: { power: 'meterPower', direction: 'meterDirection', name: 'Overview.Grid' },
  batter: { power: 'batteryPower', direction: 'batteryDirection', name: 'config.station.device.type.BATTERY' },
  load: { power: 'totalLoadPower', direction: 'loadDirection', name: 'Overview.Load' },
  third: { power: 'totalThirdPowerGeneration', direction: 'thirdDirection', name: 'statistics.station.total_THIRD_PART_POWER' },
} as const;
const skins = Object.fromEntries(Object.entries(strokeColor).map(([key, color]) => [key, classicFlowSkin(color, strokeBgColor)]));

type Props = { data: StationCurrentInfo; width: number; isStale: boolean; isOld: boolean };

/** Three, four or five parts around the inverter. A tap on one opens its bubble. */
export function TopologyDiagram({ data, width, isStale, isOld }: Props) {
  const [opened, setOpened] = useState<TopologyKey>();
  const count = nodeCount(data);
  const { inverterTop, parts } = layoutOf(count, width);
  const { status } = data;
  const isOffline = status === 'OFFLINE';
  const directions = flowDirections(data, {
    status,
    isStale,
    threeNodes: count === 3,
    load: 'totalLoadPower',
    presence: count === 5 ? 'number' : 'text',
  });
  const bubble = !isOffline && parts.find(({ key }) => key === opened);
  return (
    <>
      <View style={[StyleSheet.absoluteFill, isOld && styles.old]}>
        {parts.map(({ key, line: { left, top, ...line } }) => (
          <View key={key} style={[styles.placed, { left, top }]}>
            <FlowLine {...line} direction={directions[PARTS[key].direction]} disabled={isOffline} skin={skins[key]} />
          </View>
        ))}
        <View style={[styles.placed, { top: inverterTop, left: (width - INVERTER_SIZE) / 2 }]}>
          <InverterDrawing isGrey={isOffline} />
        </View>
        {parts.map(({ key, x, top }) => (
          <View key={key} style={[styles.placed, { top, left: x - NODE_TOUCH / 2 }]}>
            <TopologyNode node={key} data={data} isOffline={isOffline} onPress={() => setOpened(key)} />
          </View>
        ))}
        {!!data.stationOffGrid && <OffGridMark isClassic style={count === 3 ? styles.offGridOfThree : styles.offGrid} />}
      </View>
      {!!bubble && (
        <NodeBubble x={bubble.x - width / 2} y={bubble.top + NODE.height / 2 - AREA_HEIGHT / 2} onClosed={() => setOpened(undefined)}>
          <NodeDetail node={bubble.key} data={data} />
        </NodeBubble>
      )}
    </>
  );
}

type NodeProps = { node: TopologyKey; data: StationCurrentInfo; isOffline: boolean; onPress: () => void };

function TopologyNode({ node, data, isOffline, onPress }: NodeProps) {
  const { t } = useI18nFormat();
  const { power: field, name } = PARTS[node];
  const power = isOffline ? null : (data[field] ?? null);
  const [value, unit] = [numberFormatter({ value: power, decimal: 2 }), data[`${field}Unit`] ?? ''];
  const battery = isOffline ? <BatteryOutline scale={1} isGrey /> : <BatteryGauge data={data} />;
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={`${t(name)} ${value} ${unit}`}
      testID={`node-${node}`}
      disabled={power === null}
      onPress={onPress}
      style={styles.node}
    >
      <View style={styles.icon}>{node === 'batter' ? battery : <Drawing name={node} size={38} isGrey={isOffline} />}</View>
      <Text allowFontScaling={false} numberOfLines={1} style={styles.value}>
        {value}
        <Text style={styles.unit}> {unit}</Text>
      </Text>
    </TouchableOpacity>
  );
}

/** Wider than the part, so that a long figure is not cut. */
const NODE_TOUCH = NODE.width + 26;

const styles = StyleSheet.create({
  placed: { position: 'absolute' },
  old: { opacity: 0.45 },
  node: { width: NODE_TOUCH, height: NODE.height, alignItems: 'center' },
  icon: { height: 38, justifyContent: 'center' },
  value: { fontSize: 14, lineHeight: 18, fontWeight: '600', color: '#111111' },
  unit: { fontSize: 11, fontWeight: '400', color: '#646464' },
  offGrid: { top: 147, right: 38 },
  offGridOfThree: { top: 151, right: 44 },
});
