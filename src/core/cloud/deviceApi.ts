/*
 * Builds the requests about single devices: adding, editing and replacing them, output ports,
 * generators, chargers, battery capacity, live values and histories. Rows made with `read` or
 * `readByPost` name the shape of their reply and are repeated after a time-out. Rows made with
 * `post` or `act` name a right instead, and any right but `own` is put to the gate before the
 * request is sent. The builder, not the HTTP method, decides this: some changes go by GET and some
 * searches by POST.
 */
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
import {
  chargerPeriodsShape,
  chargerShape,
  chargesShape,
  deviceListShape,
  fieldGroupsShape,
  fieldMenuShape,
  fieldsShape,
  generatorMenuShape,
  generatorShape,
  loggerShape,
  portsShape,
  realTimeShape,
  subDevicesShape,
} from './deviceShapes';
import { asIs, entries, figure, pageOf, record, single, text, texts } from './shape';
import type { ChartSeriesReply } from './stationRecords';
import { chartShape } from './stationShapes';

type Device = { sn: string };
type Station = { stationId: string };
type Period = Device & { date: string; dateType: string };
/**
 * `typeIds` are the keys of the history fields to load. `fieldsQuery` turns this type into the end
 * of an address, so it is not passed as `params`.
 */
type ChosenFields = { date: string; typeIds: readonly string[] };

/** The cloud wants one `typeIds` for each field, without the brackets that the client would add to a list. */
const fieldsQuery = ({ date, typeIds }: ChosenFields) => apiPath`?date=${date}` + typeIds.map((id) => apiPath`&typeIds=${id}`).join('');

