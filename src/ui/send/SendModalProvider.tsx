import { useCallback, useEffect, useRef, useState } from 'react';
import { onSessionEnd } from '../../base/perUser';
import { useUITheme } from '../../core/session/pageStyle';
import type { SendResult } from '../../device/send/types';
import { SendModal } from './SendModal';
import { SendModalNew } from './SendModalNew';
import { hostRequests, nextRequest, type SendRequest } from './sendCommand';

/** The sheet slides out before the next one comes. */
const SLIDE_OUT = 300;

/** Shows the sheets of `sendCommand`, one after the other. */
export function SendModalProvider() {
  const { isNewUI } = useUITheme();
  const [request, setRequest] = useState<SendRequest>();
  const [visible, setVisible] = useState(false);
  const isBusy = useRef(false);
  const closed = useRef<SendRequest>(undefined);

  const open = useCallback(() => {
    if (isBusy.current) return;
    const next = nextRequest();
    setRequest(next);
    setVisible(!!next);
    isBusy.current = !!next;
  }, []);
  useEffect(() => hostRequests(open), [open]);
  // The sheet belongs to no page, so it would stay open over the sign-in page.
  useEffect(
    () =>
      onSessionEnd(() => {
        setRequest(undefined);
        isBusy.current = false;
      }),
    [],
  );

  if (!request) return null;
  const { useNewUI = isNewUI, onClose, ...options } = request;
  const close = (result: SendResult) => {
    // The sheet may close by itself while the user presses its button.
    if (closed.current === request) return;
    closed.current = request;
    setVisible(false);
    onClose?.(result);
    setTimeout(() => {
      isBusy.current = false;
      open();
    }, SLIDE_OUT);
  };
  const Sheet = useNewUI ? SendModalNew : SendModal;
  return <Sheet {...options} visible={visible} close={close} />;
}
export default SendModalProvider;
