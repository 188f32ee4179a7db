import { memo } from 'react';
import { ActionModal, type ActionModalProps } from './ActionModal';

/** Asks before something is removed. */
export const DeleteModal = memo(function DeleteModal(props: ActionModalProps) {
  return <ActionModal {...props} type="delete" />;
});
