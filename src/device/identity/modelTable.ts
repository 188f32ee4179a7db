// The models and their rated powers are made up: the maker's real table must replace them before a release. On a direct connection
// the export limit of the first generation is converted with this power alone, so a wrong number writes a wrong limit.

/** One inverter model: what is printed for this brand, series and power code. */
export interface DeviceModelRow {
  brand: string;
  subBrand: string;
  /** Phases, PV routes, power range and kind of inverter in words; the numbers of phases and routes are read from it. */
  type: string;
  /** Series, power code, first and second character of the brand code. */
  bitVals: [series: string, powerCode: string, brand1: string, brand2: string];
}

interface Series {
  series: string;
  type: string;
  /** How the maker's own models are named: "CVH-10K-T" is word, power, suffix. */
  word: string;
  suffix?: string;
  /** Rated power in kW by power code. */
  power: Record<string, number>;
  /** Own models whose name tells no power. */
  unnamed?: Record<string, string>;
}

const SERIES: Series[] = [
  { series: '01', type: '单相单路1-3k并网逆变器', word: 'CVS', power: { 1: 1, 3: 2, 5: 3 } },
  { series: '02', type: '单相双路3-6k并网逆变器', word: 'CVS', suffix: '-D', power: { 1: 3, 2: 3.6, 4: 5, 5: 6 } },
  { series: '02', type: '单相单路3-6k并网逆变器', word: 'CVS', suffix: '-S', power: { A: 3, B: 3.6, C: 5, D: 6 } },
  { series: '03', type: '单相双路7-10k并网逆变器', word: 'CVS', suffix: '-D', power: { 0: 7, 1: 8, 2: 9, 3: 10 } },
  { series: '04', type: '单相双路3-6k并网逆变器', word: 'CVS', suffix: '-D2', power: { 1: 3, 2: 3.6, 4: 5, 5: 6 } },
  { series: '12', type: '三相双路4-25k并网逆变器', word: 'CVT', power: { 0: 4, 1: 5, 2: 6, 3: 8, 4: 10 } },
  { series: '12', type: '三相三路4-25k并网逆变器', word: 'CVT', power: { 5: 12, 6: 13, 8: 15, 9: 17, A: 20, B: 22, C: 23, D: 25 } },
  {
    series: '16',
    type: '三相4路30-60k并网逆变器',
    word: 'CVT',
    power: { 0: 30, 1: 33, 2: 36, 3: 40, 4: 45, 5: 48, 6: 50, 7: 55, 8: 58, 9: 60 },
  },
  { series: '20', type: '单相单路1.5-3.3K并网机', word: 'CVM', power: { 0: 1.5, 1: 2, 2: 2.5, 3: 3, 4: 3.3 } },
  { series: '21', type: '三相十路100-150k并网逆变器', word: 'CVT', power: { 0: 100, 1: 110, 2: 120, 3: 125, 4: 136, 5: 150 } },
  {
    series: '30',
    type: '三相双路4-20k储能逆变器',
    word: 'CVH',
    suffix: '-T',
    power: { 0: 5, 1: 6, 2: 8, 3: 10, 4: 12, 5: 4, 6: 15, 7: 17, 8: 18, 9: 20 },
  },
  {
    series: '31',
    type: '单相双路4.2-8k储能逆变器',
    word: 'CVH',
    suffix: '-S',
    power: { 0: 4.2, 1: 4.6, 2: 4.8, 3: 5, 4: 5.5, 5: 6, 6: 7, 7: 8 },
    unnamed: { 0: '--', 1: '--', 3: 'N/A' },
  },
  { series: '31', type: '单相单路3-3.6k储能逆变器', word: 'CVH', suffix: '-S', power: { 8: 3, 9: 3.6 } },
  {
    series: '32',
    type: '三相四路25-50k储能逆变器',
    word: 'CVH',
    suffix: '-T',
    power: { 0: 25, 1: 29.9, 2: 30, 3: 36, 4: 40, 5: 45, 6: 50 },
  },
  { series: '40', type: '单相单路3-6k储能逆变器', word: 'CVH', suffix: '-S2', power: { 0: 3 } },
  { series: '40', type: '单相双路3-6k储能逆变器', word: 'CVH', suffix: '-S2', power: { 1: 3.6, 2: 4, 3: 4.6, 4: 5, 5: 6 } },
  { series: '41', type: '三相四路25-50k储能逆变器', word: 'CVH', suffix: '-T2', power: { 0: 25, 1: 30, 2: 36, 3: 40, 4: 50 } },
  { series: '42', type: '三相双路5-10K储能逆变器', word: 'CVH', suffix: '-T2', power: { 0: 5, 1: 6, 2: 8, 3: 9, 4: 10 } },
  { series: '42', type: '三相双路5-10K储能逆变器', word: 'CVA', suffix: '-T2', power: { A: 5, B: 6, C: 8, D: 9, E: 10 } },
  {
    series: '43',
    type: '三相六路125K储能逆变器',
    word: 'CVH',
    suffix: '-C2',
    power: { 0: 125, 1: 120, 2: 110, 3: 100, 4: 80, 5: 75, 6: 60, 7: 50 },
  },
  {
    series: '44',
    type: '三相四路30K储能逆变器',
    word: 'CVH',
    suffix: '-T3',
    power: { 0: 30, 1: 29.9, 2: 25, 3: 20, 4: 17, 5: 15, 6: 12, 7: 10, 8: 8, 9: 6 },
  },
  { series: '46', type: '三相四路30K储能逆变器', word: 'CVA', suffix: '-T3', power: { 0: 30 } },
];

