import type { ReactNode } from 'react';
import { Modal } from 'react-native';
import { passBackOn } from './Modal';

type Props = { children: ReactNode; onClose: () => void };

/** A see-through window above everything else, open dialogs included. The back key closes it, and does what it would have done without it. */
export function TopWindow({ children, onClose }: Props) {
  return (
    <Modal
      transparent
      statusBarTranslucent
      visible
      animationType="none"
      onRequestClose={(event) => {
        onClose();
        passBackOn(event);
      }}
    >
      {children}
    </Modal>
  );
}
