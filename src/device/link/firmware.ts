import { sleep } from '../../base/sleep';
import { isFailure, type Line } from './line';

/** Byte 2 of a frame: the first one and the activation are answered, data frames are not. */
export const FRAME_KIND = { header: 0x41, data: 0x42, activation: 0x43 };

/** The device clears its memory before it answers the first frame. */
const FIRST_ANSWER = 60_000;
/** How long a refusal of the last frames is waited for. */
const LAST_REFUSAL = 500;
const REPEAT_ACTIVATION = 10_000;
const REPORT_EVERY = 500;

/** How often a frame that could not be written is tried, and after how many ms. */
export interface ReSend {
  count?: number;
  timeout?: number;
}

/** "silent" is also a frame that the phone could not write. */
export type SendOutcome = 'done' | 'refused' | 'silent' | 'closed' | 'cancelled';

/** Byte 5 of an answer is 0 when the device accepts. Only short answers carry a code that stops the upload. */
const isRefusal = (answer: Uint8Array) => answer.length > 5 && answer.length < 10 && answer[5] !== 0;

/** An answer of this kind, or a refusal of any. */
const answerTo = (kind: number) => (received: Uint8Array, from: number) => {
  const answer = received.subarray(from);
  return answer[0] === 0xfd && answer.length > 5 && (answer[2] === kind || isRefusal(answer)) ? answer : undefined;
};

/**
 * Sends a firmware frame by frame, and stops at the first refusal. `onProgress` is called twice a second at most, and with 1 only
 * when all is written and nothing was refused.
 */
export function prepareFileCmds(
  line: Line,
  frames: Uint8Array[],
  onProgress: (part: number) => void,
  { count = 300, timeout = 100, signal }: ReSend & { signal?: AbortSignal } = {},
): Promise<SendOutcome> {
  async function sendData(): Promise<SendOutcome> {
    let outcome: SendOutcome | undefined;
    let wake = () => {};
    const stop = (why: SendOutcome) => {
      outcome ??= why;
      wake();
    };
    const unlessStopped = (work: Promise<void>) =>
      new Promise<void>((resolve, reject) => {
        wake = resolve;
        work.then(resolve, reject);
      });
    const cancel = () => stop('cancelled');
    signal?.addEventListener('abort', cancel);
    const endListening = line.listen(
      (answer) => answer[0] === 0xfd && isRefusal(answer) && stop('refused'),
      () => stop('closed'),
    );
    let reportedAt = Date.now();
    for (let k = 1, tried = 1; k < frames.length && !outcome; ) {
      if (Date.now() - reportedAt >= REPORT_EVERY) {
        reportedAt = Date.now();
        onProgress((k - 1) / (frames.length - 1));
      }
      try {
        await unlessStopped(line.send(frames[k], false));
        k++;
        tried = 1;
      } catch {
        if (tried++ >= count) stop('silent');
        else if (!outcome) await unlessStopped(sleep(timeout));
      }
    }
    if (!outcome) await unlessStopped(sleep(LAST_REFUSAL));
    endListening();
    signal?.removeEventListener('abort', cancel);
    return outcome ?? 'done';
  }

  async function send(): Promise<SendOutcome> {
    const begin = () => line.ask(frames[0], answerTo(FRAME_KIND.header), FIRST_ANSWER, signal);
    let first = await begin();
    for (let tried = 1; first === 'unsent' && tried < count; tried++) {
      await sleep(timeout);
      first = await begin();
    }
    if (signal?.aborted) return 'cancelled';
    if (isFailure(first)) return first === 'closed' ? first : 'silent';
    if (isRefusal(first)) return 'refused';
    onProgress(0);
    return sendData();
  }

  return line.inTurn(async () => {
    const outcome = await send();
    line.log?.note(`firmware of ${frames.length} frames: ${outcome}`);
    if (outcome === 'done') onProgress(1);
    return outcome;
  });
}

/**
 * Has the device install what was sent: repeats the frame until the device confirms it, or the time is `end`. "closed" and "silent": nobody
 * knows whether the device has heard it. Only the first frame can be refused: who refuses a later one may be installing already.
 */
export function prepare67Cmds(line: Line, frame: Uint8Array, end: number, signal?: AbortSignal): Promise<SendOutcome> {
  // A long answer with a status means "not yet": it is passed over, and the frame is repeated in its time.
  const finalAnswer = (received: Uint8Array, from: number) => {
    const answer = answerTo(FRAME_KIND.activation)(received, from);
    return answer && (answer[5] === 0 || isRefusal(answer)) ? answer : undefined;
  };
  return line.inTurn(async () => {
    for (let isFirst = true; Date.now() < end; isFirst = false) {
      const answer = await line.ask(frame, finalAnswer, REPEAT_ACTIVATION, signal);
      if (signal?.aborted) return 'cancelled';
      if (answer === 'closed' || answer === 'unsent') return 'closed';
      if (isFailure(answer)) continue;
      if (!isRefusal(answer)) return 'done';
      return isFirst ? 'refused' : 'silent';
    }
    return 'silent';
  });
}
