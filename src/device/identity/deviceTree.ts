import { DeviceType, UserRole, UserType } from '../../base/config';
import { normalizeRegisterSn } from './communicationModule';
import { isCaptureRodsNon4G } from './deviceTypes';
import { isCabinetSize } from './snParse';

/** The logger through which a device reports; lists name it by `sn` or by `deviceSn`. */
export interface CommunicationDevice {
  sn?: string;
  deviceSn?: string;
  status?: string;
  [field: string]: unknown;
}

/** A device as the cloud lists it. */
export interface DeviceRecord {
  sn?: string;
  status?: string;
  deviceType?: string;
  /** Serial number of the device that this one reports through. */
  dataLoggerFlag?: string;
  communicationDeviceInfo?: CommunicationDevice | null;
  dieselMasterSn?: string;
  smartLoadMasterSn?: string;
  [field: string]: unknown;
}

export interface DeviceNode {
  deviceData?: DeviceRecord | null;
  deviceListType?: string;
  communicationDeviceInfo?: CommunicationDevice | null;
  connectedDevices?: DeviceNode[] | null;
}

export type DeviceTreeEntry = DeviceRecord & { children: (CommunicationDevice | DeviceTreeEntry)[] };

/** The devices that an online device reports through. */
export function dealDataLoggerFlagAndCommunicationDeviceSn({ status, dataLoggerFlag, communicationDeviceInfo }: DeviceRecord): string[] {
  if (status === 'OFFLINE') return [];
  return [dataLoggerFlag, communicationDeviceInfo?.deviceSn].filter((sn) => !!sn) as string[];
}

/** Whether every logger that the listed devices report through is in the list itself. */
const isComplete = (devices: readonly DeviceRecord[]) => {
  const present = new Set(devices.map(({ sn }) => sn));
  return devices.flatMap(dealDataLoggerFlagAndCommunicationDeviceSn).every((sn) => present.has(sn));
};

export const processDeviceList = (devices: readonly DeviceRecord[]) => ({ flag: isComplete(devices) });

/** Generators and smart loads report through the inverter that drives them. */
const MASTER: Record<string, 'dieselMasterSn' | 'smartLoadMasterSn'> = {
  [DeviceType.dieselGenerator]: 'dieselMasterSn',
  [DeviceType.smartLoad]: 'smartLoadMasterSn',
};

/**
 * The devices of a station with their loggers, and what hangs on these, as children.
 * A list of one type has no children. `flag`: no logger is missing in the station.
 */
export function processDeviceTree(nodes: readonly DeviceNode[], typeFilter?: string) {
  const all: DeviceRecord[] = [];
  const entriesOf = (some: readonly DeviceNode[]): DeviceTreeEntry[] =>
    some.flatMap(({ deviceData, deviceListType = '', communicationDeviceInfo: logger, connectedDevices }) => {
      if (!deviceData) return [];
      const master = MASTER[deviceListType];
      const device = master ? { ...deviceData, dataLoggerFlag: deviceData[master], deviceType: deviceListType } : deviceData;
      all.push(device);
      if (typeFilter) return [{ ...device, children: [] }];
      if (logger) all.push(logger);
      return [{ ...device, children: [...(logger ? [logger] : []), ...entriesOf(connectedDevices ?? [])] }];
    });
  const content = entriesOf(nodes);
  return { content, flag: isComplete(all) };
}

type Reporting = { communicationDeviceInfo?: { sn?: string | null; deviceSn?: string | null } | null };

/** Serial number of a device's logger; the second record knows it better, where it has one. */
export function getCollectorSnFromDevice(device: Reporting, better?: Reporting): string {
  const logger = better?.communicationDeviceInfo ?? device.communicationDeviceInfo;
  return logger?.sn || logger?.deviceSn || '';
}

/** Whether a device card offers to set up the network of the logger behind an offline inverter. */
export function shouldShowWifiQuickAccess(card: {
  isShare?: boolean;
  roleType?: string;
  deviceType?: string;
  status?: string;
  collectorSn?: string;
}): boolean {
  const isInverter = card.deviceType === DeviceType.gridInverter || card.deviceType === DeviceType.storageInverter;
  const mayChange = !card.isShare && card.roleType !== UserRole.visitor && card.roleType !== UserRole.demo;
  return mayChange && isInverter && card.status === 'OFFLINE' && isCaptureRodsNon4G(card.collectorSn);
}

/** The device list to which the user returns afterwards. */
export const getWifiQuickAccessFromRoute = (userType?: string) =>
  userType === UserType.owner ? 'owner/device' : '/distributor/station/devices';

/** The serial number of a battery cabinet: that of its master unit, with the cabinet's size in place of the variant. */
export function getBessSN(values: { BatteryCabinetY4NKSN?: unknown; BatteryCabinetBESS?: unknown }): string {
  const size = normalizeRegisterSn(values.BatteryCabinetBESS);
  const sn = normalizeRegisterSn(values.BatteryCabinetY4NKSN);
  if (!isCabinetSize(size)) return '';
  return sn.length === 16 ? sn.slice(0, 14) + size + sn.slice(15) : sn;
}

/** The records in the given order of one of their fields; those that it does not name come last. */
export function sortByFieldOrder<Item>(list: readonly Item[], order: readonly unknown[], key = 'field'): Item[] {
  const places = new Map(order.map((value, index) => [value, index]));
  const placeOf = (item: Item) => places.get((item as Record<string, unknown>)[key]) ?? order.length;
  return [...list].sort((a, b) => placeOf(a) - placeOf(b));
}
