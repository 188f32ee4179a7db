import { useEffect, useState } from 'react';
import { StationApi } from '../../core/cloud/stationApi';
import type { KVRCheck } from '../../core/cloud/stationRecords';
import { useLatest } from '../../core/hooks/useLatest';
import { useMayControl } from '../../core/session/rights';
import type { Navigation } from './useOwnerOverview';

/**
 * Asks once for each station whether its inverters need the firmware upgrade that is made for all of them together. Whoever only looks, as
 * on a shared station, is not asked for it.
 */
export function useKVRCheck(stationId: string | undefined, navigation: Navigation, routeName: string, isShare = false) {
  const mayUpgrade = useMayControl() && !isShare;
  const latest = useLatest();
  const [updateKVXInfo, setInfo] = useState<KVRCheck | null>(null);
  useEffect(() => {
    setInfo(null);
    if (!stationId) return latest.drop();
    latest(StationApi.getKVRCheck(stationId)).then(setInfo, () => {}); // without an answer nobody is asked to upgrade
  }, [latest, stationId]);
  return {
    isUpgradeNeeded: mayUpgrade && !!updateKVXInfo?.deviceList?.length,
    openUpgrade: () => {
      navigation.navigate('/screens/paramsController/firmwareUpdateForKVR_25_50k', { updateKVXInfo, stationId, routeName });
      setInfo(null);
    },
  };
}
