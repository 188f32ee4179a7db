import type { RouteName } from '../../../base/routes';
import type { StationDevice, StationDeviceTabMap } from '../../../core/cloud/stationRecords';

/** The parts of an energy picture that lead to a page. */
export type NodeKey = 'PV' | 'Grid' | 'Inverter' | 'Load' | 'Battery' | 'Ev-charger' | 'Diesel';
/** The rows of the sheet behind the third-party node. */
export type ThirdPartyKey = 'generator' | 'meter';

export type NodeTarget = {
  /** The device that is in focus from now on; null: none. Absent: it stays. */
  device?: StationDevice | null;
} & (
  | { page: RouteName; screen: RouteName; params: Record<string, unknown> }
  /** The device list with this tab open. */
  | { listTab: string }
);

type Rule = {
  kind: string;
  page: RouteName;
  screen: RouteName;
  /** Only these devices of the kind count. */
  counts?: (device: StationDevice) => boolean;
  params?: (device: StationDevice) => Record<string, unknown>;
  /** Without such a device the tap leads where a tap on the inverter does. */
  elseInverter?: true;
};

const named = ({ deviceName }: StationDevice) => ({ name: deviceName ?? '' });

const INVERTER: Rule = { kind: 'INVERTER', page: 'device', screen: '/device/real-time', params: named };
const RULES: Partial<Record<NodeKey | ThirdPartyKey, Rule>> = {
  PV: INVERTER,
  Grid: INVERTER,
  Load: INVERTER,
  Inverter: INVERTER,
  Battery: { kind: 'BATTERY', page: 'batteryCabinet', screen: '/batteryCabinet/overview', params: named, elseInverter: true },
  'Ev-charger': { kind: 'CHARGING_STATION', page: 'charging', screen: '/charging/home' },
  generator: {
    kind: 'DIESEL_GENERATOR',
    page: 'deviceDg',
    screen: '/deviceDg/real-time-dg',
    params: ({ deviceName, dieselMasterSn }) => ({ name: deviceName, sn: dieselMasterSn }),
  },
  meter: {
    kind: 'SMART_DEVICE_METER',
    page: 'smartDevice',
    screen: '/device/real-time',
    params: ({ deviceName }) => ({ name: deviceName }),
    counts: ({ meterType }) => meterType === 'tripartiteMeter',
    elseInverter: true,
  },
};

/** What the device's pages are told of its station. */
type Station = { stationId?: string; isShare: boolean };

/** Where a tap leads: to the device when there is one of its kind, else to the list. Nothing for a key that leads nowhere. */
export function nodeTarget(key: string, devices: StationDeviceTabMap, station: Station): NodeTarget | undefined {
  const rule = Object.hasOwn(RULES, key) ? RULES[key as NodeKey] : undefined;
  return rule && follow(rule, devices, station);
}

function follow(rule: Rule, devices: StationDeviceTabMap, station: Station): NodeTarget {
  const { kind, page, screen, counts = () => true, params, elseInverter } = rule;
  const found = (devices[kind] ?? []).filter(counts);
  if (found.length === 1) return { device: found[0], page, screen, params: { ...found[0], ...params?.(found[0]), ...station } };
  if (found.length === 0 && elseInverter) return follow(INVERTER, devices, station);
  return rule === INVERTER ? { device: null, listTab: kind } : { listTab: kind };
}
