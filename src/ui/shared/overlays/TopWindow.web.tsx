import { type ReactNode, useEffect } from 'react';
import { createPortal } from 'react-dom';
import { onBack } from '../../../platform/back';

type Props = { children: ReactNode; onClose: () => void };

/** A layer above everything else. Unlike a dialog it leaves the focus, the mouse and the back key to the page below. */
export function TopWindow({ children, onClose }: Props) {
  useEffect(
    () =>
      onBack(() => {
        onClose();
        return false;
      }),
    [onClose],
  );
  return createPortal(
    <div style={{ position: 'fixed', inset: 0, zIndex: 10000, display: 'flex', flexDirection: 'column', pointerEvents: 'none' }}>
      {children}
    </div>,
    document.body,
  );
}
