import { useCallback, useEffect, useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import { useLatest } from '../../../core/hooks/useLatest';
import { watchSend } from '../../../core/hooks/watchSend';
import { handleRTCSetting } from '../../../device/link/clock';
import { isLinkDown } from '../../../device/link/direct';
import { readPatiently } from '../../../device/link/link';
import type { FieldValues } from '../../../device/link/plan';
import { type Target, takeTarget } from '../../../device/link/protocol';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { localValues } from '../../../device/settings/local/localSetting';
import type { Change, Changes } from '../../../device/settings/types';
import { i18nFormat } from '../../../i18n';
import { showToast } from '../../../ui/classic/Toast';
import { keepSessionFacts } from '../session';
import { tellError } from '../tellError';
import { type ReadValues, tellUnread, useDeviceRead } from '../useDeviceRead';
import { useLoading } from '../useLoading';
import { asRead, codesOf, messageOf, rowsOf, stepsOf, valuesToWrite } from './steps';

const WRITE_PATIENCE = 20_000;

/** Whether the device has taken all values. The session learns what it took, even when the page is left meanwhile. */
async function writeStep(target: Target, sn: string, values: FieldValues): Promise<boolean> {
  const { results } = await target.write(values);
  const taken = Object.entries(values).filter(([code]) => results[code] === 1);
  keepSessionFacts(sn, Object.fromEntries(taken));
  return taken.length === Object.keys(values).length;
}

/** The first set-up of a device, step by step. Each step is written before the next one opens. */
export function useQuickSetting({ navigation }: Pick<ScreenProps, 'navigation'>) {
  const [steps] = useState(() => stepsOf(connectedDevice()));
  const [index, setIndex] = useState(0);
  const [read, setRead] = useState<ReadValues>();
  const [changes, setChanges] = useState<Changes>({});
  const { isLoading, silence, readDevice } = useDeviceRead();
  const { isLoading: isSending, isLate, start, end } = useLoading(WRITE_PATIENCE);
  /** Counts the resets: with each the rows start anew, without what is being typed in them. */
  const [resets, setResets] = useState(0);
  const latest = useLatest();
  /** While a step is written it stays open, and as it was sent. */
  const isLocked = isSending || isLate;

  const step = steps[index];
  const isLast = index === steps.length - 1;
  const context = connectedDevice(read && localValues(read, connectedDevice()), { changes });
  const cards = rowsOf(step, context);
  const messages = Object.fromEntries(cards.flat().map((setting) => [setting.key, messageOf(setting, context)]));

  const readAll = useCallback(async () => {
    const device = connectedDevice();
    const values = await readDevice(['systemRatedPower', ...steps.flatMap((one) => codesOf(one, device))]);
    if (!values) return undefined;
    keepSessionFacts(device.sn, values);
    setRead(values);
    return values;
  }, [readDevice, steps]);
  useEffect(() => {
    readAll();
  }, [readAll]);

  /** Whoever has left the set-up meanwhile is not called back. */
  const finish = () => {
    if (navigation.isFocused()) navigation.popTo('directConnection', { screen: 'directConnection/setting' });
  };

  const change = useCallback((code: string, next: Change) => setChanges((now) => ({ ...now, [code]: next })), []);

  useReturnedValue<Record<string, Change | undefined>>(async (result) => {
    for (const [code, picked] of Object.entries(result)) {
      // The page of the work modes has written its choice.
      if (code !== 'workMode' && (picked?.value ?? '') !== '') change(code, picked as Change);
    }
    if (!result.workMode) return;
    // That page also hands back a choice that the device has refused.
    const held = await readAll();
    if (isLast && (!held || Number(held.workMode) === Number(result.workMode.value))) finish();
  });

  const forward = async () => {
    start();
    const target = takeTarget();
    const mayGoOn = watchSend(navigation);
    // A step writes all of its values, and others may have set some of them since they were read.
    // Who has left is told so before `latest`, which never settles once the page has closed.
    const answer = await latest(readPatiently(target.read, codesOf(step, context)).then((read) => mayGoOn() && read));
    if (!answer) return end();
    const { values: now, failure } = answer;
    if (failure && failure !== 'refused') {
      end();
      return tellUnread(failure);
    }
    const held = { ...read, ...now };
    const sent = connectedDevice(localValues(held, connectedDevice()), { changes });
    setRead(held);
    const rows = rowsOf(step, sent).flat();
    const isGone = cards.flat().some(({ key }) => !!changes[key] && !rows.some((row) => row.key === key));
    if (isGone || rows.some((setting) => messageOf(setting, sent))) {
      end();
      return tellError('paramsSetting.changedMeanwhile');
    }
    const values = valuesToWrite(step, sent, held);
    if (Object.keys(values).length === 0) end();
    else {
      const isWritten = await latest(writeStep(target, context.sn, values));
      if (isWritten && values.breakPoint) await latest(handleRTCSetting(target));
      end();
      if (!isWritten) {
        // A lost link has its own dialog, which the toast would cover.
        if (!isLinkDown()) showToast({ title: i18nFormat('directConnection.notSaved'), type: 'error', duration: 3000 });
        return readAll();
      }
      // Should the next read fail, going back must not write the old values again.
      setRead((now) => ({ ...now, ...asRead(values) }) as ReadValues);
    }
    setChanges({});
    if (!isLast) setIndex(index + 1);
    else showToast({ title: i18nFormat('setting.success'), type: 'success' });
    await readAll();
    if (isLast) finish();
  };

  return {
    steps,
    step,
    index,
    isLast,
    context,
    cards,
    messages,
    change,
    isLoading,
    /** There is nothing to show yet. */
    silence: read ? undefined : silence,
    isSending,
    isLocked,
    resets,
    canGoOn: !!read && !isSending && Object.values(messages).every((message) => !message),
    forward,
    back: () => setIndex(index - 1),
    skip: () => {
      // Whoever looks back must not take a choice that was never written for the device's.
      setChanges({});
      setIndex(index + 1);
    },
    refresh: async () => {
      if (isLocked) return;
      setResets(resets + 1);
      setChanges({});
      await readAll();
      if (isLast) finish();
    },
  };
}