interface Partner {
  brandCode: string;
  brand: string;
  word: string;
  /** What stands after the number in the model name. */
  unit?: 'kW';
  /** The power codes that are sold, by series. */
  sold: Record<string, string>;
}

/**
 * For these models a partner's row stands before the maker's own: a brand without a row of its own
 * then shows the partner's model name.
 */
const PARTNERS_BEFORE_OWN: Partner[] = [
  { brandCode: '9D', brand: 'Solmera', word: 'SM', unit: 'kW', sold: { '02': '245' } },
  { brandCode: '9C', brand: 'Tarvolt', word: 'TV', sold: { 12: '5689ABCD' } },
];

const ALL = '0123456789';

const PARTNERS: Partner[] = [
  { brandCode: '9D', brand: 'Solmera', word: 'SM', unit: 'kW', sold: { '01': '1', 12: '01235689' } },
  { brandCode: '9C', brand: 'Tarvolt', word: 'TV', sold: { 12: '01234' } },
  { brandCode: '50', brand: 'Brionsol (GHJ)', word: 'BR', sold: { 30: ALL } },
  { brandCode: '51', brand: 'Brionsol', word: 'BR', sold: { 30: ALL, 31: '245689', 32: '012345' } },
  { brandCode: '70', brand: 'Ondulis (GHJ)', word: 'OD', sold: { 30: ALL } },
  { brandCode: '71', brand: 'Ondulis', word: 'OD', sold: { 30: ALL, 31: '245689', 32: '012345' } },
  { brandCode: '86', brand: 'Velarsun', word: 'VS', sold: { 30: ALL, 31: '245689', 32: '012345' } },
  { brandCode: '87', brand: 'Kerwatt', word: 'KW', sold: { 12: '12345689ABCD', 30: ALL, 31: '245689', 32: '012345' } },
  { brandCode: '88', brand: 'Lumendra', word: 'LM', sold: { 30: ALL, 31: '245689', 32: '012345' } },
  { brandCode: '91', brand: 'Palvoro', word: 'PV', sold: { 30: ALL, 31: '245689', 32: '012345' } },
  { brandCode: '92', brand: 'Heliquor', word: 'HQ', sold: { 30: ALL, 31: '245689', 32: '012345' } },
  { brandCode: '93', brand: 'Noctivar', word: 'NV', sold: { 30: ALL, 31: '245689', 32: '012345' } },
  { brandCode: '94', brand: 'Estrawatt', word: 'EW', sold: { 30: ALL, 31: '245689', 32: '012345' } },
  { brandCode: '96', brand: 'Firnvolt', word: 'FV', sold: { 30: ALL, 31: '245678', 32: '01234' } },
  { brandCode: '97', brand: 'Gelvaro', word: 'GV', sold: { 30: ALL, 31: '24568' } },
  { brandCode: '98', brand: 'Isolarna', word: 'IS', sold: { 30: ALL } },
  { brandCode: '99', brand: 'Jarvolta', word: 'JV', sold: { 30: ALL } },
  { brandCode: '9J', brand: 'Mervanta', word: 'MV', sold: { 30: ALL } },
  { brandCode: '9K', brand: 'Quorsol', word: 'QS', sold: { 30: ALL } },
  { brandCode: 'B1', brand: 'Rivaltis', word: 'RV', sold: { 30: ALL } },
  { brandCode: 'B2', brand: 'Sorvane', word: 'SV', sold: { 30: '0123' } },
  { brandCode: 'B2', brand: 'Tessolar', word: 'TS', sold: { 30: '456' } },
  { brandCode: 'B6', brand: 'Tessolar', word: 'TS', sold: { 30: '0123456' } },
  { brandCode: 'B3', brand: 'Ulvanto', word: 'UV', sold: { 30: '0123456' } },
  { brandCode: 'B9', brand: 'Wendisol', word: 'WS', sold: { 30: '012346' } },
  { brandCode: 'BA', brand: 'Yarwatt', word: 'YW', sold: { 30: '012346' } },
  { brandCode: 'C0', brand: 'Zelvaro', word: 'ZV', sold: { 30: '012346' } },
  { brandCode: 'C1', brand: 'Ambrisol', word: 'AS', sold: { 30: '012346' } },
  { brandCode: 'Z1', brand: 'Caldivolt (GHJ)', word: 'CD', sold: { 30: '012346' } },
  { brandCode: 'Z2', brand: 'Caldivolt', word: 'CD', sold: { 30: '012346' } },
];

