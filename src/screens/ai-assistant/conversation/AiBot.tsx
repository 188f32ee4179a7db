/*
 * Lays out the chat page: a backdrop, then either a greeting or the messages, with the input bar
 * below and the history panel on top. The chat store decides what shows; the page itself only
 * remembers whether the history is open. Mounting enters the chat and unmounting leaves it. The
 * header is transparent and lies over the page, so the content is moved down by the header's
 * height.
 */
import { useHeaderHeight } from '@react-navigation/elements';
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import type { Navigation, ScreenProps } from '../../../base/routes';
import { acceptTap } from '../../../base/taps';
import { useI18nFormat } from '../../../i18n';
import { useHeaderButton } from '../../../navigation/useHeaderButton';
import { AboveKeyboard } from '../../../platform/keyboard';
import { AppTheme } from '../../../theme';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { useKeyboardHeight } from '../../../ui/shared/useKeyboardHeight';
import { enterChat, leaveChat } from '../chat/chat';
import { useChat } from '../chat/state';
import { HistorySidebar } from '../history/HistorySidebar';
import { ChatEmpty, EmptyBackground } from './ChatEmpty';
import { ChatInputBar } from './ChatInputBar';
import { CustomMessageList } from './CustomMessageList';

export default function AiBot({ navigation }: ScreenProps<'/setting/lab/aiBot'>) {
  const { t } = useI18nFormat();
  // A height of 0 counts as not known and falls back to 106.
  const headerHeight = useHeaderHeight() || 106;
  const hasKeyboard = useKeyboardHeight() > 0;
  const isRestored = useChat((chat) => chat.isRestored);
  // Serves as the list's key: another session mounts a new list, so no scroll position carries
  // over from the previous one.
  const sessionId = useChat((chat) => chat.currentSessionId);
  // Selected as a boolean, so that the page follows the change between empty and filled and not
  // each new message.
  const hasMessages = useChat((chat) => chat.currentMessages.length > 0);
  const [showsHistory, setShowsHistory] = useState(false);

  // The empty dependency list ties both calls to the life of the page: one on mount, the other as
  // its cleanup.
  useEffect(() => {
    enterChat();
    return leaveChat;
  }, []);
  useHeaderButton({ icon: 'icon_app_lab_history_24', label: t('aiBot.history'), onPress: () => setShowsHistory(true) });
  // Runs again when the first message arrives or the last one goes, because the background
  // function holds the value of hasMessages from its own render.
  useLayoutEffect(() => {
    // The page always starts at the window's top, which the room made for the keyboard relies on.
    navigation.setOptions({
      headerTransparent: true,
      // Messages scroll beneath the header and need something opaque over them; an empty chat
      // leaves it clear, so the glow shows through.
      headerBackground: () => hasMessages && <LinearGradient colors={['#31363C', '#2F3339', '#2C3035']} style={styles.fill} />,
      headerLeft: () => <BackArrow navigation={navigation} />,
    });
  }, [navigation, hasMessages]);

  // Before the stored chat has been read, no messages does not yet mean an empty chat. Without
  // this check the greeting would flash up ahead of restored messages.
  const isEmpty = isRestored && !hasMessages;
  return (
    <View style={styles.page}>
      <LinearGradient
        colors={['#2C3035', '#282C31', '#24272C', '#191B1F', '#16171B']}
        style={[styles.gradient, hasMessages && { top: headerHeight }]}
      />
      {isEmpty && <EmptyBackground />}
      <AboveKeyboard style={styles.fill}>
        <View style={[styles.fill, { marginTop: headerHeight }]}>
          {isEmpty && <ChatEmpty hasKeyboard={hasKeyboard} />}
          {hasMessages && <CustomMessageList key={sessionId} />}
        </View>
        <ChatInputBar hasKeyboard={hasKeyboard} />
      </AboveKeyboard>
      <HistorySidebar visible={showsHistory} onClose={() => setShowsHistory(false)} />
    </View>
  );
}

function BackArrow({ navigation }: { navigation: Navigation }) {
  const { t } = useI18nFormat();
  // The conditions run from left to right: a refused tap ends it, and canGoBack keeps goBack from
  // being called with no screen to return to.
  const goBack = () => acceptTap(500) && navigation.canGoBack() && navigation.goBack();
  return (
    <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('base.back')} onPress={goBack} style={styles.back}>
      <CustomIcon name="icon_app_lab_back_24" size={24} color="#fff" />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppTheme.newBgColor },
  fill: { flex: 1 },
  gradient: { position: 'absolute', top: 0, left: 0, right: 0, height: 446 },
  back: { alignSelf: 'stretch', justifyContent: 'center', padding: 16 },
});
