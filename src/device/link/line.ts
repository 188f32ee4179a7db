import { timing } from './timing';

/**
 * Why a request got no answer: the device refused, something else answered, nothing came, or there is no link.
 * Each is told once, when the link has done all it may.
 */
export type LinkFailure = 'refused' | 'foreign' | 'silent' | 'closed';

export const isFailure = (reply: unknown): reply is LinkFailure => typeof reply === 'string';

export interface Transport {
  /** Settles when the frame is on its way; rejects when there is no way to the device. */
  write(frame: Uint8Array, withResponse?: boolean): Promise<void>;
  /** A new connection brings no answers to questions of the old one. */
  forgets?: boolean;
  /** Both are set by the line. */
  onData?(bytes: Uint8Array): void;
  onClose?(): void;
}

/** The answer that begins at `from` in what has come, or nothing as long as there is none. */
export type Accept<T> = (received: Uint8Array, from: number) => T | undefined;

/** Stands between two frames, so that the copy of a doubled answer is not taken for the next answer. */
const PAUSE = timing.copyWithin + 1;

/** How long the phone may take to get rid of a frame, ms. */
const WRITE_PATIENCE = 10_000;

/** Not the time of day: that can be set while an answer is on its way. */
const now = () => performance.now();

const wait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/**
 * One question at a time over a transport that may answer late, twice or in pieces.
 *
 * Answers do not say what they answer. So after silence nothing is sent until no answer can come any more, and what comes
 * while nothing is asked is dropped.
 */
export class Line {
  private queue: Promise<unknown> = Promise.resolve();
  private quietFrom = 0;
  /** Counts the connections, and says for which one the job in turn is meant: it must not reach the device behind the next. */
  private connection = 0;
  private meantFor = 0;
  /** The phone still holds a frame that was given up: its answer would pass for that of the next one. */
  private isStuck = false;
  private listener?: { data(bytes: Uint8Array): void; closed(): void };

  constructor(private readonly transport: Transport) {
    transport.onData = (bytes) => {
      this.stayQuiet(PAUSE);
      this.listener?.data(bytes);
    };
    transport.onClose = () => {
      this.connection++;
      this.isStuck = false;
      this.listener?.closed();
    };
  }

  /** Runs a job once the ones before it have ended. When the connection is lost until then, it asks nothing any more. */
  inTurn<T>(job: () => Promise<T>): Promise<T> {
    const { connection } = this;
    const turn = this.queue.then(() => {
      this.meantFor = connection;
      return job();
    });
    this.queue = turn.catch(() => {});
    return turn;
  }

  /** For frames whose answers are no Modbus: call it in turn, and end it. */
  listen(data: (bytes: Uint8Array) => void, closed: () => void): () => void {
    const listener = { data, closed };
    this.listener = listener;
    return () => {
      if (this.listener === listener) this.listener = undefined;
    };
  }

  send(frame: Uint8Array, withResponse?: boolean): Promise<void> {
    return this.transport.write(frame, withResponse);
  }

  /** Sends a frame and waits for its answer as long as one can come. */
  async ask<T extends object>(frame: Uint8Array, accept: Accept<T>, patience = timing.neverAfter): Promise<T | LinkFailure> {
    const hasNoWay = () => this.isStuck || this.meantFor !== this.connection;
    if (hasNoWay()) return 'closed';
    if (!(await this.isQuiet())) return 'foreign';
    if (hasNoWay()) return 'closed';
    return new Promise((resolve) => {
      let received = new Uint8Array();
      const starts: number[] = [];
      let ended = false;
      let timer = setTimeout(() => {
        this.isStuck = true;
        end('closed');
      }, WRITE_PATIENCE);
      const end = (outcome: T | LinkFailure) => {
        ended = true;
        clearTimeout(timer);
        stop();
        resolve(outcome);
      };
      const stop = this.listen(
        (bytes) => {
          starts.push(received.length);
          received = Uint8Array.from([...received, ...bytes]);
          // An answer begins with a packet, but something foreign or damaged can stand before it.
          const answer = starts.map((from) => accept(received, from)).find((found) => found !== undefined);
          if (answer) end(answer);
        },
        () => {
          if (!this.transport.forgets) this.stayQuiet(patience);
          end('closed');
        },
      );
      this.send(frame).then(
        () => {
          if (this.isStuck) this.stayQuiet(patience);
          this.isStuck = false;
          if (ended) return;
          clearTimeout(timer);
          timer = setTimeout(() => end(received.length ? 'foreign' : 'silent'), patience + PAUSE);
        },
        () => {
          this.isStuck = false;
          end('closed');
        },
      );
    });
  }

  private stayQuiet(ms: number) {
    this.quietFrom = Math.max(this.quietFrom, now() + ms);
  }

  /**
   * Waits until nothing more can come. A timer that rings late tells of a busy phone: what has come meanwhile must be heard
   * first, or it would be taken for the next answer. False when the line does not fall silent.
   */
  private async isQuiet(): Promise<boolean> {
    const giveUp = now() + 2 * timing.neverAfter;
    while (now() < giveUp) {
      const until = Math.max(this.quietFrom, now() + PAUSE);
      await wait(until - now());
      if (this.quietFrom <= until && now() <= until + PAUSE) return true;
    }
    return this.quietFrom <= now();
  }
}
