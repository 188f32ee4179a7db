import { useLayoutEffect, useMemo } from 'react';
import { listOf, type MaybeList } from '../../../base/lists';
import type { ScreenProps } from '../../../base/routes';
import type { StationDeviceNode } from '../../../core/cloud/stationDeviceRecords';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { BackButton } from '../../../navigation/BackButton';
import { useLook } from '../../../ui/look/look';
import { PageFrame } from '../../../ui/look/PageFrame';
import { nodesAt } from '../shared/deviceFacts';
import { DeviceTreeList } from './DeviceTreeList';
import { type Station, useDeviceActions } from './useDeviceActions';

declare module '../../../base/routes' {
  interface RouteParams {
    /** `records` show until the first reply. */
    '/station/device/detail': Partial<Station> & { sn: string; records?: MaybeList<StationDeviceNode> };
  }
}

/** The devices that are connected to one device. */
export default function DeviceDetailScreen({ navigation, route }: ScreenProps<'/station/device/detail'>) {
  const { sn, records, stationId = '', isOwner = false, isShare = false } = route.params ?? {};
  const station = { stationId, isOwner, isShare };
  const isNew = useLook() === 'new';
  const answer = useAnswer(stationId && { stationId, sn }, {
    onFocus: true,
    load: async () => listOf((await nodesAt(stationId)).find(({ deviceData }) => deviceData?.sn === sn)?.connectedDevices),
  });
  const given = useMemo(() => records && listOf(records), [records]);
  const { actions, dialogs } = useDeviceActions(station, answer.ask);

  useLayoutEffect(() => {
    navigation.setOptions({ headerTitle: sn, headerLeft: () => <BackButton navigation={navigation} isNew={isNew} /> });
  }, [navigation, sn, isNew]);

  return (
    <PageFrame>
      <DeviceTreeList
        {...station}
        source={{ ...answer, value: answer.value ?? given ?? undefined }}
        actions={actions}
        showsLogger
        showsConnected={false}
      />
      {dialogs}
    </PageFrame>
  );
}
