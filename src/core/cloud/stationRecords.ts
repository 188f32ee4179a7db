/** An entry of a station list. */
export type StationCardInfo = {
  /** Station id in the owner's list; the installer's list has `stationId`. */
  _id?: string;
  stationId?: string;
  stationName?: string;
  address?: string;
  status?: string;
  imgUrl?: string;
  isFollowed?: boolean;
  currentPower?: string;
  currentPowerUnit?: string;
  capacity?: string;
  capacityUnit?: string;
  todayGe?: string;
  todayGeUnit?: string;
  lastModifiedTime?: string;
  /** Owner's list: the station belongs to somebody else, who shares it. */
  isShared?: boolean;
  fromUserId?: string;
};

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
export type StationPowers = { [field in PowerField]?: number | null } & {
  [field in `${PowerField}Str` | `${PowerField}Unit`]?: string | null;
};

export type UpdateTime = { updateTime?: string | number; timeZone?: string };

/** The live state of one station. */
export type StationCurrentInfo = StationPowers & {
  status?: string;
  /** Today where the station stands. */
  stationDate?: string;
  /** "config.station.country." and a number. */
  country?: string;
  stationOffGrid?: boolean;
  /** The state of charge is being calibrated. */
  socsyncing?: boolean;
  /** When the newest data was measured. */
  updateTimeProps?: UpdateTime | null;
  weatherInfoPCList?: { weatherIcon?: string; weather?: string; weatherUnit?: string }[] | null;
  co2Reduction?: number | string | null;
  co2ReductionUnit?: string | null;
  treeEquals?: number | string | null;
  coalReduction?: number | string | null;
  coalReductionUnit?: string | null;
  /** Hides the rings of the energy statistics. */
  hidePercent?: boolean;
  isSingleInverter?: boolean;
  singleEnergyInverterProps?: { sn?: string; status?: string; ratedPower?: number | null } | null;
  batteryCard?: {
    currentBatteryLevel?: number | string;
    currentBatteryLevelUnit?: string;
    charged?: number | string;
    chargedUnit?: string;
    disCharged?: number | string;
    disChargedUnit?: string;
  } | null;
  soc?: number | null;
  socUnit?: string;
  showSOC?: boolean;
  /** For installers only. */
  isFollowed?: boolean;
  stationTags?: { tagId: string; tagName: string }[] | null;
};

export type StationDevice = {
  sn?: string;
  deviceName?: string;
  /** A generator is opened by the serial number of the inverter that it hangs on. */
  dieselMasterSn?: string;
  /** "tripartiteMeter" measures what others generate. */
  meterType?: string;
};
/** A station's devices by kind. */
export type StationDeviceTabMap = Record<string, StationDevice[] | undefined>;

export type StationForecastInfo = {
  /** The devices allow a forecast. */
  deviceAllowed?: boolean;
  /** There is enough data for one. */
  deviceDataAllowed?: boolean;
  /** When the owner accepted the terms. */
  userForecastCreateTime?: string | number | null;
  profileCard?: Record<string, unknown> | null;
};

type TotalField = 'powerGenerationToday' | 'powerGenerationMonth' | 'powerGenerationYear' | 'cumulativePowerGeneration';
export type StationGenerationTotals = { [field in TotalField]?: number | string | null } & {
  [field in `${TotalField}Unit`]?: string | null;
};

/** A chart as the cloud sends it. The lists belong together by position: one entry for each series, or for each place on the x axis. */
export type ChartSeriesReply = {
  legend?: string[] | null;
  legendDesc?: string[] | null;
  unit?: string[] | null;
  data?: ({ value?: number | string | null } | null)[][] | null;
  xaxis?: string[] | null;
  xaxisDesc?: string[] | null;
  utcArr?: string[] | null;
  legendProps?: Record<string, { deviceRole?: string; deviceName?: string }> | null;
  /** Time-of-use periods of a day. */
  toUModeArrayList?: { modeCode?: string; timeArray?: string[] }[] | null;
};

type Figure = string | number | null;
/** Where the energy of a period came from, where it went, and what that was worth. */
export type StationEnergyPercentage = {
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
    | 'selfConsumptionStr']?: Figure;
};

export type StationPeriod = { stationId: string; date: string; dateType: string };

/** Inverters that need the firmware upgrade of the whole station. */
export type KVRCheck = {
  deviceList?: { deviceSn?: string; currentVersion?: string; latestVersion?: string }[] | null;
  firmwareDesc?: { v: string; desc: string }[] | null;
};

export type PriceSources = Record<string, { countryKey?: string }[] | null>;
