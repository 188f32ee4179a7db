import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { newDeviceList_ODM } from '../../../base/brandFeatures';
import type { Navigation } from '../../../base/routes';
import { StationApi } from '../../../core/cloud/stationApi';
import type { DeviceTabKey } from '../../../core/cloud/stationDeviceRecords';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useAppDispatch, useAppSelector } from '../../../core/store';
import { updaterDeviceOperateKey } from '../../../core/store/user';
import { nodesAt } from '../shared/deviceFacts';
import { tabsOf } from './listRules';

export type ListParams = {
  /** The tab that shows first. */
  activeTab?: DeviceTabKey;
  /** The tab that shows after every reload. */
  addedDeviceType?: DeviceTabKey;
};

/** Counts the adds and deletes that were reported while the list was mounted. */
function useRevision() {
  const dispatch = useAppDispatch();
  const hasChanged = useAppSelector(({ user }) => user.deviceOperateKey === 'add' || user.deviceOperateKey === 'delete');
  const [seen, setSeen] = useState({ hasChanged, revision: 0 });
  if (seen.hasChanged !== hasChanged) setSeen({ hasChanged, revision: seen.revision + Number(hasChanged) });
  useEffect(() => {
    if (hasChanged) dispatch(updaterDeviceOperateKey(''));
  }, [dispatch, hasChanged]);
  return seen.revision;
}

/** A station's devices: as a tree under tabs, or in the other editions as one flat list. After an add or delete the old entries go at once. */
export function useStationDevices(stationId: string, { activeTab, addedDeviceType }: ListParams) {
  const revision = useRevision();
  const tabs = useAnswer(newDeviceList_ODM && stationId, {
    onFocus: true,
    load: async (id) => tabsOf((await StationApi.getStationDeviceTab(id)) ?? {}),
  });
  const has = (key: DeviceTabKey | null | undefined) => !!tabs.value?.some((one) => one.key === key);

  const [tab, setTab] = useState(activeTab ?? null);
  // Only the first look goes by it. The tab above would hand it to the page again, each time the user comes back.
  const navigation = useNavigation<Navigation>();
  useEffect(() => {
    if (!activeTab) return;
    navigation.setParams({ activeTab: undefined });
    navigation.getParent()?.setParams({ params: undefined });
  }, [navigation, activeTab]);
  const [known, setKnown] = useState(tabs.value);
  if (known !== tabs.value) {
    setKnown(tabs.value);
    if (addedDeviceType && has(addedDeviceType)) setTab(addedDeviceType);
    else if (!has(tab)) setTab(null);
  }

  const shownTab = newDeviceList_ODM ? tab : null;
  const list = useAnswer({ stationId, shownTab, revision }, { onFocus: true, load: () => nodesAt(stationId, shownTab) });

  const refresh = () => {
    if (tabs.hasFailed) tabs.ask();
    return list.refresh();
  };
  return { tabs: tabs.value, tab: shownTab, setTab, list: { ...list, refresh }, askTabs: tabs.ask };
}
