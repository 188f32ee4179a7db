import { onEvent } from './events';

// What belongs to the signed-in user is emptied by one event: when a session ends, and again before the next one begins.

/** Calls `forget` whenever a user leaves; returns how to stop it. It may be called when there is nothing to forget. */
export const onSessionEnd = (forget: () => void) => onEvent('sessionEnded', forget);

let ended = 0;
onSessionEnd(() => {
  ended += 1;
});

/** For work that takes time: the function it returns tells whether the session in which the work began still lasts. */
export function watchSession(): () => boolean {
  const atStart = ended;
  return () => ended === atStart;
}

/** A shared record that is as `initial` makes it again when the user leaves. It stays the same object. */
export function userRecord<T extends object>(initial: () => T): T {
  const record = initial();
  onSessionEnd(() => {
    for (const field of Object.keys(record)) delete record[field as keyof T];
    Object.assign(record, initial());
  });
  return record;
}

/** A cache that is empty again when the user leaves. */
export function userMap<Key, Value>(): Map<Key, Value> {
  const map = new Map<Key, Value>();
  onSessionEnd(() => map.clear());
  return map;
}
