import { useEffect, useRef, useState } from 'react';
import { companionsOf, failedKeys, shownItems } from '../../device/send/judge';
import type { SendState, Tell } from '../../device/send/send';
import type { SendItem, SendResult } from '../../device/send/types';

const started: SendState = { isSending: true, isLocked: true, results: {} };

interface Options {
  visible: boolean;
  /** A new one while the sheet is open starts another send. */
  key?: string;
  send: (tell: Tell) => Promise<void>;
  /** After this time the user can go on, whatever the device does. */
  unlockAfter: number;
  /** After this time the rows no longer wait either; what comes later still counts. */
  giveUp?: boolean;
}

/** Runs one send for each opening of a sheet. Closing the sheet stops nothing that is on its way to the device. */
export function useSend({ visible, key, send, unlockAfter, giveUp }: Options): [SendState, Tell] {
  const [state, setState] = useState(started);
  // Not even for one picture does a sheet open with the outcome of the send before.
  const opening = visible ? (key ?? '') : undefined;
  const [drawn, setDrawn] = useState(opening);
  if (drawn !== opening) {
    setDrawn(opening);
    if (visible) setState(started);
  }
  const newest = useRef({ send, unlockAfter, giveUp });
  newest.current = { send, unlockAfter, giveUp };
  const run = useRef(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the key stands for what is sent
  useEffect(() => {
    if (!visible) return;
    const own = ++run.current;
    const tell: Tell = (change) => {
      if (own === run.current) setState((state) => ({ ...state, ...change }));
    };
    setState(started);
    const { send, unlockAfter, giveUp } = newest.current;
    const timer = setTimeout(() => tell({ isLocked: false, ...(giveUp && { isSending: false }) }), unlockAfter);
    const end = () => {
      clearTimeout(timer);
      tell({ isSending: false, isLocked: false });
    };
    send(tell).then(end, end);
    return () => clearTimeout(timer);
  }, [visible, key]);

  return [state, (change) => setState((state) => ({ ...state, ...change }))];
}

export const resultOf = (list: readonly SendItem[], { results, sent = list }: SendState): SendResult => ({
  resultMap: results,
  failedKeyList: failedKeys(list, results),
  isUnconfirmed: companionsOf(sent).some(({ settingCode }) => results[settingCode] !== 1),
});

export const successCount = (list: readonly SendItem[], { results }: SendState) =>
  shownItems(list).filter(({ settingCode }) => results[settingCode] === 1).length;
