import { useEffect } from 'react';
import { toastHost } from '../../base/toast';
import { isAllWritten } from '../../device/send/judge';
import { isItem, type SendState, sendThroughCloud } from '../../device/send/send';
import type { SendItem, SendOptions, SendResult } from '../../device/send/types';
import { i18nFormat, useI18nFormat } from '../../i18n';
import { onChange as onNetworkChange } from '../../platform/network';
import { planRows, rowsOf, totalsOf } from './rows';
import { resultOf, successCount, useSend } from './useSend';

export interface SendModalProps extends SendOptions {
  visible: boolean;
  close: (result: SendResult) => void;
}

const UNLOCK_AFTER = 60_000;

/** Whether the sheet closes by itself, and whether as a full success. */
function closing(list: readonly SendItem[], state: SendState, { autoCloseOnSuccess, autoCloseAfterSend }: SendModalProps) {
  if (state.isSending) return undefined;
  const count = successCount(list, state);
  if (autoCloseOnSuccess && count > 0 && isAllWritten(list, state.results)) return 'success';
  return autoCloseAfterSend && (count > 0 || state.isTurnedDown) ? 'end' : undefined;
}

interface Look {
  /** Adds the meter choice that goes with an export limit. */
  pairsMeters: boolean;
  closeDelay: number;
}

/** What both looks of the cloud's send sheet show and do. */
export function useCloudSend(props: SendModalProps, { pairsMeters, closeDelay }: Look) {
  const { visible, settingList, requestSN: sn, batteryNum = 1, isToUTimeRange, forDynamic, autoCloseAfterSend, close } = props;
  const { t } = useI18nFormat();
  const [state, tell] = useSend({ visible, send: (tell) => sendThroughCloud(props, pairsMeters, tell), unlockAfter: UNLOCK_AFTER });
  // A plan has one outcome, not one for each item.
  const list = isToUTimeRange ? [] : settingList.filter(isItem);
  const result = resultOf(list, state);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only while the sheet is open
  useEffect(() => {
    if (!visible) return;
    return onNetworkChange(({ connected }) => {
      if (connected) return;
      toastHost.show(i18nFormat('NetworkError'), { placement: 'center' });
      tell({ isSending: false, isLocked: false });
    });
  }, [visible]);

  const end = visible ? closing(list, state, props) : undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of the outcome starts the delay again
  useEffect(() => {
    if (!end) return;
    const timer = setTimeout(() => close(result), closeDelay);
    return () => clearTimeout(timer);
  }, [end, state.results]);

  return {
    rows: isToUTimeRange ? planRows(state, forDynamic, t) : rowsOf(list, state, { sn, batteryNum }, t),
    totals: isToUTimeRange ? '' : totalsOf(list, state, [t('totalText'), t('successText'), t('failedText')]),
    isLocked: state.isLocked,
    message: autoCloseAfterSend ? undefined : state.message,
    hideMessage: () => tell({ message: undefined }),
    confirm: () => close(result),
  };
}
