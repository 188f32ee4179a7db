import type { FromCloud } from '../../base/fromCloud';

/** An entry of a station list. */
export type StationCardInfo = FromCloud<{
  /** Station id in the owner's list; the installer's list has `stationId`. */
  _id: string;
  stationId: string;
  stationName: string;
  address: string;
  status: string;
  imgUrl: string;
  isFollowed: boolean;
  currentPower: string;
  currentPowerUnit: string;
  capacity: string;
  capacityUnit: string;
  todayGe: string;
  todayGeUnit: string;
  lastModifiedTime: string;
  /** Owner's list: the station belongs to somebody else, who shares it. */
  isShared: boolean;
  fromUserId: string;
}>;

export type StationStatus = 'ONLINE' | 'PARTIALLY_OFFLINE' | 'FAULT' | 'OFFLINE';

/** What narrows the installer's list. An empty text or list lets every station pass. */
export type StationFilters = {
  nameSearch: string;
  addressSearch: string;
  /** An organisation's code. */
  orgSearch: string;
  stationTypeIds: string[];
  followSearch: boolean;
  stationTags: string[];
};

export type StationSearch = StationFilters & { status: StationStatus | 'ALL'; sortRule: 'DESC'; pageNo: number; pageSize: number };

export type StationCounts = FromCloud<Record<'allNum' | 'normalNum' | 'faultNum' | 'partiallyOfflineNum' | 'offlineNum', number>>;

export type StationSearchReply = FromCloud<{
  pageVO: { content: StationCardInfo[]; totalPageCount: number };
  stationStatus: StationCounts;
}>;

/** The body of a create or an edit. Country, currency, type and time zone are keys of the option lists. */
export type StationWriteRequest = {
  name: string;
  /** The text of the place that was picked on the map. */
  address: string;
  detailedAddress?: string;
  lat: number;
  lon: number;
  country: string;
  countryShortCode?: string;
  timeZoneId: string;
  /** "YYYY-MM-DD". */
  joinGridDate: string;
  stationTypeId: string;
  /** In kWp. */
  installedCapacity: number;
  /** In kWh. */
  batteryCapacity?: number;
  currencyUnitId: string;
  /** What a kWh earns when it is fed in. */
  eleValence: number;
  /** What a kWh from the grid costs. */
  elePrice: number;
  imgUrl?: string;
  remark: string;
  /** Owners only: the organisation that is to look after the station. */
  orgCode?: string;
};

/** The stored record of a station. */
export type StationDetailInfo = FromCloud<
  Omit<StationWriteRequest, 'countryShortCode'> & {
    _id: string;
    ownerEmail: string;
    orgId: string;
    orgName: string;
    countryName: string;
    timeZoneIdName: string;
    currencyIdName: string;
    /** Somebody else owns it, and shares it with the user. */
    isShared: boolean;
    /** "BY_OWNER" or "BY_DISTRIBUTOR". */
    createType: string;
    stationInComeVOList: unknown[];
  }
>;

/** One share of a station. Name, account and picture are those of the other party. */
export type StationShareRecord = FromCloud<{
  toUserId: string;
  fromUserId: string;
  name: string;
  account: string;
  imageUrl: string;
  createTime: string | number;
}>;

/** A tag as a station carries it. */
export type StationTag = FromCloud<{ tagId: string; tagName: string }>;
export type TagList = FromCloud<{ content: { id: string; name: string }[] }>;

type PortfolioFigure =
  'currentPower' | 'todayGeCapacity' | 'monthGeCapacity' | 'totalGeCapacity' | 'systemCapacity' | 'batteryCapacity' | 'coalReduction';

/** Figures over all stations of an installer. */
export type PortfolioStatistics = FromCloud<{
  baseRespVO: Record<
    `${PortfolioFigure}${'Str' | 'Unit'}` | 'stationCnt' | 'stationCountUnit' | 'co2ReductionStr' | 'co2Unit' | 'treeEqualsStr',
    string
  >;
  alarms: Record<'onlineStations' | 'offlineStations' | 'faultStations', number>;
}>;

/** Power of one part of a station: signed number, the cloud's text and unit. A text of null: the station has no such part. */
type PowerField =
  | 'pvPower'
  | 'meterPower'
  | 'batteryPower'
  | 'loadPower'
  | 'totalLoadPower'
  | 'chargingStationPower'
  | 'totalThirdPowerGeneration'
  | 'dgPower'
  | 'threeWayPowerGeneration';
export type StationPowers = FromCloud<
  { [field in PowerField]: number } & {
    [field in `${PowerField}Str` | `${PowerField}Unit`]: string;
  }
>;

export type UpdateTime = FromCloud<{ updateTime: string | number; timeZone: string }>;

/** The live state of one station. */
export type StationCurrentInfo = StationPowers &
  FromCloud<{
    status: string;
    /** Today where the station stands. */
    stationDate: string;
    /** "config.station.country." and a number. */
    country: string;
    stationOffGrid: boolean;
    /** The state of charge is being calibrated. */
    socsyncing: boolean;
    /** When the newest data was measured. */
    updateTimeProps: UpdateTime;
    weatherInfoPCList: { weatherIcon: string; weather: string; weatherUnit: string }[];
    co2Reduction: number | string;
    co2ReductionUnit: string;
    treeEquals: number | string;
    coalReduction: number | string;
    coalReductionUnit: string;
    /** Hides the rings of the energy statistics. */
    hidePercent: boolean;
    isSingleInverter: boolean;
    singleEnergyInverterProps: { sn: string; status: string; ratedPower: number };
    batteryCard: {
      currentBatteryLevel: number | string;
      currentBatteryLevelUnit: string;
      charged: number | string;
      chargedUnit: string;
      disCharged: number | string;
      disChargedUnit: string;
    };
    soc: number;
    socUnit: string;
    showSOC: boolean;
    /** For installers only. */
    isFollowed: boolean;
    stationTags: StationTag[];
  }>;

