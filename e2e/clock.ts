/** The clock of a page under test, as `clock` in its window. */
export type PageClock = {
  /** Sets the clock and its running timeouts forward, so that nobody has to wait for them. Intervals keep their pace. */
  skip(ms: number): void;
  /** Locks the phone: no timeout runs until it is taken up again, `ms` later, and then all that are due run at once. */
  lock(): void;
  unlock(ms: number): void;
  /** A device answers in real time: while one is connected, or looked for, its time-outs must not be skipped. */
  hasDevice(): boolean;
};

/** Runs in the browser before the app, so it may use nothing outside itself. */
export function installClock() {
  const RealDate = Date;
  let shift = 0;
  const now = () => RealDate.now() + shift;
  window.Date = new Proxy(RealDate, {
    construct: (target, given, made) => Reflect.construct(target, given.length ? given : [now()], made),
    get: (target, name) => (name === 'now' ? now : Reflect.get(target, name)),
  });

  const realTimeout = window.setTimeout.bind(window);
  const realClear = window.clearTimeout.bind(window);
  let isLocked = false;
  const timeouts = new Map<unknown, { run: () => void; due: number; handle: number }>();
  Object.assign(window, {
    setTimeout(callback: (...given: unknown[]) => void, ms = 0, ...given: unknown[]) {
      const run = () => {
        timeouts.delete(id);
        callback(...given);
      };
      const id = realTimeout(run, ms);
      timeouts.set(id, { run, due: now() + ms, handle: id });
      if (isLocked) realClear(id);
      return id;
    },
    clearTimeout(id?: number) {
      realClear(timeouts.get(id)?.handle ?? id);
      timeouts.delete(id);
    },
  });

  // Only the simulated phone has sockets: to devices, and to the radio that finds them.
  const sockets = new Set<WebSocket>();
  window.WebSocket = class extends WebSocket {
    constructor(...given: ConstructorParameters<typeof WebSocket>) {
      super(...given);
      sockets.add(this);
      this.addEventListener('close', () => sockets.delete(this));
    }
  };

  const show = (state: string) => {
    isLocked = state === 'hidden';
    Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  };
  const clock: PageClock = {
    lock() {
      show('hidden');
      for (const { handle } of timeouts.values()) realClear(handle);
    },
    unlock(ms) {
      clock.skip(ms);
      show('visible');
    },
    skip(ms) {
      shift += ms;
      for (const timeout of [...timeouts.values()].sort((one, other) => one.due - other.due)) {
        realClear(timeout.handle);
        timeout.handle = realTimeout(timeout.run, timeout.due - now());
      }
    },
    hasDevice: () => sockets.size > 0,
  };
  Object.assign(window, { clock });
}
