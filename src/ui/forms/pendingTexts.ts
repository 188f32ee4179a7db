import { createContext, useContext, useEffect, useRef, useState } from 'react';

/**
 * Some fields hand on their text only when they lose the focus, and a tap on a button does not take it away. Before a
 * form checks its values it therefore takes over what is still being typed.
 */
function createPendingTexts() {
  const takers = new Set<() => void>();
  return {
    add(take: () => void) {
      takers.add(take);
      return () => {
        takers.delete(take);
      };
    },
    takeAll() {
      for (const take of [...takers]) take();
    },
  };
}

export const PendingTextsContext = createContext<ReturnType<typeof createPendingTexts> | null>(null);

/** For a form, or for a screen that places such fields itself: provide it, and call `takeAll` before reading the values. */
export function usePendingTexts() {
  const [pending] = useState(createPendingTexts);
  return pending;
}

/** For a field: `take` reports the typed text when it has not been reported yet. */
export function usePendingText(take: () => void) {
  const pending = useContext(PendingTextsContext);
  const latest = useRef(take);
  latest.current = take;
  useEffect(() => pending?.add(() => latest.current()), [pending]);
}
