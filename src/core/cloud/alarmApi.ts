import type { FromCloud } from '../../base/fromCloud';
import { apiPath } from './apiPath';
import { post, read, readByPost } from './calls';
import { entries, figure, number, pageOf, record, single, texts } from './shape';

export type AlarmTab = 'CURRENT' | 'HISTORY' | 'ALL';

/** One occurrence of an alarm on a device. The fields from `stationId` on come with the detail only. */
export type AlarmRecord = FromCloud<{
  id: string | number;
  /** The kind: "ERROR", "WARNING" or "INFO". */
  status: string;
  /** The code, such as "E030". */
  alarmId: string;
  alarmName: string;
  alarmStatus: string;
  alarmStatusType: string;
  stationName: string;
  deviceSN: string;
  beginAlarmTime: string;
  stationUTC: string;
  stationId: string;
  deviceName: string;
  deviceType: string;
  deviceExists: boolean;
  deviceRealSn: string;
  meterType: string;
  australiaDevice: boolean;
  machineType: string;
  endAlarmTime: string;
  handDesc: string;
  messageId: string;
}>;

/** An empty text or list sets no condition. */
export type AlarmConditions = {
  text: string;
  beginQueryTime: string;
  endQueryTime: string;
  alarmId: string;
  alarmName: string;
  stationId: string;
  alarmType: string[];
};

export type AlarmQuery = Partial<AlarmConditions & { sortField: string; sortRule: string; alarmCodes: string[] }> & {
  alarmStatus: AlarmTab;
  pageNo: number;
  pageSize: number;
};

export type AlarmPage = FromCloud<{ content: AlarmRecord[]; totalPageCount: number }>;
export type AlarmCounts = FromCloud<{ totalAlarmCount: number; historyAlarmCount: number; currentAlarmCount: number }>;
export type AlarmFilterEntry = FromCloud<{ alarmId: string; alarmName: string; hide: boolean }>;

const alarmShape = texts({ id: figure, deviceExists: single, australiaDevice: single });

/** The paths say "distributor", but serve every kind of user. */
export const AlarmApi = {
  getWarnPages: (query: AlarmQuery) => readByPost<AlarmPage | null>(pageOf(alarmShape), '/app/distributor/alarm/queryalarm', query),
  warnCount: (query: AlarmConditions & { alarmStatus: AlarmTab }) =>
    readByPost<AlarmCounts | null>(
      record(() => number),
      '/app/distributor/alarm/queryalarmstatistics',
      query,
    ),
  /** `alarmId` is the occurrence's id here, not the code. */
  getWarnDetail: (params: { alarmId: string | number }) =>
    read<AlarmRecord | null>(alarmShape, '/app/distributor/alarm/queryalarmdetails', params),
};

export const AlarmFilterApi = {
  queryAlarmFilter: (sn: string) =>
    read<{ errors?: AlarmFilterEntry[] | null } | null>(
      record({ errors: entries(texts({ hide: single })) }),
      apiPath`/pc/distributor/alarm/queryAlarmFilter/${sn}`,
    ),
  /** `errorIds` is the whole set of muted codes. */
  editAlarmFilter: (data: { sn: string; errorIds: string[] }) => post('control', '/pc/distributor/alarm/editAlarmFilter', data),
};
