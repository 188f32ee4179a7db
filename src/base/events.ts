/** Messages between parts of the app that do not know each other. A feature adds its own with `declare module`. */
export interface AppEvents {
  /** A lost device link was restored. */
  reconnect: boolean;
  /** The session is over; who remembers something of it forgets it (see `perUser.ts`). */
  sessionEnded: true;
  /** The link to the device broke, and could not be restored by itself. */
  linkLost: true;
  /** A change was sent to the cloud, and its answer got lost: whoever shows what it may concern looks again. */
  changeInDoubt: undefined;
  /** The app is in front again after more than a minute: what a page shows may be old. */
  returned: undefined;
  /** The sign-in page has come to the front. */
  loginShown: undefined;
}

const handlers = new Map<string, Set<(value: never) => void>>();

/** Calls `handler` at every event of that name; returns how to stop it. */
export function onEvent<Name extends keyof AppEvents>(name: Name, handler: (value: AppEvents[Name]) => void) {
  const list = handlers.get(name) ?? new Set();
  handlers.set(name, list.add(handler));
  return () => {
    list.delete(handler);
  };
}

export function emitEvent<Name extends keyof AppEvents>(name: Name, value: AppEvents[Name]) {
  for (const handler of [...(handlers.get(name) ?? [])]) handler(value as never);
}
