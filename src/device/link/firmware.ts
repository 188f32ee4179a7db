import { directLink } from './direct';
import { isFailure } from './line';
import { failUpload } from './state';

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

/** An answer of this kind, or a refusal of any. */
const answerTo = (kind: number) => (received: Uint8Array, from: number) => {
  const answer = received.subarray(from);
  return answer[2] === kind || (answer.length > 5 && isRefusal(answer)) ? answer : undefined;
};

/**
 * Sends a firmware frame by frame; true when all of it is written. The handler hears how far it is, 1 at the end. What goes
 * wrong is told to `InfoForEveryCmdSend.errorHandler`.
 */
export function prepareFileCmds(
  frames: Uint8Array[],
  updateHandler: (progress: number) => void,
  { count, timeout }: ReSend = { count: 300, timeout: 100 },
): Promise<boolean> {
  const { line } = directLink();
  const report = seldom(updateHandler);
  return line.inTurn(async () => {
    let isRunning = true;
    const stop = (detail: unknown, reason: string) => {
      if (isRunning) failUpload(detail, reason);
      isRunning = false;
    };
    const first = await line.ask(frames[0], answerTo(FIRST), FIRST_ANSWER);
    if (isFailure(first)) stop(undefined, first === 'closed' ? 'disconnected' : first);
    else if (isRefusal(first)) stop(first, 'errorCode');
    else report(0);

    const endListening = line.listen(
      (answer) => isRefusal(answer) && stop(answer, 'errorCode'),
      () => stop(undefined, 'disconnected'),
    );
    for (let k = 1, tried = 1; k < frames.length && isRunning; ) {
      try {
        await line.send(frames[k], false);
        report(k / (frames.length - 1));
        k++;
        tried = 1;
      } catch (error) {
        if (tried++ >= count) stop(error, `${count} × ${timeout} ms`);
        else await wait(timeout || 1000);
      }
    }
    endListening();
    return isRunning;
  });
}

/**
 * Has the device install what was sent: repeats the frame until the device confirms it, for four minutes at most. True when it
 * was confirmed.
 */
export function prepare67Cmds([frame]: Uint8Array[], updateHandler: () => void): Promise<boolean> {
  const { line } = directLink();
  const end = Date.now() + GIVE_UP_ACTIVATION;
  return line.inTurn(async () => {
    while (Date.now() < end) {
      const next = Date.now() + REPEAT_ACTIVATION;
      const answer = await line.ask(frame, answerTo(ACTIVATION), REPEAT_ACTIVATION);
      if (answer === 'closed') break;
      if (!isFailure(answer)) {
        if (answer[2] === ACTIVATION && answer[5] === 0) {
          updateHandler();
          return true;
        }
        if (isRefusal(answer) && failUpload(answer, 'errorCode')) break;
      }
      await wait(next - Date.now());
    }
    return false;
  });
}
