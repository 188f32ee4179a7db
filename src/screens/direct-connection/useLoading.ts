import { useCallback, useEffect, useRef, useState } from 'react';

const PATIENCE = 10_000;

/** A sign that is on from `start` to `end`, and never longer than ten seconds: no device can lock a page. */
export function useLoading(patience = PATIENCE) {
  const [isLoading, setLoading] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const end = useCallback(() => {
    clearTimeout(timer.current);
    setLoading(false);
  }, []);
  const start = useCallback(() => {
    clearTimeout(timer.current);
    setLoading(true);
    timer.current = setTimeout(() => setLoading(false), patience);
  }, [patience]);
  useEffect(() => () => clearTimeout(timer.current), []);
  return { isLoading, start, end };
}
