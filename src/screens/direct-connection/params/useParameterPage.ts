import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useReducer, useState } from 'react';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import type { SendResult } from '../../../device/send/types';
import { JudgeBatteryNum } from '../../../device/settings/features';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import type { LocalPage } from '../../../device/settings/local/groups';
import { localFields, localSendList, settingMap } from '../../../device/settings/local/localSetting';
import { sharedRegisterItems } from '../../../device/settings/sharedRegisters';
import type { Change } from '../../../device/settings/types';
import { useSendSteps } from '../../params/shared/useSendSteps';
import { keepSessionFacts, lastGridCode } from '../session';
import { useDeviceRead } from '../useDeviceRead';
import { pageReducer, viewOf } from './pageState';

/** These pages write what was picked on them before they hand it back. */
const isWrittenThere = (code: string) => code === 'workMode';

/** The cycle of a parameter page: read, edit, confirm, write, read again. */
export function useParameterPage(page: LocalPage) {
  const [state, dispatch] = useReducer(pageReducer, { page, changes: {} });
  const { isLoading, silence, readDevice } = useDeviceRead();
  const steps = useSendSteps();
  const navigation = useNavigation();
  /** Counts the resets: with each the rows start anew, without what is being typed in them. */
  const [resets, setResets] = useState(0);
  const { context, cards, messages, canSend } = viewOf(state);

  const read = useCallback(
    async ({ inSilence = false, isInDoubt = false } = {}) => {
      const device = connectedDevice();
      const values = await readDevice(localFields(page, device), { inSilence });
      if (!values) {
        if (isInDoubt) dispatch({ type: 'unread' });
        return undefined;
      }
      keepSessionFacts(device.sn, values);
      const answer = { type: 'read', values, gridCode: lastGridCode() } as const;
      dispatch(answer);
      return answer;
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
      if (isWrittenThere(code)) read({ inSilence: true });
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
    refresh: () => {
      setResets(resets + 1);
      dispatch({ type: 'reset' });
      read();
    },
    async confirm() {
      let sent = viewOf(state);
      if (sharedRegisterItems(context).length > 0) {
        // Their register is written whole, so it is made from what the device holds now.
        const answer = await read({ inSilence: true });
        if (!answer || !navigation.isFocused()) return;
        sent = viewOf(pageReducer(state, answer));
      }
      if (sent.canSend) steps.start(sent.context, localSendList(page, sent.context));
    },
    steps,
    closeSheet: ({ failedKeyList }: SendResult) => {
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
