/** Messages between parts of the app that do not know each other. */
export type AppEvents = {
  /** A lost device link was restored. */
  reconnect: boolean;
  /** The session is over; who remembers something of it forgets it (see `perUser.ts`). */
  sessionEnded: true;
  [other: string]: unknown;
};

const handlers = new Map<string, Set<(value: never) => void>>();

/** Calls `handler` at every event of that name; returns how to stop it. */
export function onEvent<Name extends keyof AppEvents & string>(name: Name, handler: (value: AppEvents[Name]) => void) {
  const list = handlers.get(name) ?? new Set();
  handlers.set(name, list.add(handler));
  return () => {
    list.delete(handler);
  };
}

export function emitEvent<Name extends keyof AppEvents & string>(name: Name, value: AppEvents[Name]) {
  for (const handler of [...(handlers.get(name) ?? [])]) handler(value as never);
}
