import { useEffect, useState } from 'react';

/** Whether the value has not changed for `after` milliseconds. */
export function useIsOld(value: unknown, after: number): boolean {
  const [old, setOld] = useState<{ value: unknown }>();
  useEffect(() => {
    const timer = setTimeout(() => setOld({ value }), after);
    return () => clearTimeout(timer);
  }, [value, after]);
  return !!old && old.value === value;
}
