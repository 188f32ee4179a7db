import type { CategoryKey } from '../../device/settings/groups';
import type { CategoryItem } from '../../device/settings/menus/menuItems';

/** What the opener knows of the device. Every page of its parameters hands all of it on. */
export type DeviceParams = {
  sn?: string | null;
  name?: string | null;
  status?: string | null;
  deviceType?: unknown;
  /** In kW. */
  ratedPower?: unknown;
  isShare?: unknown;
  /** Its grid parameters are behind a password. */
  australiaDevice?: unknown;
  /** The master of a charger. */
  dataLoggerFlag?: string | null;
  categoryKey?: CategoryKey;
  /** Key of the page's title. */
  routeName?: string;
  [more: string]: unknown;
};

declare module '../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/index': DeviceParams | undefined;
    '/screens/paramsController/paramsSubCategories': (DeviceParams & { children?: CategoryItem[] }) | undefined;
    '/screens/paramsController/paramsCategories': DeviceParams | undefined;
    '/screens/paramsController/deviceMaintain': DeviceParams | undefined;
    '/screens/paramsController/deviceLog': DeviceParams | undefined;
  }
}

/** A link brings its flags as texts. */
export const isSet = (flag: unknown) => !!flag && flag !== 'false';
