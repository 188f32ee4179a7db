/*
 * Renders one chat message: a question as a coloured bubble that a long press copies, an answer as
 * status, Markdown and a feedback bar, with a long press opening a menu. The text of an answer is
 * its entry in the chat state's typed map while there is one, otherwise the message's own content.
 * Display and copying follow the same order, so a copy made during typing holds what is on screen.
 * Selecting text happens in a separate sheet, on a snapshot of the plain text.
 */
import { memo, useState } from 'react';
import { type GestureResponderEvent, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { toastHost } from '../../../base/toast';
import { i18nFormat } from '../../../i18n';
import { copy } from '../../../platform/clipboard';
import { Text } from '../../../ui/look/Text';
import { BottomModal } from '../../../ui/newui/BottomModal';
import { getCopyableText } from '../answer/copyableText';
import { MarkDownRoot } from '../answer/MarkDownRoot';
import { ContextMenu } from '../ContextMenu';
import type { AiChatMessage } from '../chat/records';
import { chatState, useChat } from '../chat/state';
import { AnswerStatus } from './AnswerStatus';
import { MessageFeedbackBar } from './MessageFeedbackBar';

type Props = { message: AiChatMessage };

/**
 * openMenu keeps this height plus 32 free below the top of the menu, so it has to grow when the
 * menu gets more items.
 */
const MENU_HEIGHT = 106;

/** As far as it is shown. */
const plainText = ({ _id, content }: AiChatMessage) => getCopyableText(chatState().typed[_id] ?? content);

/**
 * A copy that rejects ends like one that yields false: no toast appears, and the rejection does
 * not reach the press handlers, which do not await this.
 */
async function copyMessage(message: AiChatMessage) {
  if (await copy(plainText(message)).catch(() => false)) toastHost.show(i18nFormat('base.copySuccess'));
}

/**
 * With memo a bubble renders again only when it gets another message object, so a changed message
 * has to arrive as a new object. Any role other than 'user' is drawn as an answer.
 */
export const MessageBubble = memo(function MessageBubble({ message }: Props) {
  return message.role === 'user' ? <Question message={message} /> : <Answer message={message} />;
});

/**
 * The text is not selectable, so that a long press copies the question instead of starting a
 * selection.
 */
function Question({ message }: Props) {
  const { width } = useWindowDimensions();
  return (
    <Pressable onLongPress={() => copyMessage(message)} style={[styles.question, { maxWidth: width * 0.85 }]}>
      <Text selectable={false}>{message.content}</Text>
    </Pressable>
  );
}

/**
 * The feedback bar needs a finished answer with content. During streaming an empty view holds its
 * place, and a finished answer without content gets neither.
 */
function Answer({ message }: Props) {
  const window = useWindowDimensions();
  const [menuPlace, setMenuPlace] = useState<{ top: number; left?: number; right?: number }>();
  // Holds the text as it was when the menu item was pressed; pieces typed later do not change it.
  // The check against undefined below lets even an empty text open the sheet.
  const [selectable, setSelectable] = useState<string>();
  // In a window of 400 by 800, a press at (300, 780) gives top 662, the smaller of 730 and 800 -
  // 106 - 32, and right 100. A press at (100, 300) gives top 250 and left 100.
  const openMenu = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) =>
    setMenuPlace({
      top: Math.min(pageY - 50, window.height - MENU_HEIGHT - 32),
      // It is as wide as its texts, so it grows towards the middle of the window.
      ...(pageX > window.width / 2 ? { right: window.width - pageX } : { left: pageX }),
    });

  return (
    <View testID="answer" style={styles.answer}>
      <AnswerStatus message={message} />
      <Pressable accessible={false} tabIndex={-1} delayLongPress={300} onLongPress={openMenu} style={styles.content}>
        <TypedAnswer message={message} />
      </Pressable>
      {message.isStreaming ? (
        <View style={styles.roomForBar} />
      ) : (
        !!message.content && <MessageFeedbackBar message={message} onCopy={() => copyMessage(message)} />
      )}
      {menuPlace && (
        <ContextMenu
          place={menuPlace}
          onClose={() => setMenuPlace(undefined)}
          items={[
            { icon: 'icon_app_lab_copy_20', title: 'base.copy', onPress: () => copyMessage(message) },
            { icon: 'icon_app_lab_selecttext_20', title: 'aiBot.selectText', onPress: () => setSelectable(plainText(message)) },
          ]}
        />
      )}
      {selectable !== undefined && (
        <BottomModal visible closable header="aiBot.selectText" onCancel={() => setSelectable(undefined)}>
          <ScrollView style={styles.selection}>
            <Text selectable selectionColor="rgba(187, 128, 255, 0.6)">
              {selectable}
            </Text>
          </ScrollView>
        </BottomModal>
      )}
    </View>
  );
}

/** The only component that renders for each new piece of an answer. */
function TypedAnswer({ message: { _id, content, isStreaming } }: Props) {
  // The selector picks the entry of this message alone, so typing in another answer does not
  // change its result. An empty typed text still wins over the content, and nothing is drawn until
  // the first piece is there.
  const shown = useChat((chat) => chat.typed[_id]) ?? content;
  return shown ? <MarkDownRoot content={shown} messageId={_id} isStreaming={isStreaming} /> : null;
}

/**
 * roomForBar is 48 high because the feedback bar takes 20 plus a top margin of 28; with equal
 * heights the list does not jump when streaming ends.
 */
const styles = StyleSheet.create({
  question: {
    alignSelf: 'flex-end',
    marginVertical: 8,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 16,
    borderTopRightRadius: 4,
    backgroundColor: '#7F4DCC',
  },
  answer: { marginVertical: 8 },
  content: { cursor: 'auto' },
  roomForBar: { height: 48 },
  selection: { height: 600 },
});
