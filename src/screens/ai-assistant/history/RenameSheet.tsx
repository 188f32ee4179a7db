/*
 * Asks for a new title for one chat session and stores it. The typed text is state of RenameSheet,
 * which stays mounted while the sheet is closed, and SaveButton runs the request and reports a
 * failure.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBusy } from '../../../core/hooks/useBusy';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { useToast } from '../../../ui/look/useToast';
import { BottomModal } from '../../../ui/newui/BottomModal';
import { Input } from '../../../ui/newui/Input';
import { renameSession } from '../chat/chat';

type Props = { sessionId?: string; onRenamed: (id: string, title: string) => void; onClose: () => void };

/** Open while it has a session. A text that was not stored is there again the next time. */
export function RenameSheet({ sessionId, onRenamed, onClose }: Props) {
  const { t } = useI18nFormat();
  const [text, setText] = useState('');
  // Text of blanks alone becomes empty and disables the button. The trimmed title is both stored
  // and reported, so the list shows what was saved.
  const title = text.trim();
  // The text is cleared and the caller told only after the request has succeeded; a rejection
  // skips the rest, so the sheet stays open with its text.
  const save = async () => {
    // Without a session the sheet is closed and there is nothing to rename.
    if (!sessionId) return;
    await renameSession(sessionId, title);
    setText('');
    onRenamed(sessionId, title);
    onClose();
  };
  return (
    <BottomModal visible={!!sessionId} header="AiChat.Rename" closable onCancel={onClose}>
      <View style={styles.body}>
        <Input placeholder={t('base.pleaseEnter')} value={text} onChange={setText} />
        <SaveButton disabled={!title} save={save} />
      </View>
    </BottomModal>
  );
}

/** A component of its own, so that its toast stands above the sheet. */
function SaveButton({ disabled, save }: { disabled: boolean; save: () => Promise<void> }) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const [isBusy, run] = useBusy();
  return <Button title={t('base.affirm')} disabled={disabled} loading={isBusy} onPress={() => run(save, () => toast(t('operate.fail')))} />;
}

const styles = StyleSheet.create({ body: { gap: 24, paddingTop: 8 } });
