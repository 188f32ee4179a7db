import { useCallback, useEffect, useRef, useState } from 'react';
import type { LinkFailure } from '../../../device/link/line';
import { isUnanswered } from './loggerLink';

type Answer<Values> = { values: Values; failure?: LinkFailure };

/** Asks once, when the page opens. `values` comes whole or not at all; `onAnswer` is not called after the page has closed. */
export function useLoggerRead<Values>(ask: () => Promise<Answer<Values>>, onAnswer?: (values: Values) => void) {
  const [{ values, hasFailed = false }, setRead] = useState<{ values?: Values; hasFailed?: boolean }>({});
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
