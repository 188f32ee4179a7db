import type { FromCloud } from '../../../base/fromCloud';
import type { CommunicationDevice, StationDeviceNode, TreeDevice } from '../../../core/cloud/stationDeviceRecords';
import { isStorageInverter } from '../../../device/identity/deviceTypes';

type Figure = string | number;

/** A device as every list, card and device page gets it. The `sn` of a generator or smart load is that of its inverter. */
export type DeviceListRecord = TreeDevice &
  FromCloud<{
    id: string;
    name: string;
    mark: string;
    /** A value with its unit. */
    power: string;
    generation: string;
    accessMethod: number;
    australiaDevice: boolean;
    batteryCapacity: Figure;
    batteryCapacityUnit: string;
    chargingPower: Figure;
    chargingPowerUnit: string;
    bessSN: string;
    cpCommFault: boolean;
    /** The device has lost its bus connection. */
    unkow18012: boolean;
    dataLoggerFlag: string;
    deviceImg: string;
    tag: string;
  }> & { connectedDevices?: StationDeviceNode['connectedDevices'] };

export const isOnPort = ({ deviceType }: DeviceListRecord) => deviceType === 'DIESEL_GENERATOR' || deviceType === 'SMART_LOAD';
export const isInverter = ({ deviceType }: DeviceListRecord) => deviceType === 'GRID_INVERTER' || deviceType === 'STORAGE_INVERTER';

const MARKS: Record<string, string | undefined> = { DEVICE_ROLE_P_MASTER: 'M', DEVICE_ROLE_P_FOLLOWER: 'S' };

/** The part of a hybrid inverter in a parallel system. */
export const getMark = (deviceRole?: string | null, sn?: string | null) =>
  isStorageInverter(sn ?? '') ? (MARKS[deviceRole ?? ''] ?? '') : undefined;

export const withUnit = (value: Figure | null | undefined, unit?: string | null) =>
  `${value === '' ? '--' : (value ?? '--')}${unit ? ` (${unit})` : ''}`;

/** A row of a flat list is a node with nothing but `deviceData`. */
export function toDeviceListRecord({ deviceData, deviceListType, connectedDevices }: StationDeviceNode): DeviceListRecord {
  const device = deviceData ?? {};
  const common = { ...device, id: device.deviceId, name: device.deviceName };
  if (deviceListType === 'DIESEL_GENERATOR') {
    const [power, generation] = [withUnit(device.realtimePower, 'kW'), withUnit(device.geToday, 'kWh')];
    return { ...common, sn: device.dieselMasterSn, deviceType: deviceListType, power, generation };
  }
  return {
    ...common,
    sn: deviceListType === 'SMART_LOAD' ? device.smartLoadMasterSn : device.sn,
    deviceType: device.deviceType || deviceListType,
    mark: getMark(device.deviceRole, device.sn),
    power: withUnit(device.currentP, device.currentPUnit),
    generation: withUnit(device.todayGe, device.todayGeUnit),
    connectedDevices,
  };
}

export const toLoggerRecord = (logger: CommunicationDevice) =>
  toDeviceListRecord({ deviceData: { ...logger, sn: logger.sn || logger.deviceSn }, deviceListType: logger.deviceType });
