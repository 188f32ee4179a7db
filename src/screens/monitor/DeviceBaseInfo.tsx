/*
 * Shows the base rows of one device, taken from its detail answer by `deviceBaseRows`. A second
 * request, made only for staff looking at a grid or storage inverter, fetches the replacement
 * record, and its content decides whether the header offers a button to it.
 */
import type { ScreenProps } from '../../base/routes';
import { DeviceApi } from '../../core/cloud/deviceApi';
import { useAnswer } from '../../core/hooks/useAnswer';
import { useIsStaff } from '../../core/session/rights';
import { useAppSelector } from '../../core/store';
import { isGridInverter, isStorageInverter } from '../../device/identity/deviceTypes';
import { useI18nFormat } from '../../i18n';
import { deviceBaseRows } from './baseRows';
import { useHeader } from './header';
import { InfoCardView } from './shared/InfoCards';
import { usePageDevice } from './shared/usePageDevice';
import { ValuesPage } from './shared/ValuesPage';

export default function DeviceBaseInfo({ navigation }: ScreenProps<'/device/base'>) {
  const { t } = useI18nFormat();
  const datePattern = useAppSelector(({ app }) => app.dateType);
  const { sn, name } = usePageDevice();
  const info = useAnswer(sn, { load: () => DeviceApi.getInverterDetailInfo({ sn }) });
  const mayBeReplaced = useIsStaff() && (isGridInverter(sn) || isStorageInverter(sn));
  // The key is `false` when there is nothing to ask for, while the hook itself still runs on every
  // render. An empty answer becomes `{}`, a record without values.
  const { value: record } = useAnswer(mayBeReplaced && sn, { load: async () => (await DeviceApi.getDeviceReplaceDetail(sn)) || {} });
  // The button needs at least one truthy value in the record: `{}` or a record of empty strings
  // gives `false`, and the header shows the name alone.
  useHeader(
    name,
    Object.values(record ?? {}).some(Boolean) && {
      icon: 'icon_app_button_ReplacementRecord',
      label: t('device.deviceReplace'),
      onPress: () => navigation.navigate('/station/device/replaceDetail', record ?? {}),
    },
  );

  const rows = deviceBaseRows(sn, info.value ?? [], { t, datePattern });
  return (
    <ValuesPage source={info} isEmpty={rows.length === 0}>
      <InfoCardView card={{ key: 'base', rows }} />
    </ValuesPage>
  );
}
