/** What a test waits with. Once its run has been stopped neither promise settles, so the test goes no further. */
export type Clock = {
  sleep(ms: number): Promise<void>;
  wait<T>(reply: Promise<T>): Promise<T>;
};

export function createRun(): Clock & { stop(): void } {
  const timers = new Set<ReturnType<typeof setTimeout>>();
  let isOver = false;
  return {
    sleep: (ms) => new Promise((done) => isOver || timers.add(setTimeout(done, ms))),
    wait: (reply) =>
      new Promise((done, fail) => {
        reply.then(
          (value) => isOver || done(value),
          (error) => isOver || fail(error),
        );
      }),
    stop() {
      isOver = true;
      for (const timer of timers) clearTimeout(timer);
    },
  };
}
