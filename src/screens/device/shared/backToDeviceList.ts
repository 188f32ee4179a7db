import { CommonActions, StackActions } from '@react-navigation/native';
import { navigationRef } from '../../../base/navigationRef';
import { selectedStation } from '../../../base/records';
import type { Navigation } from '../../../base/routes';
import { whenInFront } from '../../../core/hooks/whenInFront';
import { store } from '../../../core/store';
import { isOwner } from '../../../core/store/app';
import { updaterDeviceOperateKey } from '../../../core/store/user';

export const OWNER_LIST = 'owner/device';
export const INSTALLER_LIST = '/distributor/station/devices';

/** What every step of adding devices is given, and hands on. */
export type AddFlowParams = {
  stationId: string;
  /** The device list that started the flow. */
  from?: string;
  /** How many devices the station has; discovered ones are numbered on from there. */
  deviceNum?: number;
};

/** Ends on the user's device list of the station, without the pages that lay above it. `listParams` are for the list itself. */
export function backToDeviceList(stationId: string, listParams?: { addedDeviceType?: string }) {
  const root = navigationRef.isReady() && navigationRef.getRootState();
  if (!root) return;
  const [home, tab] = isOwner(store.getState().app) ? ['owner', OWNER_LIST] : ['/distributor/station-Gl', INSTALLER_LIST];
  if (tab === INSTALLER_LIST && selectedStation.id !== stationId) Object.assign(selectedStation, { id: stationId, name: '' });
  const params = { screen: tab, params: { stationId, ...(listParams && { screen: `${tab}_stack`, params: listParams, pop: true }) } };
  const { routes, key } = root;
  if (routes.some(({ name }) => name === home)) return navigationRef.dispatch({ ...StackActions.popTo(home, params), target: key });
  // The flow began at a station that had just been created.
  navigationRef.dispatch((state) =>
    CommonActions.reset({ ...state, index: 1, routes: [state.routes[0], { key: `${home}-${Date.now()}`, name: home, params }] }),
  );
}

/** The same after devices were added: the list does not show its old entries again. A user who has left `page` is led there on return. */
export function finishAdding(
  page: Pick<Navigation, 'isFocused' | 'addListener'>,
  stationId: string,
  listParams?: { addedDeviceType?: string },
) {
  store.dispatch(updaterDeviceOperateKey('add'));
  whenInFront(page, () => backToDeviceList(stationId, listParams));
}
