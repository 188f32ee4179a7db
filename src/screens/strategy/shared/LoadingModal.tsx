/*
 * Runs one change from a bottom sheet and reduces it to a spinner followed by success or failure.
 * It works in two modes: normally `useSend` sends the given options through the cloud while the
 * sheet is visible, and with `noSendCommand` the caller's props supply the progress instead. Both
 * modes are brought to the same four values, from which the sheet is drawn.
 */
import { StyleSheet, View } from 'react-native';
import { StatusMark } from '../../../assets/images/StatusMark';
import { isItem, sendThroughCloud } from '../../../device/send/send';
import type { SendOptions, SendResult } from '../../../device/send/types';
import { useColors } from '../../../ui/look/colors';
import { Text } from '../../../ui/look/Text';
import { ConfirmModalBottom } from '../../../ui/newui/ConfirmModalBottom';
import { Outcome } from '../../../ui/send/Outcome';
import { resultOf, successCount, useSend } from '../../../ui/send/useSend';
import { Spinner } from '../../../ui/shared/progress/Spinner';

type Props = Partial<SendOptions> & {
  visible: boolean;
  /** Sends nothing: `loading` and `errMsg` tell of the caller's own work. */
  noSendCommand?: boolean;
  loading?: boolean;
  /** That work takes so long that the sheet can be left. */
  isLate?: boolean;
  errMsg?: string;
  /** The caption under the picture. */
  content?: string;
  /** The back key gives no result: the work may still be under way. */
  close: (result?: SendResult) => void;
};

const UNLOCK_AFTER = 60_000;

/** The dark sheet that carries out one change and shows its outcome as a whole. */
export function LoadingModal({ visible, noSendCommand, loading = false, isLate, errMsg, content, close, ...given }: Props) {
  const colors = useColors();
  const options = { ...given, requestSN: given.requestSN ?? '', settingList: given.settingList ?? [] };
  // With `noSendCommand` the hook is told the sheet is hidden, which keeps it from sending.
  const [state] = useSend({
    visible: visible && !noSendCommand,
    send: (tell) => sendThroughCloud(options, false, tell),
    unlockAfter: UNLOCK_AFTER,
  });
  // Plans and SOC resets are not judged item by item, so their list stays empty and `isWritten`
  // rests on `isPlanTaken` or the `SOC_RESET` result.
  const list = options.isToUTimeRange || options.isSocReset ? [] : options.settingList.filter(isItem);
  const result = resultOf(list, state);
  // Ordinary settings need at least one success and no failed key: two written and one failed
  // count as a failure.
  const isWritten = state.isPlanTaken || state.results.SOC_RESET === 1 || (successCount(list, state) > 0 && !result.failedKeyList.length);
  // For the caller's own work, `isLate` unlocks the button while the spinner goes on. A missing or
  // empty `errMsg` means success, so `loading` must be true until the work has really ended.
  const { isBusy, isLocked, hasSucceeded, message } = noSendCommand
    ? { isBusy: loading, isLocked: loading && !isLate, hasSucceeded: !errMsg, message: errMsg }
    : { isBusy: state.isSending, isLocked: state.isLocked, hasSucceeded: isWritten, message: state.message };

  return (
    <ConfirmModalBottom
      visible={visible}
      header="directConnection.basicParams.schedule"
      showCancel={false}
      maskClosable={false}
      confirmBtnDisabled={isLocked}
      onConfirm={() => close(result)}
      onCancel={() => close()}
    >
      <View accessibilityLiveRegion="polite" style={styles.body}>
        {isBusy ? (
          <Spinner size={56} color={colors.accent} />
        ) : (
          <Outcome isDone={hasSucceeded}>
            <StatusMark kind={hasSucceeded ? 'success' : 'failure'} size={56} />
          </Outcome>
        )}
        {!isBusy && !!message && (
          <Text color="danger" style={styles.text}>
            {message}
          </Text>
        )}
        <Text style={styles.text}>{content}</Text>
      </View>
    </ConfirmModalBottom>
  );
}

const styles = StyleSheet.create({
  body: { minHeight: 108, marginVertical: 16, alignItems: 'center', gap: 14 },
  text: { textAlign: 'center' },
});
