import { useEffect, useRef } from 'react';
import { useAnswer } from '../../core/hooks/useAnswer';

/** Totals, statistics and chart come equally often, so that the page agrees with itself. */
const EVERY_MS = 30_000;
/** Two polls may be late or lost. */
const MOST_BEHIND_MS = 3 * EVERY_MS;

type Options<T> = {
  load: () => Promise<T | null | undefined>;
  keepAs: string;
  /** When the live values on screen arrived. */
  liveAt: number | undefined;
  /** No polls; another subject is still fetched. */
  isPaused?: boolean;
};

/** A reply with the times of its request and its arrival. */
export async function stamped<T>(reply: Promise<T | null | undefined>) {
  const askedAt = Date.now();
  const value = await reply;
  return value === null || value === undefined ? null : { value, askedAt, at: Date.now() };
}

/**
 * Polls figures that stand beside the live values, under their "Last updated". Those that have fallen far behind them, cached from an
 * earlier visit or left over by a failing call, are not shown, and asked for at once. Without a network nothing moves on, and the page
 * keeps all it has.
 */
export function useFigures<T>(subject: string | undefined, { load, keepAs, liveAt, isPaused = false }: Options<T>) {
  const pending = useRef(0);
  const answer = useAnswer(subject, {
    every: isPaused ? 0 : EVERY_MS,
    keepAs,
    load: () => {
      pending.current++;
      return stamped(load()).finally(() => pending.current--);
    },
  });
  const lag = answer.value ? (liveAt ?? Date.now()) - answer.value.at : 0;
  const isBehind = !isPaused && lag > MOST_BEHIND_MS;
  const { ask } = answer;
  useEffect(() => {
    if (isBehind && !pending.current) ask();
  }, [isBehind, ask]);
  return {
    value: isBehind ? undefined : answer.value?.value,
    isWaiting: answer.isWaiting || (isBehind && !answer.hasFailed),
    hasFailed: answer.hasFailed,
    ask,
  };
}
