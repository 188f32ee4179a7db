import { type Brand, currentEdition } from './edition';
import { userRecord } from './perUser';

// Records that screens share while the app runs. Writers assign their fields; nothing here is stored, and nobody is told of a change.

/** The signed-in user. */
export const userInfo = userRecord(() => ({ tokenVal: '', role: '', siteAddress: '', dateType: '', language: '' }));

/** The station in focus. */
export const selectedStation: {
  isEmpty: boolean;
  id: string;
  name: string;
  /** "hideSnInput": the alarm list was opened for this station. */
  domChange: string;
  /** How far the station's clock is from UTC, in milliseconds; `dayAt` makes its date of it. */
  offset?: number;
  /** The station that this offset is of. An owner's overview sets no `id`. */
  offsetOf?: string;
  country?: string;
  startDate?: string;
  curDate?: string;
} = userRecord(() => ({ isEmpty: false, id: '', name: '', domChange: '' }));

/** The device in focus. A write never takes its target from here. */
export const selectedDevice = userRecord(() => ({ name: '', sn: '' }));

/** Time stamps by which all screens together ignore hasty taps and back presses. */
export const curTime: { newTime: number | ''; oldTime: number | '' } = { newTime: '', oldTime: '' };

/** Whether a tap now counts: more than `window` ms have passed since the last one that did, anywhere in the app. */
export function acceptTap(window = 1000): boolean {
  curTime.newTime = Date.now();
  if (curTime.newTime - Number(curTime.oldTime) <= window) return false;
  curTime.oldTime = curTime.newTime;
  return true;
}

/** Days are written "YYYY-MM-DD". `endTime` is the first day of the next period, and empty in the last one. */
export type IncomePeriod = { beginTime: string; endTime: string; eleValence: number; elePrice: number };

/** The income periods of the station being edited. */
export const stationInComeVOList: { type: string; currency: string; stationInComeVOList: IncomePeriod[] } = userRecord(() => ({
  type: '',
  currency: '',
  stationInComeVOList: [],
}));

const noFirmware = () => ({ createTime: '', fileName: '', mainVersion: '', subVersion: '', firmwareFileSize: '' });
/** Firmware that came with the app: none. */
export const firmwareUpgrade = { ARM: noFirmware(), DSP: noFirmware() };

export const odmList: { value: Brand; label: string }[] = [
  { value: 'CRV', label: 'Corvane' },
  { value: 'PVX', label: 'Plenova' },
  { value: 'DRK', label: 'DROSK' },
  { value: 'YRV', label: 'Yorvel' },
  { value: 'QKS', label: 'QUISK' },
  { value: 'TMB', label: 'Tamble' },
  { value: 'VDR', label: 'Virdo' },
  { value: 'PHR', label: 'Pharel' },
  { value: 'GLD', label: 'Galdor' },
  { value: 'NXL', label: 'Noxley' },
  { value: 'HXA', label: 'HXA' },
  { value: 'ZPL', label: 'Zephyl' },
  { value: 'WXM', label: 'Wexmor' },
];

// Brands that have a feature. The first list is compared with the build's brand code, the others with the theme's.
export const systemStrategy_ODM: Brand[] = ['CRV', 'YRV', 'PVX', 'TMB'];
export const hasNewAppearanceOdm: Brand[] = ['CRV'];
export const dieselGenerator_ODM: Brand[] = ['CRV', 'YRV', 'PVX', 'WXM'];

const { headerKey } = currentEdition;
export const newDeviceList_ODM = headerKey === 'CRV';
export const isWexMor = headerKey === 'WXM';
export const showPlaterformODM = headerKey === 'CRV';
export const showAppPush_ODM = headerKey === 'CRV';
export const showTag_ODM = headerKey === 'CRV';

const countries = (...numbers: number[]) => numbers.map((number) => `config.station.country.${number}`);
/** Where charging by dynamic prices is offered. */
export const dynamicChargeCountries = countries(127, 168, 171, 48, 49, 32, 103, 161, 172, 139, 162, 131, 121, 13, 52, 96, 101, 56, 186);

export function getDynamicChargeCountries(brandCode: string): string[] {
  const more = countries(144, 203, 140, 86);
  if (brandCode === 'CRV') return [...dynamicChargeCountries, ...more];
  if (brandCode === 'YRV') return [...dynamicChargeCountries.slice(4), ...more];
  return dynamicChargeCountries;
}
