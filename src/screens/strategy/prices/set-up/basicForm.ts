import type { DynamicPriceSetting, PriceSources } from '../../../../core/cloud/stationRecords';
import { type Fees, feesOf } from '../fees';
import { Entsoe, entsoeSweden, intervalOf, NordPool, Octopus } from '../sources';

export type BasicForm = Fees & {
  source: string;
  countryId: string;
  countryName: string;
  biddingZone: string;
  timeIntervalType: string;
  unit: string;
  sourceScala: number;
};

const SWEDEN = 'config.station.country.171';
const ONLY_COUNTRY: Record<string, string> = { [Octopus]: 'config.station.country.186', [entsoeSweden]: SWEDEN };

export const formOf = (setting: DynamicPriceSetting): BasicForm => ({
  ...feesOf(setting),
  source: setting.source || Entsoe,
  countryId: setting.countryId ?? '',
  countryName: setting.countryName ?? '',
  biddingZone: setting.biddingZone ?? '',
  timeIntervalType: intervalOf(setting),
  unit: setting.unit ?? '',
  sourceScala: setting.sourceScala ?? 2,
});

export const countriesOf = (sources: PriceSources, source: string) =>
  (sources[source] ?? []).flatMap((country) => {
    if (!country?.countryKey) return [];
    const zones = Array.isArray(country.biddingZone) ? country.biddingZone.filter((zone) => typeof zone === 'string') : [];
    return [{ ...country, value: country.countryKey, text: country.countryName ?? '--', zones }];
  });

function defaultFees(source: string, countryId: string): Fees {
  if (source === NordPool && countryId === SWEDEN) return { handlingFee: '0.00', distributionFee: '0.80', taxRate: '25.00' };
  return { handlingFee: '0.00', distributionFee: '0.00', taxRate: source === Octopus ? '5.000' : '0.00' };
}

/** Another source or country brings its own zones, currency and fees. */
export function withMarket(form: BasicForm, sources: PriceSources, source: string, wantedCountry: string): BasicForm {
  if (source === form.source && wantedCountry === form.countryId) return form;
  const country = countriesOf(sources, source).find(({ value }) => value === (ONLY_COUNTRY[source] ?? wantedCountry));
  const countryId = ONLY_COUNTRY[source] ?? country?.value ?? '';
  const zones = country?.zones ?? [];
  const keepsZone = countryId === form.countryId && zones.includes(form.biddingZone);
  return {
    ...form,
    ...defaultFees(source, countryId),
    source,
    countryId,
    countryName: country?.text ?? '',
    biddingZone: keepsZone ? form.biddingZone : zones.length === 1 ? zones[0] : '',
    unit: country?.unit ?? '',
    sourceScala: country?.sourceScala ?? 2,
  };
}

export const changesInterval = (form: BasicForm, stored: BasicForm) =>
  form.source !== Octopus && form.timeIntervalType !== stored.timeIntervalType;

/** Other prices need another plan; other fees do not. */
export const changesPrices = (form: BasicForm, stored: BasicForm) =>
  changesInterval(form, stored) || (['source', 'countryId', 'biddingZone'] as const).some((field) => form[field] !== stored[field]);

/** Here an empty fee is none. */
export const filledFees = ({ handlingFee, distributionFee, taxRate }: Fees): Fees => ({
  handlingFee: handlingFee || '0.00',
  distributionFee: distributionFee || '0.00',
  taxRate: taxRate || '0.00',
});
