/*
 * Draws the controls for editing the message list: the tick for all messages, the bar of buttons
 * below the list, and the menu that leads into editing. None of them holds state. The bar reads
 * and calls the page state that MessageList hands on, and the menu reports through its callbacks.
 * In the new look the tick for all sits in the page header instead of the bar.
 */
import { StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Busy } from '../../../ui/look/Busy';
import { Button } from '../../../ui/look/Button';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { Backdrop } from '../../../ui/shared/overlays/Backdrop';
import { ModalWindow } from '../../../ui/shared/overlays/ModalWindow';
import type { ControlRight } from '../../../ui/shared/rights/permissions';
import { TouchWithRoleControl } from '../../../ui/shared/rights/roleControls';
import { TickBox } from '../parts';
import type { MessageListState } from './useMessageList';

/**
 * The bar gives no `action`, since editing has already begun there; the header of the new look
 * passes one.
 */
export function CheckAll({ isOn, action, onPress }: { isOn: boolean; action?: ControlRight; onPress: () => void }) {
  const { t } = useI18nFormat();
  return (
    <TouchWithRoleControl action={action} onPress={onPress} style={styles.checkAll}>
      <TickBox isOn={isOn} />
      <Text>{t('base.checkAll')}</Text>
    </TouchWithRoleControl>
  );
}

/** The bar under a list that is being edited. */
export function ListEdit({ page }: { page: MessageListState }) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  // True for no selection as well as for an empty one, so reading and deleting need at least one
  // ticked message.
  const isEmpty = !page.selection?.length;
  return (
    <>
      {!isNew && <CheckAll isOn={page.hasAll} onPress={page.checkAll} />}
      <View style={styles.buttons}>
        {isNew ? (
          <Button kind="secondary" title={t('base.cancelTxt')} onPress={() => page.setEditing(false)} style={styles.fill} />
        ) : (
          <Button title={t('notice.read')} disabled={isEmpty} onPress={page.readSelected} style={styles.fill} />
        )}
        <Button title={t('delete')} disabled={isEmpty} onPress={page.deleteSelected} style={styles.fill} />
      </View>
      <Busy visible={page.isBusy} text={isNew ? t('base.loadingText') : undefined} />
    </>
  );
}

export function ManageModal({
  visible,
  onClose,
  onRead,
  onManage,
}: {
  visible: boolean;
  onClose: () => void;
  onRead: () => void;
  onManage: () => void;
}) {
  const { t } = useI18nFormat();
  // Both entries of the menu are built here, each with the right that its action needs.
  const row = (title: string, action: ControlRight, act: () => void) => (
    <TouchWithRoleControl
      action={action}
      onPress={() => {
        // The menu closes before the action starts, so it does not stay over the list that the
        // action changes.
        onClose();
        act();
      }}
      style={styles.entry}
    >
      <Text>{title}</Text>
    </TouchWithRoleControl>
  );
  // A press beside the menu and the window's own request to close both end in onClose, without an
  // action.
  return (
    <ModalWindow visible={visible} animationType="fade" onRequestClose={onClose}>
      <Backdrop color="rgba(0, 0, 0, 0.5)" onPress={onClose} />
      <View style={styles.menu}>
        {row(t('manage.title'), 'notice_settingbar', onManage)}
        {row(t('notice.read.all'), 'notice_allread', onRead)}
      </View>
    </ModalWindow>
  );
}

/**
 * The menu's background shows through the gap of 1 between the entries and so draws the dividing
 * line; `overflow` cuts the entries to the round corners.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  buttons: { flexDirection: 'row', gap: 12 },
  checkAll: { height: 36, flexDirection: 'row', alignItems: 'center', gap: 8, paddingRight: 16 },
  menu: {
    position: 'absolute',
    top: 96,
    right: 16,
    gap: 1,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: AppTheme.newBorderColor,
  },
  entry: { minWidth: 140, padding: 16, backgroundColor: AppTheme.newCardBackground },
});
