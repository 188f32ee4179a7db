import type { StationDetailInfo } from '../src/core/cloud/stationRecords';
import type { Command } from './commands';
import type { LiveValues } from './device/types';

/** The devices of a site. `watts` is what the device can deliver. */
export type SiteDevice = {
  sn: string;
  kind:
    | 'STORAGE_INVERTER'
    | 'GRID_INVERTER'
    | 'CAPTURE_RODS'
    | 'SMART_DEVICE_COLLECTOR'
    | 'SMART_DEVICE_METER'
    | 'CHARGING_STATION'
    | 'BATTERY'
    | 'DIESEL_GENERATOR'
    | 'SMART_LOAD';
  name: string;
  model: string;
  watts: number;
  /** The device that this one is connected to. */
  parent?: string;
  /** The output port of the parent that a generator or smart load is wired to. Their `sn` is only an id. */
  port?: string;
  /** Absent: as the site is. */
  status?: 'NORMAL' | 'FAULT' | 'STANDBY' | 'OFFLINE';
  /** Its part in a parallel system. */
  role?: 'DEVICE_ROLE_P_MASTER' | 'DEVICE_ROLE_P_FOLLOWER';
  /** Further fields of its record in the cloud's lists, such as `meterType`, `appearance`, `tag` or `dataLoggerFlag`. */
  listed?: Record<string, unknown>;
  /** What its registers hold at first, where that differs from what every device holds. */
  settings?: LiveValues;
};

export type Site = {
  id: string;
  name: string;
  timeZone: string;
  latitude: number;
  longitude: number;
  /** Country key of the option lists. */
  country: string;
  currency: string;
  address: string;
  createdAt: string;
  panelWatts: number;
  batteryWattHours: number;
  batteryWatts: number;
  /** What the house uses on average. */
  loadWatts: number;
  price: { buy: number; sell: number };
  /** The organisation that looks after it; absent: the installer's. */
  orgId?: string;
  offGrid?: boolean;
  /** Two phases are swapped, a transformer faces the wrong way, and a string has an arc: the commissioning tests find it. */
  isMiswired?: boolean;
  /** Its inverter is run by the hourly prices. */
  intelligentMode?: boolean;
  /** When its owner agreed to the forecast. */
  forecastSince?: number;
  /** Since then the cloud has heard nothing of the site. */
  offlineSince?: string;
  /** So far away that a phone finds its devices through the cloud alone. */
  isFar?: boolean;
  /** What its devices were told, oldest first. */
  commands?: readonly Command[];
  trouble?: 'FAULT' | 'PARTIALLY_OFFLINE';
  /** Absent: the first owner who has it. */
  ownerEmail?: string;
  tagIds?: string[];
  /** What the cloud stores of it beside what the world needs. */
  record?: StationDetailInfo;
  devices: SiteDevice[];
};

/** Position 1 and 14 brand, 2 market, 3 kind, 4-7 date, 8 variant, 9-11 number, 12-13 series, 15 power. */
export const serial = (kind: string, variant: string, number: string, series: string, power: string) =>
  `A1${kind}2407${variant}${number}${series}0${power}7`;

export const homeInverter = serial('1', '0', '012', '30', '3');
export const homeLogger = serial('L', '1', '012', '00', 'A');

export const home: Site = {
  id: '1001',
  name: 'Home',
  timeZone: 'Europe/Berlin',
  latitude: 48.137,
  longitude: 11.575,
  country: 'config.station.country.49',
  currency: 'EUR',
  address: 'Lindenweg 4, Munich',
  createdAt: '2024-07-12T09:00:00Z',
  panelWatts: 9_800,
  batteryWattHours: 10_240,
  batteryWatts: 5_000,
  loadWatts: 620,
  price: { buy: 0.32, sell: 0.08 },
  devices: [
    { sn: homeInverter, kind: 'STORAGE_INVERTER', name: 'Inverter', model: 'CVH-10K-T', watts: 10_000 },
    { sn: homeLogger, kind: 'CAPTURE_RODS', name: 'Data logger', model: 'J7PC', watts: 0, parent: homeInverter },
  ],
};

