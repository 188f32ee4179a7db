/*
 * Asks why an answer is disliked and sends the chosen reasons, with an optional free text, as a
 * DISLIKE rating. Each change goes both to the form's state, which drives the controls, and to a
 * map by message id, from which the next opening of the sheet starts. A successful send removes
 * that entry, closes the sheet and reports on the toast host. A failed one leaves the sheet open
 * with its draft and shows a toast there.
 */
import { useState } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { userMap } from '../../../base/perUser';
import { toastHost } from '../../../base/toast';
import type { DislikeReason } from '../../../core/cloud/assistant/aichatAPI';
import { useBusy } from '../../../core/hooks/useBusy';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Button } from '../../../ui/look/Button';
import { useToast } from '../../../ui/look/useToast';
import { BottomModal } from '../../../ui/newui/BottomModal';
import { rate } from '../chat/chat';
import type { AiChatMessage } from '../chat/records';
import { TabSelectList } from './TabSelectList';

type Props = { message: AiChatMessage; onClose: () => void };
type Draft = { reasons: DislikeReason[]; content: string };

/**
 * The first item is the value that is sent, the second the translation key that the form resolves
 * at render. The chips appear in this order.
 */
const REASONS: [DislikeReason, text: string][] = [
  ['ANSWER_IRRELEVANT', 'AiBot.IrrelevantAnswer'],
  ['SOLUTION_NOT_FEASIBLE', 'AiBot.NotFeasible'],
  ['ANSWER_INACCURATE', 'AiBot.InaccurateResponse'],
  ['OTHER', 'self.defined.mode'],
];
/**
 * The placeholder can show a fixed 0 beside this limit, because it is visible only while the text
 * is empty.
 */
const LONGEST_TEXT = 500;

/** What has not been sent, by message: it outlasts the sheet, and the row that the list drops. */
const drafts = userMap<string, Draft>();

/**
 * There is no visible prop: the sheet is open for as long as the parent keeps it mounted, and
 * onClose has to unmount it.
 */
export function DislikeSheet({ message, onClose }: Props) {
  return (
    <BottomModal
      visible
      closable
      enableScroll
      maskClosable={false}
      header="feedback.feedbackFile"
      headerStyle={styles.header}
      onCancel={onClose}
    >
      <DislikeForm message={message} onClose={onClose} />
    </BottomModal>
  );
}

/**
 * Sits below BottomModal so that useToast is called from inside the sheet; from DislikeSheet
 * itself the failure toast would not belong to it.
 */
function DislikeForm({ message, onClose }: Props) {
  const { t } = useI18nFormat();
  const toastInSheet = useToast();
  const [isBusy, run] = useBusy();
  // The map is read for the first render only, so the form must be mounted anew to pick up the
  // draft of another message.
  const [draft, setDraft] = useState<Draft>(drafts.get(message._id) ?? { reasons: [], content: '' });
  const { reasons, content } = draft;
  // The part replaces just the fields it names: choosing a reason keeps the text typed so far.
  const change = (part: Partial<Draft>) => {
    drafts.set(message._id, { ...draft, ...part });
    setDraft({ ...draft, ...part });
  };
  // The order matters: when rate rejects, the draft is not deleted and the sheet does not close,
  // so the same input can be sent again. The success toast goes through toastHost because the
  // sheet is closing by then.
  const send = async () => {
    await rate(message, 'DISLIKE', draft);
    drafts.delete(message._id);
    onClose();
    toastHost.show(t('AiBot.feedbackMessage'));
  };

  return (
    <>
      <TabSelectList
        isMulti
        options={REASONS.map(([value, text]) => ({ value, text: t(text) }))}
        value={reasons}
        onChange={(chosen) => change({ reasons: chosen })}
      />
      <TextInput
        multiline
        accessibilityLabel={t('setting.feedbackDetail.questionsDesc')}
        placeholder={`${t('setting.feedbackDetail.questionsDesc')} (0/${LONGEST_TEXT})`}
        placeholderTextColor={AppTheme.newPlaceholderColor}
        cursorColor={AppTheme.newButtonColor}
        selectionColor={AppTheme.newButtonColor}
        maxLength={LONGEST_TEXT}
        value={content}
        onChangeText={(text) => change({ content: text })}
        style={styles.input}
      />
      <Button
        title={t('base.okTxt')}
        disabled={!reasons.length}
        loading={isBusy}
        onPress={() => run(send, () => toastInSheet(t('common.networkError')))}
      />
    </>
  );
}

const styles = StyleSheet.create({
  header: { textAlign: 'left', marginLeft: 0 },
  input: {
    height: 120,
    marginBottom: 24,
    paddingHorizontal: 20,
    paddingVertical: 10,
    borderRadius: 12,
    backgroundColor: '#131316',
    color: AppTheme.newDescColor,
    fontSize: 14,
    textAlignVertical: 'top',
  },
});
