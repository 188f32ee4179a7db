import type { FromCloud } from '../../base/fromCloud';

type Figure = string | number;

export type DeviceTabKey =
  'INVERTER' | 'BATTERY' | 'CHARGING_STATION' | 'SMART_DEVICE_COLLECTOR' | 'SMART_DEVICE_METER' | 'DIESEL_GENERATOR' | 'SMART_LOAD';

/** How many devices of each kind a station has. A kind without a key gets no tab. */
export type StationDeviceTabs = FromCloud<Record<DeviceTabKey, number>>;

/** The installer's call takes its filters as texts, the owner's as lists. */
export type DeviceFilter<Choice> = { stationId: string; deviceTypes?: Choice; inverterStatusEnums?: Choice; nameSnSearchFilter?: string };

/** A row of the flat device list. */
export type FlatDeviceRecord = FromCloud<{
  deviceId: string;
  deviceName: string;
  sn: string;
  /** "NORMAL", "FAULT", "STANDBY" or "OFFLINE". */
  status: string;
  /** The part in a parallel system, such as "DEVICE_ROLE_P_MASTER". */
  deviceRole: string;
  deviceType: string;
  uploadFlag: boolean;
  /** "onlineMeter" or "tripartiteMeter". */
  meterType: string;
  showSOC: boolean;
  soc: Figure;
  currentP: Figure;
  currentPUnit: string;
  todayGe: Figure;
  todayGeUnit: string;
  firmVersion: string;
  ratedPower: Figure;
}>;

/** A diesel generator. */
export type TripleDeviceRecord = FromCloud<{
  deviceId: string;
  deviceName: string;
  status: string;
  /** The inverter that it hangs on. */
  dieselMasterSn: string;
  /** In kW. */
  realtimePower: Figure;
  /** In kWh. */
  geToday: Figure;
  accessPort: string;
}>;

export type GeneratorEdit = { deviceId: string; deviceName: string; stationId: string; accessPort: string; dieselMasterSn: string };

/** A data logger or a meter, through which the devices of a branch reach the cloud. Either field may carry its serial number. */
export type CommunicationDevice = FromCloud<{
  sn: string;
  deviceSn: string;
  deviceId: string;
  deviceName: string;
  deviceType: string;
  machineType: string;
  status: string;
  stationId: string;
}>;

export type TreeDevice = FlatDeviceRecord &
  TripleDeviceRecord &
  FromCloud<{
    deviceRealSn: string;
    machineType: string;
    port: string;
    /** "CABINET" or "RACK". */
    appearance: string;
    smartLoadMasterSn: string;
    deviceListType: string;
    communicationDeviceInfo: CommunicationDevice;
  }>;

/** A node of a station's device tree. */
export type StationDeviceNode = {
  communicationDeviceInfo?: CommunicationDevice | null;
  deviceData?: TreeDevice | null;
  /** "DIESEL_GENERATOR" or "SMART_LOAD"; any other kind stands in `deviceData.deviceType`. */
  deviceListType?: string | null;
  connectedDevices?: (StationDeviceNode | null)[] | null;
};
