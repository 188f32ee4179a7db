import { useNavigation } from '@react-navigation/native';
import { useEffect, useMemo, useReducer, useRef } from 'react';
import { changedFields } from '../../base/values';
import { failureOf } from '../cloud/failure';
import { tellEmptyReply, withinOneRequest } from '../cloud/http';
import { type Given, type Subject, subjectKey } from './subject';
import { type Loadable, useAnswer } from './useAnswer';
import { useBusy } from './useBusy';
import { useHandlers } from './useHandlers';
import { watchSend } from './watchSend';

export type Draft<T> = Loadable<T> & {
  /** The record as the cloud has it. `value` is this with the user's edits on top. */
  stored?: T;
  isChanged: boolean;
  isSaving: boolean;
  /** Takes some fields, or all values of a form. */
  change: (fields: Partial<T>) => void;
  /** Saves what was changed, with `fields` on top (what a form hands over on confirm), over what the cloud holds by then. Never rejects. */
  save: (fields?: Partial<T>) => Promise<void>;
  /** Drops the edits. */
  reset: () => void;
};

type Options<T, S extends Subject> = {
  /** `before` is the record as it was known. A reply that holds nothing is none where there was something. */
  load: (subject: Given<S>, before?: T) => Promise<T | null | undefined>;
  /**
   * Not saved when it rejects, or resolves to `false` (a value is missing, the cloud said no), or to "unsettled": it was sent, and somebody
   * else tells how that ends. The cloud's reply is not handed on as it is: to some settings it says `false` when it has saved them.
   */
  save: (draft: T, subject: Given<S>, stored: T) => Promise<boolean | 'unsettled' | undefined>;
  /** Fields that hold several things, each under a name or at a place of its own: of these, too, only what was changed is saved. */
  parts?: readonly (keyof T)[];
  /** Fields that are one choice: where one of them was changed, the others go along as the user saw them. */
  together?: readonly (keyof T)[];
  /** Edits that were made on `before` don't apply to this record: they are dropped, and `onDropped` says so. */
  isOther?: (record: T, before: T) => boolean;
  onDropped?: () => void;
  /** The toast and the way back. Not called once the page has closed or shows another subject. */
  onSaved?: (saved: T) => void;
};

type Held<T> = {
  key?: string;
  edits: Partial<T>;
  /** The record on which the edits lie; none before it has loaded. */
  stored?: T;
  /** What edits are compared with: `stored`, with a mark that equals nothing in place of all that was sent and may or may not be there. */
  base?: T;
  hasDropped?: boolean;
};

type Fields<T> = { parts?: readonly (keyof T)[]; together?: readonly (keyof T)[] };

const UNKNOWN = { isUnknown: true };
const allUnknown = (fields: object) => Object.fromEntries(Object.keys(fields).map((name) => [name, UNKNOWN]));

const pick = <T extends object>(record: T, names: readonly (keyof T)[]) =>
  Object.fromEntries(names.map((name) => [name, record[name]])) as Partial<T>;

/** A copy of a record or a list, with these fields or places in it. */
const withFields = <T>(whole: T, fields: object) =>
  Object.assign((Array.isArray(whole) ? [...whole] : { ...whole }) as object, fields) as T;

/** The same edits on another state of the record. */
function moved<T extends object>({ edits, base, stored }: Held<T>, to: T, { parts = [], together = [] }: Fields<T>): Partial<T> {
  const copy = { ...(stored && together.some((name) => name in edits) && pick(stored, together)), ...edits };
  for (const name of parts) {
    if (base && name in copy) copy[name] = withFields(to[name], changedFields(copy[name] as object, base[name] as object));
  }
  return changedFields(copy, to) as Partial<T>;
}

function withDoubt<T extends object>(stored: T, sent: Partial<T>, { parts = [] }: Fields<T>): T {
  const copy = withFields(stored, allUnknown(sent));
  for (const name of parts) {
    if (name in sent) copy[name] = withFields(stored[name], allUnknown(changedFields(sent[name] as object, stored[name] as object)));
  }
  return copy;
}

