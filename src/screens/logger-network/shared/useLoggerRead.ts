import { useCallback, useEffect, useRef, useState } from 'react';
import type { ReadResult } from '../../../device/link/link';
import { isUnanswered } from './loggerLink';

type Read = { values?: ReadResult['values']; hasFailed?: boolean };

/** Asks once, when the page opens. `values` comes whole or not at all; `onAnswer` is not called after the page has closed. */
export function useLoggerRead(ask: () => Promise<ReadResult>, onAnswer?: (values: ReadResult['values']) => void) {
  const [{ values, hasFailed = false }, setRead] = useState<Read>({});
  const asked = useRef({ ask, onAnswer });
  const turn = useRef(0);

  const read = useCallback(async () => {
    const own = ++turn.current;
    setRead({});
    const result = await asked.current.ask();
    if (own !== turn.current) return;
    if (isUnanswered(result)) return setRead({ hasFailed: true });
    setRead({ values: result.values });
    asked.current.onAnswer?.(result.values);
  }, []);

  useEffect(() => {
    read();
    return () => void turn.current++;
  }, [read]);

  return { values, hasFailed, isReading: !values && !hasFailed, retry: read };
}
