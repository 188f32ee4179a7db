import { NavigationContext } from '@react-navigation/native';
import { useContext, useRef, useState } from 'react';
import { hideDoubt, tellFailuresAgain } from '../cloud/http';
import { isBug, showUnexpected } from './unexpected';
import { endWatches, hideNotSent } from './watchSend';

/**
 * Runs one task at a time: a tap during it does nothing, and the page is usable again however it ends. `run` never rejects.
 * The HTTP client has toasted a failed request already, even if it told the same of a poll a moment ago; `whenFailed` is for what is left
 * to do. A bug never gets there: it is reported.
 */
export function useBusy() {
  const [isBusy, setBusy] = useState(false);
  const running = useRef(false);
  const page = useContext(NavigationContext);
  const run = async (work: () => Promise<unknown>, whenFailed?: (error: unknown) => void) => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    tellFailuresAgain();
    hideNotSent();
    hideDoubt();
    try {
      await work();
    } catch (error) {
      if (whenFailed && !isBug(error)) whenFailed(error);
      else showUnexpected(error);
    } finally {
      endWatches(page);
      running.current = false;
      setBusy(false);
    }
  };
  return [isBusy, run] as const;
}
