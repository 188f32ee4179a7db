import { useEffect, useState } from 'react';
import { listOf } from '../../../base/lists';
import { openRoute } from '../../../base/navigationRef';
import type { ScreenProps } from '../../../base/routes';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import type { AddDeviceEntry } from '../../../core/cloud/deviceRecords';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { SNParseUtil } from '../../../device/identity/snParse';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { type AddFlowParams, finishAdding } from '../shared/backToDeviceList';
import { EntryRow } from './EntryRow';
import { needsAppearance } from './entries';
import { useAddList } from './useAddList';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/scanDeviceByReqest': AddFlowParams;
  }
}

/** Long enough to read the cloud's message. */
const LEAVE_AFTER_MS = 2000;

const toBody = ({ stationId, deviceSource, checked, sn, deviceName, code, meterType }: AddDeviceEntry) =>
  Object.fromEntries(
    Object.entries({ stationId, deviceSource, checked, sn, deviceName, code, meterType }).filter(([, value]) => value !== null),
  );

/** The devices that report under a station and are not in its list. */
export default function ScanDeviceByReqest({ navigation, route }: ScreenProps<'/station/device/scanDeviceByReqest'>) {
  const { stationId } = route.params ?? {};
  const { t } = useI18nFormat();
  const found = useAnswer<AddDeviceEntry[]>(stationId, {
    // The entries hold what was ticked and typed.
    isHeld: () => true,
    load: async () => listOf(await DeviceApi.scanDevice({ stationId })).map((device) => ({ ...device, stationId, checked: true })),
  });
  const entries = found.value ?? [];
  const { row, takeTicked, add, isBusy, dialog } = useAddList(stationId, entries, found.set);
  const asksAppearance = needsAppearance(entries.filter(({ checked }) => checked));

  // Some devices of a failed request may have been added: the station's list tells which.
  const [hasFailed, setFailed] = useState(false);
  useEffect(() => {
    if (!hasFailed) return;
    const timer = setTimeout(() => {
      // A user who is renaming an entry stays, and comes back to a button that works.
      setFailed(false);
      finishAdding(navigation, stationId);
    }, LEAVE_AFTER_MS);
    return () => clearTimeout(timer);
  }, [hasFailed, navigation, stationId]);

  const finish = () => {
    const ticked = takeTicked();
    if (!ticked) return;
    // That page adds every entry that it is given.
    if (asksAppearance)
      openRoute('/common/cabinetAppearance', { cabinetType: { value: 'CABINET' }, from: 'addList', stationId, deviceList: ticked });
    else add(ticked.map(toBody), () => setFailed(true));
  };

  const button = (
    <Button
      title={t(asksAppearance ? 'confirm' : 'base.finish')}
      action="device_add"
      loading={isBusy || hasFailed}
      disabled={entries.length === 0}
      onPress={finish}
    />
  );
  return (
    <>
      <Page source={found} footer={button}>
        {() =>
          entries.map((entry, index) => (
            <EntryRow key={entry.sn || index} entry={entry} {...row}>
              <Text kind="hint">{SNParseUtil.parse(entry.sn ?? '').parentBrand || '--'}</Text>
            </EntryRow>
          ))
        }
      </Page>
      {dialog}
    </>
  );
}
