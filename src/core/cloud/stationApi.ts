import { apiPath } from './apiPath';
import { act, post, read, readByPost, remove } from './calls';
import { deviceListShape, deviceTreeShape } from './deviceShapes';
import { asIs, entries, figure, number, record, type Shape, single, texts } from './shape';
import type {
  DeviceFilter,
  DeviceTabKey,
  FlatDeviceRecord,
  GeneratorEdit,
  StationDeviceNode,
  StationDeviceTabs,
  TripleDeviceRecord,
} from './stationDeviceRecords';
import type {
  ChartSeriesReply,
  DynamicPriceSetting,
  ForecastState,
  KVRCheck,
  PortfolioStatistics,
  PriceSources,
  PriceStrategy,
  PriceZone,
  RevenueReply,
  StationCardInfo,
  StationCurrentInfo,
  StationDetailInfo,
  StationDeviceTabMap,
  StationEnergyPercentage,
  StationForecastInfo,
  StationGenerationTotals,
  StationPeriod,
  StationSearch,
  StationSearchReply,
  StationShareRecord,
  StationWriteRequest,
  TagList,
} from './stationRecords';
import {
  chartShape,
  detailShape,
  devicesShape,
  figuresShape,
  forecastInfoShape,
  liveShape,
  priceSourcesShape,
  pricesShape,
  priceZonesShape,
  revenueShape,
  searchShape,
  sharesShape,
  stationListShape,
  strategyShape,
  tagsShape,
  upgradesShape,
} from './stationShapes';

type Station = { stationId: string };
type Device = { deviceId: string };
type Share = Station & { toUserId: string; fromUserId: string };
/** Who looks after a station, and who owns it. */
type Parties = { orgId?: string; ownerEmail?: string };

const INSTALLER = '/app/distributor/station';
const OWNER = '/app/owner/station';

/** An empty reply is a failure, and is toasted as one. */
const readBody = <Body>(shape: Shape, url: string, params?: Record<string, unknown>) => read<Body>(shape, url, params, { needsBody: true });

/** The calls that differ between owners and installers by their root alone. */
const figuresUnder = (root: string) => ({
  live: ({ stationId }: Station, notShowError?: boolean) =>
    readBody<StationCurrentInfo>(liveShape, root + apiPath`/stationCurrentInfo/${stationId}/system`, { notShowError }),
  chart: (period: StationPeriod) => readBody<ChartSeriesReply>(chartShape, `${root}/statistics/station/new`, period),
  totals: ({ stationId }: Station) => readBody<StationGenerationTotals>(figuresShape, root + apiPath`/station/total/ge/${stationId}`),
  percentages: (params: Station & { date: string }) =>
    readBody<StationEnergyPercentage>(figuresShape, `${root}/view/history/elec/system/percentage`, params),
});
const installers = figuresUnder(INSTALLER);
const owners = figuresUnder(OWNER);