/** Calls about single devices. Misspelt paths and keys are the cloud's own. */
export const DeviceApi = {
  // In this row and the next, `entries` is the parameter and hides the imported shape builder of
  // that name. A shape that needs the builder cannot be written here without renaming the
  // parameter.
  OwnerAddDevice: (entries: AddDeviceEntry[]) => post('device_add', '/app/owner/station/device/add', entries),
  DistributorAddDevice: (entries: AddDeviceEntry[]) =>
    post<AddDeviceReply | null>('device_add', '/app/distributor/station/device/add', entries),
  // The edit travels in the query, so the body is `undefined` and `params` goes into the fourth
  // argument. The distributor's row sends the same members by GET, and `act` still has it checked
  // and reported as a change.
  OwnerEditDevice: (params: DeviceEdit) => post('device_edit', '/app/owner/station/device/edit', undefined, { params }),
  DistributorEditDevice: (query: DeviceEdit) => act('device_edit', '/app/distributor/station/device/edit', query),
  /** Truthy: the device may be added. */
  isSnExist: ({ code, sn }: Device & { code?: string }) => read(asIs, '/app/distributor/station/device/isSnExist', { code, sn }),
  /** What the cloud finds behind a new device, or without one behind the whole station. */
  scanDevice: ({ addSns, stationId }: Station & { addSns?: string }) =>
    read<AddDeviceEntry[] | null>(deviceListShape, '/app/owner/inverter/scanDevice', { addSns, stationId }),
  /** Truthy: replaced. */
  deviceSwitch: (body: DeviceSwap) => post('control', '/device/replace', body),
  // `replaceTime` comes as a number or as text, hence `figure`; the other members are declared as
  // text.
  getDeviceReplaceDetail: (sn: string) =>
    read<DeviceReplaceRecord | null>(texts({ replaceTime: figure }), apiPath`/device/replace/record/${sn}`),

  // The function given to `record` applies one shape to whatever member names arrive, so each kind
  // of port device gets its own list without being named here.
  scanTripleDevice: (stationId: string) =>
    read<FromCloud<Record<PortDeviceType, ReportedPortDevice[]>> | null>(
      record(() => entries(texts())),
      apiPath`/triple/scan/${stationId}`,
    ),
  getDieselMasterDevice: ({ stationId }: Station) => read<string[] | null>(entries(text), apiPath`/triple/check/dg/${stationId}`),
  getSmartLoadMasterDevice: ({ stationId }: Station) =>
    read<string[] | null>(entries(text), apiPath`/triple/smart_load/check/${stationId}`),
  getTriplePorts: ({ sn }: Device) => read<FromCloud<Record<string, OutputPort>> | null>(portsShape, apiPath`/triple/ports/${sn}`),
  // `PortDeviceBody` takes either `dieselMasterSn` or `masterSn`. The type ties neither form to
  // one of these three rows, so the compiler does not notice when a caller picks the wrong one.
  addTriple: (body: PortDeviceBody) => post('control', '/triple/add/dg', body),
  addSmartLoad: (body: PortDeviceBody) => post('control', '/triple/smart_load/add', body),
  editSmartLoadDevice: (body: PortDeviceBody) => post('control', '/triple/smart_load/edit', body),

  getDgDetailInfo: ({ sn }: Device) => read<DieselRealTime | null>(generatorShape, apiPath`/station/device/dg/${sn}/basic_info`),
  // `period` is sent whole, so the serial number stands both in the path and in the query.
  getDgDevicePowerAndElectric: (period: Period) =>
    read<ChartSeriesReply | null>(chartShape, apiPath`/station/device/dg/${period.sn}/power_generate/selective`, period),
  // The query is part of the address here: the fields `['a', 'b']` add `&typeIds=a&typeIds=b`
  // after the date, and an empty list leaves the date alone. Passing the list as `params` would
  // put brackets into the key.
  getDgDeviceRunningParams: (sn: string, query: ChosenFields) =>
    read<RunningHistoryReply | null>(chartShape, apiPath`/station/device/dg/${sn}/running/history/selective` + fieldsQuery(query)),
  getDgDeviceRunningParamsList: ({ sn }: Device) => read<DieselFieldMenu | null>(generatorMenuShape, '/station/device/dg/parmas', { sn }),

  // `isQuiet` is for calls that repeat in the background: their failures reject without a toast.
  // By default a failure is told.
  getChargingStationBase: ({ sn }: Device, isQuiet = false) =>
    read<ChargerState | null>(chargerShape, apiPath`/station/device/charge/${sn}/basic_info`, { sn }, { isQuiet }),
  getChargingTimeArray: ({ sn }: Device, isQuiet = false) =>
    read<ChargingTimeGroup[] | null>(chargerPeriodsShape, apiPath`/station/device/charge/${sn}/timeArray`, { sn }, { isQuiet }),
  requestChargingStart: (body: { chargerSN: string; runControlModelEnum: 'GREEN_CHARGE' | 'FAST_CHARGE' }) =>
    post('control', '/station/device/charge/start/charging', body),
  // A GET that stops a charge. With `read` it would skip the check of the right and could be sent
  // again after a time-out.
  requestChargingStop: ({ sn }: Device) => act('control', apiPath`/station/device/charge/stop/charging/${sn}`),
  requestChargingSchedule: (sn: string) => post('control', apiPath`/station/device/charge/reservation/charging/${sn}`),
  /** Truthy: the reminder of the charging strategy is due. */
  getChargeReminder: ({ sn }: Device) => read(asIs, '/station/reminder/charging_strategy', { sn }),
  // Acknowledging takes the right to control, but `changes: false` keeps a lost answer from being
  // reported as a change in doubt, since it may simply be sent again.
  requestChargeReminder: ({ sn }: Device) => act('control', '/station/reminder/charging_strategy/acknowledge', { sn }, { changes: false }),
  fetchChargeRecordList: (body: ChargeRecordQuery) =>
    readByPost<FromCloud<{ content: ChargeRecord[] }> | null>(pageOf(texts({ charingCap: figure })), '/charge/history/page', body),
  getChargeRecordOverview: (sn: string) => read<ChargeOverview | null>(chargesShape, apiPath`/charge/history/charts/${sn}`),

  // The inverter, `batNum` and `batSn` together name the battery. `saveBatteyCapacity` extends the
  // same type, so a save addresses the battery that was read.
  fetchBatteyCapacity: (query: BatteryCapacityQuery) =>
    readByPost<BatteryCapacity | null>(
      record(() => single),
      '/bat_cap_editor/query',
      query,
    ),
  /** Truthy: saved. */
  saveBatteyCapacity: (body: BatteryCapacityQuery & { fixedValue: number | null; usingFixedValue: boolean }) =>
    post('control', '/bat_cap_editor/upsert', body),

  getInverterDetailInfo: ({ sn }: Device) =>
    read<RealTimeGroup[] | null>(realTimeShape, apiPath`/app/owner/inverter/current_info_plus/${sn}`),
  getCaptureRodsInfo: ({ sn }: Device) => read<LoggerInfoEntry[] | null>(loggerShape, apiPath`/rmd/realtime/${sn}`),
  // Asks for one page of up to 1000 devices and follows no further page, so the 1001st would not
  // appear.
  getSubDevices: (sn: string) =>
    readByPost<SubDevices | null>(subDevicesShape, apiPath`/app/owner/inverter/getSubDevices/${sn}`, {
      pageNo: 1,
      pageSize: 1000,
      sortField: 'string',
      sortRule: 'ASC',
    }),
  getDevicePowerAndElectric: (period: Period) =>
    read<ChartSeriesReply | null>(chartShape, '/app/owner/inverter/power_generate/selective', period),
  getDeviceOtherInfo: (sn: string, query: ChosenFields) =>
    read<RunningHistoryReply | null>(chartShape, apiPath`/app/owner/inverter/${sn}/running/history/selective` + fieldsQuery(query)),
  // The default menu and the full one of `queryOtherParamsMenu` share a shape, so a page can
  // handle both alike.
  queryDefaultParamsMenu: (sn: string) =>
    read<HistoryFieldMenu | null>(fieldMenuShape, apiPath`/app/owner/inverter/histFields/default/${sn}`),
  queryOtherParamsMenu: (sn: string) => read<HistoryFieldMenu | null>(fieldMenuShape, apiPath`/app/owner/inverter/histFields/${sn}`),
  // `own` skips the gate, so the export needs no granted right. It still counts as a change: it is
  // not marked as a question, and a lost answer is told as doubtful. The serial number goes out
  // twice, in the path and within the body.
  exportParams: (body: Device & { beginDate: string; endTDate: string; typeIds: string[] }) =>
    post('own', apiPath`/app/owner/inverter/${body.sn}/running/history/export`, body),
  queryChargePowerGenerate: (period: Period) => readByPost<ChartSeriesReply | null>(chartShape, '/device/charge/chart/power', period),
  // `dateType` is fixed to a day, so `date` has to name a single one. The fields travel as a list
  // in the body and need no `fieldsQuery`.
  queryChargeRunningHistory: (sn: string, date: string, fields: readonly string[]) =>
    readByPost<RunningHistoryReply | null>(chartShape, '/device/charge/chart/params', { date, sn, dateType: 'DAY', fields }),
  queryChargeParametersMenu: (sn: string) =>
    read<HistoryFieldMenuGroup[] | null>(fieldGroupsShape, apiPath`/device/charge/chart/fields/${sn}`),
  // The defaults are asked for without a serial number, so they do not depend on the charger,
  // unlike the menu of `queryChargeParametersMenu`.
  queryChargeDefaultParamsMenu: () => read<FromCloud<{ value: string }>[] | null>(fieldsShape, '/device/charge/chart/fields/default'),
};
