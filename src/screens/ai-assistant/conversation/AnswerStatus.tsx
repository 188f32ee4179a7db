/*
 * Derives the line above an answer from the message alone and keeps no state of its own. The
 * message is failed, running or finished, and that picks the words, the spinner and the retry
 * button. Retrying hands the same message back to the chat.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { LIMIT_REACHED } from '../../../core/cloud/assistant/client';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { retry } from '../chat/chat';
import { type AiChatMessage, hasFailed } from '../chat/records';
import { Emblem } from '../Emblem';
import { ThreeQuarterCircleLoader } from './ThreeQuarterCircleLoader';

/** The line above an answer: under way, finished or failed. */
export function AnswerStatus({ message }: { message: AiChatMessage }) {
  const { t } = useI18nFormat();
  // userContent is set for questions sent from this phone. Answers loaded from the service lack
  // it, so they get no retry button: there is no question to send again.
  const { isStreaming, errorCode, info, userContent } = message;
  // An empty answer counts as failed only once it has stopped: with isStreaming true it is still
  // thinking, with false it is busy.
  const isFailed = hasFailed(message);
  // A reached limit shows the service's own info if there is any, and offers no retry.
  const isLimit = errorCode === LIMIT_REACHED;
  const words = () => {
    // Failure is tested first, so an error code decides the words even while isStreaming is set.
    if (isFailed) return isLimit ? info || t('AiBot.limitUp') : t('AiBot.busy');
    return isStreaming ? t('aiBot.thinking') : `${t('aiBot.thinkFinished')} ✨`;
  };
  return (
    <View style={styles.status}>
      <Emblem size={32} />
      <View style={styles.column}>
        <View style={styles.line}>
          <Text kind="hint" accessibilityLiveRegion="polite" style={styles.words}>
            {words()}
          </Text>
          {isStreaming && <ThreeQuarterCircleLoader />}
        </View>
        {isFailed && !isLimit && !!userContent && (
          <TouchableOpacity accessibilityRole="button" hitSlop={10} onPress={() => retry(message)} style={styles.retry}>
            <CustomIcon name="icon_app_refresh" size={12} color={AppTheme.newButtonColor} />
            <Text kind="hint" color="accent" style={styles.small}>
              {t('retry')}
            </Text>
          </TouchableOpacity>
        )}
      </View>
    </View>
  );
}

/**
 * The line is at least as high as the emblem, 32, which centres a single line of words beside it;
 * longer words shrink to the width and wrap.
 */
const styles = StyleSheet.create({
  status: { flexDirection: 'row', gap: 8, marginBottom: 8 },
  column: { flex: 1, alignItems: 'flex-start', gap: 4 },
  line: { minHeight: 32, maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 6 },
  words: { flexShrink: 1 },
  retry: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderRadius: 30,
    backgroundColor: 'rgba(187, 128, 255, 0.10)',
  },
  small: { fontSize: 10 },
});
