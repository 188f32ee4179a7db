import { Config } from '../../../base/config';
import type { DynamicPriceSetting } from '../../../core/cloud/stationRecords';
import type { StrategyParams } from '../shared/access';

export const Entsoe = 'ENTSOE';
export const NordPool = 'NORDPOOL';
export const Octopus = 'OCTOPUS';
export const entsoeSweden = 'ELPRISETJUSTNU';

export type PriceParams = StrategyParams & { isDynamic?: boolean; showAllStep?: boolean };

const SourceOptionMap: Record<string, string> = { [NordPool]: 'NordPool', [Octopus]: 'Octopus', [Entsoe]: 'Entsoe' };
export const sourceName = (source: string) => SourceOptionMap[source] ?? source;

/** Of fees and prices. */
export const decimalsOf = (source: string | null | undefined) => (source === NordPool ? 2 : source === Octopus ? 3 : 5);

export const getHourOptions = (source: string | null | undefined) =>
  source === Octopus ? [0, 0.5, 1, 1.5, 2, 2.5, 3] : Array.from({ length: 25 }, (_, hours) => hours);

/** Minutes of a price slot. */
export const getTimeCell = ({ source, timeIntervalType }: DynamicPriceSetting) =>
  source === Octopus ? 30 : timeIntervalType === 'MINUTE_15' ? 15 : 60;

export const intervalOf = ({ timeIntervalType }: DynamicPriceSetting): string =>
  timeIntervalType === 'MINUTE_15' ? 'MINUTE_15' : 'MINUTE_60';

export const intervalOptions = ({ supportInterval }: DynamicPriceSetting) =>
  (supportInterval ?? []).flatMap((value) => (value ? [{ value, text: value.includes('15') ? '15 min' : '60 min' }] : []));

export const perKWh = (unit: string | null | undefined) => `${unit || '€'}/kWh`;

/** One brand offers past days, the price interval and the details of each period. */
export const showDateSelect = () => Config.HEADER_KEY === 'CRV';
