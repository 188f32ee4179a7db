import { useRef, useState } from 'react';

/**
 * Runs one piece of work at a time: a tap during it does nothing, and the page is usable again however it ends.
 * A failure is not passed on, since the HTTP client has told the user already; `whenFailed` is for what is still to say.
 */
export function useBusy() {
  const [isBusy, setBusy] = useState(false);
  const running = useRef(false);
  const run = async (work: () => Promise<unknown>, whenFailed?: (error: unknown) => void) => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    try {
      await work();
    } catch (error) {
      whenFailed?.(error);
    } finally {
      running.current = false;
      setBusy(false);
    }
  };
  return [isBusy, run] as const;
}
