import type { StationPowers } from '../../../core/cloud/stationRecords';
import type { FlowDirection } from '../../../ui/shared/flow/flowLineSkins';

export type FlowDirections = Record<
  'pvDirection' | 'meterDirection' | 'batteryDirection' | 'thirdDirection' | 'loadDirection' | 'evDirection',
  FlowDirection
>;

export type FlowOptions = {
  status?: string | null;
  /** The values are old: nothing moves. */
  isStale?: boolean;
  /** Only PV, grid and load are drawn. */
  threeNodes?: boolean;
  /** Which of the loads the picture follows. */
  load?: 'loadPower' | 'totalLoadPower';
  /** A part is there when its text is not null, or its number. */
  presence?: 'text' | 'number';
};

type Power = keyof StationPowers &
  ('pvPower' | 'meterPower' | 'batteryPower' | 'totalThirdPowerGeneration' | 'loadPower' | 'totalLoadPower' | 'chargingStationPower');

/** Which way the power flows on each line of an energy picture. Every line begins at its part and ends at the inverter. */
export function flowDirections(powers: StationPowers, options: FlowOptions = {}): FlowDirections {
  const { status, isStale, threeNodes, load = 'loadPower', presence = 'text' } = options;
  const isStill = status === 'OFFLINE' || isStale;
  const isAbsent = (part: Power) => (presence === 'text' ? powers[`${part}Str`] : powers[part]) === null;
  const way = (part: Power, positive: FlowDirection, negative: FlowDirection) => {
    const power = powers[part];
    // Without a number the picture shows "--", and cannot know a direction.
    if (isStill || isAbsent(part) || !power) return 'stop';
    return power > 0 ? positive : negative;
  };

  const directions: FlowDirections = {
    pvDirection: way('pvPower', 'toCenter', 'stop'),
    meterDirection: way('meterPower', 'toSide', 'toCenter'),
    batteryDirection: way('batteryPower', 'toCenter', 'toSide'),
    thirdDirection: way('totalThirdPowerGeneration', 'toCenter', 'toSide'),
    loadDirection: way(load, 'toSide', 'toCenter'),
    evDirection: way('chargingStationPower', 'toSide', ''),
  };
  // With neither a meter nor a load, all that the panels give goes to the grid.
  const feedsAll = threeNodes && directions.pvDirection === 'toCenter' && isAbsent('meterPower') && isAbsent(load);
  return feedsAll ? { ...directions, meterDirection: 'toSide' } : directions;
}

/**
 * Which picture a station gets. A part counts as absent when its text is null; one that the reply does not name counts as there.
 * `hasBatteryPlace`: the battery is drawn although the station tells nothing of one.
 */
export function chooseDiagram(powers: StationPowers): { threeNodes: boolean; hasBatteryPlace: boolean } {
  const isAbsent = (...parts: Power[]) => parts.every((part) => powers[`${part}Str`] === null);
  const isBare = isAbsent('pvPower', 'meterPower', 'totalLoadPower');
  const hasNoExtras = isAbsent('batteryPower', 'totalThirdPowerGeneration');
  if (hasNoExtras && isAbsent('chargingStationPower') && !isBare) return { threeNodes: true, hasBatteryPlace: false };
  return { threeNodes: false, hasBatteryPlace: hasNoExtras && isBare };
}
