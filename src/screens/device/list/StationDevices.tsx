import { useEffect, useRef } from 'react';
import { newDeviceList_ODM } from '../../../base/brandFeatures';
import type { Loadable } from '../../../core/hooks/useAnswer';
import { useMayControl } from '../../../core/session/rights';
import { PageFrame } from '../../../ui/look/PageFrame';
import { INSTALLER_LIST, OWNER_LIST } from '../shared/backToDeviceList';
import { DeviceTreeList } from './DeviceTreeList';
import { DeviceTypeTabs } from './DeviceTypeTabs';
import { firmwareCheck, loggerCheck, portDeviceCheck } from './prompts';
import { type Station, useDeviceActions } from './useDeviceActions';
import { usePrompts } from './usePrompts';
import { type ListParams, useStationDevices } from './useStationDevices';

type Props = Station & {
  params: ListParams;
  /** The cloud's word on whose station this is. Only owners ask for it. */
  shared?: Loadable<boolean>;
};

/** The devices of one station, for owner and installer in either look. Give it the station as its key: nothing carries over to another. */
export function StationDevices({ params, shared, ...station }: Props) {
  const { stationId, isOwner, isShare } = station;
  const { tabs, tab, setTab, list, askTabs } = useStationDevices(stationId, params);
  const { actions, dialogs } = useDeviceActions(station, askTabs);
  const prompts = usePrompts(stationId, isOwner ? OWNER_LIST : INSTALLER_LIST, () => {
    askTabs();
    if (newDeviceList_ODM) list.ask();
  });

  // The tree is checked once, the flat list after each load. Only those who may set a device up are offered one.
  const maySetUp = useMayControl() && !isShare;
  const checked = useRef<unknown>(undefined);
  useEffect(() => {
    const nodes = list.value;
    if (!nodes || shared?.isWaiting || checked.current === nodes || (checked.current && newDeviceList_ODM)) return;
    const isFirst = !checked.current;
    checked.current = nodes;
    const offers = maySetUp ? [portDeviceCheck] : [];
    if (isOwner) prompts.detect([...(isFirst ? [firmwareCheck] : []), ...offers]);
    else prompts.detect([...(tab ? [] : [loggerCheck(nodes)]), ...offers, firmwareCheck]);
  });

  // A failed question leaves the station read-only, so a pull asks it again.
  const refresh = () => {
    if (shared?.hasFailed) shared.refresh();
    prompts.askAgain();
    return list.refresh();
  };

  const isStationEmpty = !tab && list.value?.length === 0;
  return (
    <PageFrame header={tabs && !isStationEmpty && <DeviceTypeTabs tabs={tabs} selected={tab} onSelect={setTab} />}>
      <DeviceTreeList {...station} source={{ ...list, refresh }} actions={actions} showsLogger={!tab} showsConnected={!tab} />
      {dialogs}
      {prompts.dialogs}
    </PageFrame>
  );
}
