import { useEffect, useState } from 'react';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { ChargeMode, displayState, modeOfCard } from '../model';
import type { Charger } from '../useCharger';

const LONGEST_WAIT = 14_000;

/**
 * The mode that the controls show, and start, stop and reservation. A choice lasts until the charger's state or mode changes; a wait until its
 * state does, as the cloud knows a new mode before the charger has begun.
 */
export function useChargeActions({ sn, value, isLocked, ask }: Charger) {
  const serverMode = value?.csRunControlModelEnum || 'FAST_CHARGE';
  const key = `${sn} ${value?.chargerStatus} ${serverMode}`;
  const [choice, setChoice] = useState<{ key: string; mode?: string }>({ key });
  if (choice.key !== key) setChoice({ key });
  const { mode = serverMode } = choice;
  const state = `${sn} ${value && displayState(value)}`;
  const [wait, setWait] = useState({ state, isOn: false });
  if (wait.state !== state) setWait({ state, isOn: false });
  const isWaiting = wait.isOn;

  const actions = useHandlers({
    choose: (mode: string) => setChoice((now) => ({ ...now, mode })),
    start: (wanted: string) =>
      send(() => DeviceApi.requestChargingStart({ chargerSN: sn, runControlModelEnum: modeOfCard(ChargeMode[wanted]) })),
    stop: () => send(() => DeviceApi.requestChargingStop({ sn })),
    reserve: () => send(() => DeviceApi.requestChargingSchedule(sn)),
  });

  // No lock on the request: a start that hangs must not keep the user from stopping. The mask takes the second tap.
  async function send(request: () => Promise<unknown>): Promise<void> {
    if (isLocked || isWaiting) return;
    setWait({ state, isOn: true });
    await request().then(ask, () => setWait((now) => ({ ...now, isOn: false })));
  }

  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setWait((now) => ({ ...now, isOn: false })), LONGEST_WAIT);
    return () => clearTimeout(timer);
  }, [isWaiting]);

  return { mode, serverMode, isWaiting, ...actions };
}

export type ChargeActions = ReturnType<typeof useChargeActions>;
