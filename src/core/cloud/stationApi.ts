import { apiPath } from './apiPath';
import { apiRequest } from './http';
import type {
  ChartSeriesReply,
  KVRCheck,
  PriceSources,
  StationCardInfo,
  StationCurrentInfo,
  StationDeviceTabMap,
  StationEnergyPercentage,
  StationForecastInfo,
  StationGenerationTotals,
  StationPeriod,
} from './stationRecords';

type Station = { stationId: string };

const read = <Body>(url: string, params?: Record<string, unknown>) => apiRequest<Body>({ url, params, reads: true });

/** Calls of installers, and those that owners and installers share. */
export const StationApi = {
  StationDetail: ({ stationId }: Station, notShowError?: boolean) =>
    read<StationCurrentInfo>(apiPath`/app/distributor/station/stationCurrentInfo/${stationId}/system`, { notShowError }),
  StationChartData: (period: StationPeriod) => read<ChartSeriesReply>('/app/distributor/station/statistics/station/new', period),
  getTotalGe: ({ stationId }: Station) => read<StationGenerationTotals>(apiPath`/app/distributor/station/station/total/ge/${stationId}`),
  getPercentageDataByDis: (params: Station & { date: string }) =>
    read<StationEnergyPercentage>('/app/distributor/station/view/history/elec/system/percentage', params),

  getStationDeviceInfo: (stationId: string) => read<StationDeviceTabMap | null>(apiPath`/station_device_list/tab/details/${stationId}`),
  getKVRCheck: (stationId: string) => read<KVRCheck | null>(apiPath`/kvr/check/${stationId}`),
  getStaitonInfo: (stationId: string) => read<StationForecastInfo | null>(apiPath`/station_forecast/station_info/${stationId}`),
};

/** The owner's own stations. */
export const OwnerStationApi = {
  getStationList: (params: { searchFilter: string }) =>
    apiRequest<StationCardInfo[]>({ url: '/app/owner/station/myList', params, reads: true, needsBody: true }),
  getOwnerStationDetail: (params: Station) => read<{ isShared?: boolean } | null>('/app/owner/station/query/detail', params),
  getStationCurrentInfo: ({ stationId }: Station, notShowError?: boolean) =>
    read<StationCurrentInfo>(apiPath`/app/owner/station/stationCurrentInfo/${stationId}/system`, { notShowError }),
  getStationPowerAndElectric: (period: StationPeriod) => read<ChartSeriesReply>('/app/owner/station/statistics/station/new', period),
  getTotalGe: ({ stationId }: Station) => read<StationGenerationTotals>(apiPath`/app/owner/station/station/total/ge/${stationId}`),
  getPercentageDataByOwner: (params: Station & { date: string }) =>
    read<StationEnergyPercentage>('/app/owner/station/view/history/elec/system/percentage', params),
};

export const CommonOptionApi = {
  /** Where dynamic prices are known, by source. */
  getIntelligentModeCountryList: (params: { isAllSource: true }) => read<PriceSources | null>('/dynamic_elec_price/bzn', params),
};
