import { sleep } from '../../../base/sleep';

const FENCE = '```';
const PROSE = { size: 2, wait: 20 };
const CODE = { size: 100, wait: 10 };

/** Prose pauses after a punctuation mark. */
export const waitAfter = (piece: string, wait: number) => (/[,.!?]/.test(piece) ? 2 * wait : wait);

/** The steps in which a text is typed: where each piece ends, and the milliseconds until the next. Code and charts go fast. */
export function* typingSteps(text: string): Generator<{ end: number; wait: number }, void> {
  let isCode = false;
  let fence = text.indexOf(FENCE);
  for (let at = 0; at < text.length; ) {
    const { size, wait } = isCode ? CODE : PROSE;
    const fenceEnd = fence < 0 ? Infinity : fence + FENCE.length;
    const end = Math.min(at + size, text.length, isCode ? fenceEnd : Infinity);
    yield { end, wait: isCode ? wait : waitAfter(text.slice(at, end), wait) };
    if (end >= fenceEnd) {
      isCode = !isCode;
      fence = text.indexOf(FENCE, fenceEnd);
    }
    at = end;
  }
}

/** Shows more and more of a text, at most once a frame. Settles when all of it has been typed, or once it is no longer wanted. */
export async function typeOut(text: string, show: (typed: string) => void, isWanted: () => boolean) {
  let frame: number | undefined;
  let length = 0;
  for (const { end, wait } of typingSteps(text)) {
    if (!isWanted()) break;
    length = end;
    frame ??= requestAnimationFrame(() => {
      frame = undefined;
      if (isWanted()) show(text.slice(0, length));
    });
    await sleep(wait);
  }
  if (frame !== undefined) cancelAnimationFrame(frame);
}
