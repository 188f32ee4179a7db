import type { SendResult } from '../../../device/send/types';
import { useLook } from '../../../ui/look/look';
import { SendModal } from '../../../ui/send/SendModal';
import { SendModalNew } from '../../../ui/send/SendModalNew';
import type { Sending } from './useSendSteps';

type Props = { sending: Sending | undefined; batteryNum?: number; onClose: (result: SendResult) => void };

/** The send sheet of the page's look. It writes as soon as there is something to send. */
export function CloudSendSheet({ sending, batteryNum, onClose }: Props) {
  const Sheet = useLook() === 'new' ? SendModalNew : SendModal;
  return (
    <Sheet
      visible={!!sending}
      requestSN={sending?.sn ?? ''}
      settingList={sending?.settingList ?? []}
      customSwitchValue={sending?.customSwitchValue}
      batteryNum={batteryNum}
      close={onClose}
    />
  );
}
