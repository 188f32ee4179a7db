import type { FromCloud } from '../../base/fromCloud';
import { apiPath } from './apiPath';
import { act, post, read, readByPost } from './calls';
import { asIs, entries, figure, pageOf, record, single, text, texts } from './shape';
import { advancedPricesShape } from './stationShapes';

export type LogQuery = {
  startTime: string;
  endTime: string;
  logType: '';
  operator: string;
  source: 'ALL';
  sortField: '';
  sortRule: 'DESC';
  pageNo: number;
  pageSize: number;
  deviceType?: string;
};

export type DeviceLogContentRow = FromCloud<{ address: number | string; value: number | string; needTranslate: boolean }>;

export type DeviceLogRecord = FromCloud<{
  id: number | string;
  logTypeEnum: string;
  logType: string;
  /** "YYYY-MM-DD HH:mm:ss" in the station's time. */
  operateTime: string;
  stationUTC: string;
  operator: string;
  sn: string;
  deviceName: string;
  stationName: string;
  content: DeviceLogContentRow[];
}>;

export type DeviceLogDetail = DeviceLogRecord &
  FromCloud<{
    /** The periods of a time-of-use plan, as hexadecimal texts. */
    attachment: { params: Record<string, string>[] };
    showMaxPeakPower: boolean;
    jsonDetail: { preVersion: string; afterVersion: string };
  }>;

const logFields = { id: figure, content: entries(record({ address: figure, value: figure, needTranslate: single })) };
const logDetailShape = texts({
  ...logFields,
  attachment: record({ params: entries(texts()) }),
  showMaxPeakPower: single,
  jsonDetail: texts(),
});

type LogPage<Entry> = { content?: (Entry | null)[] | null; totalPageCount?: number | null } | null;

export type WorkStatus = FromCloud<{ mantainStatus: boolean; workStatus: number | string }>;

export type FirmwareCheck = FromCloud<{
  /** "UP_TO_DATE" when there is nothing to install. */
  deviceFirmwareType: string;
  beforeVersion: string;
  afterVersion: string;
  firmwareReqs: { firmwareType: string; hardwareVersionDesc: { v: string; desc: string }[] }[];
}>;

const firmwareCheckShape = record({
  ...{ deviceFirmwareType: text, beforeVersion: text, afterVersion: text },
  firmwareReqs: entries(record({ firmwareType: text, hardwareVersionDesc: entries(record({ v: text, desc: text })) })),
});

type UpgradeTasks = FromCloud<{ taskId: number | string }>[] | null;
type Device = { sn: string };

/** The calls around the parameters of one device. Registers travel through the relay. */
export const paramsApi = {
  getDeviceLog: (sn: string, query: LogQuery) =>
    readByPost<LogPage<DeviceLogRecord>>(pageOf(texts(logFields)), apiPath`/app/distributor/station/v3/device/logs/${sn}`, query),
  /** Of a generator or a smart load. */
  getDieselLog: (sn: string, query: LogQuery) =>
    readByPost<LogPage<DeviceLogRecord>>(pageOf(texts(logFields)), apiPath`/triple/v2/log/${sn}`, query),
  getDeviceLogDetail: (query: { logId: number | string; logTypeEnum: string }) =>
    read<DeviceLogDetail | null>(logDetailShape, '/app/distributor/station/v2/device/logs/detail', query),

  checkSingleInverterWordStatus: (query: { deviceSn: string }) =>
    read<WorkStatus | null>(
      record(() => single),
      '/data/inverter/status',
      query,
      { needsBody: true },
    ),
  preCheck: (query: { deviceSn: string }) =>
    read<FromCloud<{ isChecked: boolean; deviceStatusAllow: boolean }> | null>(
      record(() => single),
      '/autoTest/preCheck',
      query,
    ),
  /** Takes what `passwordFormat` gives, in the path: never log this address. Not repeated: the cloud may count wrong attempts. */
  checkPassword: (encoded: string) =>
    act<boolean | null>('own', apiPath`/device_param_auth/auth/${encoded}`, undefined, { changes: false }),

  getFirmwareVersion: ({ sn }: Device) => read<FirmwareCheck | null>(firmwareCheckShape, apiPath`/app/firmware/version/${sn}`),
  getHasColumnNameFirmware: ({ sn }: Device) =>
    read<FirmwareCheck | null>(firmwareCheckShape, apiPath`/column_name_firmware/has_file/${sn}`),
  createColumnNameFirmware: ({ sn }: Device) =>
    act<UpgradeTasks | number | string>('control', apiPath`/column_name_firmware/create_task/${sn}`),
  submitFirmware: (check: FirmwareCheck & { deviceSN: string }) => post<UpgradeTasks>('control', '/app/firmware/burn/save', check),
  submitKVRFirmware: (stationId: string) => post<UpgradeTasks>('control', apiPath`/kvr/check/${stationId}`),

  getSocInformation: ({ deviceSN }: { deviceSN: string }) =>
    read<FromCloud<{ option: number | string; recentRunTime: string; initTime: string; stationUTC: string }> | null>(
      texts({ option: figure }),
      apiPath`/bat_charge/search/${deviceSN}`,
    ),

  // The basic price settings are read by `GetDynamicChargeSetting` of the station's calls.
  saveDynamicElecPriceUserSetting: (sn: string, setting: object) =>
    post('control', apiPath`/dynamic_elec_price/user_settings/${sn}`, setting),
  getDynamicElecPriceAdvancedSetting: <Setting>(sn: string) =>
    read<Setting | null>(advancedPricesShape, apiPath`/dynamic_elec_price/user_advanced_settings/${sn}`),
  saveDynamicElecPriceAdvancedSetting: (sn: string, setting: object) =>
    post('control', apiPath`/dynamic_elec_price/user_advanced_settings/${sn}`, setting),
  getDynamicErrorLog: <Entry>(sn: string, query: LogQuery) =>
    readByPost<LogPage<Entry>>(pageOf(texts({ id: figure })), apiPath`/dynamic_elec_price/error_logs/${sn}`, query),

  /** The host of the file store. */
  getExportLink: (sn: string) => read<string | null>(text, apiPath`/oss/_getUrl?sn=${sn}`, undefined, { needsBody: true }),
  isExistFile: (url: string) => read<boolean | null>(asIs, apiPath`/oss/isExistFile?url=${url}`),
};
