import { directLink } from './direct';
import { isFailure, type Line, type LinkFailure } from './line';
import { InfoForEveryCmdSend } from './state';

/** Byte 2 of a frame: the first one and the activation are answered, data frames are not. */
const FIRST = 0x41;
const ACTIVATION = 0x43;

/** The device clears its memory before it answers the first frame. */
const FIRST_ANSWER = 60_000;
const REPEAT_ACTIVATION = 10_000;
const GIVE_UP_ACTIVATION = 240_000;
const REPORT_EVERY = 500;

/** How often a frame that could not be written is tried, and how long after. */
export interface ReSend {
  count: number;
  timeout: number;
}

const wait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/** Passes on the newest value, at most once in a while, and the last one always. */
function seldom(report: (progress: number) => void) {
  let newest = 0;
  let isWaiting = false;
  return async (progress: number) => {
    newest = progress;
    if (isWaiting) return;
    isWaiting = true;
    await wait(REPORT_EVERY);
    isWaiting = false;
    report(newest);
  };
}

/** Byte 5 of an answer is 0 when the device accepts. Only short answers carry a code that stops the upload. */
const isRefusal = (answer: Uint8Array) => answer.length < 10 && answer[5] !== 0;

const fail = (detail: unknown, reason: string) => InfoForEveryCmdSend.errorHandler?.(detail, reason);

/** An answer of this kind, or a refusal of any. */
const answerTo = (kind: number) => (received: Uint8Array, from: number) => {
  const answer = received.subarray(from);
  return answer[2] === kind || (answer.length > 5 && isRefusal(answer)) ? answer : undefined;
};

async function sendTenaciously(line: Line, frame: Uint8Array, { count, timeout }: ReSend): Promise<boolean> {
  for (let tried = 1; ; tried++) {
    try {
      await line.send(frame, false);
      return true;
    } catch (error) {
      if (tried >= count) {
        fail(error, `${count} × ${timeout} ms`);
        return false;
      }
      await wait(timeout || 1000);
    }
  }
}

/**
 * Sends a firmware frame by frame. The handler hears how far it is, 1 at the end; what goes wrong is told to
 * `InfoForEveryCmdSend.errorHandler`.
 */
export function prepareFileCmds(
  frames: Uint8Array[],
  updateHandler: (progress: number) => void,
  reSend: ReSend = { count: 300, timeout: 100 },
): Promise<void> {
  const { line } = directLink();
  const report = seldom(updateHandler);
  return line.inTurn(async () => {
    const first = await line.ask(frames[0], answerTo(FIRST), FIRST_ANSWER);
    if (isFailure(first)) return failUnlessClosed(first);
    if (isRefusal(first)) return fail(first, 'errorCode');
    report(0);
    let stopped = false;
    const endListening = line.listen(
      (answer) => {
        if (stopped || !isRefusal(answer)) return;
        stopped = true;
        fail(answer, 'errorCode');
      },
      () => {
        stopped = true;
      },
    );
    for (let k = 1; k < frames.length && !stopped; k++) {
      if (!(await sendTenaciously(line, frames[k], reSend))) break;
      if (!stopped) report(k / (frames.length - 1));
    }
    endListening();
  });
}

/** Whoever lost the link has told so. */
const failUnlessClosed = (failure: LinkFailure) => {
  if (failure !== 'closed') fail(undefined, failure);
};

/** Has the device install what was sent: repeats the frame until the device confirms it, for four minutes at most. */
export function prepare67Cmds([frame]: Uint8Array[], updateHandler: () => void): Promise<void> {
  const { line } = directLink();
  const end = Date.now() + GIVE_UP_ACTIVATION;
  return line.inTurn(async () => {
    while (Date.now() < end) {
      const next = Date.now() + REPEAT_ACTIVATION;
      const answer = await line.ask(frame, answerTo(ACTIVATION), REPEAT_ACTIVATION);
      if (answer === 'closed') return;
      if (!isFailure(answer) && answer[2] === ACTIVATION && answer[5] === 0) return updateHandler();
      if (!isFailure(answer) && isRefusal(answer) && InfoForEveryCmdSend.errorHandler) return fail(answer, 'errorCode');
      await wait(next - Date.now());
    }
  });
}
