/*
 * Turns a tap on a part of the energy picture into a change of screen. `nodeTarget` picks the
 * target for the tapped key; `follow` writes its device into the shared `selectedDevice`, then
 * opens the page, or the device list that suits an owner or anyone else. The key 'Diesel' leads to
 * no screen yet: it raises `showThirdDetail`, and the two ways on from there run through `leave`.
 */
import { useCallback, useState } from 'react';
import { openRoute } from '../../../base/navigationRef';
import { selectedDevice } from '../../../base/records';
import type { StationDeviceTabMap } from '../../../core/cloud/stationRecords';
import { useIsOwner } from '../../../core/session/rights';
import { openOwnerTab } from '../../../navigation/ownerTabs';
import { nodeTarget } from '../rules/nodeTarget';

/**
 * Kept outside the hook: a default `{}` among the parameters would be a new object at each render,
 * and `follow` would change with it.
 */
const noDevices: StationDeviceTabMap = {};

type Input = {
  deviceListMap?: StationDeviceTabMap;
  /** The station belongs to somebody else. */
  isShare?: boolean;
  stationId?: string;
};

/** Where the parts of an energy picture lead. The third-party part opens a sheet first. */
export function useNodeNavigation({ deviceListMap = noDevices, isShare = false, stationId }: Input) {
  const [showThirdDetail, setShowThirdDetail] = useState(false);
  const isOwnerUser = useIsOwner();

  const follow = useCallback(
    (key: string) => {
      const target = nodeTarget(key, deviceListMap, { stationId, isShare });
      if (!target) return;
      // An undefined device leaves the last selection as it is, while null clears its `sn` and
      // `name`.
      if (target.device !== undefined) Object.assign(selectedDevice, { sn: target.device?.sn, name: target.device?.deviceName });
      if ('page' in target) openRoute(target.page, { screen: target.screen, params: target.params });
      else if (isOwnerUser) openOwnerTab('owner/device', { activeTab: target.listTab });
      else openRoute('/distributor/station-Gl', { screen: '/distributor/station/devices', params: { activeTab: target.listTab } });
    },
    [deviceListMap, isShare, stationId, isOwnerUser],
  );
  const leave = (key: 'generator' | 'meter') => {
    follow(key);
    setShowThirdDetail(false);
  };
  return {
    showThirdDetail,
    setShowThirdDetail,
    handleNavigation: useCallback((key: string) => (key === 'Diesel' ? setShowThirdDetail(true) : follow(key)), [follow]),
    handleDiesel: () => leave('generator'),
    handleThirdWay: () => leave('meter'),
  };
}
