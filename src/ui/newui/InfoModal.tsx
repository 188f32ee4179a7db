import { memo } from 'react';
import { ActionModal, type ActionModalProps } from './ActionModal';

/** A notice with one button that closes it. */
export const InfoModal = memo(function InfoModal({ type = 'info', ...props }: ActionModalProps) {
  return <ActionModal type={type} {...props} />;
});
