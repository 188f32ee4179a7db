import { useCallback, useEffect, useRef, useState } from 'react';

const PATIENCE = 10_000;

/**
 * A sign that is on from `start` to `end`, and never longer than ten seconds: no device can lock a page. What then still has not ended
 * is late.
 */
export function useLoading(patience = PATIENCE) {
  const [state, setState] = useState<'still' | 'loading' | 'late'>('still');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const end = useCallback(() => {
    clearTimeout(timer.current);
    setState('still');
  }, []);
  const start = useCallback(() => {
    clearTimeout(timer.current);
    setState('loading');
    timer.current = setTimeout(() => setState('late'), patience);
  }, [patience]);
  useEffect(() => () => clearTimeout(timer.current), []);
  return { isLoading: state === 'loading', isLate: state === 'late', start, end };
}
