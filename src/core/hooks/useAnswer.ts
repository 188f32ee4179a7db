import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { onEvent } from '../../base/events';
import { userMap } from '../../base/perUser';
import { reportError } from '../../base/reportError';
import { failureOf } from '../cloud/failure';
import { tellEmptyReply, tellFailuresAgain } from '../cloud/http';
import { type Given, type Subject, subjectKey } from './subject';
import { isBug } from './unexpected';
import { useHandlers } from './useHandlers';
import { useLatest } from './useLatest';
import { usePolling } from './usePolling';

/** What `Page`, `Loaded` and `PagedList` need to render a fetch as failed, loading or content. */
export type Loadable<T> = {
  /** The last reply about the subject. A failure leaves it; another subject starts without one. */
  value?: T;
  /** The last fetch failed. */
  hasFailed: boolean;
  /** There is no value yet, and no fetch has failed. */
  isWaiting: boolean;
  /** A fetch that the user asked for is under way. */
  isRefreshing: boolean;
  /** Fetches because the user asks (pull to refresh, "try again"): a failure is always toasted. Never rejects. */
  refresh: () => Promise<void>;
};

export type Answer<T> = Loadable<T> & {
  /** The value is cached from an earlier visit to the page: no reply has come since. */
  isKept: boolean;
  /** Fetches in the background, for example after a write. Never rejects. */
  ask: () => Promise<void>;
  /** Shows what a write has just stored, and drops the fetch under way. Does nothing once the subject has changed. */
  set: (value: T) => void;
};

export type AnswerOptions<T, S extends Subject> = {
  /** Null or undefined is a failure: where the cloud means "none" by it, return `reply ?? []`. */
  load: (subject: Given<S>, context: { hadFailed: boolean }) => Promise<T | null | undefined>;
  /** Polls at this interval, in milliseconds, while the page has focus. Without it, or with 0, each subject is fetched once. */
  every?: number;
  /** Fetches again whenever the user comes back to the page, also from another app. Polling always does. */
  onFocus?: boolean;
  /**
   * After a change whose answer got lost, the page in front fetches again at once, and a page beneath when the user comes back to it. Not
   * while this holds: a new reply would cost the user a place or a choice.
   */
  isHeld?: () => boolean;
  /** Keeps the value but fetches nothing. */
  isPaused?: boolean;
  /** Caches the value under this name, so that it shows at once when the page is opened again. */
  keepAs?: string;
};

type Held<T> = { key?: string; value?: T; hasFailed?: boolean; isKept?: boolean; isRefreshing?: boolean };

/** Fetches something about a subject (a station, a period, a device). A reply about another subject never shows, however late it comes. */
export function useAnswer<T, S extends Subject = Subject>(subject: S, options: AnswerOptions<T, S>): Answer<T> {
  const { load, every = 0, onFocus = false, isPaused = false, keepAs, isHeld } = options;
  const key = subjectKey(subject);
  const latest = useLatest();
  const [held, setHeld] = useState<Held<T>>(() => cached(keepAs, key));
  const shown = held.key === key ? held : cached<T>(keepAs, key);
  if (shown !== held) setHeld(shown);
  const { value, hasFailed = false, isKept = false, isRefreshing = false } = shown;

  const update = (change: Held<T>) => setHeld((now) => (now.key === key ? { ...now, ...change } : now));
  // After a change in doubt, what the cloud refuses to show is most likely gone.
  const isInDoubt = useRef(false);
  const take = (reply: T) => {
    isInDoubt.current = false;
    if (keepAs) cache(`${keepAs} ${key}`, reply);
    update({ value: reply, hasFailed: false, isKept: false, isRefreshing: false });
  };
  const fail = (error?: unknown) => {
    const isGone = isInDoubt.current && error !== undefined && failureOf(error).failure === 'refused';
    update({ hasFailed: true, isRefreshing: false, ...(isGone && { value: undefined }) });
  };

  const fetch = async (hadFailed: boolean) => {
    if (key === undefined) return;
    const request = (async () => load(subject as Given<S>, { hadFailed }))();
    latest(request).then((reply) => {
      if (reply !== null && reply !== undefined) return take(reply);
      if (!hadFailed) tellEmptyReply();
      fail();
    }, fail);
    await request.catch((error) => isBug(error) && reportError(error));
  };

  // Stable, and always about the current subject, even when called from an older closure.
  const navigation = useNavigation();
  const { ask, refresh, setFor, lookAgain, comeBack } = useHandlers({
    ask: () => fetch(hasFailed),
    refresh() {
      tellFailuresAgain();
      if (key !== undefined) update({ isRefreshing: true });
      return fetch(false);
    },
    setFor(about: string | undefined, stored: T) {
      if (about !== key) return;
      latest.drop();
      take(stored);
    },
    lookAgain() {
      if (isPaused || isHeld?.()) return;
      isInDoubt.current = true;
      if (navigation.isFocused()) ask();
      else fetched.current = undefined;
    },
    comeBack() {
      if (every > 0 || isPaused || isHeld?.() || !navigation.isFocused()) return;
      if (onFocus || value === undefined || isKept) ask();
    },
  });
  const set = useCallback((stored: T) => setFor(key, stored), [setFor, key]);

  usePolling(ask, every, every > 0 && !isPaused && key);
  const fetched = useRef<string>(undefined);
  if (fetched.current !== key) fetched.current = undefined;
  useFocusEffect(
    useCallback(() => {
      if (every > 0 || isPaused || (fetched.current === key && !onFocus)) return;
      fetched.current = key;
      ask();
    }, [every, isPaused, onFocus, key, ask]),
  );
  useEffect(() => onEvent('changeInDoubt', lookAgain), [lookAgain]);
  useEffect(() => onEvent('returned', comeBack), [comeBack]);

  const isWaiting = key !== undefined && value === undefined && !hasFailed;
  return { value, isKept, hasFailed, isWaiting, isRefreshing, ask, refresh, set };
}

const CACHE_SIZE = 40;
const answers = userMap<string, unknown>();

/** After a render error: a cached reply that caused it would cause it again before a new one could be fetched. */
export const clearCachedAnswers = () => answers.clear();

function cache(name: string, value: unknown) {
  answers.delete(name);
  answers.set(name, value);
  if (answers.size > CACHE_SIZE) answers.delete(answers.keys().next().value as string);
}

function cached<T>(keepAs: string | undefined, key: string | undefined): Held<T> {
  const value = keepAs && key ? (answers.get(`${keepAs} ${key}`) as T | undefined) : undefined;
  return { key, value, isKept: value !== undefined };
}
