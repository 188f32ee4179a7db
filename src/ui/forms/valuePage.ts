import type { RouteName } from '../../base/routes';
import type { FormValues } from './rules/types';

type WithoutPrefix<Name> = Name extends `/common/${infer Page}` ? Page : never;
/** A whole route name, or that of a common page without its prefix. */
export type ValuePage = RouteName | WithoutPrefix<RouteName>;

/** The page that a row opens when it names none. */
const PAGES: Record<string, ValuePage | undefined> = {
  region: 'region',
  'time-zone': 'time-zone',
  organize: 'organize',
  address: 'station-address',
  jurisdiction: 'settings/jurisdiction',
  profitSet: 'profitSet',
  wifiList: 'wifiList',
  AIModeRegionOrTimeZone: 'AIModeRegionOrTimeZone',
  cabinetAppearance: 'cabinetAppearance',
  platformCode: 'option',
};

export const opensWorkModes = (route: string) => route.includes('paramSetting/workModel');

export type ValuePageRow = {
  type?: string;
  route?: ValuePage;
  /** Put "/common/" before the name of the page. */
  withCommonPrefix?: boolean;
  extraParams?: object;
  /** The form's whole value map. */
  values?: FormValues;
};

/** The page that a row opens and what it is told. A later entry replaces an earlier one of the same name. */
export function valuePageOf(
  { type = '', route, withCommonPrefix = true, extraParams, values = {} }: ValuePageRow,
  formParams: object | undefined,
  ticket: number,
  onSelect: (record: unknown) => void,
) {
  const page = route || PAGES[type] || 'currency';
  const topValue = values;
  if (opensWorkModes(page)) {
    return { name: page, params: { defaultValue: { value: values.value }, ...values, topValue, settingCode: 'workMode', ticket } };
  }
  if (page.includes('AIModeRegionOrTimeZone')) {
    return { name: `/common/${page}`, params: { topValue, ...formParams, ...extraParams, ...values, ticket } };
  }
  return {
    name: withCommonPrefix ? `/common/${page}` : page,
    params: { ...values, topValue, ...formParams, ...extraParams, routeKey: type, onSelect, ticket },
  };
}
