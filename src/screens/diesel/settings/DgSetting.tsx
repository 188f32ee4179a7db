import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { watchSend } from '../../../core/hooks/watchSend';
import { directConnect } from '../../../device/link/connection';
import { readPatiently } from '../../../device/link/link';
import { takeTarget } from '../../../device/link/protocol';
import type { SendResult } from '../../../device/send/types';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { localValues } from '../../../device/settings/local/localSetting';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import { DirectSendModal } from '../../../ui/send/DirectSendModal';
import { noteResult } from '../../params/shared/unconfirmed';
import type { Sending } from '../../params/shared/useSendSteps';
import { GeneratorForm, generatorKey } from './GeneratorForm';
import { onSiteFields } from './generator';

/** Half a read would let the conflict checks pass for want of values. A single register that the device refuses is only empty. */
async function readInverter() {
  const { values, failure } = await readPatiently(takeTarget().read, onSiteFields(connectedDevice()));
  if (failure && failure !== 'refused') throw failure;
  return connectedDevice(localValues(values, connectedDevice()));
}

export default function DgSetting() {
  const { sn } = directConnect;
  // What was read before a write is no longer true: the page starts without it.
  const [writes, setWrites] = useState(0);
  const device = useAnswer({ sn, writes }, { load: readInverter });
  const [sending, setSending] = useState<Sending>();
  const toast = useToast();
  const { t } = useI18nFormat();
  const navigation = useNavigation();
  const readNow = async () => {
    const mayGoOn = watchSend(navigation);
    const now = await readInverter().catch(() => undefined);
    if (!mayGoOn()) return undefined;
    if (now) device.set(now);
    else toast(t('login.connectFail'), 'error');
    return now;
  };
  const readBack = (result: SendResult) => {
    noteResult(generatorKey(sn), sending, result);
    setSending(undefined);
    setWrites(writes + 1);
  };
  return (
    <>
      <GeneratorForm sn={sn} device={device} isOnSite readNow={readNow} onSend={setSending} />
      <DirectSendModal visible={!!sending} settingList={sending?.settingList ?? []} close={readBack} />
    </>
  );
}
