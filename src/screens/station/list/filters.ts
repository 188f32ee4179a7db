import { asList } from '../../../base/lists';
import type { OptionEntry } from '../../../base/types';
import type { StationFilters } from '../../../core/cloud/stationRecords';
import type { FilterChoice, FilterOption, FilterValues } from '../../../ui/forms/rules/filterValues';

/** The items of the filter panel. Tags are offered only where they are given. */
export const filterOptions = (t: (key: string) => string, types: OptionEntry[], tags?: FilterChoice[]): FilterOption[] => [
  { key: 'address', title: t('base.search'), use: 'search-input', placeholder: t('overView.mapAddress') },
  { key: 'type', title: t('overView.siteType'), use: 'multi-wide-checkbox', options: types },
  { key: 'followSearch', title: t('plant.follow'), use: 'multi-wide-checkbox', options: [{ value: true, text: t('followed.plant') }] },
  { key: 'code', title: t('station.orgSearch'), use: 'search-input', placeholder: t('base.search') },
  ...(tags ? [{ key: 'stationTags', title: t('tag'), use: 'n-wide-checkbox', options: tags }] : []),
];

export const filtersOf = ({ search, address, code, type, followSearch, stationTags }: FilterValues): StationFilters => ({
  nameSearch: String(search ?? ''),
  addressSearch: String(address ?? '').trim(),
  orgSearch: String(code ?? ''),
  stationTypeIds: asList(type),
  followSearch: asList(followSearch).length > 0,
  stationTags: asList(stationTags),
});
