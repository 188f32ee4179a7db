import { useEffect, useRef } from 'react';

/**
 * Some fields report their text only on blur, and on a phone a tap on a button does not blur them. So buttons and forms first
 * take over what is being typed. One list serves the whole app: only the focused field can hold an unreported text.
 */
const fields = new Set<{ current: () => boolean }>();

/** Makes the field that is being typed in report its text. True when there was one. */
export const takePendingTexts = () => [...fields].filter((take) => take.current()).length > 0;

/** For a field: `take` reports a text that was typed and not reported yet, and returns whether there was one. */
export function usePendingText(take: () => boolean) {
  const latest = useRef(take);
  latest.current = take;
  useEffect(() => {
    fields.add(latest);
    return () => void fields.delete(latest);
  }, []);
}
