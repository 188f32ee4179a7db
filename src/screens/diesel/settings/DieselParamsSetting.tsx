import { useState } from 'react';
import { openRoute } from '../../../base/navigationRef';
import type { ScreenProps } from '../../../base/routes';
import { useMayControl } from '../../../core/session/rights';
import { useAppSelector } from '../../../core/store';
import { deviceLogOdm } from '../../../device/settings/features';
import type { SettingListItem } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { useHeaderButton } from '../../../navigation/useHeaderButton';
import { CloudSendSheet } from '../../params/shared/CloudSendSheet';
import { useCloudDevice } from '../../params/shared/useCloudDevice';
import { GeneratorForm } from './GeneratorForm';

export default function DieselParamsSetting({ route }: ScreenProps<'/screens/paramsController/diesel'>) {
  const { t } = useI18nFormat();
  // `sn` is the master inverter's.
  const params: { sn?: string; status?: string; isShare?: boolean } = route.params ?? {};
  const device = useCloudDevice({ sn: params.sn });
  const { sn } = device;
  const role = useAppSelector(({ app }) => app.appUserInfo.roleType);
  const mayControl = useMayControl();
  const [sending, setSending] = useState<{ sn: string; settingList: SettingListItem[] }>();

  useHeaderButton(
    (role !== 'OWNER' || deviceLogOdm) && {
      icon: 'icon_app_device-log_24',
      newIcon: 'icon_app_button_log',
      label: t('diesel.log'),
      onPress: () => openRoute('/screens/paramsController/deviceLog', { sn, deviceType: 'Diesel' }),
    },
  );
  const readBack = () => {
    setSending(undefined);
    device.readBack();
  };
  return (
    <>
      <GeneratorForm
        sn={sn}
        device={device}
        isReadOnly={params.status === 'OFFLINE' || role === 'VISITOR'}
        isLocked={!mayControl || !!params.isShare}
        hasNoButton={role === 'VISITOR'}
        onSend={(settingList) => setSending({ sn, settingList })}
      />
      <CloudSendSheet sending={sending} onClose={readBack} />
    </>
  );
}
