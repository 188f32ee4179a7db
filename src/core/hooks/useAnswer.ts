import { useState } from 'react';
import { userMap } from '../../base/perUser';
import { useLatest } from './useLatest';
import { usePolling } from './usePolling';

type Held<T> = { subject?: string; value?: T; hasFailed?: boolean; isKept?: boolean };

export type Answer<T> = {
  /** The last answer about the subject. A failure leaves it; another subject starts without one. */
  value?: T;
  /** The value is from an earlier visit to the page: nothing has come since. */
  isKept: boolean;
  hasFailed: boolean;
  /** There is no answer yet, and none has failed. */
  isWaiting: boolean;
  /** Asks out of turn. Settles when the call has ended, whatever became of it. */
  ask: () => Promise<void>;
};

type Options<T> = {
  /** How often, in milliseconds; 0 pauses. */
  every: number;
  /** Is told whether the question before has failed. */
  load: (hasFailed: boolean) => Promise<T | null | undefined>;
  /** Under this name the answer outlives the page, so that it is there at once when the page is opened again. */
  keepAs?: string;
};

/**
 * What the cloud says about a subject (a station, a period, a serial number), asked at once and then regularly while the page has
 * focus. An answer about another subject than the present one never shows, however late it comes. A reply without content is a failure.
 */
export function useAnswer<T>(subject: string | undefined, { every, load, keepAs }: Options<T>): Answer<T> {
  const latest = useLatest();
  const [held, setHeld] = useState<Held<T>>({});
  const { value, hasFailed = false, isKept = false } = held.subject === subject ? held : keptAnswer<T>(keepAs, subject);

  const ask = async () => {
    if (!subject) return;
    const answer = load(hasFailed);
    const fail = () => setHeld({ subject, value, isKept, hasFailed: true });
    const take = (given: T) => {
      if (keepAs) keep(`${keepAs} ${subject}`, given);
      setHeld({ subject, value: given });
    };
    latest(answer).then((given) => (given === null || given === undefined ? fail() : take(given)), fail);
    await answer.catch(() => {}); // the HTTP client has told the user
  };
  usePolling(ask, every, every > 0 && subject);

  return { value, isKept, hasFailed, isWaiting: !!subject && value === undefined && !hasFailed, ask };
}

const MOST_KEPT = 40;
const kept = userMap<string, unknown>();

function keep(name: string, value: unknown) {
  kept.delete(name);
  kept.set(name, value);
  if (kept.size > MOST_KEPT) kept.delete(kept.keys().next().value as string);
}

function keptAnswer<T>(keepAs: string | undefined, subject: string | undefined): Held<T> {
  const value = keepAs && subject ? kept.get(`${keepAs} ${subject}`) : undefined;
  return value === undefined ? {} : { value: value as T, isKept: true };
}
