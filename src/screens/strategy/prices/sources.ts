/*
 * Turns a dynamic price setting into what the price pages display and choose from: the currency
 * and decimals, the hour choices, the slot length and the interval. Nearly everything follows from
 * the source code string, with country and interval type refining it, and a source matching no
 * case falls back to euros and hourly slots. The functions are pure and keep no state.
 */
import { Config } from '../../../base/config';
import type { DynamicPriceSetting } from '../../../core/cloud/stationRecords';
import type { StrategyParams } from '../shared/access';
import { DAY } from '../time-of-use/dayTime';

export const Entsoe = 'ENTSOE';
export const NordPool = 'NORDPOOL';
export const Octopus = 'OCTOPUS';
export const entsoeSweden = 'ELPRISETJUSTNU';

export type PriceParams = StrategyParams & { isDynamic?: boolean; showAllStep?: boolean };

export const SourceOptionMap = new Map([
  [NordPool, 'NordPool'],
  [Octopus, 'Octopus'],
  [Entsoe, 'Entsoe'],
]);
/**
 * A source absent from the map, such as `ELPRISETJUSTNU`, is shown as its raw code.
 */
export const sourceName = (source: string) => SourceOptionMap.get(source) ?? source;

const format = (decimals: number, unit: string) => ({ feeDecimal: decimals, priceDecimal: decimals, unit });
type PriceSourceSetting = ReturnType<typeof format>;

/** Norway, Sweden and Denmark. */
const CROWN_COUNTRIES = [127, 171, 48].map((id) => `config.station.country.${id}`);

/**
 * `countryId` is compared as the whole key: NordPool with `config.station.country.48` gives 2
 * decimals and `Kr`, while a null or unlisted country gives `€`.
 */
function formatOf({ source, countryId }: DynamicPriceSetting) {
  if (source === NordPool) return format(2, CROWN_COUNTRIES.includes(countryId ?? '') ? 'Kr' : '€');
  return source === Octopus ? format(3, '£') : format(5, source === entsoeSweden ? 'Kr' : '€');
}

export const getPriceSourceSetting = <Key extends keyof PriceSourceSetting>({ key, ...market }: DynamicPriceSetting & { key: Key }) =>
  formatOf(market)[key];

/**
 * Octopus ends at 3 in half steps; the others get 25 entries, since both 0 and 24 can be chosen.
 */
export const getHourOptions = (source: string | null | undefined) =>
  source === Octopus ? [0, 0.5, 1, 1.5, 2, 2.5, 3] : Array.from({ length: 25 }, (_, hours) => hours);

/** Slots of a day, and minutes of a slot, unless the user has chosen quarters of an hour. */
const getTimeRangeLength = (source: string | null | undefined) => (source === Octopus ? 48 : 24);
const getTimeCell = (source: string | null | undefined) => DAY / getTimeRangeLength(source);

/**
 * A chosen quarter of an hour wins over the source, even over Octopus with its 48 slots.
 */
export const slotMinutes = ({ source, timeIntervalType }: DynamicPriceSetting) =>
  timeIntervalType === 'MINUTE_15' ? 15 : getTimeCell(source);

export const intervalOf = ({ timeIntervalType }: DynamicPriceSetting): string =>
  timeIntervalType === 'MINUTE_15' ? 'MINUTE_15' : 'MINUTE_60';

/**
 * Null and empty entries are dropped, and a missing list gives no options.
 */
export const intervalOptions = ({ supportInterval }: DynamicPriceSetting) =>
  (supportInterval ?? []).flatMap((value) => (value ? [{ value, text: value.includes('15') ? '15 min' : '60 min' }] : []));

/**
 * `||` lets an empty unit fall back to `€` as well.
 */
export const perKWh = (unit: string | null | undefined) => `${unit || '€'}/kWh`;

/** One brand offers past days, the price interval and the details of each period. */
export const showDateSelect = () => Config.HEADER_KEY === 'CRV';