const farmInverter = serial('1', '0', '101', '32', '2');
const farmWorkshop = serial('1', '0', '106', '41', '2');
/** Every kind of device. */
export const farm: Site = {
  id: '1002',
  name: 'Farm',
  isMiswired: true,
  timeZone: 'Europe/Warsaw',
  latitude: 52.23,
  longitude: 21.01,
  country: 'config.station.country.139',
  currency: 'PLN',
  address: 'Polna 18, Warsaw',
  createdAt: '2025-04-03T08:00:00Z',
  panelWatts: 48_000,
  batteryWattHours: 60_000,
  batteryWatts: 25_000,
  loadWatts: 5_400,
  price: { buy: 1.12, sell: 0.41 },
  devices: [
    {
      sn: farmInverter,
      kind: 'STORAGE_INVERTER',
      name: 'Barn',
      model: 'CVH-30K-T',
      watts: 30_000,
      // ARM 10.15: new enough to keep the charger's records.
      settings: { firmwareVersion: 0x0a040006 },
    },
    {
      sn: serial('0', '0', '102', '12', '8'),
      kind: 'GRID_INVERTER',
      name: 'Stable roof',
      model: 'CVT-15K',
      watts: 15_000,
      // The Polish grid code, under which its owner may control the power.
      settings: { safetySetting: 29 },
    },
    { sn: serial('L', '1', '103', '00', 'A'), kind: 'CAPTURE_RODS', name: 'Data logger', model: 'J7PC', watts: 0, parent: farmInverter },
    { sn: serial('M', '0', '104', '31', '0'), kind: 'SMART_DEVICE_METER', name: 'Meter', model: 'TBQ-MA(3P)', watts: 0 },
    { sn: serial('A', '0', '105', '10', '1'), kind: 'CHARGING_STATION', name: 'Yard charger', model: 'EV-11K', watts: 11_000 },
    {
      sn: farmWorkshop,
      kind: 'STORAGE_INVERTER',
      name: 'Workshop',
      model: 'CVH-36K-T2',
      watts: 36_000,
      settings: { genPortFuncConfig: 1, Do1Value: 2, smartLoad: 1, LoadControlMode: 1 },
    },
    {
      sn: serial('B', '0', '107', '21', '2'),
      kind: 'BATTERY',
      name: 'Cabinet',
      model: 'CVB-60',
      watts: 25_000,
      parent: farmInverter,
      listed: { batteryPackCount: 5 },
    },
    { sn: serial('L', '0', '108', '00', '1'), kind: 'SMART_DEVICE_COLLECTOR', name: 'Collector', model: 'TBQ-DC', watts: 0 },
    {
      sn: 'GENERATOR-2',
      kind: 'DIESEL_GENERATOR',
      name: 'Standby generator',
      model: 'Diesel',
      watts: 10_000,
      parent: farmWorkshop,
      port: 'GEN',
    },
    {
      sn: 'LOAD-1',
      kind: 'SMART_LOAD',
      name: 'Boiler',
      model: '',
      watts: 2000,
      parent: farmWorkshop,
      port: 'DO_1',
      listed: { tag: 'Hot water' },
    },
  ],
};

const cottageInverter = serial('1', '0', '012', '30', '4');
/** Like "Home", with another inverter. */
export const cottage: Site = {
  ...home,
  id: '1003',
  name: 'Cottage',
  createdAt: '2025-09-20T09:00:00Z',
  address: 'Seestraße 2, Starnberg',
  panelWatts: 12_400,
  loadWatts: 310,
  devices: [{ sn: cottageInverter, kind: 'STORAGE_INVERTER', name: 'Inverter', model: 'CVH-12K-T', watts: 12_000 }],
};

const islandInverter = serial('1', '0', '201', '41', '2');
/** No grid, but a generator, two inverters in parallel and a charger. */
export const island: Site = {
  ...home,
  id: '1004',
  name: 'Island',
  createdAt: '2025-11-02T09:00:00Z',
  address: 'Hallig 1, Pellworm',
  latitude: 54.5,
  longitude: 8.7,
  panelWatts: 14_000,
  batteryWattHours: 20_000,
  batteryWatts: 8_000,
  loadWatts: 1_300,
  offGrid: true,
  devices: [
    {
      sn: islandInverter,
      kind: 'STORAGE_INVERTER',
      name: 'Port',
      model: 'CVH-10K-S',
      watts: 10_000,
      role: 'DEVICE_ROLE_P_MASTER',
      settings: { genPortFuncConfig: 1 },
    },
    {
      sn: serial('1', '0', '202', '41', '2'),
      kind: 'STORAGE_INVERTER',
      name: 'Starboard',
      model: 'CVH-10K-S',
      watts: 10_000,
      role: 'DEVICE_ROLE_P_FOLLOWER',
    },
    { sn: serial('A', '0', '205', '10', '1'), kind: 'CHARGING_STATION', name: 'Charger', model: 'EV-11K', watts: 11_000 },
    { sn: 'GENERATOR-1', kind: 'DIESEL_GENERATOR', name: 'Generator', model: 'Diesel', watts: 12_000, parent: islandInverter, port: 'GEN' },
  ],
};
