import { StationApi } from '../../../core/cloud/stationApi';
import type { DynamicPriceSetting } from '../../../core/cloud/stationRecords';

/** The price settings of an inverter. A reply without the country that was known `before` holds nothing. */
export async function readPrices(sn: string, before?: DynamicPriceSetting) {
  const setting = await StationApi.GetDynamicChargeSetting(sn);
  return before?.countryId && !setting?.countryId ? undefined : setting;
}

/** Fees and thresholds are typed in the currency of a market, and for its prices. */
export const isOtherMarket = (one: DynamicPriceSetting, other: DynamicPriceSetting) =>
  one.source !== other.source || one.countryId !== other.countryId;
