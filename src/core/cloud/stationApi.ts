import type { FromCloud } from '../../base/fromCloud';
import { apiPath } from './apiPath';
import { read } from './calls';
import { shaped } from './shape';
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
import { chartShape, devicesShape, figuresShape, liveShape, priceSourcesShape, stationListShape } from './stationShapes';

type Station = { stationId: string };

/** An empty reply is a failure, and is toasted as one. */
const readBody = <Body>(url: string, params?: Record<string, unknown>) => read<Body>(url, params, { needsBody: true });

/** Calls of installers, and those that owners and installers share. */
export const StationApi = {
  StationDetail: ({ stationId }: Station, notShowError?: boolean) =>
    shaped(
      liveShape,
      readBody<StationCurrentInfo>(apiPath`/app/distributor/station/stationCurrentInfo/${stationId}/system`, { notShowError }),
    ),
  StationChartData: (period: StationPeriod) =>
    shaped(chartShape, readBody<ChartSeriesReply>('/app/distributor/station/statistics/station/new', period)),
  getTotalGe: ({ stationId }: Station) =>
    shaped(figuresShape, readBody<StationGenerationTotals>(apiPath`/app/distributor/station/station/total/ge/${stationId}`)),
  getPercentageDataByDis: (params: Station & { date: string }) =>
    shaped(figuresShape, readBody<StationEnergyPercentage>('/app/distributor/station/view/history/elec/system/percentage', params)),

  getStationDeviceInfo: (stationId: string) =>
    shaped(devicesShape, read<StationDeviceTabMap | null>(apiPath`/station_device_list/tab/details/${stationId}`)),
  getKVRCheck: (stationId: string) => read<KVRCheck | null>(apiPath`/kvr/check/${stationId}`),
  getStaitonInfo: (stationId: string) => read<StationForecastInfo | null>(apiPath`/station_forecast/station_info/${stationId}`),
};

/** The owner's own stations. */
export const OwnerStationApi = {
  getStationList: (params: { searchFilter: string }) =>
    shaped(stationListShape, readBody<StationCardInfo[]>('/app/owner/station/myList', params)),
  getOwnerStationDetail: (params: Station) => read<FromCloud<{ isShared: boolean }> | null>('/app/owner/station/query/detail', params),
  getStationCurrentInfo: ({ stationId }: Station, notShowError?: boolean) =>
    shaped(liveShape, readBody<StationCurrentInfo>(apiPath`/app/owner/station/stationCurrentInfo/${stationId}/system`, { notShowError })),
  getStationPowerAndElectric: (period: StationPeriod) =>
    shaped(chartShape, readBody<ChartSeriesReply>('/app/owner/station/statistics/station/new', period)),
  getTotalGe: ({ stationId }: Station) =>
    shaped(figuresShape, readBody<StationGenerationTotals>(apiPath`/app/owner/station/station/total/ge/${stationId}`)),
  getPercentageDataByOwner: (params: Station & { date: string }) =>
    shaped(figuresShape, readBody<StationEnergyPercentage>('/app/owner/station/view/history/elec/system/percentage', params)),
};

export const CommonOptionApi = {
  /** Where dynamic prices are known, by source. */
  getIntelligentModeCountryList: (params: { isAllSource: true }) =>
    shaped(priceSourcesShape, read<PriceSources | null>('/dynamic_elec_price/bzn', params)),
};
