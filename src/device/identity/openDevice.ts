import { DeviceType } from '../../base/config';
import { openRoute } from '../../base/navigationRef';
import { selectedDevice, selectedStation } from '../../base/records';
import type { RouteName } from '../../base/routes';
import { readRelayed } from '../link/relay/relay';
import { realSnOf } from './snLayout';

type Open = (route: RouteName, params?: object) => void;

/** A device that a row of another device's page links to. */
interface LinkedDevice {
  deviceSn?: string;
  stationId?: string | number;
  deviceName?: string;
  [field: string]: unknown;
}

export interface LinkRow {
  order?: number;
  field?: string;
  extra?: Record<string, LinkedDevice | undefined> | null;
}

interface LinkTarget {
  orders: number[];
  fields: string[];
  device: 'communicationDeviceInfo' | 'batteryDeviceInfo' | 'inverterDeviceInfo';
  /** Where the tap leads. With a screen, the pages behind it show the device in focus. */
  route: RouteName;
  screen?: RouteName;
}

const LINK_TARGETS: LinkTarget[] = [
  { orders: [207], fields: ['communicationDeviceSN'], device: 'communicationDeviceInfo', route: '/station/device/captureRodsBase' },
  { orders: [208], fields: ['masterControlSN'], device: 'batteryDeviceInfo', route: 'batteryCabinet', screen: '/batteryCabinet/overview' },
  { orders: [75], fields: ['inverterSN', 'parentSN'], device: 'inverterDeviceInfo', route: 'device', screen: '/device/real-time' },
  { orders: [195], fields: [], device: 'communicationDeviceInfo', route: 'smartDevice', screen: '/device/real-time' },
];

/** Opens the page of the device whose serial number stands in the tapped row. */
export function handleJumpToDevice({ order, field, extra }: LinkRow, open: Open = openRoute) {
  if (!Object.values(extra ?? {})[0]?.stationId) return;
  const target = LINK_TARGETS.find(({ orders, fields }) => orders.includes(order ?? -1) || fields.includes(field ?? ''));
  const device = target && extra?.[target.device];
  if (!target || !device?.deviceSn || !device.stationId) return;
  const { deviceSn: sn, deviceName: name } = device;
  if (!target.screen) return open(target.route, { sn, ...device });
  Object.assign(selectedDevice, { sn, name });
  selectedStation.domChange = 'hideSnInput';
  open(target.route, { screen: target.screen, params: { sn, name, ...device } });
}

/** A device of the owner's list. */
export interface ParamRecord {
  sn?: string;
  /** The device's own serial number, in the edition that numbers its devices otherwise. */
  deviceRealSn?: string;
  deviceType?: string;
  status?: string;
  accessMethod?: unknown;
  ratedPower?: unknown;
  /** Where a smart load hangs. */
  port?: string;
  /** The inverter has another generator, with the same settings. */
  hasTwin?: boolean;
}

/** Enters the settings of a smart load or a generator, if the cloud can read the inverter behind it. */
export async function handleParamSetting({
  record = {},
  isShare,
  errorcallback,
  openOther,
  navigation = { navigate: openRoute },
}: {
  record?: ParamRecord;
  isShare?: boolean;
  /** The cloud has no values of this device. */
  errorcallback?: () => void;
  /** Enters the settings of any other kind of device. */
  openOther?: (sn: string) => void;
  navigation?: { navigate: Open };
}) {
  const sn = realSnOf(record) || '';
  const { status, deviceType } = record;
  const { values, failure } = await readRelayed(sn, ['SN']);
  if (failure) return;
  if (Object.keys(values).length === 0) {
    errorcallback?.();
  } else if (deviceType === DeviceType.smartLoad) {
    const page = { categoryKey: 'loadControll', routeName: 'owner.paramsSetting', deviceType, port: record.port };
    navigation.navigate('/screens/paramsController/paramsCategories', { sn, status, isShare, ...page });
  } else if (deviceType === DeviceType.dieselGenerator) {
    const { accessMethod, ratedPower, hasTwin } = record;
    navigation.navigate('/screens/paramsController/diesel', { sn, status, accessMethod, ratedPower, isShare, hasTwin });
  } else {
    openOther?.(sn);
  }
}
