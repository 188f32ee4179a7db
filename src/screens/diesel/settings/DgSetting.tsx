import { useState } from 'react';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { directConnect } from '../../../device/link/connection';
import { read } from '../../../device/link/protocol';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { localValues } from '../../../device/settings/local/localSetting';
import type { SettingListItem } from '../../../device/settings/types';
import { DirectSendModal } from '../../../ui/send/DirectSendModal';
import { GeneratorForm } from './GeneratorForm';
import { onSiteFields } from './generator';

/** Half a read would let the conflict checks pass for want of values. A single register that the device refuses is only empty. */
async function readInverter() {
  const { values, failure } = await read(onSiteFields(connectedDevice()));
  if (failure && failure !== 'refused') throw failure;
  return connectedDevice(localValues(values, connectedDevice()));
}

export default function DgSetting() {
  const { sn } = directConnect;
  // What was read before a write is no longer true: the page starts without it.
  const [writes, setWrites] = useState(0);
  const device = useAnswer({ sn, writes }, { load: readInverter });
  const [settingList, setSettingList] = useState<SettingListItem[]>();
  const readBack = () => {
    setSettingList(undefined);
    setWrites(writes + 1);
  };
  return (
    <>
      <GeneratorForm sn={sn} device={device} isOnSite onSend={setSettingList} />
      <DirectSendModal visible={!!settingList} settingList={settingList ?? []} close={readBack} />
    </>
  );
}
