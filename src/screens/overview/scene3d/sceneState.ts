/*
 * Turns a station's live record into the plain state that the 3D scene draws, and maps tapped
 * pieces of the model back to the nodes they open. sceneState() first settles which parts the
 * station has; flows, label texts and the optional devices all follow from that list. A part left
 * out gets no label, and the scene hides its pipe for that reason. Nothing is kept between calls,
 * so the same input and translations give the same state.
 */
import { numberFormatter } from '../../../base/numbers';
import type { StationCurrentInfo } from '../../../core/cloud/stationRecords';
import { flowDirections } from '../rules/flowDirections';
import type { NodeKey } from '../rules/nodeTarget';
import {
  ANIM,
  ENTITY_NAME_MAP,
  type Flow,
  type LabelLine,
  PART_KEYS,
  PARTS,
  type PartKey,
  type SceneState,
  TEXTURE_CONFIG,
} from './constants';

/**
 * `power` is also the stem of two more fields: with `Str` added it tells whether there is a
 * reading, with `Unit` its unit.
 */
const SOURCES = {
  pv: { power: 'pvPower', direction: 'pvDirection', name: 'PV' },
  grid: { power: 'meterPower', direction: 'meterDirection', name: 'Overview.Grid' },
  load: { power: 'loadPower', direction: 'loadDirection', name: 'Overview.Load' },
  thirdParty: { power: 'totalThirdPowerGeneration', direction: 'thirdDirection', name: 'statistics.station.total_THIRD_PART_POWER' },
  battery: { power: 'batteryPower', direction: 'batteryDirection', name: 'config.station.device.type.BATTERY' },
  charger: { power: 'chargingStationPower', direction: 'evDirection', name: 'config.station.device.type.CHARGING_STATION' },
} as const;

/**
 * Picked by the sign of the power: a battery at 1.5 is discharging, at -1.5 charging. Zero or
 * unknown power gets no remark.
 */
const REMARKS: Partial<Record<PartKey, [positive: string, negative: string]>> = {
  grid: ['overView.exportTooltip', 'overView.importTooltip'],
  battery: ['discharging.state', 'charging.status.charging'],
};

type Translate = (key: string) => string;

function isThere(part: PartKey, data: StationCurrentInfo) {
  if (part === 'pv' || part === 'grid' || part === 'load' || data[`${SOURCES[part].power}Str`]) return true;
  // A station without any reading is shown with the usual parts.
  return part === 'battery' && ![data.pvPowerStr, data.meterPowerStr, data.totalThirdPowerGenerationStr, data.loadPowerStr].some(Boolean);
}

/** The power of a part, when the station tells one of the present. */
function powerOf(part: PartKey, data: StationCurrentInfo) {
  const { power } = SOURCES[part];
  // Null means unknown, which is not the same as a power of 0; an offline station's last readings
  // are not passed on.
  return data.status === 'OFFLINE' || data[`${power}Str`] === null ? null : (data[power] ?? null);
}

function labelLines(part: PartKey, data: StationCurrentInfo, t: Translate): LabelLine[] {
  const power = powerOf(part, data);
  // The sign is dropped here, because the remark and the arrows tell the direction.
  const figure = numberFormatter({ value: power === null ? null : Math.abs(power), decimal: 2 });
  const soc = part === 'battery' && data.showSOC ? ` ${(data.status === 'OFFLINE' ? null : data.soc) ?? '--'}%` : '';
  const remark = !!power && REMARKS[part]?.[power > 0 ? 0 : 1];
  const color = part === 'grid' && data.stationOffGrid ? TEXTURE_CONFIG.redColor : TEXTURE_CONFIG.greenColor;
  return [
    { text: `${figure} ${data[`${SOURCES[part].power}Unit`] ?? ''}`.trim() },
    { text: t(SOURCES[part].name) + soc },
    ...(remark ? [{ text: t(remark), color }] : []),
  ];
}

/** What the scene shows of a station's live values. `isStale`: they are old, and nothing moves. */
export function sceneState(data: StationCurrentInfo, isStale: boolean, t: Translate): SceneState {
  const parts = PART_KEYS.filter((part) => isThere(part, data));
  const directions = flowDirections(data, { status: data.status, isStale });
  const flows = parts.flatMap((part) => {
    const direction = directions[SOURCES[part].direction];
    // `toSide` gives `pv`, `toCenter` gives `pvReverse`; another direction gives no flow, and
    // neither does a name without an animation in ANIM.
    const flow = direction === 'toSide' ? part : direction === 'toCenter' && `${part}Reverse`;
    return flow && flow in ANIM ? [flow as Flow] : [];
  });
  // Both devices need this part. With a generator reading alone only the generator stands there;
  // with neither reading the other source does, so the label never points at an empty place.
  const hasThirdParty = parts.includes('thirdParty');
  return {
    flows,
    labels: Object.fromEntries(parts.map((part) => [part, labelLines(part, data, t)])),
    hasGenerator: hasThirdParty && !!data.dgPowerStr,
    hasOtherSource: hasThirdParty && (!!data.threeWayPowerGenerationStr || !data.dgPowerStr),
    isOffGrid: !!data.stationOffGrid,
  };
}

/** Where a tap on a named piece of the model leads. */
export const PICKED_NODES = new Map<string, NodeKey>([
  [ENTITY_NAME_MAP.battery, 'Battery'],
  [PARTS.battery.plane, 'Battery'],
  [ENTITY_NAME_MAP.inverter, 'Inverter'],
  [PARTS.grid.plane, 'Inverter'],
  [PARTS.pv.plane, 'PV'],
  [PARTS.load.plane, 'Load'],
  [PARTS.thirdParty.plane, 'Diesel'],
  [ENTITY_NAME_MAP.generator, 'Diesel'],
  [ENTITY_NAME_MAP.otherSource, 'Diesel'],
  [PARTS.charger.plane, 'Ev-charger'],
  [ENTITY_NAME_MAP.chargerBox, 'Ev-charger'],
  [ENTITY_NAME_MAP.car, 'Ev-charger'],
]);
