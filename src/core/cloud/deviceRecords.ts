import type { FromCloud } from '../../base/fromCloud';
import type { TreeDevice } from './stationDeviceRecords';
import type { ChartSeriesReply } from './stationRecords';

/** One device of an add request. A discovered one also carries every field that the cloud told of it. */
export type AddDeviceEntry = FromCloud<{
  stationId: string;
  sn: string;
  deviceName: string;
  /** The check code of a device that was entered by hand. */
  code: string;
  deviceSource: 'MANUL_ENTRY' | 'AUTO_DISCOVERY';
  meterType: string;
  checked: boolean;
  /** The kind of device. */
  type: string;
  appearance: string;
}>;

/** Chargers that need newer firmware before they can run. */
export type AddDeviceReply = FromCloud<{ needBurnEntities: { needBurnSNInfoList: { sn: string }[] }[] }>;

export type DeviceEdit = { deviceId: string; deviceName: string; meterType?: string; appearance?: string };

export type DeviceSwap = { oldDeviceSN: string; deviceSN: string; checkCode?: string; deviceName: string; remarks?: string };

export type DeviceReplaceRecord = FromCloud<{
  oldSN: string;
  oldDeviceModel: string;
  newSN: string;
  newDeviceModel: string;
  stationName: string;
  operator: string;
  replaceTime: string | number;
  clientUTC: string;
  remarks: string;
}>;

/** The devices that are wired to an output port of an inverter. */
export type PortDeviceType = 'DIESEL_GENERATOR' | 'SMART_LOAD';

export type OutputPort = FromCloud<{
  port: string;
  allowedTypes: string[];
  /** Absent while the port is free. */
  currentDeviceType: string;
  /** Taking or leaving the port needs a write to the inverter. */
  needSendCommand: boolean;
}>;

export type PortDeviceBody = {
  deviceId?: string;
  deviceName: string;
  stationId: string;
  accessPort: string;
} & ({ dieselMasterSn: string } | { masterSn: string; tag?: string; deviceImg?: string });

/** One that an inverter reports and nobody has set up. `dataLoggerFlag` is that inverter's serial number. */
export type ReportedPortDevice = FromCloud<{
  deviceId: string;
  deviceName: string;
  dataLoggerFlag: string;
  accessPort: string;
  tag: string;
  deviceImg: string;
}>;

export type RunningHistoryReply = ChartSeriesReply & FromCloud<{ processPeakShifting: boolean }>;

export type HistoryFieldMenuGroup = FromCloud<{ fieldName: string; fields: { value: string; label: string; unit: string }[] }>;
export type HistoryFieldMenu = FromCloud<{ professShowFields: HistoryFieldMenuGroup[] }>;

/** Here `label` holds the field's key and `value` its text, the reverse of the other menus. */
type DieselFields = { unit: string; labelList: { label: string; value: string }[] };
export type DieselFieldMenu = FromCloud<
  { groupName: string } & Record<`${'power' | 'voltage' | 'current' | 'frequency'}ShowFields`, DieselFields>
>;

type DgLabelRow = { label1Code: string; label1Name: string; label2Code: string; value: string | number; unit: string };
/** The first group holds the basic values, the second the phases. */
export type DieselRealTime = FromCloud<{ updateTime: string | number; stationUTC: string; dgGroupLabelList: { list: DgLabelRow[] }[] }>;

export type ChargerState = FromCloud<{
  chargerName: string;
  chargerSN: string;
  chargerType: string;
  manuFacture: string;
  firmwareVersion: string;
  /** In kW, as the rated one. */
  minimumChargingPower: number;
  ratedChargingPower: number;
  chargingGunType: string;
  chargerStatus: string;
  csRunControlModelEnum: string;
  operationMode: string;
  inverterWorkMode: string;
  masterDeviceSN: string;
  warnType: string;
  /** Of the running charge: kWh, whole minutes and kW. */
  cpCurrentCharge: number;
  cpCurrentChargeTime: number;
  cpChargerOutputPTotal: number;
}>;

export type ChargingTimeGroup = FromCloud<{
  timeArrayId: number;
  timeEnable: boolean;
  startTime: string;
  endTime: string;
  chargingModeSelection: number;
}>;

export type ChargeRecordQuery = {
  pageNo: number;
  pageSize: number;
  chargerSn: string;
  startDate?: string;
  endDate?: string;
  chargeType?: string;
};

export type ChargeRecord = FromCloud<{
  chargerSn: string;
  inverterSn: string;
  startChargeTime: string;
  endChargeTime: string;
  startType: string;
  charingCap: number | string;
  chargeType: string;
  chargeTypeCode: string;
  /** The cloud's usual spelling. */
  endResaon: string;
  endReason: string;
}>;

export type ChargeOverview = FromCloud<{
  chargeCap: number;
  chargeCapUnit: string;
  chargeCount: number;
  weekChargeData: Record<string, number | string>;
}>;

export type BatteryCapacityQuery = { inverterSn: string; batNum: 'First' | 'Second'; batSn: string };
/** In kWh. */
export type BatteryCapacity = FromCloud<{ rawValue: number; correctedValue: number; usingCorrectedValue: boolean }>;

/** A value of a device as the cloud words it, or with `contents` a group of them. */
export type RealTimeItem = FromCloud<{
  /** What it is within its group; may be fractional or negative. */
  order: number;
  label: string;
  value: string | number;
  unit: string;
  isNum: boolean;
  hidden: boolean;
  /** 1: it belongs to the summary of a battery. */
  displayPage: number;
  /** The code of a sub-status; on a state of charge, that it is being calibrated. */
  tag: string;
  instruction: string;
  field: string;
  /** The device that the row links to. */
  extra: Record<string, { deviceSn: string; stationId: string | number; deviceName: string }>;
  groupName: string;
}> & { contents?: (RealTimeItem | null)[] | null };
export type RealTimeGroup = Pick<RealTimeItem, 'order' | 'groupName' | 'contents'>;
export type LoggerInfoEntry = Pick<RealTimeItem, 'field' | 'label' | 'value' | 'unit' | 'extra'>;
export type SubDevice = TreeDevice & FromCloud<{ type: string }>;
export type SubDevices = { content?: (SubDevice | null)[] | null };
