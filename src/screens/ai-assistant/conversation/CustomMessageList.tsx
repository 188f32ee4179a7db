import { useEffect, useMemo, useRef, useState } from 'react';
import { FlatList, type LayoutChangeEvent, StyleSheet, TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import type { AiChatMessage } from '../chat/records';
import { useChat } from '../chat/state';
import { MessageBubble } from './MessageBubble';

/** Distances from the newest end. */
const FOLLOWS_WITHIN = 10;
const BUTTON_BEYOND = 100;
/** Answers can hold charts, each a web view: the default of 21 screens would keep too many mounted. */
const SCREENS_MOUNTED = 7;

const keyOf = ({ _id }: AiChatMessage) => _id;

/** Upside down, so that it opens at the newest message and follows a growing answer by itself. */
export function CustomMessageList() {
  const { t } = useI18nFormat();
  const messages = useChat((chat) => chat.currentMessages);
  const isStreaming = useChat((chat) => !!chat.streamingMessageId);
  const newestFirst = useMemo(() => [...messages].reverse(), [messages]);
  const [isFarUp, setFarUp] = useState(false);
  const list = useRef<FlatList<AiChatMessage>>(null);
  const offset = useRef(0);
  const newest = useRef({ id: '', height: 0 });

  const scrollTo = (to: number, animated = false) => {
    offset.current = to;
    list.current?.scrollToOffset({ offset: to, animated });
  };
  const lastAsked = newestFirst[0]?.groupId;
  // biome-ignore lint/correctness/useExhaustiveDependencies: for each new question
  useEffect(() => scrollTo(0), [lastAsked]);

  /** A growing answer pushes all above it upwards. For a user who has scrolled away, the list goes along. */
  const keepPlace = (id: string, { nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (id !== newestFirst[0]?._id) return;
    const growth = newest.current.id === id ? layout.height - newest.current.height : 0;
    newest.current = { id, height: layout.height };
    if (growth && offset.current > FOLLOWS_WITHIN) scrollTo(offset.current + growth);
  };

  return (
    <>
      <FlatList
        ref={list}
        testID="messages"
        inverted
        data={newestFirst}
        keyExtractor={keyOf}
        renderItem={({ item }) => (
          <View onLayout={(event) => keepPlace(item._id, event)}>
            <MessageBubble message={item} />
          </View>
        )}
        initialNumToRender={6}
        maxToRenderPerBatch={4}
        windowSize={SCREENS_MOUNTED}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent: { contentOffset } }) => {
          offset.current = contentOffset.y;
          setFarUp(contentOffset.y > BUTTON_BEYOND);
        }}
        contentContainerStyle={styles.content}
      />
      {isFarUp && (
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={t('aiBot.toLatest')}
          onPress={() => scrollTo(0, !isStreaming)}
          style={styles.toLatest}
        >
          <CustomIcon name="icon_app_lab_down_24" size={20} color={AppTheme.newDescColor} />
        </TouchableOpacity>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  // The end is the top here: a short chat stands under the header.
  content: { flexGrow: 1, justifyContent: 'flex-end', paddingHorizontal: 20, paddingVertical: 16 },
  toLatest: {
    position: 'absolute',
    right: 20,
    bottom: 18,
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#2D2E32',
  },
});