const ownRows: DeviceModelRow[] = SERIES.flatMap(({ series, type, word, suffix = '', power, unnamed = {} }) =>
  Object.entries(power).map(([code, kW]) => ({
    brand: 'Corvane',
    subBrand: unnamed[code] ?? `${word}-${kW}K${suffix}`,
    type,
    bitVals: [series, code, 'A', '0'],
  })),
);

function partnerRows(partners: Partner[]): DeviceModelRow[] {
  return partners.flatMap(({ brandCode, brand, word, unit = 'K', sold }) =>
    Object.entries(sold).flatMap(([series, codes]) =>
      [...codes].map((code): DeviceModelRow => {
        const { type, power } = SERIES.find((one) => one.series === series && code in one.power) as Series;
        return { brand, subBrand: `${word}-${power[code]}${unit}`, type, bitVals: [series, code, brandCode[0], brandCode[1]] };
      }),
    ),
  );
}

/** Every model, in the order in which models stand in for each other. */
export const DeviceSNTypeUtil: readonly DeviceModelRow[] = [...partnerRows(PARTNERS_BEFORE_OWN), ...ownRows, ...partnerRows(PARTNERS)];

const byKey = new Map(DeviceSNTypeUtil.map((row) => [row.bitVals.join(), row]));
const firstOfPair = new Map([...DeviceSNTypeUtil].reverse().map((row) => [row.bitVals.slice(0, 2).join(), row]));

export const UNKNOWN_MODEL = 'SN ERROR！';

export interface DeviceModel {
  brand: string;
  subBrand: string;
  parentBrand: string;
  type: string;
}

/** The model of a brand; of a brand that the table lacks, the first one of the same series and power. */
export function getElement(series: string, powerCode: string, brand1: string, brand2: string): DeviceModel {
  const exact = byKey.get([series, powerCode, brand1, brand2].join());
  if (exact) return { brand: exact.brand, subBrand: exact.subBrand, parentBrand: exact.subBrand, type: exact.type };
  const similar = firstOfPair.get([series, powerCode].join());
  if (similar) return { brand: '--', subBrand: '--', parentBrand: similar.subBrand, type: similar.type };
  return { brand: UNKNOWN_MODEL, subBrand: UNKNOWN_MODEL, parentBrand: UNKNOWN_MODEL, type: UNKNOWN_MODEL };
}
