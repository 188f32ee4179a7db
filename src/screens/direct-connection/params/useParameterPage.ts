import { useCallback, useEffect, useReducer, useState } from 'react';
import { directConnect } from '../../../base/records';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import { JudgeBatteryNum } from '../../../device/settings/features';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import type { LocalPage } from '../../../device/settings/local/groups';
import { localFields, localSendList, settingMap } from '../../../device/settings/local/localSetting';
import { refusalOf } from '../../../device/settings/portRelations';
import { customSwitchValue } from '../../../device/settings/sharedRegisters';
import { confirmationsOf } from '../../../device/settings/transfer';
import type { Change, SettingListItem } from '../../../device/settings/types';
import type { SendResult } from '../../../ui/send/types';
import { type ReadValues, useDeviceRead } from '../useDeviceRead';
import { pageReducer, viewOf } from './pageState';

/** Other pages of the session go by these. */
function keepSessionFacts({ antiRefluxState, deviceRole }: ReadValues) {
  if (typeof antiRefluxState === 'number') directConnect.antiRefluxState = antiRefluxState;
  if (typeof deviceRole === 'number') directConnect.deviceRole = deviceRole;
}

/** These pages write what was picked on them before they hand it back. */
const isWrittenThere = (code: string) => code === 'workMode';

interface Sending {
  settingList: SettingListItem[];
  customSwitchValue?: number;
}

/** The cycle of a parameter page: read, edit, confirm, write, read again. */
export function useParameterPage(page: LocalPage) {
  const [state, dispatch] = useReducer(pageReducer, { page, changes: {} });
  const { isLoading, silence, readDevice } = useDeviceRead();
  /** What is asked before the changes are sent. */
  const [questions, setQuestions] = useState<string[]>([]);
  const [refusal, setRefusal] = useState('');
  const [sending, setSending] = useState<Sending>();
  const { context, cards, messages, canSend } = viewOf(state);

  const read = useCallback(
    async (inSilence = false) => {
      const values = await readDevice(localFields(page, connectedDevice()), { inSilence });
      if (!values) return;
      keepSessionFacts(values);
      dispatch({ type: 'read', values });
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
      if (isWrittenThere(code)) read(true);
      else change(code, picked as Change);
    }
  });

  const send = () => {
    setQuestions([]);
    setSending({ settingList: localSendList(page, context), customSwitchValue: customSwitchValue(context) });
  };

  return {
    context,
    cards,
    messages,
    canSend,
    change,
    isLoading,
    /** There is nothing to show yet. */
    silence: state.values ? undefined : silence,
    batteryNum: JudgeBatteryNum(context),
    refresh: () => {
      dispatch({ type: 'reset' });
      read();
    },
    confirm: () => {
      const reason = refusalOf(context);
      if (reason) return setRefusal(reason);
      const toAsk = confirmationsOf(context);
      if (toAsk.length > 0) setQuestions(toAsk);
      else send();
    },
    refusal,
    closeRefusal: () => setRefusal(''),
    question: questions[0],
    answer: (isYes: boolean) => {
      if (!isYes) setQuestions([]);
      else if (questions.length > 1) setQuestions(questions.slice(1));
      else send();
    },
    sending,
    closeSheet: ({ failedKeyList }: SendResult) => {
      setSending(undefined);
      dispatch({ type: 'sent', failed: failedKeyList });
      read(true);
    },
  };
}
