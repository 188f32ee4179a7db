import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useReducer, useState } from 'react';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import { useBusy } from '../../../core/hooks/useBusy';
import type { SendResult } from '../../../device/send/types';
import { JudgeBatteryNum } from '../../../device/settings/features';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import type { LocalPage } from '../../../device/settings/local/groups';
import { localFields, localSendList, settingMap } from '../../../device/settings/local/localSetting';
import { basisOf } from '../../../device/settings/transfer';
import type { Change } from '../../../device/settings/types';
import { lacksRow } from '../../params/shared/editCycle';
import { listFor, noteResult } from '../../params/shared/unconfirmed';
import { useSendSteps } from '../../params/shared/useSendSteps';
import { keepSessionFacts, lastGridCode } from '../session';
import { tellError } from '../tellError';
import { readBeforeSend, useDeviceRead } from '../useDeviceRead';
import { pageKey, pageOf, pageReducer, viewOf } from './pageState';

/** These pages write what was picked on them before they hand it back. */
const isWrittenThere = (code: string) => code === 'workMode';

/** The cycle of a parameter page: read, edit, confirm, write, read again. */
export function useParameterPage(page: LocalPage) {
  const [state, dispatch] = useReducer(pageReducer, { page, changes: {} });
  const { isLoading, silence, readDevice } = useDeviceRead();
  const steps = useSendSteps();
  const [isConfirming, run] = useBusy();
  const navigation = useNavigation();
  /** Counts the resets: with each the rows start anew, without what is being typed in them. */
  const [resets, setResets] = useState(0);
  const { context, cards, messages, canSend } = viewOf(state);

  const read = useCallback(
    async ({ inSilence = false, isInDoubt = false } = {}) => {
      const device = connectedDevice();
      const values = await readDevice(localFields(page, device), { inSilence });
      if (values) {
        keepSessionFacts(device.sn, values);
        dispatch({ type: 'read', values, gridCode: lastGridCode() });
      } else if (isInDoubt) dispatch({ type: 'unread' });
    },
    [readDevice, page],
  );
  useEffect(() => {
    read();
  }, [read]);

  const change = useCallback((code: string, change: Change) => dispatch({ type: 'change', code, change }), []);

  useReturnedValue<Record<string, Change | undefined>>((result) => {
    for (const [code, picked] of Object.entries(result)) {
      if (!settingMap[code] || (picked?.value ?? '') === '') continue;
      if (isWrittenThere(code)) read({ inSilence: true, isInDoubt: true });
      else change(code, picked as Change);
    }
  });

  return {
    context,
    cards,
    messages,
    canSend,
    change,
    isLoading,
    /** The device has answered, and has none of the page's settings. */
    isEmpty: !!state.values && cards.length === 0,
    /** There is nothing to show yet. */
    silence: state.values ? undefined : silence,
    batteryNum: JudgeBatteryNum(context),
    resets,
    /** Between the press and the question or the sheet. */
    isConfirming,
    refresh: () => {
      if (isConfirming) return;
      setResets(resets + 1);
      dispatch({ type: 'reset' });
      read();
    },
    confirm: () =>
      run(async () => {
        // Others may have changed what goes along with these changes, or forbids them.
        const fields = basisOf(listFor(pageOf(state), state.changes, () => []).context).filter((field) => field in (state.values ?? {}));
        const values = fields.length > 0 ? await readBeforeSend(navigation, fields) : {};
        if (!values) return;
        const answer = { type: 'reread', values } as const;
        dispatch(answer);
        const now = pageReducer(state, answer);
        if (!viewOf(now).canSend || lacksRow(viewOf(now), viewOf(state))) return tellError('paramsSetting.changedMeanwhile');
        const { context, list } = listFor(pageOf(now), now.changes, (context) => localSendList(page, context));
        steps.start(context, list);
      }),
    steps,
    closeSheet: (result: SendResult) => {
      const { failedKeyList } = result;
      noteResult(pageKey(page), steps.sending, result);
      // The read that follows is dropped when the page is left.
      const written = steps.sending?.settingList.filter(({ settingCode }) => !failedKeyList.includes(settingCode)) ?? [];
      keepSessionFacts(context.sn, Object.fromEntries(written.map(({ settingCode, value }) => [settingCode, value])));
      steps.end();
      dispatch({ type: 'sent', failed: failedKeyList });
      // A write of the power page can restart the device, so it waits visibly for the answer.
      read({ inSilence: page !== 'powerControll', isInDoubt: failedKeyList.length > 0 });
    },
  };
}