/** Calls of installers, and those that owners and installers share. */
export const StationApi = {
  /** Gives the new station's id. */
  DisCreateStation: (params: Parties, station: StationWriteRequest) =>
    post<string | null>('station_list_add', `${INSTALLER}/add`, station, { params }),
  DisEditStation: (params: Station & Parties, station: StationWriteRequest) =>
    post('station_info_edit', `${INSTALLER}/edit`, station, { params }),
  DisDeleteStation: ({ stationId }: Station) => act('station_list_delete', INSTALLER + apiPath`/delete/${stationId}`),
  getDisStationDetail: ({ stationId }: Station) => read<StationDetailInfo | null>(detailShape, INSTALLER + apiPath`/station/${stationId}`),
  /** Truthy: the account belongs to an organisation, and cannot own a station. */
  isOrgAccountEmail: (email: string) => read(asIs, apiPath`/app/user/email/isOrgAccountEmail/${email}`),

  getStationCardList: (search: StationSearch) => readByPost<StationSearchReply | null>(searchShape, `${INSTALLER}/search`, search),
  followStation: (stationId: string) => act('own', apiPath`/app/follow/station/follow/${stationId}`),
  unfollowStation: (stationId: string) => act('own', apiPath`/app/follow/station/unfollow/${stationId}`),

  StationDetail: installers.live,
  StationChartData: installers.chart,
  getTotalGe: installers.totals,
  getPercentageDataByDis: installers.percentages,

  getStationDeviceTab: (stationId: string) =>
    read<StationDeviceTabs | null>(
      record(() => number),
      apiPath`/station_device_list/tab/${stationId}`,
    ),
  /** A `deviceType` of null asks for the whole tree. */
  getStationDeviceList: (filter: Station & { deviceType: DeviceTabKey | null }) =>
    readByPost<StationDeviceNode[] | null>(deviceTreeShape, '/station_device_list', filter),
  getStationDeviceInfo: (stationId: string) =>
    read<StationDeviceTabMap | null>(devicesShape, apiPath`/station_device_list/tab/details/${stationId}`),
  getDeviceList: (filter: DeviceFilter<string>) =>
    readByPost<FlatDeviceRecord[] | null>(deviceListShape, `${INSTALLER}/device/list`, undefined, {
      params: { deviceTypes: '', inverterStatusEnums: '', nameSnSearchFilter: '', ...filter },
    }),
  deleteDevice: (params: Device) => act('device_delete', `${INSTALLER}/device/delete`, params),

  getTripleList: (stationId: string) => read<TripleDeviceRecord[] | null>(deviceListShape, apiPath`/triple/list/station/${stationId}`),
  editTripleDevice: (generator: GeneratorEdit) => post('control', '/triple/edit/dg', generator),
  /** Deletes a generator or a smart load. */
  deleteTripleDevice: (deviceId: string) => remove('control', apiPath`/triple/${deviceId}`),

  /** The server expects both slashes. */
  getKVRCheck: (stationId: string) => read<KVRCheck | null>(upgradesShape, apiPath`/kvr/check//${stationId}`),

  getStaitonInfo: (stationId: string) =>
    read<StationForecastInfo | null>(forecastInfoShape, apiPath`/station_forecast/station_info/${stationId}`),
  getHasPassedForecast: (stationId: string) =>
    read<ForecastState | null>(texts({ success: single }), apiPath`/station_forecast/passed/${stationId}`),
  /** Truthy: the terms count as accepted, and forecasting starts. */
  acceptPassedForecast: (stationId: string) => act('control', apiPath`/station_forecast/create/${stationId}`),
  /** Truthy: stopped. */
  stopForecast: (stationId: string) => act('control', apiPath`/station_forecast/stop/${stationId}`),
  getForecastPower: ({ stationId, date }: Station & { date: string }) =>
    read<ChartSeriesReply | null>(chartShape, apiPath`/station_forecast/power/${stationId}/${date}`),
  getForecastElec: ({ stationId, days }: Station & { days: string | number }) =>
    read<ChartSeriesReply | null>(chartShape, apiPath`/station_forecast/elec/${stationId}/${days}`),
  getProfileData: (period: { deviceSN: string; date: string; dateType: string }) =>
    readByPost<RevenueReply | null>(revenueShape, '/dynamic/profile/getData', period),

  /** Null: the inverter has no such settings. */
  GetDynamicChargeSetting: (sn: string) => read<DynamicPriceSetting | null>(pricesShape, apiPath`/dynamic_elec_price/user_settings/${sn}`),
  /** The settings as they were on a day; "" is today. */
  GetDynamicSetting: (sn: string, date: string) =>
    read<DynamicPriceSetting | null>(pricesShape, apiPath`/dynamic_elec_price/user_settings/${sn}`, { date }),
  GetElectricStrategy: (sn: string, date: string) =>
    read<PriceStrategy | null>(strategyShape, apiPath`/dynamic_elec_price/strategy/${sn}/${date}`),
  /** Truthy: the strategy is on its way to the inverter. */
  RunDynamicStrategy: (sn: string) => post('control', apiPath`/dynamic_elec_price/strategy/${sn}`),
  /** 0 switches the control by prices off. */
  SetDynamicFlag: (sn: string, flag: number) => act('control', apiPath`/dynamic_elec_price/setting/using/${sn}/${flag}`),
  /** The inverter's current time-of-use command: the value of register 53077. */
  GetCommonCmd: (sn: string) => read(asIs, apiPath`/dynamic_elec_price/common_cmd/${sn}`),
  GetSocAndPrice: (minutes: number | undefined, sn: string) =>
    read<ChartSeriesReply | null>(chartShape, apiPath`/dynamic/manual_control/soc_price_chart/${minutes ?? 60}/${sn}`),
};

