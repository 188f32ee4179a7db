import { useCallback, useRef, useState } from 'react';
import { useLatest } from '../../core/hooks/useLatest';
import { type WatchedPage, watchSend } from '../../core/hooks/watchSend';
import { directConnect } from '../../device/link/connection';
import type { LinkFailure } from '../../device/link/line';
import { type ReadResult, readPatiently } from '../../device/link/link';
import { read, takeTarget } from '../../device/link/protocol';
import type { FieldValue } from '../../device/link/values';
import { tellError } from './tellError';
import { useLoading } from './useLoading';

/** Null where the device refuses a register. */
export type ReadValues = Record<string, FieldValue>;

/** How a page asks that needs more than the values of its fields. */
export type Ask = (fields: string[]) => Promise<ReadResult>;

/** Why there is no answer: it is still on its way, or none will come. */
export type Silence = 'late' | 'failed';

/** The cloud's failures are told by the HTTP client, a lost Bluetooth link by its dialog. */
export function tellUnread(failure: LinkFailure) {
  const isTold = directConnect.httpLogin || (failure === 'closed' && !directConnect.isTcp);
  if (!isTold) tellError('login.connectFail');
}

/**
 * For a press that writes: what the device holds now, as others may have changed it. Nothing when nobody can tell, or the user has left; both
 * are told.
 */
export async function readBeforeSend(page: WatchedPage, fields: readonly string[]): Promise<ReadValues | undefined> {
  const mayGoOn = watchSend(page);
  const { values, failure } = await readPatiently(takeTarget().read, fields);
  if (!mayGoOn()) return undefined;
  if (!failure || failure === 'refused') return values;
  tellUnread(failure);
}

/**
 * Reads registers of the connected device for a page. Gives all or nothing: a page never mixes the values of two moments. An answer to an
 * older question, or for a page that has gone, never comes. While the device has told nothing at all, `Unanswered` stands in place of its
 * values; later failures are told in passing, as are all of a page that `needsNoAnswer`.
 */
export function useDeviceRead({ needsNoAnswer = false } = {}) {
  const latest = useLatest();
  const { isLoading, isLate, start, end } = useLoading();
  const [hasFailed, setFailed] = useState(false);
  const isKnown = useRef(needsNoAnswer);
  const readDevice = useCallback(
    async (fields: string[], { inSilence = false, ask = read as Ask } = {}): Promise<ReadValues | undefined> => {
      if (!inSilence) start();
      const { values, failure } = await latest(ask(fields));
      end();
      const isAnswered = !failure || failure === 'refused';
      setFailed(!isAnswered);
      if (isAnswered) {
        isKnown.current = true;
        return values;
      }
      if (isKnown.current) tellUnread(failure);
      return undefined;
    },
    [latest, start, end],
  );
  const silence: Silence | undefined = isLate ? 'late' : hasFailed && !isLoading ? 'failed' : undefined;
  return { isLoading, silence, readDevice };
}
