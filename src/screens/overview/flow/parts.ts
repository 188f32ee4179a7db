import type { ImageSourcePropType } from 'react-native';
import type { StationCurrentInfo } from '../../../core/cloud/stationRecords';
import type { FlowDirections } from '../rules/flowDirections';
import type { NodeKey } from '../rules/nodeTarget';
import type { Place } from './geometry';

export const inverterPicture: ImageSourcePropType = require('../../../assets/forNewUI/device/Inverter.png');

/** A part of the station around the inverter. */
export type Part = {
  key: NodeKey;
  place: Place;
  picture: ImageSourcePropType;
  /** Key of its name; "PV" is one in every language. */
  label: string;
  power: 'pvPower' | 'meterPower' | 'batteryPower' | 'loadPower' | 'totalThirdPowerGeneration' | 'chargingStationPower';
  direction: keyof FlowDirections;
  /** Colours of its line: the same as in the charts, on light pages a little darker. */
  color: { classic: string; new: string };
};

const PARTS = {
  PV: {
    key: 'PV',
    place: 'topLeft',
    picture: require('../../../assets/images/energy/SolarPanel.png'),
    label: 'PV',
    power: 'pvPower',
    direction: 'pvDirection',
    color: { classic: '#0FA9C6', new: '#17C2E1' },
  },
  Grid: {
    key: 'Grid',
    place: 'topRight',
    picture: require('../../../assets/images/energy/Grid.png'),
    label: 'Overview.Grid',
    power: 'meterPower',
    direction: 'meterDirection',
    color: { classic: '#429E7D', new: '#4FBF97' },
  },
  Diesel: {
    key: 'Diesel',
    place: 'left',
    picture: require('../../../assets/forNewUI/device/DieselGenerator.png'),
    label: 'statistics.station.total_THIRD_PART_POWER',
    power: 'totalThirdPowerGeneration',
    direction: 'thirdDirection',
    color: { classic: '#ED6C00', new: '#ED6C00' },
  },
  'Ev-charger': {
    key: 'Ev-charger',
    place: 'right',
    picture: require('../../../assets/forNewUI/device/EVCharger.png'),
    label: 'config.station.device.type.CHARGING_STATION',
    power: 'chargingStationPower',
    direction: 'evDirection',
    color: { classic: '#3D4FDB', new: '#6F7EF5' },
  },
  Battery: {
    key: 'Battery',
    place: 'bottomLeft',
    picture: require('../../../assets/forNewUI/device/BatteryCabinet.png'),
    label: 'directConnection.quickSetting.battery',
    power: 'batteryPower',
    direction: 'batteryDirection',
    color: { classic: '#3DB82B', new: '#7EF96C' },
  },
  Load: {
    key: 'Load',
    place: 'bottomRight',
    picture: require('../../../assets/images/energy/House.png'),
    label: 'Overview.Load',
    power: 'loadPower',
    direction: 'loadDirection',
    color: { classic: '#9751ED', new: '#A56BF0' },
  },
} satisfies Partial<Record<NodeKey, Part>>;

/** The parts that a station's picture shows. `hasBatteryPlace`: also the battery that it tells nothing of. */
export function partsOf(
  data: StationCurrentInfo,
  { threeNodes, hasBatteryPlace }: { threeNodes: boolean; hasBatteryPlace: boolean },
): Part[] {
  const { PV, Grid, Diesel, Battery, Load, 'Ev-charger': charger } = PARTS;
  if (threeNodes) return [PV, Grid, { ...Load, place: 'bottom' }];
  return [
    PV,
    Grid,
    ...(data.totalThirdPowerGenerationStr ? [Diesel] : []),
    ...(data.chargingStationPowerStr ? [charger] : []),
    ...(data.batteryPowerStr || hasBatteryPlace ? [Battery] : []),
    Load,
  ];
}

/** A part that carries no power at all gets a grey line. */
export function isIdle({ key, power }: Part, data: StationCurrentInfo, threeNodes: boolean): boolean {
  if (key === 'Ev-charger' || (key === 'Grid' && threeNodes)) return false;
  if (key === 'Diesel') return !data.threeWayPowerGenerationStr && !data.dgPower;
  return !data[power];
}

/** What a part says of itself under its name. An offline station tells nothing of the present. */
export function remarkOf({ key, power }: Part, data: StationCurrentInfo): string | undefined {
  const value = data[power];
  if (data.status === 'OFFLINE' || !value || data[`${power}Str`] === null) return undefined;
  if (key === 'Grid') return value > 0 ? 'overView.exportTooltip' : 'overView.importTooltip';
  if (key === 'Battery') return value > 0 ? 'discharging.state' : 'charging.status.charging';
}
