import { useRef, useState } from 'react';
import { CommissioningTestApi } from '../../../core/cloud/commissioningApi';
import { deviceStatusMap } from '../../../core/options/tables';
import { i18nFormat } from '../../../i18n';
import type { Clock } from '../run';
import { useRun } from '../useRun';
import { type MeterOutcome, pollMeterCheck, preChecks, runMeterCheck, type ShownPhases, TIMED_OUT } from './meterCheck';

const SECONDS = 120;

type State =
  { status: 'idle' | 'failed' | 'timedOut' } | { status: 'testing'; secondsLeft: number } | { status: 'shown'; outcome: MeterOutcome };

/** The check under its countdown, for the automatic screen and for the result screen. */
export function useMeterCheck(sn: string, shown: ShownPhases) {
  const run = useRun(sn);
  const [state, setState] = useState<State>({ status: 'idle' });
  const hasStarted = useRef(false);

  async function countDown(clock: Clock): Promise<State> {
    for (let secondsLeft = SECONDS; secondsLeft > 0; secondsLeft--) {
      setState({ status: 'testing', secondsLeft });
      await clock.sleep(1000);
    }
    return { status: 'timedOut' };
  }
  const begin = (check: typeof runMeterCheck) => {
    if (run.isRunning()) return;
    run.start(
      async (clock) => {
        const checked = check(sn, shown, CommissioningTestApi, clock, () => {
          hasStarted.current = true;
        }).then((outcome): State => (outcome ? { status: 'shown', outcome } : { status: 'failed' }));
        setState(await Promise.race([checked, countDown(clock)]));
      },
      () => setState({ status: 'failed' }),
    );
  };
  const start = () => {
    if (!run.isRunning()) hasStarted.current = false;
    begin(runMeterCheck);
  };

  return {
    state,
    start,
    /** Until the cloud has started this check, the result that it holds is that of an earlier one. */
    keepWaiting: () => (hasStarted.current ? begin(pollMeterCheck) : start()),
    /** Ends only the waiting: nothing is sent to the device. */
    giveUp: () => setState({ status: 'shown', outcome: TIMED_OUT }),
  };
}

/** Runs one pre-check. Gives why it was refused, or "" when it has passed. */
export async function preCheck(sn: string, index: number, clock: Clock) {
  const status = await clock.wait(CommissioningTestApi.getInerterBMSMeterStatus({ sn }));
  const statusText = deviceStatusMap()[Number(status.deviceStatus ?? Number.NaN)]?.name ?? '--';
  return preChecks[index].passes(status) ? '' : i18nFormat(preChecks[index].texts.error, { statusText });
}
