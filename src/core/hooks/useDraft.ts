import { useEffect, useMemo, useReducer, useRef } from 'react';
import { isSameData } from '../../base/values';
import { type Given, type Subject, subjectKey } from './subject';
import { type Loadable, useAnswer } from './useAnswer';
import { useBusy } from './useBusy';
import { useHandlers } from './useHandlers';

export type Draft<T> = Loadable<T> & {
  /** The record as the cloud has it. `value` is this with the user's edits on top. */
  stored?: T;
  isChanged: boolean;
  isSaving: boolean;
  /** Takes some fields, or all values of a form. */
  change: (fields: Partial<T>) => void;
  /** Saves the draft, with `fields` on top (what a form hands over on confirm). Never rejects. */
  save: (fields?: Partial<T>) => Promise<void>;
  /** Drops the edits. */
  reset: () => void;
};

type Options<T, S extends Subject> = {
  load: (subject: Given<S>) => Promise<T | null | undefined>;
  /** Not saved when it rejects, or resolves to `false` (a partial success, a question that the user declined). */
  save: (draft: T, subject: Given<S>, stored: T) => Promise<unknown>;
  /** The toast and the way back. Not called once the page has closed or shows another subject. */
  onSaved?: (saved: T) => void;
};

const differing = <T extends object>(fields: Partial<T>, from: T) =>
  Object.fromEntries(Object.entries(fields).filter(([name, value]) => !isSameData(value, from[name as keyof T]))) as Partial<T>;

/**
 * Edits a stored record. Nothing is saved before it has loaded, and only once at a time. The edits survive a failed save and a
 * refresh; another subject starts without them.
 */
export function useDraft<T extends object, S extends Subject = Subject>(subject: S, options: Options<T, S>): Draft<T> {
  const key = subjectKey(subject);
  const { value: stored, hasFailed, isWaiting, isRefreshing, refresh, set } = useAnswer<T, S>(subject, { load: options.load });
  const [isSaving, run] = useBusy();

  // Mutable, so that a change and a save in the same tick see each other.
  const draft = useRef<{ key?: string; edits: Partial<T> }>({ key, edits: {} });
  if (draft.current.key !== key) draft.current = { key, edits: {} };
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  const setEdits = (edits: Partial<T>) => {
    draft.current.edits = edits;
    rerender();
  };
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  const change = (fields: Partial<T>) => {
    if (stored) setEdits(differing({ ...draft.current.edits, ...fields }, stored));
  };
  const save = (fields: Partial<T> = {}) =>
    run(async () => {
      if (!stored) return;
      change(fields);
      const own = draft.current;
      const saved = { ...stored, ...own.edits };
      if ((await options.save(saved, subject as Given<S>, stored)) === false) return;
      if (!isMounted.current || draft.current !== own) return;
      // What was typed during the save is still an edit.
      setEdits(differing({ ...stored, ...own.edits }, saved));
      set(saved);
      options.onSaved?.(saved);
    });
  const handlers = useHandlers({ change, save, reset: () => setEdits({}) });

  const { edits } = draft.current;
  const value = useMemo(() => stored && { ...stored, ...edits }, [stored, edits]);
  const isChanged = !!stored && Object.keys(differing(edits, stored)).length > 0;
  return { value, stored, hasFailed, isWaiting, isRefreshing, refresh, isChanged, isSaving, ...handlers };
}
