import { LinearGradient } from 'expo-linear-gradient';
import { memo, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/classic/Card';
import { NumberFormatter } from '../../../ui/classic/NumberFormatter';
import { RemindModal } from '../../../ui/classic/RemindModal';
import { SvgBgImg } from '../../../ui/newui/SvgBgImg';
import { FlowLine } from '../../../ui/shared/flow/FlowLine';
import { classicFlowSkin } from '../../../ui/shared/flow/flowLineSkins';
import type { NodeKind, TopologyPowerData } from './powerFlow';
import {
  BOX_HEIGHT,
  chargeBarWidth,
  directionOf,
  isGrey,
  layoutOf,
  leftOf,
  NODE_SIZE,
  type Place,
  pathOf,
  spokenOf,
  textOf,
} from './topology';
import { batteryColor, powerStationIcon, strokeColor } from './topologyIcons';

const MARGIN = 16;
const skin = classicFlowSkin(strokeColor());

/** The live energy flow around the inverter: its lines move the way of the power. */
export const DirectTopology = memo(function DirectTopology({
  powerData,
  showBg = true,
}: {
  powerData: TopologyPowerData;
  showBg?: boolean;
}) {
  const { t } = useI18nFormat();
  const width = useWindowDimensions().width - 2 * MARGIN;
  const layout = layoutOf(powerData.showNodeArr);
  const kinds = Object.keys(layout?.nodes ?? {}) as NodeKind[];
  return (
    <Card containerStyle={styles.card} contentStyle={styles.box}>
      {showBg && <SvgBgImg style={styles.background} />}
      {layout &&
        kinds.map((kind) => (
          <View key={kind} style={styles.lines}>
            <FlowLine
              width={width}
              height={BOX_HEIGHT}
              path={pathOf(layout.nodes[kind] as Place, layout.inverter, width)}
              direction={directionOf(powerData, kind)}
              disabled={isGrey(powerData, kind)}
              skin={skin}
            />
          </View>
        ))}
      {layout && (
        <TopologyNode kind="inverterNode" place={layout.inverter} width={width} isGrey={kinds.every((kind) => isGrey(powerData, kind))} />
      )}
      {layout &&
        kinds.map((kind) => (
          <TopologyNode
            key={kind}
            kind={kind}
            place={layout.nodes[kind] as Place}
            width={width}
            isGrey={isGrey(powerData, kind)}
            text={textOf(powerData, kind)}
            spoken={spokenOf(powerData, kind, t)}
            soc={powerData.soc}
            showSocDesc={kind === 'batteryNode' && powerData.showSocDesc}
          />
        ))}
    </Card>
  );
});

interface NodeProps {
  kind: NodeKind | 'inverterNode';
  place: Place;
  /** Of the box. */
  width: number;
  isGrey: boolean;
  text?: string;
  /** What a screen reader says of the node. */
  spoken?: string;
  soc?: number | null;
  showSocDesc?: boolean;
}

const TopologyNode = memo(function TopologyNode({ kind, place, width, isGrey, text, spoken, soc = null, showSocDesc = false }: NodeProps) {
  const { t } = useI18nFormat();
  const [isOpen, setOpen] = useState(false);
  return (
    <View
      accessible={!!spoken && !showSocDesc}
      accessibilityRole={spoken && !showSocDesc ? 'image' : undefined}
      accessibilityLabel={showSocDesc ? undefined : spoken}
      style={[styles.node, { top: place.top, left: leftOf(place, width) }]}
    >
      <TouchableOpacity
        accessible={showSocDesc}
        accessibilityRole={showSocDesc ? 'button' : undefined}
        accessibilityLabel={showSocDesc ? spoken : undefined}
        disabled={!showSocDesc}
        onPress={() => setOpen(true)}
        style={[styles.disc, kind === 'inverterNode' && styles.inverter]}
      >
        {powerStationIcon(kind, isGrey)}
        {kind === 'batteryNode' && <ChargeBar soc={soc} isGrey={isGrey} />}
      </TouchableOpacity>
      {!!text && (
        <Text numberOfLines={1} style={styles.text}>
          <NumberFormatter value={text} />
        </Text>
      )}
      {showSocDesc && (
        <RemindModal visible={isOpen} title={t('base.tip')} content={t('soc.socDesc')} onBackdropPress={() => setOpen(false)} />
      )}
    </View>
  );
});

/** The charge inside the battery's picture. */
const ChargeBar = ({ soc, isGrey }: { soc: number | null; isGrey: boolean }) => (
  <View style={styles.bar}>
    <LinearGradient colors={isGrey ? ['#969696', '#969696'] : batteryColor()} style={[styles.charge, { width: chargeBarWidth(soc) }]} />
    {!isGrey && soc !== null && (
      <Text allowFontScaling={false} style={styles.soc}>
        {soc.toFixed(0)}
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  card: { marginHorizontal: MARGIN, marginTop: MARGIN },
  box: { height: BOX_HEIGHT, padding: 0 },
  background: { position: 'absolute', bottom: 0, left: 0 },
  lines: { position: 'absolute', top: 0, left: 0 },
  node: { position: 'absolute', width: NODE_SIZE, alignItems: 'center' },
  disc: {
    width: NODE_SIZE,
    height: NODE_SIZE,
    borderRadius: NODE_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#fff',
    boxShadow: '0px 0px 6px 2px rgba(0, 0, 0, 0.06)',
  },
  inverter: { borderRadius: 12 },
  text: { maxWidth: 70, marginTop: 2, paddingHorizontal: 4, fontSize: 10, color: '#111111', backgroundColor: '#fff' },
  bar: { position: 'absolute', top: 20, left: 15, width: 20, height: 13, justifyContent: 'center' },
  charge: { opacity: 0.5, position: 'absolute', left: 1, height: 13, borderRadius: 2 },
  // Wider than the picture: in some fonts "100" is, too.
  soc: { marginHorizontal: -6, fontSize: 11, fontWeight: '600', textAlign: 'center', color: '#111111' },
});
