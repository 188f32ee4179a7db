/*
 * Lays out a station's parts around the inverter and joins them to it with flow lines. The
 * station's data first chooses the diagram, the diagram then settles the parts and the directions,
 * and each part is drawn twice from the same list: once as a line, once as a node. Taps go to the
 * navigation hook, which also holds whether the sheet for third-party power is open. Positions are
 * computed from the given width, so it must have been measured before this renders.
 */
import { StyleSheet, View } from 'react-native';
import type { StationDeviceTabMap } from '../../../core/cloud/stationRecords';
import { useI18nFormat } from '../../../i18n';
import { FlowLine } from '../../../ui/shared/flow/FlowLine';
import { classicFlowSkin, newFlowSkin } from '../../../ui/shared/flow/flowLineSkins';
import { chooseDiagram, flowDirections } from '../rules/flowDirections';
import type { PowerData } from '../useStationOverviewCore';
import { EnergyFlowNode } from './EnergyFlowNode';
import { centreOf, lineFrom, NODE_SIZE, NODE_WIDTH, type Place } from './geometry';
import { OFF_GRID, OffGridMark } from './OffGridMark';
import { inverterPicture, isIdle, type Part, partsOf, remarkOf } from './parts';
import { ThirdPartySheet } from './ThirdPartySheet';
import { useNodeNavigation } from './useNodeNavigation';

export type PictureProps = {
  data: PowerData;
  width: number;
  isClassic: boolean;
  /** The values are old: they stay, but nothing moves. */
  isStale?: boolean;
  isShare?: boolean;
  deviceListMap?: StationDeviceTabMap;
};

/** The parts of a station around its inverter, and which way the power flows between them. */
export function EnergyFlowPicture({ data, width, isClassic, isStale, isShare, deviceListMap }: PictureProps) {
  const { t } = useI18nFormat();
  const nodes = useNodeNavigation({ deviceListMap, isShare, stationId: data.stationId });
  // The parts and the directions both build on this choice, so they must be given the same
  // diagram; otherwise a line could run for a part that is placed differently.
  const diagram = chooseDiagram(data);
  const parts = partsOf(data, diagram);
  const directions = flowDirections(data, { status: data.status, isStale, threeNodes: diagram.threeNodes });

  const isOffline = data.status === 'OFFLINE';
  // `??` keeps a charge of 0 as "0%"; only null, undefined or an offline station give "--%".
  const soc = (isOffline ? null : data.soc) ?? '--';
  const labelOf = ({ key, label }: Part) => (key === 'Battery' && data.showSOC ? `${t(label)} ${soc}%` : t(label));
  // Turns the middle of an image into the node's top left corner. At a width of 360, topLeft has
  // its middle at 60, 35, so the node lies at left 0, top 10.
  const positionOf = (place: Place) => {
    const { x, y } = centreOf(place, width);
    return { position: 'absolute' as const, left: x - NODE_WIDTH / 2, top: y - NODE_SIZE / 2 };
  };
  // All lines come before the nodes, so that the nodes are painted above them.
  return (
    <>
      {parts.map((part) => {
        // The wrapper takes left and top, the line gets its size and path relative to them. At a
        // width of 360 the PV line runs from 90, 35 to 163, 161; with a border of 4 its area
        // starts at 86, 31 and measures 81 by 134.
        const { left, top, ...line } = lineFrom(part.place, width);
        return (
          <View key={part.key} style={[styles.line, { left, top }]}>
            <FlowLine
              {...line}
              direction={directions[part.direction]}
              disabled={isIdle(part, data, diagram.threeNodes)}
              skin={skins[isClassic ? 'classic' : 'new'][part.key]}
            />
          </View>
        );
      })}
      {parts.map((part) => {
        // Without a remark this is undefined and is not translated.
        const remark = remarkOf(part, data);
        return (
          <View key={part.key} style={positionOf(part.place)}>
            <EnergyFlowNode
              nodeKey={part.key}
              picture={part.picture}
              label={labelOf(part)}
              power={isOffline ? null : data[part.power]}
              unit={data[`${part.power}Unit`]}
              remark={remark && t(remark)}
              remarkColor={part.key === 'Grid' && data.stationOffGrid ? OFF_GRID : undefined}
              isClassic={isClassic}
              onPress={nodes.handleNavigation}
            />
          </View>
        );
      })}
      <View style={positionOf('centre')}>
        <EnergyFlowNode
          nodeKey="Inverter"
          picture={inverterPicture}
          name={t('device.inverter')}
          isClassic={isClassic}
          onPress={nodes.handleNavigation}
        />
      </View>
      {!!data.stationOffGrid && <OffGridMark isClassic={isClassic} style={styles.offGrid} />}
      <ThirdPartySheet
        visible={nodes.showThirdDetail}
        isClassic={isClassic}
        data={data}
        onClose={() => nodes.setShowThirdDetail(false)}
        onGenerator={nodes.handleDiesel}
        onMeter={nodes.handleThirdWay}
      />
    </>
  );
}

/**
 * The made-up strings '0' are truthy, so partsOf returns all six parts, and every line finds its
 * skin by key. Built once on loading, the skins stay the same objects from render to render.
 */
const allParts = partsOf({ totalThirdPowerGenerationStr: '0', chargingStationPowerStr: '0' }, { threeNodes: false, hasBatteryPlace: true });
const skins = {
  classic: Object.fromEntries(allParts.map(({ key, color }) => [key, classicFlowSkin(color.classic)])),
  new: Object.fromEntries(allParts.map(({ key, color }) => [key, newFlowSkin(color.new)])),
};

const styles = StyleSheet.create({
  line: { position: 'absolute' },
  offGrid: { top: 30, right: 120 },
});
