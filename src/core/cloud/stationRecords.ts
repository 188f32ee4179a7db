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
    stationTags: { tagId: string; tagName: string }[];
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

export type StationForecastInfo = FromCloud<{
  /** The devices allow a forecast. */
  deviceAllowed: boolean;
  /** There is enough data for one. */
  deviceDataAllowed: boolean;
  /** When the owner accepted the terms. */
  userForecastCreateTime: string | number;
  profileCard: Record<string, unknown>;
}>;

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

export type PriceSources = FromCloud<Record<string, { countryKey: string }[]>>;
