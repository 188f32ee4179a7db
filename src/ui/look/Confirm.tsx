import { type ReactNode, useEffect } from 'react';
import { Text as PlainText, StyleSheet } from 'react-native';
import { onEvent } from '../../base/events';
import { useI18nFormat } from '../../i18n';
import { ConfirmModal as ClassicConfirm } from '../classic/ConfirmModal';
import { ActionModal } from '../newui/ActionModal';
import { useLook } from './look';
import { Text } from './Text';

type Props = {
  visible: boolean;
  /** A question; one whose yes cannot be undone; or a notice with one button, which calls `onCancel` unless there is an `onConfirm`. */
  kind?: 'question' | 'delete' | 'notice';
  title?: string;
  /** The station or the device that a yes concerns, by name. It stands above the text. */
  about?: string | null;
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
  about,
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
  const isAsked = props.visible && !!disabled;
  // Its request may have been carried out: the page beneath looks again, and the question is out of date.
  useEffect(() => (isAsked ? onEvent('changeInDoubt', onCancel) : undefined), [isAsked, onCancel]);
  const confirm = onConfirm ?? onCancel;
  const yes = confirmText ?? { question: undefined, delete: t('base.del'), notice: t('message.close') }[kind];
  const content = about ? (
    <>
      <PlainText style={styles.about}>{about}</PlainText>
      {'\n'}
      {children}
    </>
  ) : (
    children
  );
  const common = { ...props, content, confirmText: yes, confirmBtnDisabled: disabled };
  if (look === 'new')
    return (
      <ActionModal {...common} type={newTypes[kind]} header={title} maskClosable={closesOutside} onConfirm={confirm} onCancel={onCancel} />
    );
  return (
    <ClassicConfirm
      {...common}
      content={about ? <Text style={styles.centred}>{content}</Text> : content}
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

const styles = StyleSheet.create({ about: { fontWeight: 'bold' }, centred: { textAlign: 'center' } });
