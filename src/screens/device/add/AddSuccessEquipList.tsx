import { Fragment, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import type { AddDeviceEntry } from '../../../core/cloud/deviceRecords';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import type { AddFlowParams } from '../shared/backToDeviceList';
import { EntryRow } from './EntryRow';
import { useAddList } from './useAddList';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/addList': AddFlowParams & { deviceList: AddDeviceEntry[] };
  }
}

const isTyped = ({ deviceSource }: AddDeviceEntry) => deviceSource === 'MANUL_ENTRY';

/** The device that was entered and those that the cloud discovered behind it. */
export default function AddSuccessEquipList({ route }: ScreenProps<'/station/device/addList'>) {
  const { stationId, deviceList = [] } = route.params ?? {};
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const [entries, setEntries] = useState(deviceList);
  const { row, takeTicked, add, isBusy, dialog } = useAddList(stationId, entries, setEntries);

  const finish = () => {
    const ticked = takeTicked();
    if (ticked) add(ticked.map((entry) => ({ ...entry, type: null })));
  };

  // The new look tells the discovered ones apart by a heading, the classic one by a badge.
  const shown = isNew ? [...entries.filter(isTyped), ...entries.filter((entry) => !isTyped(entry))] : entries;
  const firstFound = shown.find((entry) => !isTyped(entry));
  return (
    <Page footer={<Button title={t('base.finish')} action="device_add" loading={isBusy} onPress={finish} />}>
      {shown.map((entry, index) => (
        <Fragment key={entry.sn || index}>
          {isNew && entry === firstFound && (
            <Text kind="title" accessibilityRole="header" style={styles.heading}>
              {t('device.autofind')}
            </Text>
          )}
          <EntryRow entry={entry} {...row}>
            {!isNew && <SourceBadge isTyped={isTyped(entry)} />}
          </EntryRow>
        </Fragment>
      ))}
      {dialog}
    </Page>
  );
}

function SourceBadge({ isTyped }: { isTyped: boolean }) {
  const { t } = useI18nFormat();
  const color = useColors()[isTyped ? 'success' : 'danger'];
  return (
    <Text kind="hint" style={[styles.badge, { color, borderColor: color }]}>
      {t(isTyped ? 'device.manulEntry' : 'device.autofind')}
    </Text>
  );
}

const styles = StyleSheet.create({
  heading: { marginHorizontal: 16, marginTop: 24 },
  badge: { alignSelf: 'flex-start', marginTop: 2, paddingHorizontal: 6, borderWidth: 1, borderRadius: 4 },
});
