import { useEffect, useState } from 'react';
import { isWexMor } from '../../../base/brandFeatures';
import { openRoute } from '../../../base/navigationRef';
import type { ScreenProps } from '../../../base/routes';
import { useBusy } from '../../../core/hooks/useBusy';
import { watchSend } from '../../../core/hooks/watchSend';
import { showBatteryAppearance } from '../../../device/identity/deviceTypes';
import { useI18nFormat } from '../../../i18n';
import { Loading } from '../../../ui/look/Busy';
import { Button } from '../../../ui/look/Button';
import { Empty, Failed } from '../../../ui/look/Empty';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { readLogger } from '../../logger-network/shared/loggerLink';
import { useLoggerRead } from '../../logger-network/shared/useLoggerRead';
import { finishAdding } from '../shared/backToDeviceList';
import { EntryRow } from './EntryRow';
import { meterWithoutType } from './entries';
import { addBody, type FoundEntry, foundEntries, LINK_FIELDS, linkKind, withoutListed } from './foundEntries';
import { useAddList } from './useAddList';

/** Time to read why the cloud refused. */
const LEAVE_AFTER = 2000;

/** The devices at the other end of the Bluetooth link, to be named and added together. */
export default function AddCaptureRods({ navigation, route }: ScreenProps<'/station/device/addCaptureRods'>) {
  const { device, stationId = '' } = route.params ?? {};
  const { t } = useI18nFormat();
  const link = linkKind(device?.name, isWexMor);
  const [entries, setEntries] = useState<FoundEntry[]>([]);
  const read = useLoggerRead(
    () => readLogger(device, LINK_FIELDS[link]),
    (values) => setEntries(foundEntries(link, values, stationId, device?.name)),
  );
  const { row, add, isBusy, dialog } = useAddList(stationId, entries, setEntries);

  const [isRefused, setRefused] = useState(false);
  useEffect(() => {
    if (!isRefused) return;
    const timer = setTimeout(() => {
      setRefused(false);
      finishAdding(navigation, stationId);
    }, LEAVE_AFTER);
    return () => clearTimeout(timer);
  }, [isRefused, navigation, stationId]);

  const asksAppearance = showBatteryAppearance(device?.name);
  const [isLooking, look] = useBusy();
  const finish = () => {
    const meter = meterWithoutType(entries);
    if (meter) return row.onRename(meter);
    look(async () => {
      const mayGoOn = watchSend(navigation, 'base.notSaved');
      const left = await withoutListed(entries, stationId);
      if (!mayGoOn()) return;
      if (asksAppearance && left.some(({ type }) => type === 'BATTERY')) {
        const deviceList = left.map(({ deviceType: _model, bessSN: _bess, ...entry }) => entry);
        openRoute('/common/cabinetAppearance', { from: 'addList', stationId, deviceList });
      } else add(addBody(left), () => setRefused(true));
    });
  };

  const isLoading = isLooking || isBusy || isRefused;
  const title = t(asksAppearance ? 'confirm' : 'base.finish');
  return (
    <Page footer={<Button title={title} action="device_add" loading={isLoading} disabled={entries.length === 0} onPress={finish} />}>
      {read.hasFailed && <Failed onRetry={read.retry} />}
      {read.isReading && <Loading />}
      {read.values && entries.length === 0 && <Empty />}
      {entries.map((entry) => (
        <EntryRow key={entry.sn} entry={entry} onRename={row.onRename}>
          <Text kind="hint">{entry.deviceType || '--'}</Text>
          {!!entry.bessSN && <Text kind="hint">{`BESS SN ${entry.bessSN}`}</Text>}
        </EntryRow>
      ))}
      {dialog}
    </Page>
  );
}
