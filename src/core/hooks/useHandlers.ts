import { useRef, useState } from 'react';

// biome-ignore lint/suspicious/noExplicitAny: handlers are as different as what they handle
type Handlers = Record<string, (...given: any[]) => unknown>;

/** The same functions as long as the component lives, each doing what its newest version does: what gets them is not drawn anew. */
export function useHandlers<T extends Handlers>(handlers: T): T {
  const newest = useRef(handlers);
  newest.current = handlers;
  const [stable] = useState(
    () => Object.fromEntries(Object.keys(handlers).map((name) => [name, (...given: unknown[]) => newest.current[name](...given)])) as T,
  );
  return stable;
}
