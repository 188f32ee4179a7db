import { sleep } from '../../base/sleep';
import { answeredData, findReply, type Reply, readRequest, requestedRange } from './frames';
import { isFailure, type Line, type LinkFailure } from './line';
import type { LinkLog } from './log';
import { timing } from './timing';

/** Where the serial number begins: an inverter's, and that of a module or data logger. Every device has one of them. */
const SERIAL_NUMBERS = [10000, 60000];
const SERIAL_NUMBER_SIZE = 8;

/** Two may be an older refusal and its copy; after this many, the device has refused both serial numbers. */
const MOST_REFUSALS = 4;

const isSame = (a: Uint8Array, b: Uint8Array) => a.length === b.length && a.every((byte, i) => byte === b[i]);

/**
 * Gives each Modbus request its own answer.
 *
 * The answer to a read tells its length, but not what was asked: a late or doubled one fits the next read of that length. Waiting cannot
 * rule that out, but the order can, because a device answers in turn. So whenever an answer may still be under way, a marker goes first:
 * a read of a length that nothing under way has. When its answer is in, every older one has passed.
 */
export class Exchange {
  private isInStep = true;
  /** What came before the answer of the last marker. */
  private passed = new Uint8Array();
  /** The last reply, for as long as its copy may come. */
  private recent?: Uint8Array;
  private recentTimer?: ReturnType<typeof setTimeout>;
  /** The lengths that a marker can have; the one that was read longest ago comes first. */
  private readonly lengths = new Set(Array.from({ length: SERIAL_NUMBER_SIZE }, (_, i) => SERIAL_NUMBER_SIZE - i));
  private serialNumber = 0;

  constructor(
    private readonly line: Line,
    private readonly log: LinkLog,
  ) {}

  /** Has the next request wait for a marker, where it must. A failure: there is no way to trust an answer now. */
  async getInStep(next: Uint8Array): Promise<LinkFailure | undefined> {
    if (this.isInStep) return undefined;
    this.noteLength(next);
    this.passed = new Uint8Array();
    const passed: number[] = [];
    for (let unanswered = 0, refused = 0; refused < MOST_REFUSALS; ) {
      const [length] = this.lengths;
      const reply = await this.ask(readRequest(SERIAL_NUMBERS[this.serialNumber], length));
      if (isFailure(reply)) {
        if (reply === 'closed' || ++unanswered === timing.tries) return reply;
        continue;
      }
      passed.push(...reply.before);
      if (reply.kind === 'answer') {
        this.passed = Uint8Array.from(passed);
        this.isInStep = true;
        return undefined;
      }
      // A refusal has no length, so it marks nothing.
      refused++;
      this.serialNumber = (this.serialNumber + 1) % SERIAL_NUMBERS.length;
    }
    // A device that takes no marker must stay usable. It does answer, so a moment of quiet has to do.
    await sleep(timing.copyWithin);
    this.recent = undefined;
    this.isInStep = true;
    return undefined;
  }

  /** Whether the device has confirmed a write after all, before it answered the marker that `getInStep` has sent since. */
  hasAnsweredLate(request: Uint8Array): boolean {
    return this.passed.some((_, at) => findReply(request, this.passed, at)?.kind === 'answer');
  }

  /**
   * Sends a request once, after `getInStep`, and gives the data of its answer. "doubtful": the reply may be the copy of the one before,
   * and the request may or may not have been carried out.
   */
  async send(request: Uint8Array): Promise<Uint8Array | LinkFailure | 'doubtful'> {
    const before = this.recent;
    const reply = await this.ask(request);
    if (isFailure(reply)) {
      this.isInStep = false;
      return reply;
    }
    if (before && isSame(before, reply.frame)) {
      this.log.note('may be a copy');
      this.isInStep = false;
      return 'doubtful';
    }
    return reply.kind === 'refused' ? 'refused' : answeredData(reply.frame);
  }

  private async ask(request: Uint8Array): Promise<(Reply & { before: Uint8Array }) | LinkFailure> {
    this.noteLength(request);
    this.log.sent(request);
    const found = await this.line.ask(request, (received, from, to) => {
      // Stray bytes or an older answer can stand before it in the same packet.
      for (let at = from; at < to; at++) {
        const reply = findReply(request, received, at);
        if (reply) return { reply, before: received.subarray(0, at), after: received.subarray(at + reply.frame.length) };
      }
      return undefined;
    });
    if (isFailure(found)) {
      this.log.note(`no answer: ${found}`);
      // Silence is what a device says that has heard the request.
      return found === 'unsent' ? 'foreign' : found;
    }
    this.log.dropped(found.before);
    this.log.received(found.reply.frame, request);
    this.log.dropped(found.after);
    this.remember(found.reply.frame);
    return { ...found.reply, before: found.before };
  }

  private noteLength(request: Uint8Array) {
    const { isRead, count } = requestedRange(request);
    if (isRead && this.lengths.delete(count)) this.lengths.add(count);
  }

  /** By a timer, not by the clock: on a busy phone the copy waits to be heard, and so does the timer. */
  private remember(frame: Uint8Array) {
    this.recent = frame;
    clearTimeout(this.recentTimer);
    this.recentTimer = setTimeout(() => {
      this.recent = undefined;
    }, timing.copyWithin);
  }
}
