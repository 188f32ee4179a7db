/*
 * Builds the top menu of a device's parameters and leads from it to the next page. The device is
 * read through useCloudDevice, its values and the viewer's role pick the cards, and a tap goes to
 * a route of the entry's own, a second menu level or a settings category. While the page is
 * mounted it also copies the phone's network state into the store.
 */
import { useEffect } from 'react';
import { openRoute } from '../../../base/navigationRef';
import type { ScreenProps } from '../../../base/routes';
import { useAppDispatch } from '../../../core/store';
import { simpleActions } from '../../../core/store/paramsController';
import { registerText } from '../../../device/identity/communicationModule';
import { isJ7PCDevice } from '../../../device/identity/deviceTypes';
import { isParamConfigV2 } from '../../../device/settings/features';
import type { CategoryItem } from '../../../device/settings/menus/menuItems';
import { getCategoryList } from '../../../device/settings/menus/menuV1';
import { menuListV2 } from '../../../device/settings/menus/menuV2';
import { useI18nFormat } from '../../../i18n';
import { useHeaderButton } from '../../../navigation/useHeaderButton';
import { onChange as onNetworkChange } from '../../../platform/network';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { PageFrame } from '../../../ui/look/PageFrame';
import { permissionsAction } from '../../../ui/shared/rights/permissions';
import { isSet } from '../deviceParams';
import { NoSettings } from '../NoSettings';
import { StatementLink } from '../shared/StatementLink';
import { useCloudDevice } from '../shared/useCloudDevice';
import { useViewer } from '../useViewer';
import { Menu } from './Menu';

/** No read starts while the phone is offline. The state is forgotten with the page, as nobody would tell of its end. */
function useNetworkState() {
  // The listener is stopped before the state is cleared; the other way round, a late event could
  // fill it again after the page has gone.
  const dispatch = useAppDispatch();
  useEffect(() => {
    const stop = onNetworkChange(({ connected }) => dispatch(simpleActions.setCurNetInfo({ isConnected: connected })));
    return () => {
      stop();
      dispatch(simpleActions.setCurNetInfo({}));
    };
  }, [dispatch]);
}

/** The parameter menu of one device. */
export default function ParameterIndex({ navigation, route: { params = {} } }: ScreenProps<'/screens/paramsController/index'>) {
  const { t } = useI18nFormat();
  const look = useLook();
  const { isOwner } = useViewer();
  useNetworkState();
  const device = useCloudDevice(params);
  const { sn } = device;
  // The log and the maintenance page are in reach even when the device cannot be read.
  const context = device.value ?? { sn, values: {} };
  // Both builders also work from the empty context above, so a menu exists before the first read
  // and after a failed one. Just the older list is told whether the look is new.
  const cards = isParamConfigV2(sn) ? menuListV2(context, isOwner) : getCategoryList(context, isOwner, look === 'new');

  const ODM_SN = registerText(context.values.ODM_SN);
  const deviceName = params.name ?? '';
  // In the classic look this device type passes false in place of a button. The hook itself is
  // still called on each render, as React's rules for hooks demand.
  useHeaderButton(
    (look === 'new' || !isJ7PCDevice(sn)) && {
      icon: 'icon_app_download_24',
      newIcon: 'icon_app_button_download',
      label: t('device.setting.modalTitle'),
      action: permissionsAction.device_setting,
      onPress: () => navigation.navigate('/screens/paramsController/exportSettingDoc', { deviceSn: sn, ODM_SN, deviceName }),
    },
  );

  // An entry's own route wins over its children, and children win over the category page. An empty
  // children list counts as none and opens the category. The page's params travel along, with
  // isShare turned into the result of isSet.
  const open = ({ key, name, route, children }: CategoryItem) => {
    const next = { ...params, categoryKey: key, isShare: isSet(params.isShare) };
    if (route) openRoute(route, next);
    else if (children?.length) navigation.navigate('/screens/paramsController/paramsSubCategories', { ...next, routeName: name, children });
    else navigation.navigate('/screens/paramsController/paramsCategories', { ...next, routeName: name });
  };

  // This return must stay below the hooks, or their number would change between renders.
  if (cards.length === 0) {
    return (
      <PageFrame>
        <NoSettings />
      </PageFrame>
    );
  }
  // While the device is being read the cards are held back, so the user does not see a menu that
  // changes under the finger. Once waiting ends they are handed over even if the read failed.
  return (
    <PageFrame footer={<StatementLink />}>
      <Page source={{ ...device, value: device.isWaiting ? undefined : cards }}>{() => <Menu cards={cards} onPress={open} />}</Page>
    </PageFrame>
  );
}
