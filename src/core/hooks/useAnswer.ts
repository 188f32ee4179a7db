import { useState } from 'react';
import { useLatest } from './useLatest';
import { usePolling } from './usePolling';

type Held<T> = { subject?: string; value?: T; hasFailed?: boolean };

export type Answer<T> = {
  /** The last answer about the subject. A failure leaves it; another subject starts without one. */
  value?: T;
  hasFailed: boolean;
  /** There is no answer yet, and none has failed. */
  isWaiting: boolean;
  /** Asks out of turn. Settles when the call has ended, whatever became of it. */
  ask: () => Promise<void>;
};

/**
 * What the cloud says about a subject (a station, a period, a serial number), asked while the page has focus, at once and then every
 * so many milliseconds; 0 pauses. An answer about another subject than the present one never shows, however late it comes. A reply
 * without content is a failure. `load` is told whether the question before has failed.
 */
export function useAnswer<T>(
  subject: string | undefined,
  load: (hasFailed: boolean) => Promise<T | null | undefined>,
  every: number,
): Answer<T> {
  const latest = useLatest();
  const [held, setHeld] = useState<Held<T>>({});
  const { value, hasFailed = false } = held.subject === subject ? held : ({} as Held<T>);

  const ask = async () => {
    if (!subject) return;
    const answer = load(hasFailed);
    const fail = () => setHeld((before) => ({ value: before.subject === subject ? before.value : undefined, subject, hasFailed: true }));
    latest(answer).then((given) => (given === null || given === undefined ? fail() : setHeld({ subject, value: given })), fail);
    await answer.catch(() => {}); // the HTTP client has told the user
  };
  usePolling(ask, every, every > 0 && subject);

  return { value, hasFailed, isWaiting: !!subject && value === undefined && !hasFailed, ask };
}
