import { useEffect, useState } from 'react';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { ChargeMode, modeOfCard } from '../model';
import type { Charger } from '../useCharger';

const LONGEST_WAIT = 14_000;

/** The mode that the controls show, and start, stop and reservation. A choice and a wait both last until the charger's state or mode changes. */
export function useChargeActions({ sn, value, isLocked, ask }: Charger) {
  const serverMode = value?.csRunControlModelEnum || 'FAST_CHARGE';
  const key = `${sn} ${value?.chargerStatus} ${serverMode}`;
  const [held, setHeld] = useState<{ key: string; chosen?: string; isWaiting?: boolean }>({ key });
  if (held.key !== key) setHeld({ key });
  const { chosen: mode = serverMode, isWaiting = false } = held;

  const actions = useHandlers({
    choose: (chosen: string) => setHeld((now) => ({ ...now, chosen })),
    start: (wanted: string) =>
      send(() => DeviceApi.requestChargingStart({ chargerSN: sn, runControlModelEnum: modeOfCard(ChargeMode[wanted]) })),
    stop: () => send(() => DeviceApi.requestChargingStop({ sn })),
    reserve: () => send(() => DeviceApi.requestChargingSchedule(sn)),
  });

  // No lock on the request: a start that hangs must not keep the user from stopping. The mask takes the second tap.
  async function send(request: () => Promise<unknown>): Promise<void> {
    if (isLocked || isWaiting) return;
    setHeld((now) => ({ ...now, isWaiting: true }));
    await request().then(ask, () => setHeld((now) => ({ ...now, isWaiting: false })));
  }

  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setHeld((now) => ({ ...now, isWaiting: false })), LONGEST_WAIT);
    return () => clearTimeout(timer);
  }, [isWaiting]);

  return { mode, serverMode, isWaiting, ...actions };
}

export type ChargeActions = ReturnType<typeof useChargeActions>;
