import { useRef, useState } from 'react';
import { watchSession } from '../../../base/perUser';
import { failureText } from '../../../core/cloud/failure';
import { useBusy } from '../../../core/hooks/useBusy';
import { awaitPlan } from '../../../device/link/relay/timeOfUse';
import { i18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';

/** `isSaved`: the cloud has taken the request, whatever became of the push. */
type Progress = { isOpen: boolean; isSaved?: boolean; succeeded?: boolean; errMsg?: string };

/**
 * A request after which the cloud sends the device a new plan, followed until the device has taken it.
 * Once its sheet has been closed, a toast tells the outcome.
 */
export function usePlanPush(sn: string, onEnd?: (progress: Progress) => void) {
  const toast = useToast();
  const [progress, setProgress] = useState<Progress>({ isOpen: false });
  const latest = useRef(progress);
  const [loading, run] = useBusy();
  const show = (next: Progress) => {
    latest.current = next;
    setProgress(next);
  };
  const tell = (news: Partial<Progress>) => show({ ...latest.current, ...news });

  function start(request: () => Promise<unknown>) {
    const lasts = watchSession();
    const end = (succeeded: boolean, reason?: string) => {
      if (!lasts()) return;
      const errMsg = succeeded ? '' : reason || i18nFormat('sendFail');
      tell({ succeeded, errMsg });
      if (!latest.current.isOpen) toast(errMsg || i18nFormat('operate.success'), succeeded ? 'success' : 'error');
      onEnd?.(latest.current);
    };
    return run(
      async () => {
        show({ isOpen: true });
        if (!(await request())) return end(false);
        tell({ isSaved: true });
        end((await awaitPlan(sn)) === 'SUCCESS');
      },
      (error) => end(false, failureText(error)),
    );
  }

  return { ...progress, loading, start, close: () => tell({ isOpen: false }) };
}

export type PlanPush = ReturnType<typeof usePlanPush>;
