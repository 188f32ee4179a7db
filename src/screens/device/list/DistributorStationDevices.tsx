import { StackActions } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import type { Navigation } from '../../../base/routes';
import { BackButton } from '../../../navigation/BackButton';
import { useTabsStation } from '../../../navigation/tabsStation';
import { Empty } from '../../../ui/look/Empty';
import { PageFrame } from '../../../ui/look/PageFrame';
import { INSTALLER_LIST } from '../shared/backToDeviceList';
import { AddDeviceMenu } from './AddDeviceMenu';
import { StationDevices } from './StationDevices';
import type { ListParams } from './useStationDevices';

type Params = ListParams & {
  /** Where the back arrow leads. */
  backRoute?: string;
};

const popTo = (backRoute: string) =>
  backRoute === 'distributor/station'
    ? StackActions.popTo('distributor', { screen: backRoute, params: { needRefresh: 'true' } })
    : StackActions.popTo(backRoute);

/** The device tab of the station that an installer has opened. */
export default function DistributorStationDevices({ navigation, route }: { navigation: Navigation; route: { params?: Params } }) {
  // Other pages give their parameters to the tab, of which this is the first page.
  const tab = navigation
    .getParent()
    ?.getState()
    .routes.find(({ name }) => name === INSTALLER_LIST);
  const params: Params = { ...tab?.params, ...route.params };
  const { backRoute } = params;
  const { id: stationId } = useTabsStation();

  useLayoutEffect(() => {
    const way = backRoute ? { canGoBack: () => true, goBack: () => navigation.dispatch(popTo(backRoute)) } : navigation;
    navigation.setOptions({
      headerLeft: () => <BackButton navigation={way} isNew={false} />,
      headerRight: () => !!stationId && <AddDeviceMenu stationId={stationId} from={INSTALLER_LIST} />,
    });
  }, [navigation, stationId, backRoute]);

  if (stationId) return <StationDevices key={stationId} stationId={stationId} isOwner={false} isShare={false} params={params} />;
  return (
    <PageFrame>
      <Empty />
    </PageFrame>
  );
}
