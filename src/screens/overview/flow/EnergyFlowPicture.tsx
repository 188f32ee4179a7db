import { StyleSheet, TouchableOpacity, View } from 'react-native';
import type { StationCurrentInfo, StationDeviceTabMap } from '../../../core/cloud/stationRecords';
import { useI18nFormat } from '../../../i18n';
import { Popover } from '../../../ui/newui/Popover';
import { FlowLine } from '../../../ui/shared/flow/FlowLine';
import { classicFlowSkin, newFlowSkin } from '../../../ui/shared/flow/flowLineSkins';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { chooseDiagram, flowDirections } from '../rules/flowDirections';
import { EnergyFlowNode } from './EnergyFlowNode';
import { centreOf, lineFrom, NODE_SIZE, NODE_WIDTH, type Place } from './geometry';
import { inverterPicture, isIdle, type Part, partsOf, remarkOf } from './parts';
import { ThirdPartySheet } from './ThirdPartySheet';
import { useNodeNavigation } from './useNodeNavigation';

export type PictureProps = {
  data: StationCurrentInfo;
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
  const nodes = useNodeNavigation({ deviceListMap, isShare });
  const diagram = chooseDiagram(data);
  const parts = partsOf(data, diagram);
  const directions = flowDirections(data, { status: data.status, isStale, threeNodes: diagram.threeNodes });

  const isOffline = data.status === 'OFFLINE';
  const soc = (isOffline ? null : data.soc) ?? '--';
  const labelOf = ({ key, label }: Part) => (key === 'Battery' && data.showSOC ? `${t(label)} ${soc}%` : t(label));
  const positionOf = (place: Place) => {
    const { x, y } = centreOf(place, width);
    return { position: 'absolute' as const, left: x - NODE_WIDTH / 2, top: y - NODE_SIZE / 2 };
  };
  return (
    <>
      {parts.map((part) => {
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
      {!!data.stationOffGrid && <OffGridMark isClassic={isClassic} />}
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

function OffGridMark({ isClassic }: { isClassic: boolean }) {
  const { t } = useI18nFormat();
  const mark = (
    <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('Plant.Status.OffGrid')} hitSlop={10} style={styles.offGrid}>
      <CustomIcon name="icon_app_parameter_off-grid_12" size={12} color={OFF_GRID} />
    </TouchableOpacity>
  );
  return (
    <View style={[styles.offGridPlace, isClassic ? styles.classicBack : styles.newBack]}>
      <Popover from={mark} content={t('Plant.Status.OffGrid')} isClassic={isClassic} />
    </View>
  );
}

const OFF_GRID = '#FE5000';

const allParts = partsOf({ totalThirdPowerGenerationStr: '0', chargingStationPowerStr: '0' }, { threeNodes: false, hasBatteryPlace: true });
const skins = {
  classic: Object.fromEntries(allParts.map(({ key, color }) => [key, classicFlowSkin(color.classic)])),
  new: Object.fromEntries(allParts.map(({ key, color }) => [key, newFlowSkin(color.new)])),
};

const styles = StyleSheet.create({
  line: { position: 'absolute' },
  // The line to the grid runs behind it.
  offGridPlace: { position: 'absolute', top: 30, right: 120, borderRadius: 13 },
  classicBack: { backgroundColor: '#ffffff' },
  newBack: { backgroundColor: '#24272C' },
  offGrid: {
    width: 26,
    height: 26,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(254, 80, 0, 0.20)',
  },
});
