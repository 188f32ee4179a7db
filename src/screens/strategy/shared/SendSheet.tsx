/*
 * Picks the classic or new send modal and gives both the same options and close handler.
 */
import type { SendOptions, SendResult } from '../../../device/send/types';
import { useLook } from '../../../ui/look/look';
import { SendModal } from '../../../ui/send/SendModal';
import { SendModalNew } from '../../../ui/send/SendModalNew';

export type SendSheetProps = { isOpen: boolean; content?: SendOptions; onClose: (result: SendResult) => void };

/**
 * Stands in while nothing has been chosen to send, so the modal still receives a serial number and
 * a list.
 */
const NOTHING_TO_SEND: SendOptions = { requestSN: '', settingList: [] };

/** The send sheet of the page's look, for settings and for plans. */
export function SendSheet({ isOpen, content = NOTHING_TO_SEND, onClose }: SendSheetProps) {
  const Sheet = useLook() === 'new' ? SendModalNew : SendModal;
  return <Sheet {...content} visible={isOpen} close={onClose} />;
}
