import type { ReactNode } from 'react';
import { BottomSheet } from './BottomSheet';

type Props = { visible?: boolean; onClose: () => void; children?: ReactNode };

/** A white panel at the bottom edge; a press beside it and the back key ask to close it. */
export function BottomPop({ visible, onClose, children }: Props) {
  return (
    <BottomSheet visible={visible} onBackdropPress={onClose} animationType="fade">
      {children}
    </BottomSheet>
  );
}
