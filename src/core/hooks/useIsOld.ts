import { useEffect, useState } from 'react';

/** Whether a value has stood for so many milliseconds without another one taking its place. */
export function useIsOld(value: unknown, after: number): boolean {
  const [old, setOld] = useState<{ value: unknown }>();
  useEffect(() => {
    const timer = setTimeout(() => setOld({ value }), after);
    return () => clearTimeout(timer);
  }, [value, after]);
  return !!old && old.value === value;
}
