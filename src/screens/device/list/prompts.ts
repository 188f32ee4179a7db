import { newDeviceList_ODM } from '../../../base/brandFeatures';
import { listOf } from '../../../base/lists';
import { hasNoReminderFun } from '../../../base/reminders';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import type { PortDeviceType, ReportedPortDevice } from '../../../core/cloud/deviceRecords';
import { StationApi } from '../../../core/cloud/stationApi';
import type { StationDeviceNode } from '../../../core/cloud/stationDeviceRecords';
import type { KVRCheck } from '../../../core/cloud/stationRecords';
import { type DeviceNode, type DeviceRecord, processDeviceList, processDeviceTree } from '../../../device/identity/deviceTree';
import { entriesOf } from './listRules';

/** What a device list asks the user by itself. */
export type Prompt =
  | { kind: 'firmware'; info: KVRCheck }
  | { kind: 'missingLogger' }
  /** `next` is offered when this one is declined. */
  | { kind: PortDeviceType; device: ReportedPortDevice; next?: Prompt };

export type Check = (stationId: string) => Promise<Prompt | undefined>;

export const firmwareCheck: Check = async (stationId) => {
  const info = await StationApi.getKVRCheck(stationId);
  return info?.deviceList?.length ? { kind: 'firmware', info } : undefined;
};

/** A generator or smart load that an inverter reports and nobody has set up. */
export const portDeviceCheck: Check = async (stationId) => {
  const found = await DeviceApi.scanTripleDevice(stationId);
  const offer = (kind: PortDeviceType, next?: Prompt): Prompt | undefined => {
    const device = listOf(found?.[kind]).find(({ dataLoggerFlag }) => dataLoggerFlag);
    return device ? { kind, device, next } : next;
  };
  return offer('DIESEL_GENERATOR', offer('SMART_LOAD'));
};

/** An online device reports through a logger that the station does not list. */
export const loggerCheck =
  (nodes: StationDeviceNode[]): Check =>
  async (stationId) => {
    const { flag: isComplete } = newDeviceList_ODM
      ? processDeviceTree(nodes as DeviceNode[])
      : processDeviceList(entriesOf(nodes).map(({ record }) => record as DeviceRecord));
    return isComplete || (await hasNoReminderFun(stationId)) ? undefined : { kind: 'missingLogger' };
  };
