import { useEffect, useRef } from 'react';
import { isBug, showUnexpected } from '../../core/hooks/unexpected';
import { type Clock, createRun } from './run';

/** One run at a time. The next run, its own end, another device or leaving the page stops its timers and drops its late replies. */
export function useRun(sn: string) {
  const current = useRef<ReturnType<typeof createRun>>(undefined);
  const stop = () => {
    current.current?.stop();
    current.current = undefined;
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: a run belongs to its device
  useEffect(() => stop, [sn]);

  return {
    isRunning: () => !!current.current,
    /** The HTTP client has toasted a failed request; `whenFailed` puts the page back. */
    async start(work: (clock: Clock) => Promise<unknown>, whenFailed?: (error: unknown) => void) {
      stop();
      const run = createRun();
      current.current = run;
      try {
        await work(run);
      } catch (error) {
        if (isBug(error)) showUnexpected(error);
        whenFailed?.(error);
      }
      if (current.current === run) stop();
    },
  };
}
