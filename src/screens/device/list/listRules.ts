import { listOf, type MaybeList } from '../../../base/lists';
import type { DeviceTabKey, StationDeviceNode, StationDeviceTabs } from '../../../core/cloud/stationDeviceRecords';
import { type DeviceListRecord, toDeviceListRecord, toLoggerRecord } from '../shared/deviceRecord';

const TAB_LABELS: Record<DeviceTabKey, string> = {
  INVERTER: 'device.inverter',
  BATTERY: 'config.station.device.type.BATTERY',
  CHARGING_STATION: 'config.station.device.type.CHARGING_STATION',
  SMART_DEVICE_COLLECTOR: 'config.station.device.type.SMART_DEVICE_COLLECTOR',
  SMART_DEVICE_METER: 'config.station.device.type.SMART_DEVICE_METER',
  DIESEL_GENERATOR: 'config.station.device.type.DIESEL_GENERATOR',
  SMART_LOAD: 'device.smartLoad',
};

/** A `key` of null stands for all devices. */
export type DeviceTab = { key: DeviceTabKey | null; label: string; num?: number };

export const tabsOf = (counts: StationDeviceTabs): DeviceTab[] => [
  { key: null, label: 'base.all' },
  ...(Object.keys(TAB_LABELS) as DeviceTabKey[])
    .filter((key) => Object.hasOwn(counts, key))
    .map((key) => ({ key, label: TAB_LABELS[key], num: Number(counts[key]) || 0 })),
];

export type ListEntry = {
  key: string;
  record: DeviceListRecord;
  logger?: DeviceListRecord;
  /** How many devices and loggers hang on this one. */
  connected: number;
};

export const entriesOf = (nodes: MaybeList<StationDeviceNode>): ListEntry[] =>
  listOf(nodes).flatMap((node) => {
    const record = toDeviceListRecord(node);
    if (!record.id) return [];
    const logger = node.communicationDeviceInfo ? toLoggerRecord(node.communicationDeviceInfo) : undefined;
    const connected = listOf(node.connectedDevices).flatMap((one) => [one.deviceData, one.communicationDeviceInfo].filter(Boolean)).length;
    return [{ key: `${record.deviceType} ${record.id}`, record, logger, connected }];
  });

/** Deleting these takes more with it than the device itself. */
export const deleteQuestion = ({ deviceRole, deviceType }: DeviceListRecord) =>
  deviceRole === 'DEVICE_ROLE_P_MASTER' || deviceType === 'SMART_DEVICE_COLLECTOR' || deviceType === 'SMART_DEVICE_METER'
    ? 'confirm.delete.device'
    : 'device.single.delete.confir.tips';
