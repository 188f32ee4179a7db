/*
 * Turns a finished answer into server-sent events and sends them slowly in byte blocks. The text
 * is split into events, the events into two halves, and each half into blocks that ignore event
 * borders. Faults strike between the halves or change the block size. The response pulls one block
 * at a time from the generator.
 */
import { sleep } from '../../src/base/sleep';
import type { CloudFault } from '../simulator';
import type { Message } from './sessions';

const PIECE_LENGTH = 24;
/** Odd, so that blocks end inside lines and inside letters of several bytes. */
const CUT_BYTES = 37;
const ANSWER_BLOCKS = 8;

const line = (payload: unknown) => `data: ${typeof payload === 'string' ? payload : JSON.stringify(payload)}\n\n`;

function eventsOf({ msg_id, timestamp, content }: Message) {
  // The `u` flag counts code points, so no piece splits a surrogate pair, and `[^]` matches line
  // breaks too. Empty content gives no pieces.
  const pieces = content.match(new RegExp(`[^]{1,${PIECE_LENGTH}}`, 'gu')) ?? [];
  return pieces.map((piece) => line({ id: msg_id, created: timestamp, choices: [{ delta: { content: piece } }] }));
}

/** Cuts after every `size` bytes; with `inLetters` also after the first byte of each letter that has several. */
function blocksOf(text: string, size: number, inLetters = false) {
  const bytes = Buffer.from(text);
  const blocks: Uint8Array[] = [];
  for (let from = 0, to = 1; to <= bytes.length; to++) {
    // A block ends when it is full, at the end of the text, or, with `inLetters`, after a byte
    // from 0xc0 up, which opens a UTF-8 letter of several bytes. "é" is C3 A9, so the cut falls
    // between the two.
    if (to - from < size && to < bytes.length && !(inLetters && bytes[to - 1] >= 0xc0)) continue;
    blocks.push(bytes.subarray(from, to));
    from = to;
  }
  return blocks;
}

async function* transfer(answer: Message, fault: CloudFault | undefined, isGone: Promise<unknown>) {
  const events = eventsOf(answer);
  const middle = Math.ceil(events.length / 2);
  const [first, second] = [events.slice(0, middle).join(''), events.slice(middle).join('') + line('[DONE]')];
  const send = async function* (text: string) {
    const isCut = fault?.kind === 'cut';
    // The text is one half, hence the factor 2: 800 characters give a size of 200 and, in plain
    // ASCII, four blocks.
    for (const block of blocksOf(text, isCut ? CUT_BYTES : Math.ceil((2 * text.length) / ANSWER_BLOCKS), isCut)) {
      yield block;
      await sleep(isCut ? 2 : 20);
    }
  };
  yield* send(first);
  if (fault?.kind === 'half') return;
  if (fault?.kind === 'abort') return yield* send(line({ errorCode: 500, successful: false, info: 'The answer broke off.' }));
  // Without a time this waits until the reader leaves.
  if (fault?.kind === 'stall') await (fault.ms ? sleep(fault.ms) : isGone);
  yield* send(second);
}

/** An answer as server-sent events, in several blocks. */
export function eventStream(answer: Message, fault?: CloudFault): Response {
  let leave = (_reason?: unknown) => {};
  let hasLeft = false;
  const blocks = transfer(answer, fault, new Promise((done) => (leave = done)));
  const body = new ReadableStream({
    async pull(controller) {
      const { done, value } = await blocks.next();
      // The reader may leave during the wait above, and adding to a cancelled stream would throw.
      if (hasLeft) return;
      if (done) controller.close();
      else controller.enqueue(value);
    },
    cancel() {
      hasLeft = true;
      // Ends an endless stall, so the generator does not hang.
      leave();
    },
  });
  return new Response(body, { headers: { 'content-type': 'text/event-stream; charset=utf-8', 'cache-control': 'no-store' } });
}
