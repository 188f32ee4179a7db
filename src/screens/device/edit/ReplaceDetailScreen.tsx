import { cloudTime } from '../../../base/cloudTime';
import type { ScreenProps } from '../../../base/routes';
import type { DeviceReplaceRecord } from '../../../core/cloud/deviceRecords';
import { useI18nFormat } from '../../../i18n';
import { FormLegacy } from '../../../ui/forms/classic/FormLegacy';
import { Card } from '../../../ui/look/Card';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/replaceDetail': DeviceReplaceRecord;
  }
}

const ROWS = [
  { key: 'oldSN', title: 'device.oldDeviceSN', canCopy: true },
  { key: 'oldDeviceModel', title: 'device.oldDeviceModel' },
  { key: 'newSN', title: 'device.newDeviceSN', canCopy: true },
  { key: 'newDeviceModel', title: 'device.newDeviceModel' },
  { key: 'stationName', title: 'owner.stationName' },
  { key: 'operator', title: 'operator' },
  { key: 'replaceTime', title: 'device.replaceTime' },
];

/** Which inverter this one has replaced, when and why. */
export default function ReplaceDetailScreen({ route }: ScreenProps<'/station/device/replaceDetail'>) {
  const record = route.params ?? {};
  const { t } = useI18nFormat();
  const rows = ROWS.map((row) => ({ ...row, title: t(row.title), isShown: true }));
  return (
    <Page>
      <FormLegacy pure mode="view" options={rows} value={{ ...record, replaceTime: cloudTime(record.replaceTime, record.clientUTC) }} />
      <Card title={t('device.notes')}>
        <Text kind="label">{record.remarks || '--'}</Text>
      </Card>
    </Page>
  );
}
