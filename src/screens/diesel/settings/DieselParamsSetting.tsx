import { useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { useMayControl } from '../../../core/session/rights';
import { useAppSelector } from '../../../core/store';
import type { SettingListItem } from '../../../device/settings/types';
import { CloudSendSheet } from '../../params/shared/CloudSendSheet';
import { useCloudDevice } from '../../params/shared/useCloudDevice';
import { useLogButton } from '../../params/shared/useLogButton';
import { GeneratorForm } from './GeneratorForm';

export default function DieselParamsSetting({ route }: ScreenProps<'/screens/paramsController/diesel'>) {
  // `sn` is the master inverter's.
  const params: { sn?: string; status?: string; isShare?: boolean } = route.params ?? {};
  const device = useCloudDevice({ sn: params.sn });
  const { sn } = device;
  const role = useAppSelector(({ app }) => app.appUserInfo.roleType);
  const mayControl = useMayControl();
  const [sending, setSending] = useState<{ sn: string; settingList: SettingListItem[] }>();

  useLogButton({ sn, deviceType: 'Diesel' });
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
