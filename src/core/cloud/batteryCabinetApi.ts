/*
 * Builds the requests about battery cabinets: overviews of a cabinet and its packs, current power,
 * live cell values, and chart histories with the legends to choose from. Each row joins an address
 * to the shape that its reply is checked against and hands both to `read` or `readByPost`. So
 * every call here counts as a question: it takes no right and is repeated after a time-out.
 * Replies are typed as nullable down to the single entry, and pages have to expect gaps at each
 * level.
 */
import type { FromCloud } from '../../base/fromCloud';
import { apiPath } from './apiPath';
import { read, readByPost } from './calls';
import type { RealTimeItem } from './deviceRecords';
import { sectionShape } from './deviceShapes';
import { entries, list, number, record, text, texts } from './shape';
import type { ChartSeriesReply } from './stationRecords';
import { chartShape } from './stationShapes';

/** A labelled value of a cabinet or a pack. Pages find it by `field`. */
export type InfoField = RealTimeItem & { field?: string | null };
/**
 * The section, its list and an entry of the list can each be null, so all three are checked before
 * a value is read.
 */
export type CabinetSection = { value?: (InfoField | null)[] | null } | null;
export type CabinetOverview = { device_statusInfo?: CabinetSection; device_realInfo?: CabinetSection; device_baseInfo?: CabinetSection };
export type BatteryPackRecord = { index?: number | null; device_realInfo?: CabinetSection; device_baseInfo?: CabinetSection };

export type CurrentPowerReply = FromCloud<{
  soc: number;
  /** In hours. */
  remainingTime: number;
  /** In kW. */
  chargingPower: number;
  dischargingPower: number;
  chargingPowerStr: string;
  dischargingPowerStr: string;
  timeZone: string;
}>;

export type CabinetLegendType = 'BAT_CAB' | 'DC_DC';
export type CabinetLegendOption = FromCloud<{ label: string; value: string; unit: string }>;
export type PackCellReply = FromCloud<{ items: { no: number; voltage: number; temperature: number }[]; lastUpdateTime: string }>;

/** A point's `index` is the pack or cell that its value comes from. */
export type CabinetChartReply = Omit<ChartSeriesReply, 'data'> & {
  data?: (({ value?: number | string | null; index?: number | null } | null)[] | null)[] | null;
};

const sections = { device_statusInfo: sectionShape, device_realInfo: sectionShape, device_baseInfo: sectionShape };
/** Packs are numbered by their place in the list: one that does not fit keeps it. */
const packsShape = record({ data: list((one) => record(sections)(one) ?? {}) });
/**
 * The four members that must be numbers are named; `CurrentPowerReply` declares its others as
 * text.
 */
const powerShape = texts({ soc: number, remainingTime: number, chargingPower: number, dischargingPower: number });
const legendsShape = entries(texts());
const cellsShape = record({ items: entries(record({ no: number, voltage: number, temperature: number })), lastUpdateTime: text });

/** `sn` is the cabinet's; packs and cells count from 1. */
export type Pack = { sn: string; packIndex: number };

export const BatteryCabinetApi = {
  getBatteryCabinetOverview: (sn: string) => read<CabinetOverview | null>(record(sections), apiPath`/battery_cabinet/app/${sn}/overview`),
  getBatteryPackOverview: (sn: string) =>
    read<{ data?: (BatteryPackRecord | null)[] | null } | null>(packsShape, apiPath`/battery_cabinet/app/${sn}/pack/overview`),
  // The serial number is in the path, so no query is given. With `isQuiet` a failure raises no
  // toast but still rejects.
  batteryCurrentPower: (sn: string, isQuiet = false) =>
    read<CurrentPowerReply | null>(powerShape, apiPath`/battery_cabinet/app/${sn}/currentPower`, undefined, { isQuiet }),
  // The lists of legends go in the body. `readByPost` marks this POST as a mere search, which
  // `post` would treat as a change that needs a right.
  batteryCabinetHistory: (query: { sn: string; date: string; legends: readonly string[] }) =>
    readByPost<CabinetChartReply | null>(chartShape, '/battery_cabinet/app/history/info', query),
  queryHistoryDefaultParams: (type: CabinetLegendType) =>
    read<CabinetLegendOption[] | null>(legendsShape, '/battery_cabinet/history/info/legends/default', { type }),
  queryHistoryAllParams: (type: CabinetLegendType) =>
    read<CabinetLegendOption[] | null>(legendsShape, '/battery_cabinet/history/info/legends', { type }),
  // `packIndex` is one more than the place in the list of `getBatteryPackOverview`: the pack at
  // place 2 is asked for as 3.
  packRealTimeInfo: (pack: Pack) => readByPost<PackCellReply | null>(cellsShape, '/battery_cabinet/app/pack/detail/realtime', pack),
  packOverView: (query: Pack & { date: string }) =>
    readByPost<CabinetChartReply | null>(chartShape, '/battery_cabinet/app/pack/detail/overview', query),
  // Both index lists choose cells, counted from 1, and the `index` of a returned point tells which
  // of them it belongs to.
  packHistory: (query: Pack & { date: string; voltageIndexes: number[]; temperatureIndexes: number[] }) =>
    readByPost<CabinetChartReply | null>(chartShape, '/battery_cabinet/app/pack/detail/history', query),
};
