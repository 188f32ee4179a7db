/*
 * Checks the network each time the screen gains focus and asks about the app's settings when there
 * is none. Both looks share the same state, texts and handlers; isNew only picks the dialog.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { i18nFormat } from '../../i18n';
import { state } from '../../platform/network';
import { openAppSettings } from '../../platform/system';
import { ConfirmModal as ClassicConfirmModal } from '../../ui/classic/ConfirmModal';
import { ConfirmModal } from '../../ui/newui/ConfirmModal';

/** Without any network the app may lack the right to use one: the user can open its settings. */
export function NetworkQuestion({ isNew = false }: { isNew?: boolean }) {
  const [isAsking, setAsking] = useState(false);

  useFocusEffect(
    useCallback(() => {
      // Cleared on blur or unmount, so a late answer from state() can't open the question on a
      // screen already left.
      let isCurrent = true;
      // Both conditions must hold: not connected with type 'none' asks, not connected with another
      // type stays silent.
      state().then(({ connected, type }) => isCurrent && setAsking(!connected && type === 'none'));
      return () => {
        isCurrent = false;
        // The question doesn't outlive the focus; coming back runs the check again.
        setAsking(false);
      };
    }, []),
  );

  const title = i18nFormat('EnablePermissionTitle', { title: i18nFormat('WirelessData') });
  const content = i18nFormat('tip.permission.wireless');
  const cancel = () => setAsking(false);
  const confirm = () => {
    setAsking(false);
    openAppSettings();
  };
  return isNew ? (
    <ConfirmModal visible={isAsking} header={title} content={content} confirmText="ToSetting" onConfirm={confirm} onCancel={cancel} />
  ) : (
    <ClassicConfirmModal
      visible={isAsking}
      title={title}
      content={content}
      confirmText={i18nFormat('ToSetting')}
      confirm={confirm}
      cancel={cancel}
    />
  );
}
