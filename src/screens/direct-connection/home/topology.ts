import type { FlowDirection } from '../../../ui/shared/flow/flowLineSkins';
import type { NodeKind, TopologyPowerData } from './powerFlow';

// Where the nodes and lines of the energy-flow diagrams lie. The inverter is always in the middle; lengths are in points, and the box is as
// wide as its card and 242 high.

export const BOX_HEIGHT = 242;
export const NODE_SIZE = 52;
const SIDE = 36;
/** From the middle of a node to its edge. */
const HALF = NODE_SIZE / 2;

/** A column or a row of the box; "middle" is the inverter's own. */
type Column = 'left' | 'middle' | 'right';

export interface Place {
  column: Column;
  top: number;
}

interface Layout {
  inverter: Place;
  nodes: Partial<Record<NodeKind, Place>>;
}

const TOP = 20;
const BOTTOM = BOX_HEIGHT - 20 - NODE_SIZE;
const CENTER = (BOX_HEIGHT - NODE_SIZE) / 2;

const corners = {
  pvNode: { column: 'left', top: TOP },
  meterNode: { column: 'right', top: TOP },
  loadNode: { column: 'right', top: BOTTOM },
} as const;
const withBattery = { ...corners, batteryNode: { column: 'left', top: BOTTOM } } as const;
const inverter: Place = { column: 'middle', top: CENTER };
const third = { thirdNode: { column: 'middle', top: TOP } } as const;
const charger = { chargePipeNode: { column: 'middle', top: BOTTOM } } as const;

export const layouts = {
  SecondNodesTopology: { inverter, nodes: { pvNode: { column: 'left', top: CENTER }, meterNode: { column: 'right', top: CENTER } } },
  ThirdNodesTopology: {
    inverter: { column: 'middle', top: 40 },
    nodes: { pvNode: { column: 'left', top: 40 }, meterNode: { column: 'right', top: 40 }, loadNode: { column: 'middle', top: 150 } },
  },
  FourNodesTopology: { inverter, nodes: withBattery },
  FourNodesTopology_Charge: { inverter, nodes: { ...corners, chargePipeNode: { column: 'left', top: BOTTOM } } },
  FiveNodesTopology: { inverter, nodes: { ...withBattery, ...third } },
  FiveNodesTopology_Charge: { inverter, nodes: { ...withBattery, ...charger } },
  SixNodesTopology: { inverter, nodes: { ...withBattery, ...third, ...charger } },
} satisfies Record<string, Layout>;

/** The layout for the kinds of node that are there; none for a set that no device has. */
export function layoutOf(kinds: readonly NodeKind[]): Layout | undefined {
  const has = (kind: NodeKind) => kinds.includes(kind);
  switch (kinds.length) {
    case 2:
      return layouts.SecondNodesTopology;
    case 3:
      return layouts.ThirdNodesTopology;
    case 4:
      if (has('batteryNode')) return layouts.FourNodesTopology;
      return has('chargePipeNode') ? layouts.FourNodesTopology_Charge : undefined;
    case 5:
      if (has('thirdNode')) return layouts.FiveNodesTopology;
      return has('chargePipeNode') ? layouts.FiveNodesTopology_Charge : undefined;
    case 6:
      return layouts.SixNodesTopology;
  }
}

export const leftOf = ({ column }: Place, width: number) =>
  column === 'left' ? SIDE : column === 'right' ? width - SIDE - NODE_SIZE : (width - NODE_SIZE) / 2;

const RADIUS = 6;
/** The lines from above and from below the inverter run side by side. */
const LANE = 7;

/** The way from the middle of a node to the inverter: straight, or down (up) and round a corner. */
export function pathOf(place: Place, inverter: Place, width: number): string {
  const [x, y] = [leftOf(place, width) + HALF, place.top + HALF];
  const [toX, toY] = [width / 2, inverter.top + HALF];
  if (x === toX || y === toY) return `M${x} ${y} L${toX} ${toY}`;
  const down = Math.sign(toY - y);
  const right = Math.sign(toX - x);
  const lane = toY - down * LANE;
  const isClockwise = down === right ? 0 : 1;
  return `M${x} ${y} V${lane - down * RADIUS} A${RADIUS} ${RADIUS} 0 0 ${isClockwise} ${x + right * RADIUS} ${lane} H${toX}`;
}

/** Which way a positive value goes, and a negative one. */
const ways: Record<NodeKind, [positive: FlowDirection, negative: FlowDirection]> = {
  pvNode: ['toCenter', 'stop'],
  meterNode: ['toSide', 'toCenter'],
  batteryNode: ['toCenter', 'toSide'],
  thirdNode: ['toCenter', 'toSide'],
  loadNode: ['toSide', 'stop'],
  chargePipeNode: ['toSide', 'stop'],
};

export const isGrey = ({ stationStatus, ...data }: TopologyPowerData, kind: NodeKind) => stationStatus === 'OFFLINE' || !data[kind];

export function directionOf(data: TopologyPowerData, kind: NodeKind): FlowDirection {
  const value = isGrey(data, kind) ? 0 : (data[kind]?.originData ?? 0);
  if (value === 0) return 'stop';
  return ways[kind][value > 0 ? 0 : 1];
}

/** The text under a node. */
export function textOf(data: TopologyPowerData, kind: NodeKind): string {
  const isOptional = kind === 'thirdNode' || kind === 'chargePipeNode';
  if (isOptional && data.stationStatus === 'OFFLINE') return '';
  return data[kind]?.viewData ?? (isOptional ? '0.00kW' : '');
}

const NAMES: Record<NodeKind, string> = {
  pvNode: 'PV',
  meterNode: 'Overview.Grid',
  loadNode: 'Overview.Load',
  batteryNode: 'config.station.device.type.BATTERY',
  thirdNode: 'statistics.station.total_THIRD_PART_POWER',
  chargePipeNode: 'config.station.device.type.CHARGING_STATION',
};
/** What only the line tells: which way the power goes. */
const WAYS: Partial<Record<NodeKind, Partial<Record<FlowDirection, string>>>> = {
  meterNode: { toSide: 'overView.exportTooltip', toCenter: 'overView.importTooltip' },
  batteryNode: { toSide: 'charging.status.charging', toCenter: 'discharging.state' },
};

/** A node in words, for a screen reader. */
export function spokenOf(data: TopologyPowerData, kind: NodeKind, t: (key: string) => string): string {
  const way = WAYS[kind]?.[directionOf(data, kind)];
  const soc = kind === 'batteryNode' && !isGrey(data, kind) && data.soc !== null && `${data.soc.toFixed(0)}%`;
  return [t(NAMES[kind]), soc, way && t(way), textOf(data, kind)].filter(Boolean).join(' ');
}

/** Width of the charge bar in a battery, in points; 18 is full. Without a known SOC it is drawn four fifths full. */
export function chargeBarWidth(soc: number | null): number {
  if (soc === null) return 0.18 * 80;
  return 0.18 * (soc > 0 ? Math.max(soc, 5) : 0);
}
