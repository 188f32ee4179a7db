/** Phone to logger, logger to router, router to cloud; then the logger is online. */
export type Progress = {
  step: 1 | 2 | 3 | 'online';
  /** Of step 2; the others never fail. */
  failure?: 'fail' | 'timeout';
};

/** How long a step shows that needs no answer. */
const STEP_TIME = 2000;
const READ_AGAIN = 3000;
const MOST_READS = 14;
const LIMIT = 42_000;

const [UNSTARTED, UNDER_WAY, CONNECTED, FAILED] = [0, 1, 2, 3];

interface Options {
  /** Nothing when the logger does not tell: while it joins a network, the link stutters. */
  readState(): Promise<unknown>;
  /** A third step shows between the logger's "connected" and the end. */
  hasLastStep: boolean;
  onChange(progress: Progress): void;
}

/** Follows a logger that has been given a network. An answer after the limit still counts. Gives the function that stops it all. */
export function followProgress({ readState, hasLastStep, onChange }: Options): () => void {
  let isStopped = false;
  let limit: ReturnType<typeof setTimeout> | undefined;
  let next = setTimeout(() => {
    onChange({ step: 2 });
    limit = setTimeout(() => onChange({ step: 2, failure: 'fail' }), LIMIT);
    poll(1);
  }, STEP_TIME);

  function settle(progress: Progress) {
    clearTimeout(limit);
    onChange(progress);
    if (progress.step === 3) next = setTimeout(() => onChange({ step: 'online' }), STEP_TIME);
  }
  async function poll(count: number) {
    const state = await readState();
    if (isStopped) return;
    if (state === CONNECTED) return settle({ step: hasLastStep ? 3 : 'online' });
    if (state === FAILED) return settle({ step: 2, failure: 'fail' });
    if (count < MOST_READS) next = setTimeout(() => poll(count + 1), READ_AGAIN);
    else if (state === UNSTARTED || state === UNDER_WAY) settle({ step: 2, failure: 'timeout' });
  }

  onChange({ step: 1 });
  return () => {
    isStopped = true;
    clearTimeout(next);
    clearTimeout(limit);
  };
}
