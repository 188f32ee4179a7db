import type { ReactNode } from 'react';
import { useI18nFormat } from '../../i18n';
import { ConfirmModal as ClassicConfirm } from '../classic/ConfirmModal';
import { ActionModal } from '../newui/ActionModal';
import { useLook } from './look';

type Props = {
  visible: boolean;
  /** A question; one whose yes cannot be undone; or a notice with one button, which calls `onCancel` unless there is an `onConfirm`. */
  kind?: 'question' | 'delete' | 'notice';
  title?: string;
  /** A text, or anything else. */
  children?: ReactNode;
  confirmText?: string;
  cancelText?: string;
  /** Confirm takes no presses, for example while its request runs. */
  disabled?: boolean;
  /** Whether a tap beside it cancels. By default it does in the new look only. */
  closesOutside?: boolean;
  onConfirm?: () => void;
  /** Cancel, or the back key. */
  onCancel: () => void;
};

const newTypes = { question: 'confirm', delete: 'delete', notice: 'info' };

/** A dialog in the classic look, a floating card in the new one. The caller hides it. */
export function Confirm({
  kind = 'question',
  title,
  children,
  disabled,
  onConfirm,
  onCancel,
  confirmText,
  closesOutside,
  ...props
}: Props) {
  const look = useLook();
  const { t } = useI18nFormat();
  const isNotice = kind === 'notice';
  const confirm = onConfirm ?? onCancel;
  const yes = confirmText ?? { question: undefined, delete: t('base.del'), notice: t('message.close') }[kind];
  const common = { ...props, content: children, confirmText: yes, confirmBtnDisabled: disabled };
  if (look === 'new')
    return (
      <ActionModal {...common} type={newTypes[kind]} header={title} maskClosable={closesOutside} onConfirm={confirm} onCancel={onCancel} />
    );
  return (
    <ClassicConfirm
      {...common}
      title={title}
      cancelBtn={!isNotice}
      isSensitive={kind === 'delete'}
      confirm={confirm}
      cancel={onCancel}
      onBack={onCancel}
      onBackdropPress={closesOutside ? onCancel : undefined}
    />
  );
}
