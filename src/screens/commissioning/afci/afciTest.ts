import type { AfciCheckResult, CommissioningTestApi } from '../../../core/cloud/commissioningApi';
import type { Clock } from '../run';

const POLLS = 12;
const POLL_MS = 10_000;
const GUARD_MS = 130_000;

export const afciVerdicts = {
  Success: { icon: 'icon_app_success_22', color: '#61AC62', text: 'afci.rightRes' },
  Abnormal: { icon: 'icon_app_typeInfo', color: '#DA914E', text: 'afci.failRes' },
  Failed: { icon: 'icon_app_clear', color: '#DA4E51', text: 'afci.wrongRes' },
};

export type AfciOutcome = { result: keyof typeof afciVerdicts; mppts: { number: string; isNormal: boolean }[] };

function outcomeOf(reply: AfciCheckResult | null): AfciOutcome | undefined {
  const result = reply?.result;
  if (!reply || (result !== 'Success' && result !== 'Abnormal' && result !== 'Failed')) return undefined;
  // An input without a value has not been tested.
  const mppts = Object.entries(result === 'Failed' ? {} : reply).flatMap(([name, value]) => {
    const number = /mppt(\d+)/.exec(name)?.[1];
    return number && (value ?? '') !== '' ? [{ number, isNormal: String(value) === '0' }] : [];
  });
  return { result: mppts.every(({ isNormal }) => isNormal) ? result : 'Abnormal', mppts };
}

/** Rejects when a call does. A device that gives no verdict in time has failed. */
export async function runAfciTest(sn: string, api: Pick<typeof CommissioningTestApi, 'startAfciCheck' | 'getAfciCheckRes'>, clock: Clock) {
  await clock.wait(api.startAfciCheck(sn));
  const ask = async () => outcomeOf(await clock.wait(api.getAfciCheckRes(sn)));
  // A phone that has slept wakes with its time over, and with a device that has long answered.
  const guard = clock.sleep(GUARD_MS).then(async (): Promise<AfciOutcome> => (await ask()) ?? { result: 'Failed', mppts: [] });
  const poll = async () => {
    for (let count = 0; count < POLLS; count++) {
      const outcome = await ask();
      if (outcome) return outcome;
      await clock.sleep(POLL_MS);
    }
    return guard;
  };
  return Promise.race([poll(), guard]);
}
