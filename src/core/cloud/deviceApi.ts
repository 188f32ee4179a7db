import type { FromCloud } from '../../base/fromCloud';
import { apiPath } from './apiPath';
import { act, post, read, readByPost } from './calls';
import type {
  AddDeviceEntry,
  AddDeviceReply,
  BatteryCapacity,
  BatteryCapacityQuery,
  ChargeOverview,
  ChargeRecord,
  ChargeRecordQuery,
  ChargerState,
  ChargingTimeGroup,
  DeviceEdit,
  DeviceReplaceRecord,
  DeviceSwap,
  DieselFieldMenu,
  DieselRealTime,
  HistoryFieldMenu,
  HistoryFieldMenuGroup,
  LoggerInfoEntry,
  OutputPort,
  PortDeviceBody,
  PortDeviceType,
  RealTimeGroup,
  ReportedPortDevice,
  RunningHistoryReply,
  SubDevices,
} from './deviceRecords';
import { fieldGroupsShape, fieldMenuShape, fieldsShape, loggerShape, realTimeShape } from './deviceShapes';
import { shaped } from './shape';
import type { ChartSeriesReply } from './stationRecords';
import { chartShape } from './stationShapes';

type Device = { sn: string };
type Station = { stationId: string };
type Period = Device & { date: string; dateType: string };
type ChosenFields = { date: string; typeIds: readonly string[] };

/** The cloud wants one `typeIds` for each field, without the brackets that the client would add to a list. */
const fieldsQuery = ({ date, typeIds }: ChosenFields) => apiPath`?date=${date}` + typeIds.map((id) => apiPath`&typeIds=${id}`).join('');

