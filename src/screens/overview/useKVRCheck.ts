import { useEffect, useState } from 'react';
import { StationApi } from '../../core/cloud/stationApi';
import type { KVRCheck } from '../../core/cloud/stationRecords';
import { useLatest } from '../../core/hooks/useLatest';
import type { Navigation } from './useOwnerOverview';

/** Asks once for each station whether its inverters need the firmware upgrade that is made for all of them together. */
export function useKVRCheck(stationId: string | undefined, navigation: Navigation, routeName: string) {
  const latest = useLatest();
  const [updateKVXInfo, setInfo] = useState<KVRCheck | null>(null);
  useEffect(() => {
    setInfo(null);
    if (!stationId) return latest.drop();
    latest(StationApi.getKVRCheck(stationId)).then(setInfo, () => {}); // without an answer nobody is asked to upgrade
  }, [latest, stationId]);
  return {
    isUpgradeNeeded: !!updateKVXInfo?.deviceList?.length,
    openUpgrade: () => {
      navigation.navigate('/screens/paramsController/firmwareUpdateForKVR_25_50k', { updateKVXInfo, stationId, routeName });
      setInfo(null);
    },
  };
}