export type StationDevice = FromCloud<{
  sn: string;
  deviceName: string;
  /** A generator is opened by the serial number of the inverter that it hangs on. */
  dieselMasterSn: string;
  /** "tripartiteMeter" measures what others generate. */
  meterType: string;
}>;
/** A station's devices by kind. */
export type StationDeviceTabMap = FromCloud<Record<string, StationDevice[]>>;

type Profit = 'todayProfile' | 'yesterdayProfile' | 'totalProfile';
/** What the intelligent mode has earned. */
export type RevenueFigures = FromCloud<Record<Profit, number | string> & Record<`${Profit}Unit`, string>>;

export type StationForecastInfo = FromCloud<{
  /** The devices allow a forecast. */
  deviceAllowed: boolean;
  /** There is enough data for one. */
  deviceDataAllowed: boolean;
  /** When the owner accepted the terms. */
  userForecastCreateTime: string | number;
  profileCard: RevenueFigures;
  stationInfoOverview: Pick<StationCurrentInfo, 'status' | 'weatherInfoPCList' | 'stationDate' | 'country'> &
    Record<'joinGridDate' | 'installedCapacityStr' | 'address', string>;
}>;

/** `success`: the forecast's model is built; `date` is its first day. */
export type ForecastState = FromCloud<{ success: boolean; date: string }>;

type TotalField = 'powerGenerationToday' | 'powerGenerationMonth' | 'powerGenerationYear' | 'cumulativePowerGeneration';
export type StationGenerationTotals = FromCloud<
  { [field in TotalField]: number | string } & {
    [field in `${TotalField}Unit`]: string;
  }
>;

/** A chart as the cloud sends it. The lists belong together by position: one entry for each series, or for each place on the x axis. */
export type ChartSeriesReply = FromCloud<{
  legend: (string | null)[];
  legendDesc: (string | null)[];
  unit: (string | null)[];
  data: (({ value: number | string } | null)[] | null)[];
  xaxis: (string | null)[];
  xaxisDesc: (string | null)[];
  utcArr: (string | null)[];
  legendProps: Record<string, { deviceRole: string; deviceName: string }>;
  /** Time-of-use periods of a day. */
  toUModeArrayList: { modeCode: string; timeArray: string[] }[];
  /** The device has no peak-shift mode. */
  processPeakShifting: boolean;
}>;

type Figure = string | number;
/** Where the energy of a period came from, where it went, and what that was worth. */
export type StationEnergyPercentage = FromCloud<{
  [field in
    | 'income'
    | 'incomeUnit'
    | 'eleSave'
    | 'eleSaveUnit'
    | 'elecGeStr'
    | 'elecGeUnit'
    | 'selfConsumedPre'
    | 'selfConsumedStr'
    | 'exportEnergyPre'
    | 'exportEnergyStr'
    | 'elecUseStr'
    | 'elecUseUnit'
    | 'importEnergyPre'
    | 'importEnergyStr'
    | 'selfConsumptionPre'
    | 'selfConsumptionStr']: Figure;
}>;

export type StationPeriod = { stationId: string; date: string; dateType: string };

/** Inverters that need the firmware upgrade of the whole station. */
export type KVRCheck = FromCloud<{
  deviceList: { deviceSn: string; currentVersion: string; latestVersion: string }[];
  firmwareDesc: { v: string; desc: string }[];
}>;

type RevenueFigure = 'profile' | 'saveCosts' | 'salesRevenue';
export type RevenueReply = FromCloud<
  Record<RevenueFigure, Figure> & Record<`${RevenueFigure}Unit`, string> & { echartResp: ChartSeriesReply }
>;

export type DynamicPriceSetting = FromCloud<{
  /** The inverter is controlled by prices. */
  using: boolean;
  hasCfg: boolean;
  online: boolean;
  source: string;
  supportInterval: string[];
  timeIntervalType: string;
  countryId: string;
  countryName: string;
  biddingZone: string;
  unit: string;
  /** Decimals of prices and fees. */
  sourceScala: number;
  handlingFee: Figure;
  distributionFee: Figure;
  taxRate: Figure;
  advancedDynamicSetting: DynamicAdvancedSetting;
}>;

/** How the prices of a day fall into three levels, and what the inverter does at each: register address to hex. */
export type DynamicAdvancedSetting = FromCloud<{
  /** "TIME_RANGE", "PERCENTAGE" or "FIXED". */
  ctrlType: string;
  highPriceCounts: number;
  lowPriceCounts: number;
  abovePrice: Figure;
  belowPrice: Figure;
  abovePercentage: Figure;
  belowPercentage: Figure;
  highPriceWorkModel: Record<string, string>;
  normalPriceWorkModel: Record<string, string>;
  lowPriceWorkModel: Record<string, string>;
  autoExportLimit: boolean;
  unit: string;
  sourceScala: number;
}>;

/** What the inverter does in each slot of a day. Without a strategy it is empty. */
export type PriceStrategy = FromCloud<{
  points: {
    order: number;
    standardPrice: number;
    workMode: string;
    actualImportPrice: Figure;
    actualExportPrice: Figure;
    name: string;
    elecPriceType: string;
    workModel: Record<string, string>;
  }[];
  maxPrice: Figure;
  minPrice: Figure;
  profileUnit: string;
}>;

export type PriceZone = FromCloud<{ countryKey: string; countryName: string; biddingZone: string[]; unit: string; sourceScala: number }>;
export type PriceSources = FromCloud<Record<string, PriceZone[]>>;
