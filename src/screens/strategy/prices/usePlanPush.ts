import { useState } from 'react';
import { failureText } from '../../../core/cloud/failure';
import { useBusy } from '../../../core/hooks/useBusy';
import { awaitPlan } from '../../../device/link/relay/timeOfUse';
import { i18nFormat } from '../../../i18n';

/** `isSaved`: the cloud has taken the request, whatever became of the push. */
type Progress = { isOpen: boolean; isSaved?: boolean; succeeded?: boolean; errMsg?: string };

/** A request after which the cloud sends the device a new plan, followed until the device has taken it. */
export function usePlanPush(sn: string) {
  const [progress, setProgress] = useState<Progress>({ isOpen: false });
  const [loading, run] = useBusy();
  const tell = (news: Partial<Progress>) => setProgress((now) => ({ ...now, ...news }));
  const fail = (reason?: string) => tell({ errMsg: reason || i18nFormat('sendFail') });
  return {
    ...progress,
    loading,
    start: (request: () => Promise<unknown>) =>
      run(
        async () => {
          setProgress({ isOpen: true });
          if (!(await request())) return fail();
          tell({ isSaved: true });
          if ((await awaitPlan(sn)) === 'SUCCESS') tell({ succeeded: true });
          else fail();
        },
        (error) => fail(failureText(error)),
      ),
    close: () => tell({ isOpen: false }),
  };
}

export type PlanPush = ReturnType<typeof usePlanPush>;
