import type { RouteName } from '../../../base/routes';
import { deviceLogOdm, isParamConfigV2 } from '../../../device/settings/features';
import type { CategoryItem } from '../../../device/settings/menus/menuItems';
import { getCategoryList } from '../../../device/settings/menus/menuV1';
import { menuListV2 } from '../../../device/settings/menus/menuV2';
import type { SettingContext } from '../../../device/settings/types';
import { DEVICE_PAGES, type DeviceLink } from './answerLink';

type SettingsPage = { route: RouteName; categoryKey?: string; routeName?: string };

const MENU: SettingsPage = { route: '/screens/paramsController/index' };
const MAINTENANCE = '/screens/paramsController/deviceMaintain';

const withChildren = (items: CategoryItem[]): CategoryItem[] => items.flatMap((item) => [item, ...withChildren(item.children ?? [])]);

/**
 * The page of a device's parameter menu that a link names. A link is no way around the menu: for a page that it does not offer
 * to this user on this device, such as the power control under a grid code that fixes the power, the menu itself opens.
 */
export function settingsPageFor({ page, routeName }: DeviceLink, device: SettingContext, isOwner: boolean): SettingsPage {
  const kind = DEVICE_PAGES[page];
  // Devices without a menu, such as chargers, have a log too.
  if (kind === 'log') return !isOwner || deviceLogOdm ? { route: '/screens/paramsController/deviceLog', categoryKey: page } : MENU;

  const offered = withChildren((isParamConfigV2(device.sn) ? menuListV2(device, isOwner) : getCategoryList(device, isOwner)).flat());
  if (kind === 'maintenance') return offered.some(({ route }) => route === MAINTENANCE) ? { route: MAINTENANCE, categoryKey: page } : MENU;

  // The menu tells that a device could not be read, and offers to try again.
  const isRead = Object.keys(device.values).length > 0;
  const entry = isRead && offered.find(({ key }) => key === page);
  return entry ? { route: '/screens/paramsController/paramsCategories', categoryKey: page, routeName: routeName ?? entry.name } : MENU;
}
