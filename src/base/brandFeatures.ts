import { type Brand, currentEdition } from './edition';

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
