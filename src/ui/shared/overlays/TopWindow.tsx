import type { ReactNode } from 'react';
import { Modal } from 'react-native';

type Props = { children: ReactNode; onClose: () => void };

/** A see-through window above everything else, open dialogs included. */
export function TopWindow({ children, onClose }: Props) {
  return (
    <Modal transparent statusBarTranslucent visible animationType="none" onRequestClose={onClose}>
      {children}
    </Modal>
  );
}