/** Calls about single devices. Misspelt paths and keys are the cloud's own. */
export const DeviceApi = {
  OwnerAddDevice: (entries: AddDeviceEntry[]) => post('/app/owner/station/device/add', entries),
  DistributorAddDevice: (entries: AddDeviceEntry[]) => post<AddDeviceReply | null>('/app/distributor/station/device/add', entries),
  OwnerEditDevice: (params: DeviceEdit) => post('/app/owner/station/device/edit', undefined, { params }),
  DistributorEditDevice: (query: DeviceEdit) => act('/app/distributor/station/device/edit', query),
  /** Truthy: the device may be added. */
  isSnExist: ({ code, sn }: Device & { code?: string }) => read('/app/distributor/station/device/isSnExist', { code, sn }),
  /** What the cloud finds behind a new device, or without one behind the whole station. */
  scanDevice: ({ addSns, stationId }: Station & { addSns?: string }) =>
    read<AddDeviceEntry[] | null>('/app/owner/inverter/scanDevice', { addSns, stationId }),
  /** Truthy: replaced. */
  deviceSwitch: (body: DeviceSwap) => post('/device/replace', body),
  getDeviceReplaceDetail: (sn: string) => read<DeviceReplaceRecord | null>(apiPath`/device/replace/record/${sn}`),

  scanTripleDevice: (stationId: string) =>
    read<FromCloud<Record<PortDeviceType, ReportedPortDevice[]>> | null>(apiPath`/triple/scan/${stationId}`),
  getDieselMasterDevice: ({ stationId }: Station) => read<string[] | null>(apiPath`/triple/check/dg/${stationId}`),
  getSmartLoadMasterDevice: ({ stationId }: Station) => read<string[] | null>(apiPath`/triple/smart_load/check/${stationId}`),
  getTriplePorts: ({ sn }: Device) => read<FromCloud<Record<string, OutputPort>> | null>(apiPath`/triple/ports/${sn}`),
  addTriple: (body: PortDeviceBody) => post('/triple/add/dg', body),
  addSmartLoad: (body: PortDeviceBody) => post('/triple/smart_load/add', body),
  editSmartLoadDevice: (body: PortDeviceBody) => post('/triple/smart_load/edit', body),

  getDgDetailInfo: ({ sn }: Device) => read<DieselRealTime | null>(apiPath`/station/device/dg/${sn}/basic_info`),
  getDgDevicePowerAndElectric: (period: Period) =>
    read<ChartSeriesReply | null>(apiPath`/station/device/dg/${period.sn}/power_generate/selective`, period),
  getDgDeviceRunningParams: (sn: string, query: ChosenFields) =>
    read<RunningHistoryReply | null>(apiPath`/station/device/dg/${sn}/running/history/selective` + fieldsQuery(query)),
  getDgDeviceRunningParamsList: ({ sn }: Device) => read<DieselFieldMenu | null>('/station/device/dg/parmas', { sn }),

  getChargingStationBase: ({ sn }: Device, isQuiet = false) =>
    read<ChargerState | null>(apiPath`/station/device/charge/${sn}/basic_info`, { sn }, { isQuiet }),
  getChargingTimeArray: ({ sn }: Device, isQuiet = false) =>
    read<ChargingTimeGroup[] | null>(apiPath`/station/device/charge/${sn}/timeArray`, { sn }, { isQuiet }),
  requestChargingStart: (body: { chargerSN: string; runControlModelEnum: 'GREEN_CHARGE' | 'FAST_CHARGE' }) =>
    post('/station/device/charge/start/charging', body),
  requestChargingStop: ({ sn }: Device) => act(apiPath`/station/device/charge/stop/charging/${sn}`),
  requestChargingSchedule: (sn: string) => post(apiPath`/station/device/charge/reservation/charging/${sn}`),
  /** Truthy: the reminder of the charging strategy is due. */
  getChargeReminder: ({ sn }: Device) => read('/station/reminder/charging_strategy', { sn }),
  requestChargeReminder: ({ sn }: Device) => act('/station/reminder/charging_strategy/acknowledge', { sn }),
  fetchChargeRecordList: (body: ChargeRecordQuery) =>
    readByPost<FromCloud<{ content: ChargeRecord[] }> | null>('/charge/history/page', body),
  getChargeRecordOverview: (sn: string) => read<ChargeOverview | null>(apiPath`/charge/history/charts/${sn}`),

  fetchBatteyCapacity: (query: BatteryCapacityQuery) => readByPost<BatteryCapacity | null>('/bat_cap_editor/query', query),
  /** Truthy: saved. */
  saveBatteyCapacity: (body: BatteryCapacityQuery & { fixedValue: number | null; usingFixedValue: boolean }) =>
    post('/bat_cap_editor/upsert', body),

  getInverterDetailInfo: ({ sn }: Device) =>
    shaped(realTimeShape, read<RealTimeGroup[] | null>(apiPath`/app/owner/inverter/current_info_plus/${sn}`)),
  getCaptureRodsInfo: ({ sn }: Device) => shaped(loggerShape, read<LoggerInfoEntry[] | null>(apiPath`/rmd/realtime/${sn}`)),
  getSubDevices: (sn: string) =>
    readByPost<SubDevices | null>(apiPath`/app/owner/inverter/getSubDevices/${sn}`, {
      pageNo: 1,
      pageSize: 1000,
      sortField: 'string',
      sortRule: 'ASC',
    }),
  getDevicePowerAndElectric: (period: Period) =>
    shaped(chartShape, read<ChartSeriesReply | null>('/app/owner/inverter/power_generate/selective', period)),
  getDeviceOtherInfo: (sn: string, query: ChosenFields) =>
    shaped(chartShape, read<RunningHistoryReply | null>(apiPath`/app/owner/inverter/${sn}/running/history/selective` + fieldsQuery(query))),
  queryDefaultParamsMenu: (sn: string) =>
    shaped(fieldMenuShape, read<HistoryFieldMenu | null>(apiPath`/app/owner/inverter/histFields/default/${sn}`)),
  queryOtherParamsMenu: (sn: string) =>
    shaped(fieldMenuShape, read<HistoryFieldMenu | null>(apiPath`/app/owner/inverter/histFields/${sn}`)),
  exportParams: (body: Device & { beginDate: string; endTDate: string; typeIds: string[] }) =>
    post(apiPath`/app/owner/inverter/${body.sn}/running/history/export`, body),
  queryChargePowerGenerate: (period: Period) =>
    shaped(chartShape, readByPost<ChartSeriesReply | null>('/device/charge/chart/power', period)),
  queryChargeRunningHistory: (sn: string, date: string, fields: readonly string[]) =>
    shaped(chartShape, readByPost<RunningHistoryReply | null>('/device/charge/chart/params', { date, sn, dateType: 'DAY', fields })),
  queryChargeParametersMenu: (sn: string) =>
    shaped(fieldGroupsShape, read<HistoryFieldMenuGroup[] | null>(apiPath`/device/charge/chart/fields/${sn}`)),
  queryChargeDefaultParamsMenu: () =>
    shaped(fieldsShape, read<FromCloud<{ value: string }>[] | null>('/device/charge/chart/fields/default')),
};
