import { later } from '../later';
import type { Strategy } from './useStrategy';

const PriceManual = later(async () => (await import('./PriceManual')).PriceManual);

/** The price card, for an inverter that is run by prices of the kind that it can show. */
export function PriceCard({ strategy }: { strategy: Strategy }) {
  const { priceSetting, sn } = strategy;
  return priceSetting?.using && priceSetting.source !== 'OCTOPUS' ? <PriceManual key={sn} strategy={strategy} /> : null;
}
