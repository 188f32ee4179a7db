import { type ReactNode, useEffect, useState } from 'react';
import { ModalWindow } from '../shared/overlays/ModalWindow';

const HIDE_DELAY_MS = 300;
const stay = () => {};

/** Stays true for a moment longer than it is told, so that loads in quick succession do not flicker. */
export function useLateHide(visible: boolean) {
  const [late, setLate] = useState(visible);
  useEffect(() => {
    if (visible) {
      setLate(true);
      return;
    }
    const timer = setTimeout(() => setLate(false), HIDE_DELAY_MS);
    return () => clearTimeout(timer);
  }, [visible]);
  return visible || late;
}

/** A window over the whole screen that hides late. */
export const LateModal = ({ visible, children }: { visible: boolean; children: ReactNode }) => (
  <ModalWindow animationType="fade" visible={useLateHide(visible)} onRequestClose={stay}>
    {children}
  </ModalWindow>
);
