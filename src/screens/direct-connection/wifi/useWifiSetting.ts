import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { onEvent } from '../../../base/events';
import type { RouteResults } from '../../../base/routes';
import { StorageUtils } from '../../../base/storage';
import { isGiven } from '../../../base/values';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import { registerText } from '../../../device/identity/communicationModule';
import { directConnect } from '../../../device/link/connection';
import { heldName } from '../../../device/link/networkName';
import { takeTarget } from '../../../device/link/protocol';
import { dropTcp } from '../../../device/link/tcp';
import type { SendResult } from '../../../device/send/types';
import { type Ask, type ReadValues, useDeviceRead } from '../useDeviceRead';
import { doubtAbout, isSettled, keepDoubt } from './startDoubt';
import { type WifiDraft, wifiForm, withNetwork } from './wifiForm';

/** So long the module gets to join before it is asked how it went. */
const STATUS_AFTER = 5000;

interface Visit {
  hasFocus: boolean;
  timer?: ReturnType<typeof setTimeout>;
  /** What the module has last reported, and the network that this was about. */
  state?: ReadValues[string];
  former?: Network;
}

type Network = { name: string; password: string };
const networkOf = (values: ReadValues = {}): Network => ({
  name: registerText(values.wifiName),
  password: registerText(values.wifiPassword),
});
const isSame = (one: Network | undefined, other: Network) => one?.name === other.name && one.password === other.password;

/** Texts as the module reads them, up to the first zero; beside the name its bytes, where the text would not give them back. */
const ask: Ask = async (fields) => {
  const target = takeTarget();
  const { values, failure } = await target.read(fields);
  // Who is silent now would only be waited for twice.
  if (failure && failure !== 'refused') return { values, failure };
  const register = await target.readBytes('wifiName');
  if (typeof register === 'string' && register !== 'refused') return { values: {}, failure: register };
  const { name = null, bytes = null } = typeof register === 'string' ? {} : heldName(register);
  const password = isGiven(values.wifiPassword) ? registerText(String(values.wifiPassword).split('\0', 1)[0]) : null;
  return { values: { ...values, wifiName: name, wifiNameBytes: bytes, wifiPassword: password }, failure };
};

export function useWifiSetting() {
  const { isLoading, silence, readDevice } = useDeviceRead();
  const [held, setHeld] = useState<ReadValues>();
  const [draft, setDraft] = useState<WifiDraft>({});
  const [isSending, setSending] = useState(false);
  const [sn] = useState(directConnect.sn);
  const [isUntried, setUntried] = useState(false);
  const form = wifiForm(held, draft, isUntried);
  const visit = useRef<Visit>({ hasFocus: false }).current;

  const read = useCallback(
    async (inSilence = false) => {
      const values = await readDevice(['wifiPassword', 'wifiState'], { inSilence, ask });
      if (!values) return undefined;
      const { wifiName, wifiNameBytes, wifiPassword, wifiState } = values;
      StorageUtils.add('wlanWifiRecent', { wifiName: registerText(wifiName), wifiState });
      const doubt = await doubtAbout(sn);
      const isInDoubt = !!doubt && !isSettled(doubt, values) && !isSame(visit.former, networkOf(values));
      // What was in process has become something else by itself: from now on that is the state of before.
      await keepDoubt(sn, isInDoubt ? { ...doubt, state: wifiState ?? doubt.state } : undefined);
      visit.state = wifiState;
      setUntried(isInDoubt);
      setHeld({ wifiName, wifiNameBytes, wifiPassword, wifiState: isInDoubt ? null : wifiState });
      return values;
    },
    [readDevice, visit, sn],
  );
  const refresh = useCallback(() => {
    clearTimeout(visit.timer);
    setDraft({});
    read();
  }, [read, visit]);
  useEffect(refresh, [refresh]);

  // A module that changes its network leaves a dead socket behind. The next read opens a new one.
  useEffect(() => {
    if (silence && directConnect.isTcp) dropTcp();
  }, [silence]);

  useFocusEffect(
    useCallback(() => {
      visit.hasFocus = true;
      const stopListening = onEvent('reconnect', (isBack) => isBack && refresh());
      return () => {
        visit.hasFocus = false;
        clearTimeout(visit.timer);
        stopListening();
      };
    }, [refresh, visit]),
  );

  useReturnedValue<RouteResults['directConnection/paramSetting/pageList']>(({ wifiName, opType }) => {
    if (!wifiName || !held) return;
    const picked = withNetwork(held, { name: String(wifiName.value), bytes: wifiName.bytes }, wifiName.wifiPassword);
    setDraft(picked);
    // A network that was typed with its password leaves nothing to ask.
    if (opType && wifiForm(held, picked).canSend) setSending(true);
  });

  async function closeSheet({ failedKeyList, resultMap }: SendResult) {
    setSending(false);
    const isConfirmed = resultMap.startNetwork === 1;
    const former = networkOf(held);
    const known = await doubtAbout(sn);
    if (isConfirmed) {
      // What the module has reported is about the former network.
      visit.state = undefined;
      await keepDoubt(sn);
    } else if (!known && !isSame(former, form)) {
      visit.former = former;
      await keepDoubt(sn, { state: visit.state });
    }
    setHeld((now) => ({ ...now, wifiState: null }));
    if (failedKeyList.length === 0) {
      setHeld({ wifiName: form.name, wifiNameBytes: form.network.bytes ?? null, wifiPassword: form.password, wifiState: null });
      setDraft({});
    }
    clearTimeout(visit.timer);
    if ((await read(true)) && visit.hasFocus) visit.timer = setTimeout(() => read(true), STATUS_AFTER);
  }

  return {
    held,
    form,
    isLoading,
    silence,
    refresh,
    typePassword: (password: string) => setDraft((before) => ({ ...before, password })),
    isSending,
    confirm: () => setSending(true),
    closeSheet,
  };
}
