/*
 * Sends settings to the connected device and shows the progress in the classic sheet. `useSend`
 * starts the send when the sheet opens, and again when the text of the settings changes while it
 * is open. Its state feeds the rows, the totals and the lock of the button, and a press on the
 * button hands `close` a result built from that same state.
 */
import { directConnect } from '../../device/link/connection';
import { type DirectSend, sendToConnected } from '../../device/send/send';
import type { SendItem, SendResult } from '../../device/send/types';
import { useI18nFormat } from '../../i18n';
import { ClassicSheet } from './ClassicSheet';
import { rowsOf, totalsOf } from './rows';
import { resultOf, useSend } from './useSend';

interface Props extends DirectSend {
  visible: boolean;
  close?: (result: SendResult) => void;
  batteryNum?: number;
}

const setsClock = ({ settingCode }: SendItem) => settingCode === 'breakPoint';

/**
 * Milliseconds until the button unlocks and the rows stop waiting. The clock is tested first, so a
 * 'breakPoint' in either list gives 20 seconds even with `httpLogin`, where other lists get 30.
 */
function patience({ settingList, aloneList = [] }: DirectSend) {
  if ([...settingList, ...aloneList].some(setsClock)) return 20_000;
  return directConnect.httpLogin ? 30_000 : 10_000;
}

/**
 * Compared by content: a parent that redraws with a new array of the same codes and values starts
 * no second send.
 */
const textOf = (list: readonly SendItem[]) => JSON.stringify(list.map(({ settingCode, value }) => [settingCode, value]));

/** Writes settings to the connected device and shows what becomes of each; `close` gets the outcome. */
export function DirectSendModal({ visible, close, batteryNum = 1, ...send }: Props) {
  const { t } = useI18nFormat();
  const { settingList, sn } = send;
  const [state] = useSend({
    visible,
    key: textOf(settingList),
    send: (tell) => sendToConnected(send, tell),
    unlockAfter: patience(send),
    giveUp: true,
  });
  // The order must match the tuple that `totalsOf` takes apart: total, success, failed.
  const words = ['total', 'success', 'failed'].map((word) => t(`directConnection.basicParams.${word}`)) as [string, string, string];
  return (
    <ClassicSheet
      visible={visible}
      sn={sn || directConnect.sn}
      rows={rowsOf(settingList, state, { sn, batteryNum }, t)}
      totals={totalsOf(settingList, state, words)}
      isLocked={state.isLocked}
      onConfirm={() => close?.(resultOf(settingList, state))}
    />
  );
}
export default DirectSendModal;
