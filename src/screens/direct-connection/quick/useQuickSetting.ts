import { useCallback, useEffect, useState } from 'react';
import { directConnect } from '../../../base/records';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import { useLatest } from '../../../core/hooks/useLatest';
import { handleRTCSetting } from '../../../device/link/clock';
import { write } from '../../../device/link/protocol';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { localValues } from '../../../device/settings/local/localSetting';
import type { Change, Changes } from '../../../device/settings/types';
import { i18nFormat } from '../../../i18n';
import { showToast } from '../../../ui/classic/Toast';
import type { ScreenProps } from '../types';
import { type ReadValues, useDeviceRead } from '../useDeviceRead';
import { useLoading } from '../useLoading';
import { asRead, codesOf, messageOf, rowsOf, stepsOf, valuesToWrite } from './steps';

const WRITE_PATIENCE = 20_000;

/** The first set-up of a device, step by step. Each step is written before the next one opens. */
export function useQuickSetting({ navigation }: Pick<ScreenProps, 'navigation'>) {
  const [steps] = useState(() => stepsOf(connectedDevice()));
  const [index, setIndex] = useState(0);
  const [read, setRead] = useState<ReadValues>();
  const [changes, setChanges] = useState<Changes>({});
  const { isLoading, silence, readDevice } = useDeviceRead();
  const { isLoading: isSending, start, end } = useLoading(WRITE_PATIENCE);
  const latest = useLatest();

  const step = steps[index];
  const isLast = index === steps.length - 1;
  const context = connectedDevice(read && localValues(read, connectedDevice()), { changes });
  const cards = rowsOf(step, context);
  const messages = Object.fromEntries(cards.flat().map((setting) => [setting.key, messageOf(setting, context)]));

  const readAll = useCallback(async () => {
    const device = connectedDevice();
    const values = await readDevice(['systemRatedPower', ...steps.flatMap((one) => codesOf(one, device))]);
    if (!values) return;
    if (typeof values.antiRefluxState === 'number') directConnect.antiRefluxState = values.antiRefluxState;
    setRead(values);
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
    await readAll();
    if (isLast) finish();
  });

  const forward = async () => {
    const values = valuesToWrite(step, context, read ?? {});
    if (Object.keys(values).length > 0) {
      start();
      const { results } = await latest(write(values));
      const isWritten = Object.keys(values).every((code) => results[code] === 1);
      if (isWritten && values.breakPoint) await latest(handleRTCSetting());
      end();
      if (!isWritten) {
        showToast({ title: i18nFormat('directConnection.notSaved'), type: 'error', duration: 3000 });
        return readAll();
      }
      // Should the next read fail, going back must not write the old values again.
      setRead((now) => ({ ...now, ...asRead(values) }) as ReadValues);
    }
    const written = codesOf(step, context);
    setChanges((now) => Object.fromEntries(Object.entries(now).filter(([code]) => !written.includes(code))));
    if (!isLast) setIndex(index + 1);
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
    canGoOn: !!read && !isSending && Object.values(messages).every((message) => !message),
    forward,
    back: () => setIndex(index - 1),
    skip: () => setIndex(index + 1),
    refresh: async () => {
      setChanges({});
      await readAll();
      if (isLast) finish();
    },
  };
}
