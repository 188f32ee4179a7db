import type { DynamicPriceSetting, PriceSources, PriceZone } from '../../../../core/cloud/stationRecords';
import { type Fees, feesOf } from '../fees';
import { Entsoe, entsoeSweden, intervalOf, NordPool, Octopus } from '../sources';

export type BasicForm = Fees & {
  source: string;
  countryId: string;
  countryName: string;
  /** Of that country. */
  zones: string[];
  biddingZone: string;
  timeIntervalType: string;
  unit: string;
  sourceScala: number;
};

const SWEDEN = 'config.station.country.171';
const ONLY_COUNTRY: Record<string, string> = { [Octopus]: 'config.station.country.186', [entsoeSweden]: SWEDEN };

export const formOf = (setting: DynamicPriceSetting, sources: PriceSources): BasicForm => ({
  ...feesOf(setting),
  source: setting.source || Entsoe,
  countryId: setting.countryId ?? '',
  countryName: setting.countryName ?? '',
  zones: countriesOf(sources[setting.source || Entsoe]).find(({ value }) => value === setting.countryId)?.zones ?? [],
  biddingZone: setting.biddingZone ?? '',
  timeIntervalType: intervalOf(setting),
  unit: setting.unit ?? '',
  sourceScala: setting.sourceScala ?? 2,
});

export const countriesOf = (list: (PriceZone | null | undefined)[] | null | undefined) =>
  (Array.isArray(list) ? list : []).flatMap((country) => {
    if (!country?.countryKey) return [];
    const zones = Array.isArray(country.biddingZone) ? country.biddingZone.filter((zone) => typeof zone === 'string') : [];
    return [{ value: country.countryKey, text: country.countryName ?? '--', zones, unit: country.unit, sourceScala: country.sourceScala }];
  });

/** An entry of the list of countries; a zone has only text and value. */
export type Region = { text: string; value: string } & Partial<ReturnType<typeof countriesOf>[number]>;

function handleDefaultValue(source: string, countryId: string): Fees {
  if (source === NordPool && countryId === SWEDEN) return { handlingFee: '0.00', distributionFee: '0.80', taxRate: '25.00' };
  return { handlingFee: '0.00', distributionFee: '0.00', taxRate: source === Octopus ? '5.000' : '0.00' };
}

/** The country that goes with a source: its only one, or else the present one if the source has it. */
export function handleRegion(countryKey: string, source: string, sources: PriceSources): Region | undefined {
  const only = ONLY_COUNTRY[source];
  return countriesOf(sources[source]).find(({ value }) => value === (only ?? countryKey)) ?? (only ? { value: only, text: '' } : undefined);
}

/** Another source or country brings its own zones, currency and fees. */
export function withMarket(form: BasicForm, source: string, country: Region | undefined): BasicForm {
  const countryId = country?.value ?? '';
  if (source === form.source && countryId === form.countryId) return form;
  const zones = country?.zones ?? [];
  const keepsZone = countryId === form.countryId && zones.includes(form.biddingZone);
  return {
    ...form,
    ...handleDefaultValue(source, countryId),
    source,
    countryId,
    countryName: country?.text ?? '',
    zones,
    biddingZone: keepsZone ? form.biddingZone : zones.length === 1 ? zones[0] : '',
    unit: country?.unit ?? (source === form.source ? form.unit : ''),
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