/**
 * Edits a stored record. Nothing is saved before it has loaded, and only once at a time. The edits survive a failed save and a
 * refresh; another subject starts without them. What others have changed since the record was read stays as they left it.
 */
export function useDraft<T extends object, S extends Subject = Subject>(subject: S, options: Options<T, S>): Draft<T> {
  const key = subjectKey(subject);
  // Mutable, so that a change and a save in the same tick see each other.
  const draft = useRef<Held<T>>({ key, edits: {} });
  if (draft.current.key !== key) draft.current = { key, edits: {} };
  const {
    value: stored,
    hasFailed,
    isWaiting,
    isRefreshing,
    refresh,
    set,
  } = useAnswer<T, S>(subject, {
    load: (given) => options.load(given, draft.current.stored),
  });
  const [isSaving, run] = useBusy();
  const navigation = useNavigation();

  // What the record has taken over is no edit any more: the user's own change makes it no other one.
  const isOutdated = (edits: Partial<T>, record: T, before?: T) =>
    !!before && Object.keys(edits).length > 0 && !!options.isOther?.(record, before);
  const place = (own: Held<T>, record: T) => {
    if (own.stored === record) return;
    const edits = moved(own, record, options);
    const isDropped = isOutdated(edits, record, own.stored);
    Object.assign(own, { edits: isDropped ? {} : edits, stored: record, base: record, hasDropped: isDropped || own.hasDropped });
  };
  if (stored) place(draft.current, stored);
  useEffect(() => {
    if (!draft.current.hasDropped) return;
    draft.current.hasDropped = false;
    options.onDropped?.();
  });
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
    const { base, edits } = draft.current;
    if (base) setEdits(changedFields({ ...edits, ...fields }, base) as Partial<T>);
  };
  const save = (fields: Partial<T> = {}) =>
    run(async () => {
      change(fields);
      const own = draft.current;
      const pressed = { ...own };
      if (!own.stored) return;
      let now = own.stored;
      // Where all of the record was changed, such as a single switch, nothing of others is left to keep.
      if (options.parts || Object.keys(now).some((name) => !(name in pressed.edits))) {
        const hasEdits = Object.keys(pressed.edits).length > 0;
        const mayGoOn = hasEdits ? watchSend(navigation, 'base.notSaved') : navigation.isFocused;
        const read = withinOneRequest(options.load(subject as Given<S>, now));
        await read.catch(() => {});
        // Behind a page that was left nothing is saved: an older save could overwrite a newer one.
        if (!mayGoOn()) return;
        const fresh = await read;
        if (!fresh) return tellEmptyReply();
        now = fresh;
        set(now);
        place(own, now);
        if (own.hasDropped) return;
      }
      const sent = moved(pressed, now, options);
      // The page's own read may have come first: it has then dropped the edits, and told so.
      if (isOutdated(sent, now, pressed.stored)) return;
      const saved = { ...now, ...sent };
      const leaveInDoubt = () => {
        if (own.stored === now) own.base = withDoubt(now, sent, options);
      };
      try {
        const result = await options.save(saved, subject as Given<S>, now);
        if (result === 'unsettled') leaveInDoubt();
        if (result === 'unsettled' || result === false) return;
      } catch (error) {
        // Only a refusal settles that nothing was changed.
        if (failureOf(error).failure === 'closed') leaveInDoubt();
        throw error;
      }
      if (!isMounted.current || draft.current !== own) return;
      // What was typed during the save is still an edit.
      Object.assign(own, { edits: changedFields({ ...now, ...own.edits }, saved), stored: saved, base: saved });
      set(saved);
      options.onSaved?.(saved);
    });
  const handlers = useHandlers({ change, save, reset: () => setEdits({}) });

  const { edits } = draft.current;
  const value = useMemo(() => stored && { ...stored, ...edits }, [stored, edits]);
  const isChanged = Object.keys(edits).length > 0;
  return { value, stored, hasFailed, isWaiting, isRefreshing, refresh, isChanged, isSaving, ...handlers };
}
