/*
 * Shows the second menu level from the children handed over by the first, so the entries
 * themselves need no request. The device is read as well, but that only serves to drop entries it
 * does not offer. A tap opens the entry's own route or the category page.
 */
import { openRoute } from '../../../base/navigationRef';
import type { ScreenProps } from '../../../base/routes';
import { isGridPageOffered } from '../../../device/settings/groups';
import { type CategoryItem, inCards } from '../../../device/settings/menus/menuItems';
import { usePageTitle } from '../../../navigation/usePageTitle';
import { Page } from '../../../ui/look/Page';
import { NoSettings } from '../NoSettings';
import { useCloudDevice } from '../shared/useCloudDevice';
import { UserLook } from '../UserLook';
import { Menu } from './Menu';

/** The second level of a device's parameter menu. */
export default function ParamsSubCategories({ navigation, route }: ScreenProps<'/screens/paramsController/paramsSubCategories'>) {
  // children is split off here so that it is not passed on to the next page with the other params.
  const { children = [], ...params } = route.params ?? {};
  usePageTitle(params.routeName ?? 'owner.paramsSetting');
  const device = useCloudDevice(params);
  // Before there is a device value all children stay in; the filter needs one to judge by.
  const cards = inCards(children.filter(({ key }) => !device.value || isGridPageOffered(key, device.value)));

  const open = ({ key, name, route }: CategoryItem) => {
    if (route) return openRoute(route, { ...params, categoryKey: key });
    // The next page gets the path as a pair, parent key first, while a route of the entry's own
    // gets the plain key.
    const categoryKey = [String(params.categoryKey), key] as const;
    navigation.navigate('/screens/paramsController/paramsCategories', { ...params, categoryKey, routeName: name });
  };

  // Waiting and failure are overridden, since the entries are already known and a slow or failed
  // read must not hide them.
  return (
    <UserLook>
      <Page source={{ ...device, value: cards, isWaiting: false, hasFailed: false }} empty={<NoSettings />}>
        {() => <Menu cards={cards} onPress={open} />}
      </Page>
    </UserLook>
  );
}
