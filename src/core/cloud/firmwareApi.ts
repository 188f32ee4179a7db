/*
 * Asks the cloud about firmware: which devices can be upgraded, how upgrade tasks went, whether an
 * update is offered, and which files there are. Every row is a question, even where it is a POST,
 * so it takes no right and is repeated after a time-out. The two paged lists lay the caller's
 * query over fixed defaults, so that members which the caller does not set are still sent.
 */
import type { FromCloud } from '../../base/fromCloud';
import { apiPath } from './apiPath';
import { read, readByPost } from './calls';
import { entries, figure, pageOf, texts } from './shape';

/** A firmware that the cloud wants installed; without an address there is none. */
export type FirmwareOffer = FromCloud<{ firmwareUrl: string; firmwareType: string }>;

export type BurnStatus = 'BURN_INIT' | 'BURNING' | 'BURN_SUCCESS' | 'BURN_FAILED';

type ListedDevice = { id: number | string; sn: string; deviceName: string; deviceModel: string; stationName: string };
type Task = ListedDevice & { status: BurnStatus; createTime: string; preVersion: string; currentVersion: string };

/** "lastest" is the cloud's spelling. */
export type UpgradeDeviceItem = FromCloud<ListedDevice & { lastestVersion: string }>;
export type UpgradeRecordItem = FromCloud<Task>;
/** One firmware of a task. `endTime` can be "--" while it is written. */
export type BurnInfo = FromCloud<{ startTime: string; endTime: string; progress: number | string; burnStatus: BurnStatus }>;
export type UpgradeTaskDetail = UpgradeRecordItem & { result?: BurnStatus | null; burnInfos?: (BurnInfo | null)[] | null };

export type CloudFirmwareFile = FromCloud<{
  firmwareType: string;
  createTime: string;
  fileName: string;
  mainVersion: string | number;
  subVersion: string | number;
  firmwareFileSize: string;
  ossUrl: string;
}>;

/**
 * Null and absent differ on the wire: JSON keeps a null member and drops an undefined one.
 * `result` and `deviceTypes` may be left out, while the others have to be given, if only as null.
 */
export type UpgradeRecordFilter = {
  startTime: string | null;
  endTime: string | null;
  result?: BurnStatus[] | null;
  sn: string | null;
  deviceTypes?: string[] | null;
};

type Paging = { pageNo: number; pageSize: number };
/**
 * The page, its list and a row may each be null, so a reader checks all three.
 */
type Page<Item> = { content?: (Item | null)[] | null; totalPageCount?: number | null } | null;
/** A communication module also names the inverter that it serves. */
type Versions = { sn: unknown; firmwareVersion: unknown; internalFirmwareVersion: unknown; inverterSn?: string };

/**
 * `id` and `progress` come as a number or as text, hence `figure` for both, here and in the lists.
 */
const taskShape = texts({ id: figure, burnInfos: entries(texts({ progress: figure })) });
/**
 * Spread before the query, so a member of the query would win. A query with `pageNo`, `pageSize`
 * and `sn` goes out with seven members, four of them these nulls.
 */
const wholeList = { orgSearch: null, stationName: null, deviceType: null, deviceModel: null };
/**
 * `UpgradeRecordFilter` has none of these members, so the order stays descending whatever a page
 * filters by.
 */
const newestFirst = { operator: null, sortField: null, sortRule: 'DESC' };

export const FirmwareApi = {
  getUpgradeList: (query: Paging & { sn: string | null }) =>
    readByPost<Page<UpgradeDeviceItem>>(pageOf(texts({ id: figure })), '/app/firmware/device/upgradeList', { ...wholeList, ...query }),
  getUpgradeRecordList: (query: Paging & UpgradeRecordFilter) =>
    readByPost<Page<UpgradeRecordItem>>(pageOf(texts({ id: figure })), '/app/firmware/device/firmware/upgradeRecord', {
      ...newestFirst,
      ...query,
    }),
  // The task is named in the path alone; the POST has no body.
  getUpgradeDetail: ({ taskId }: { taskId: number | string }) =>
    readByPost<UpgradeTaskDetail | null>(taskShape, apiPath`/app/firmware/device/firmware/upgradeDetail/${taskId}`),
  // Takes the same versions as `checkUpgrade` and answers in the same form; only the address
  // differs.
  checkUpgradeNew: (versions: Versions) => readByPost<FirmwareOffer | null>(texts(), '/force_update/direct_update/details', versions),
  checkUpgrade: (versions: Versions) => readByPost<FirmwareOffer | null>(texts(), '/force_update/direct_update', versions),
  getAllFirmware: () =>
    read<(CloudFirmwareFile | null)[] | null>(entries(texts({ mainVersion: figure, subVersion: figure })), '/iot/direct/all/firmware'),
};
