import { hasTwoBatteries } from '../../../device/identity/deviceTypes';
import { InverterTypeEnum } from '../../../device/identity/snParse';
import { floatCalculator } from '../../../device/settings/arithmetic';
import { BATTERY_MODE } from '../../../device/settings/features';
import { ROLE, roleOf } from '../../../device/settings/role';
import { asNumber } from '../../../device/settings/rules/judge';
import type { DeviceValues, SettingContext } from '../../../device/settings/types';

export type NodeKind = 'pvNode' | 'meterNode' | 'loadNode' | 'batteryNode' | 'thirdNode' | 'chargePipeNode';

export interface TopologyNodeValue {
  /** With its unit; null for no text. */
  viewData: string | null;
  /** Its sign tells the way of the power. Of the meter: positive to the grid. Of the battery: positive out of it. */
  originData: number;
}

/** What the energy-flow diagram draws; a node without a value is grey. */
export type TopologyPowerData = Partial<Record<NodeKind, TopologyNodeValue | null>> & {
  showNodeArr: NodeKind[];
  stationStatus?: string;
  /** 0 to 100; null before it was read. */
  soc: number | null;
  /** A tap on the battery explains its SOC. */
  showSocDesc?: boolean;
};

/** The registers behind the nodes. */
interface Sources {
  pvNode: string;
  meterNode: string;
  batteryNode?: string;
  /** The device knows enough to tell what the house uses: it is what the others leave. */
  hasLoad: boolean;
  secondBattery?: string;
}

/** What a device can tell of the energy flow. A slave tells nothing: its master shows the whole system. */
export function flowSources(device: SettingContext, antiRefluxState: unknown): Sources | undefined {
  const kind = device.device?.deviceType;
  if (kind === InverterTypeEnum.GRID_INVERTER) {
    // Without an export limit there is no need for a meter.
    return { pvNode: 'Pac', meterNode: 'PmeterTotal', hasLoad: Number(antiRefluxState) === 1 };
  }
  if (kind !== InverterTypeEnum.STORAGE_INVERTER) return undefined;
  if (roleOf(device) === ROLE.master) {
    return { pvNode: 'PpvInput_host', meterNode: 'PmeterTotal', batteryNode: 'Battery_P_host', hasLoad: true };
  }
  return roleOf(device) === ROLE.independent
    ? { pvNode: 'PpvInput', meterNode: 'PmeterTotal', batteryNode: 'Battery_P', secondBattery: 'Battery_P2', hasLoad: true }
    : undefined;
}

export const flowFields = ({ pvNode, meterNode, batteryNode }: Sources): string[] => [
  pvNode,
  meterNode,
  ...(batteryNode ? [batteryNode, 'SOC', 'SOC0', 'Battery_P2', 'batteryMode'] : []),
];

/** The magnitude: which way the power goes is told by the line. */
const node = (power: unknown): TopologyNodeValue => {
  const isRead = !Number.isNaN(asNumber(power));
  return { viewData: `${isRead ? String(power).replace('-', '') : '--'}kW`, originData: Math.sign(asNumber(power)) || 0 };
};

/** Exact, so that a line never moves beside "0.00kW". */
function loadPower(values: DeviceValues, { pvNode, meterNode, batteryNode, secondBattery }: Sources) {
  const { add, minus } = floatCalculator;
  const given = [pvNode, ...(batteryNode ? [batteryNode] : [])].map((field) => asNumber(values[field]));
  const second = secondBattery ? asNumber(values[secondBattery]) || 0 : 0;
  const load = minus(given.reduce(add, second), asNumber(values[meterNode]));
  return Number.isNaN(load) ? undefined : load.toFixed(2);
}

/**
 * Without a load node, the line to the grid shows what the inverter delivers. The meter looks at the whole house: what it reads belongs to
 * that line only while the house feeds in.
 */
function deliveredToGrid(pv: TopologyNodeValue, meter: TopologyNodeValue): TopologyNodeValue {
  if (pv.originData <= 0) return { ...meter, originData: 0 };
  return meter.originData > 0 ? meter : { viewData: '--kW', originData: 1 };
}

/** The state of the whole picture, out of one read of the device. */
export function powerDataOf(values: DeviceValues, sources: Sources, { sn }: SettingContext): TopologyPowerData {
  const { pvNode, meterNode, batteryNode, hasLoad } = sources;
  const pv = node(values[pvNode]);
  const meter = node(values[meterNode]);
  const soc = asNumber((hasTwoBatteries(sn) ? values.SOC0 : undefined) ?? values.SOC);
  const showsBattery = !!batteryNode && asNumber(values.batteryMode) !== BATTERY_MODE.NO_BATTERY;
  return {
    soc: Number.isNaN(soc) ? null : soc,
    showNodeArr: ['pvNode', 'meterNode', ...(hasLoad ? (['loadNode'] as const) : []), ...(showsBattery ? (['batteryNode'] as const) : [])],
    pvNode: pv,
    meterNode: hasLoad ? meter : deliveredToGrid(pv, meter),
    ...(hasLoad && { loadNode: node(loadPower(values, sources)) }),
    ...(batteryNode && { batteryNode: node(values[batteryNode]) }),
  };
}