/** The owner's stations, and their sharing. */
export const OwnerStationApi = {
  /** Gives the new station's id. */
  OwnerCreateStation: (station: StationWriteRequest) => post<string | null>('station_list_add', `${OWNER}/add`, station),
  OwnerEditStation: (params: Station, station: StationWriteRequest) => post('station_info_edit', `${OWNER}/edit`, station, { params }),
  OwnerDeleteStation: (stationId: string) => act('station_list_delete', OWNER + apiPath`/delete/${stationId}`),
  /** Truthy: an organisation has this code. */
  checkOrgCode: (code: string) => read(asIs, OWNER + apiPath`/checkOrgCode/${code}`),
  getOwnerStationDetail: (params: Station) => read<StationDetailInfo | null>(detailShape, `${OWNER}/query/detail`, params),
  /** For none the cloud may send no list at all. */
  getStationList: (params: { searchFilter: string }) =>
    readBody<StationCardInfo[]>((list) => stationListShape(list ?? []), `${OWNER}/myList`, params),

  getStationCurrentInfo: owners.live,
  getStationPowerAndElectric: owners.chart,
  getTotalGe: owners.totals,
  getPercentageDataByOwner: owners.percentages,

  getDeviceList: (filter: DeviceFilter<string[]>) =>
    readByPost<FlatDeviceRecord[] | null>(deviceListShape, `${OWNER}/device/list`, {
      deviceTypes: [],
      inverterStatusEnums: [],
      nameSnSearchFilter: '',
      ...filter,
    }),
  deleteDevice: (params: Device) => act('device_delete', `${OWNER}/device/delete`, params),

  /** Of a station that is shared with the user: the first entry is its owner. */
  queryStationSharesMain: (params: Station) =>
    read<StationShareRecord[] | null>(sharesShape, '/station/share/queryStationSharesMain', params),
  /** Of the user's own station: its visitors. */
  queryStationSharesSub: (params: Station) =>
    read<StationShareRecord[] | null>(sharesShape, '/station/share/queryStationSharesSub', params),
  insertStationShare: (share: Station & { email: string; fromUserId: string }) =>
    post('control', '/station/share/insertStationShare', share),
  deleteStationShare: (share: Share) => post('control', '/station/share/deleteStationShare', share),
  /** The visitor's own. */
  giveUpShare: (share: Share) => post('own', '/station/share/deleteStationShare', share),
};

/** The tags of the installer's organisation, and the figures over all its stations. */
export const StationTagApi = {
  queryStationTagList: (page: { pageSize: number }) => readByPost<TagList | null>(tagsShape, '/station_tag/query', page),
  /** Truthy: created. */
  addStationTag: (tag: { tagName: string }) => post('control', '/station_tag/add', tag),
  /** Replaces all tags of the station. Truthy: saved. */
  editCurStationTag: (tags: Station & { tagIds: string[] }) => post('control', '/station_tag/station/edit', tags),
  getOverview: () =>
    read<PortfolioStatistics | null>(
      record(() => record(() => figure)),
      `${INSTALLER}/all/statistics`,
    ),
};

/** The lists that come from the cloud. The built-in ones are in `core/options`, the upload in `uploadFile`. */
export const CommonOptionApi = {
  /** The names of the kinds of devices. */
  getDeviceType: () => read<{ key?: string | null; value?: string | null }[] | null>(entries(texts()), '/common/device/type'),
  getLanguageList: (params: { client: string }) =>
    read<{ language?: string | null; code?: string | null }[] | null>(entries(texts()), '/base/language/getLanguageList', params),
  /** Where dynamic prices are known, by source. */
  getIntelligentModeCountryList: (params: { isAllSource: true }) =>
    read<PriceSources | null>(priceSourcesShape, '/dynamic_elec_price/bzn', params),
  /** The same as one list, without the sources. */
  getPriceZones: () => read<PriceZone[] | null>(priceZonesShape, '/dynamic_elec_price/bzn'),
};
