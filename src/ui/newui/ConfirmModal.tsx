import { memo } from 'react';
import { ActionModal, type ActionModalProps } from './ActionModal';

/** A question with cancel and confirm. */
export const ConfirmModal = memo(function ConfirmModal({ type = 'confirm', ...props }: ActionModalProps) {
  return <ActionModal type={type} {...props} />;
});
