/*
 * Works out from a serial number which battery models can be chosen. The storage generation
 * selects a table, the brand code selects a row in it, and the row is copied and sorted for
 * display. The model constants are shared objects: the tables, the filters and the sort key all
 * refer to them.
 */
import { gen1StorageDevice, gen2StorageDevice } from '../identity/deviceTypes';
import { brandCodeOf } from '../identity/snLayout';
import type { SettingContext, SettingOption } from './types';

// The batteries that a storage inverter can be told it is connected to. Each brand offers its own choice.

const model = (family: number, variant: number, text: string): SettingOption => ({ value: family * 65536 + variant, text });

/**
 * 1 × 65536 + 1 = 65537: the family sits above the lower 16 bits and the variant in them, so a
 * variant must stay below 65536.
 */
const corvane = model(1, 1, 'Corvane_HV');
const y4nh = model(1, 2, 'Y4NH-5150');
const ems = model(2, 0, 'EMS_HV');
const none = model(3, 0, 'No_Battery');
const standard = model(3, 1, 'Default HV_1');
const wattLi = model(10, 0, 'WattLi_HV');
const aobo = model(11, 0, 'Aobo_ET');
const dyness = model(12, 0, 'Dyness');
const pylon = model(13, 0, 'Pylon_HV');
const soluna = model(14, 0, 'Soluna_HV');
const weCo = model(16, 0, 'WeCo_HV');
const mint = model(18, 0, 'Mint-JKE');
const sunwoda = model(25, 0, 'Sunwoda_HV');
const fm = model(27, 0, 'FM_HV');
const dunext = model(31, 0, 'Dunext_1');
const hxa = model(32, 0, 'HXA');
const enerShare = model(33, 0, 'EnerShare');
const ownOfBB = model(34, 0, 'HV battery');

/**
 * Rows that leave one model out compare by reference, so they need these very objects and not
 * equal copies.
 */
const common = [ems, none, standard, wattLi, aobo, dyness, pylon, soluna, weCo, mint, sunwoda];

/** By brand codes. */
const FIRST_GENERATION: Record<string, SettingOption[]> = {
  '88 96 97 98 C0 9K 9M B4 9C 9B 99 9A 9G 9H 71 92 94 Z2': common,
  D2: [...common, corvane],
  Z3: [...common, y4nh, corvane],
  'A0 ZZ': [...common, y4nh, corvane, fm, hxa, enerShare, model(35, 0, 'ZYC')],
  86: [...common, model(21, 0, 'Pharel_HV')],
  B0: [...common, model(20, 0, 'DreamMaker_HV')],
  B2: [...common, model(23, 0, 'HV battery 23')],
  95: [...common, model(22, 0, 'Boost_HV')],
  'B1 B6': [...common, enerShare],
  '9J': [...common, dunext],
  87: [...common.filter((one) => one !== aobo), model(15, 0, 'Virdo')],
  93: [...common.filter((one) => one !== mint), model(19, 0, 'HV battery 19')],
  '51 89': [ems, none, standard, wattLi],
  '50 Z1 70': [wattLi],
  84: [model(11, 0, 'Virdo'), pylon],
  '8A': [none, standard, pylon],
  91: [y4nh, ems, none, model(17, 0, 'HV battery 17')],
  B5: [corvane, ems, none, standard, model(26, 0, 'FENWOLD')],
  C1: [ems, none, fm],
  B9: [ems, none, model(29, 0, 'HV battery 29')],
  BA: [ems, none, hxa],
};

/**
 * The common list without aobo.
 */
const forTwoBrands = [ems, none, standard, wattLi, dyness, pylon, soluna, weCo, mint, sunwoda];
const SECOND_GENERATION: Record<string, SettingOption[]> = {
  'A0 ZZ': [...forTwoBrands, corvane, fm, hxa, enerShare],
  '9J': [...forTwoBrands, dunext],
  BB: [ems, none, standard, ownOfBB],
};

/** By name; the newer of the maker's own batteries comes first, and a brand's own one before all others. */
function sortKey({ value, text }: SettingOption): string {
  // "Y4NH-5150_" sorts directly after "Y4NH-5150", so corvane follows y4nh instead of standing
  // among the names with C.
  if (value === corvane.value) return `${y4nh.text}_`;
  // "A" sorts before every longer text that starts with A, "Aobo_ET" included.
  return value === ownOfBB.value ? 'A' : text;
}
const byName = (a: SettingOption, b: SettingOption) => (sortKey(a) < sortKey(b) ? -1 : sortKey(a) > sortKey(b) ? 1 : 0);

function offered({ sn }: SettingContext): SettingOption[] {
  // A key holds several codes parted by spaces. The first matching row wins, and Object.entries
  // lists keys such as 86 before the others, so a code must stand in one row only.
  const ofBrand = (table: Record<string, SettingOption[]>) =>
    Object.entries(table).find(([brands]) => brands.split(' ').includes(brandCodeOf(sn)))?.[1];
  // A brand without a row still gets a choice here; in the second generation it gets an empty
  // list, as does any other device.
  if (gen1StorageDevice(sn)) return ofBrand(FIRST_GENERATION) ?? [...common, y4nh];
  return gen2StorageDevice(sn) ? (ofBrand(SECOND_GENERATION) ?? []) : [];
}

/**
 * sort works in place, so the copy keeps the shared tables as they are.
 */
export const getBatteryModelList = (context: SettingContext): SettingOption[] => [...offered(context)].sort(byName);
