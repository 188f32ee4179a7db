import type { FromCloud } from '../../base/fromCloud';
import { apiPath } from './apiPath';
import { read, readByPost } from './calls';
import type { RealTimeItem } from './deviceRecords';
import { asIs } from './shape';
import type { ChartSeriesReply } from './stationRecords';

/** A labelled value of a cabinet or a pack. Pages find it by `field`. */
export type InfoField = RealTimeItem & { field?: string | null };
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

/** `sn` is the cabinet's; packs and cells count from 1. */
export type Pack = { sn: string; packIndex: number };

export const BatteryCabinetApi = {
  getBatteryCabinetOverview: (sn: string) => read<CabinetOverview | null>(asIs, apiPath`/battery_cabinet/app/${sn}/overview`),
  getBatteryPackOverview: (sn: string) =>
    read<{ data?: (BatteryPackRecord | null)[] | null } | null>(asIs, apiPath`/battery_cabinet/app/${sn}/pack/overview`),
  batteryCurrentPower: (sn: string) => read<CurrentPowerReply | null>(asIs, apiPath`/battery_cabinet/app/${sn}/currentPower`),
  batteryCabinetHistory: (query: { sn: string; date: string; legends: readonly string[] }) =>
    readByPost<CabinetChartReply | null>(asIs, '/battery_cabinet/app/history/info', query),
  queryHistoryDefaultParams: (type: CabinetLegendType) =>
    read<CabinetLegendOption[] | null>(asIs, '/battery_cabinet/history/info/legends/default', { type }),
  queryHistoryAllParams: (type: CabinetLegendType) =>
    read<CabinetLegendOption[] | null>(asIs, '/battery_cabinet/history/info/legends', { type }),
  packRealTimeInfo: (pack: Pack) => readByPost<PackCellReply | null>(asIs, '/battery_cabinet/app/pack/detail/realtime', pack),
  packOverView: (query: Pack & { date: string }) =>
    readByPost<CabinetChartReply | null>(asIs, '/battery_cabinet/app/pack/detail/overview', query),
  packHistory: (query: Pack & { date: string; voltageIndexes: number[]; temperatureIndexes: number[] }) =>
    readByPost<CabinetChartReply | null>(asIs, '/battery_cabinet/app/pack/detail/history', query),
};
