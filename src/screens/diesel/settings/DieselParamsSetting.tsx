import { useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { useMayControl } from '../../../core/session/rights';
import { useAppSelector } from '../../../core/store';
import type { SendResult } from '../../../device/send/types';
import { CloudSendSheet } from '../../params/shared/CloudSendSheet';
import { noteResult } from '../../params/shared/unconfirmed';
import { useCloudDevice } from '../../params/shared/useCloudDevice';
import { useLogButton } from '../../params/shared/useLogButton';
import type { Sending } from '../../params/shared/useSendSteps';
import { GeneratorForm, generatorKey } from './GeneratorForm';

export default function DieselParamsSetting({ route }: ScreenProps<'/screens/paramsController/diesel'>) {
  // `sn` is the master inverter's.
  const params: { sn?: string; status?: string; isShare?: boolean; hasTwin?: boolean } = route.params ?? {};
  const device = useCloudDevice({ sn: params.sn });
  const { sn } = device;
  const role = useAppSelector(({ app }) => app.appUserInfo.roleType);
  const mayControl = useMayControl();
  const [sending, setSending] = useState<Sending>();

  useLogButton({ sn, deviceType: 'Diesel' });
  const readBack = (result: SendResult) => {
    noteResult(generatorKey(sn), sending, result);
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
        hasTwin={params.hasTwin}
        readNow={device.readNow}
        onSend={setSending}
      />
      <CloudSendSheet sending={sending} onClose={readBack} />
    </>
  );
}
