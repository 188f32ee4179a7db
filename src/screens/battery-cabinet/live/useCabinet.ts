import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { BatteryCabinetApi } from '../../../core/cloud/batteryCabinetApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { chargeStatusOf, emptyMinute, type LiveLine, POLL_INTERVAL, placePoint, powerOf } from './liveLine';

/** A cabinet's overview, and its power as it is polled while the page has focus. */
export function useCabinet(sn: string) {
  const overview = useAnswer(sn, { load: BatteryCabinetApi.getBatteryCabinetOverview });
  const status = chargeStatusOf(overview.value, sn);
  const { value: live } = useAnswer(!!overview.value && sn, {
    every: POLL_INTERVAL,
    // A refusal that lasts is told once.
    async load(_, { hadFailed }) {
      const reply = await BatteryCabinetApi.batteryCurrentPower(sn, hadFailed);
      return reply && { ...reply, time: Date.now() };
    },
  });
  const power = powerOf(live, status);

  const [drawn, setDrawn] = useState<{ line?: LiveLine; upTo?: typeof live }>({});
  const text = status === 'charging' ? live?.chargingPowerStr : live?.dischargingPowerStr;
  if (drawn.upTo !== live) setDrawn({ upTo: live, line: live && placePoint(drawn.line, { time: live.time, value: power, text }) });
  // The time away is not measured, so the line is emptied. It goes on filling where it was.
  useFocusEffect(
    useCallback(() => setDrawn(({ upTo, line }) => ({ upTo, line: line && { ...line, points: emptyMinute(Date.now()) } })), []),
  );

  return { overview, status, live, power, line: drawn.line };
}

export type Cabinet = ReturnType<typeof useCabinet>;
