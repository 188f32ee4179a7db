/*
 * Takes a question, checks that it can be sent now and passes it to the chat. The draft lives
 * here, while the chat store tells whether an answer is still running, which blocks sending but
 * not typing. The connection is watched all the time and consulted only at the moment of sending.
 * The station picker sits above the field, and a hint below it when the keyboard is closed.
 */
import { useEffect, useRef, useState } from 'react';
import { Keyboard, Text as PlainText, StyleSheet, TextInput, TouchableOpacity, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { toastHost } from '../../../base/toast';
import { useI18nFormat } from '../../../i18n';
import * as network from '../../../platform/network';
import { AppTheme } from '../../../theme';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { ask } from '../chat/chat';
import { useChat } from '../chat/state';
import { ChatStationPicker } from './ChatStationPicker';

/**
 * Counts the raw text, before surrounding blanks are trimmed.
 */
const LONGEST_QUESTION = 1000;

type Props = {
  hasKeyboard: boolean;
  /** On a dark panel of its own. */
  hasbackground?: boolean;
};

export function ChatInputBar({ hasKeyboard, hasbackground }: Props) {
  const { t } = useI18nFormat();
  // Added below the bar only while the keyboard is closed: an inset of 34 gives a padding of 46,
  // against 8 with the keyboard open.
  const { bottom } = useSafeAreaInsets();
  const isStreaming = useChat((chat) => !!chat.streamingMessageId);
  const [text, setText] = useState('');
  // A ref, since nothing drawn depends on it. It starts as false, so sending is refused until the
  // network has reported a connection.
  const isConnected = useRef(false);
  // What onChange returns is passed on as the cleanup of the effect.
  useEffect(
    () =>
      network.onChange(({ connected }) => {
        isConnected.current = connected;
      }),
    [],
  );

  // Blanks alone are no question. The button is disabled by this value, and send itself does not
  // test it again.
  const canSend = !!text.trim() && !isStreaming;
  const send = () => {
    // Leaves before the text is cleared, so an offline user keeps the draft.
    if (!isConnected.current) return void toastHost.show(t('NetworkError'));
    ask(text.trim());
    setText('');
    Keyboard.dismiss();
  };
  return (
    <View style={[styles.bar, hasbackground && styles.panel, !hasKeyboard && { paddingBottom: bottom + 12 }]}>
      <ChatStationPicker />
      <View style={styles.box}>
        <View style={styles.field}>
          {/* Gives the field its height: in a browser it would not grow with its text. */}
          <PlainText aria-hidden style={[styles.text, styles.sizer]}>{`${text} `}</PlainText>
          <TextInput
            multiline
            accessibilityLabel={t('aiBot.placehoder')}
            placeholder={t('aiBot.placehoder')}
            placeholderTextColor={AppTheme.newLabelColor}
            cursorColor={AppTheme.newButtonColor}
            selectionColor={AppTheme.newButtonColor}
            maxLength={LONGEST_QUESTION}
            value={text}
            onChangeText={setText}
            style={[styles.text, styles.input]}
          />
        </View>
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={t('aiBot.send')}
          disabled={!canSend}
          hitSlop={8}
          onPress={send}
          style={[styles.send, canSend && styles.ready]}
        >
          <CustomIcon name="icon_app_lab_send_24" size={20} color={canSend ? '#fff' : AppTheme.newLabelColor} />
        </TouchableOpacity>
      </View>
      {!hasKeyboard && (
        <Text kind="hint" style={styles.tip}>
          {t('aiBot.answerTip')}
        </Text>
      )}
    </View>
  );
}

/**
 * The invisible sizer and the input share one text style, so both wrap alike and the sizer's
 * height fits the input laid over it. The space added to its text gives a trailing line break a
 * line of its own. The field stops growing at 80, four lines of 20. A single line with its margins
 * makes 36, the height of the send button.
 */
const styles = StyleSheet.create({
  bar: { gap: 8, paddingHorizontal: 20, paddingVertical: 8 },
  panel: { backgroundColor: AppTheme.newBgColor, boxShadow: '0px -4px 12px rgba(0, 0, 0, 0.45)' },
  box: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 12,
    padding: 8,
    paddingLeft: 16,
    borderRadius: 26,
    borderWidth: 1,
    borderColor: AppTheme.newBorderColor,
    backgroundColor: AppTheme.newCardBackground,
  },
  field: { flex: 1, maxHeight: 80, marginVertical: 8, overflow: 'hidden' },
  text: { color: '#fff', fontSize: 14, lineHeight: 20 },
  sizer: { minHeight: 20, opacity: 0 },
  input: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%', padding: 0, textAlignVertical: 'top' },
  send: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.1)',
  },
  ready: { backgroundColor: AppTheme.newButtonColor },
  tip: { textAlign: 'center' },
});
