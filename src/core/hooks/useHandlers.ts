import { useRef, useState } from 'react';

// biome-ignore lint/suspicious/noExplicitAny: handlers are as different as what they handle
type Handlers = Record<string, (...given: any[]) => unknown>;

/** Stable functions that always call their latest version, so that memoised children and effects do not run again. */
export function useHandlers<T extends Handlers>(handlers: T): T {
  const newest = useRef(handlers);
  newest.current = handlers;
  const [stable] = useState(
    () => Object.fromEntries(Object.keys(handlers).map((name) => [name, (...given: unknown[]) => newest.current[name](...given)])) as T,
  );
  return stable;
}
