import { newDeviceList_ODM } from '../../../base/brandFeatures';
import { listOf, type MaybeList } from '../../../base/lists';
import { OwnerStationApi, StationApi } from '../../../core/cloud/stationApi';
import type { DeviceTabKey, StationDeviceNode } from '../../../core/cloud/stationDeviceRecords';
import { store } from '../../../core/store';
import { isOwner } from '../../../core/store/app';
import { type DeviceListRecord, isOnPort, toDeviceListRecord, toLoggerRecord } from './deviceRecord';

export type DeviceFacts = {
  /** With `status`, `deviceType` and `ratedPower`. Absent: no station of the user lists the device. */
  record?: DeviceListRecord;
  /** The device that it is connected to, or the master of its parallel system. */
  masterSn?: string;
  stationId?: string;
  isShare: boolean;
};

type Found = Pick<DeviceFacts, 'record' | 'masterSn'>;

function devicesOf(nodes: MaybeList<StationDeviceNode>, masterSn?: string): Found[] {
  return listOf(nodes).flatMap((node) => {
    const record = toDeviceListRecord(node);
    const own = record.sn ?? undefined;
    const logger = node.communicationDeviceInfo;
    return [
      { record, masterSn },
      ...(logger ? [{ record: toLoggerRecord(logger), masterSn: own }] : []),
      ...devicesOf(node.connectedDevices, own),
    ];
  });
}

/** What is wired to a port goes by the serial number of its inverter: it is found only when `onPort` names its kind. */
export function findInTree(nodes: MaybeList<StationDeviceNode>, sn: string, onPort?: string): Found | undefined {
  const all = devicesOf(nodes).filter(({ record = {} }) => (onPort ? record.deviceType === onPort : !isOnPort(record)));
  const found = all.find(({ record }) => record?.sn === sn || record?.deviceRealSn === sn);
  if (found?.record?.deviceRole !== 'DEVICE_ROLE_P_FOLLOWER' || found.masterSn) return found;
  const master = all.find(({ record }) => record?.deviceRole === 'DEVICE_ROLE_P_MASTER');
  return { ...found, masterSn: master?.record?.sn ?? undefined };
}

export async function fetchFlatList(stationId: string, isOwner: boolean): Promise<StationDeviceNode[]> {
  const [devices, generators] = await Promise.all([
    (isOwner ? OwnerStationApi : StationApi).getDeviceList({ stationId }),
    StationApi.getTripleList(stationId),
  ]);
  return [
    ...listOf(devices).map((deviceData) => ({ deviceData })),
    ...listOf(generators).map((deviceData) => ({ deviceData, deviceListType: 'DIESEL_GENERATOR' })),
  ];
}

/** The devices of a station, as a tree or flat. The cloud may have the tree only for the editions that show it. */
export const nodesAt = async (stationId: string, deviceType: DeviceTabKey | null = null): Promise<StationDeviceNode[]> =>
  newDeviceList_ODM
    ? listOf(await StationApi.getStationDeviceList({ stationId, deviceType }))
    : fetchFlatList(stationId, isOwner(store.getState().app));

/** All devices of a station, as the cloud lists them now. */
export const recordsAt = async (stationId: string): Promise<DeviceListRecord[]> =>
  devicesOf(await nodesAt(stationId)).flatMap(({ record }) => record ?? []);

/** Asks the cloud for a device of a station. */
export const findAt = async (stationId: string, sn: string, onPort?: string) => findInTree(await nodesAt(stationId), sn, onPort);

/** Until its detail or its list entry (`listed`) has said otherwise, an owner's station counts as shared. */
export const countsAsShared = (detail: { isShared?: boolean | null } | null | undefined, listed?: boolean) =>
  !!(detail?.isShared ?? listed ?? !detail);

export const isStationShared = async (stationId: string) => countsAsShared(await OwnerStationApi.getOwnerStationDetail({ stationId }));

type Question = { sn: string; onPort?: 'DIESEL_GENERATOR' | 'SMART_LOAD'; stationId?: string; isOwner: boolean; selectedId?: string };

/** Without a station, only an owner's few stations are searched: the selected one first. */
export async function fetchDeviceFacts({ sn, onPort, stationId, isOwner, selectedId }: Question): Promise<DeviceFacts> {
  if (stationId) {
    const [found, isShare] = await Promise.all([findAt(stationId, sn, onPort), isOwner && isStationShared(stationId)]);
    return { ...found, stationId, isShare };
  }
  if (!isOwner) return { isShare: false };
  const stations = listOf(await OwnerStationApi.getStationList({ searchFilter: '' }));
  for (const { _id: id, isShared } of [...stations].sort((a, b) => Number(b._id === selectedId) - Number(a._id === selectedId))) {
    const found = id && (await findAt(id, sn, onPort));
    if (found) return { ...found, stationId: id, isShare: !!isShared };
  }
  return { isShare: true };
}
