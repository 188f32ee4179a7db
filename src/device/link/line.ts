import { watchAbsence } from '../../base/away';
import { sleep } from '../../base/sleep';
import type { LinkLog } from './log';
import { timing } from './timing';

/**
 * Why a request got no answer: the device refused, something else answered, nothing came, or there is no link.
 * Each is told once, when the link has done all it may.
 */
export type LinkFailure = 'refused' | 'foreign' | 'silent' | 'closed';

export const isFailure = (reply: unknown): reply is LinkFailure | 'unsent' => typeof reply === 'string';

export interface Transport {
  /** Settles when the frame is on its way; rejects when there is no way to the device. */
  write(frame: Uint8Array, withResponse?: boolean): Promise<void>;
  /** True after a failed write: the link stands all the same, and may take the frame the next time. */
  isUp?(): boolean;
  /** Runs in turn before each job, and may ask the device. When it closes the connection, the job asks nothing. */
  beforeJob?(): Promise<void>;
  /** Both are set by the line. */
  onData?(bytes: Uint8Array): void;
  onClose?(): void;
}

/** The answer that begins in the packet `from`..`to` of what has come, or nothing as long as there is none. */
export type Accept<T> = (received: Uint8Array, from: number, to: number) => T | undefined;

/** Stands before each frame: the device needs a gap, and what has come while the phone was busy is heard first. */
const PAUSE = 4;

/** How long the phone may take to get rid of a frame, ms. */
const WRITE_PATIENCE = 10_000;

/** One question at a time over a transport that may answer in pieces. What comes while nothing is asked is dropped. */
export class Line {
  private queue: Promise<unknown> = Promise.resolve();
  /** Counts the connections, and says for which one the job in turn is meant: it must not reach the device behind the next. */
  private connection = 0;
  private meantFor = 0;
  /** The phone has slept for long since the job in turn was asked for. */
  private isOutdated = () => false;
  /** The phone still holds a frame that was given up: nothing more is handed to it. */
  private isStuck = false;
  private listener?: { data(bytes: Uint8Array): void; closed(): void };

  constructor(
    private readonly transport: Transport,
    readonly log?: LinkLog,
  ) {
    transport.onData = (bytes) => {
      if (this.listener) this.listener.data(bytes);
      else log?.dropped(bytes);
    };
    transport.onClose = () => {
      log?.note('closed');
      this.connection++;
      this.isStuck = false;
      this.listener?.closed();
    };
  }

  /**
   * Runs a job once the ones before it have ended. When the connection is lost until then, it asks nothing any more; nor when the phone sleeps
   * for long, unless it calls `goOn`.
   */
  inTurn<T>(job: () => Promise<T>): Promise<T> {
    const { connection } = this;
    const wasAway = watchAbsence();
    const turn = this.queue.then(async () => {
      this.meantFor = connection;
      await this.transport.beforeJob?.();
      this.isOutdated = wasAway;
      return job();
    });
    this.queue = turn.catch(() => {});
    return turn;
  }

  /** The job in turn only reads, or has begun to change the device: it goes on, however long the phone sleeps. */
  goOn() {
    this.isOutdated = () => false;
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

  /**
   * Sends a frame and waits for what `accept` takes for its answer. An aborted `signal` ends the wait as "closed"; "unsent": the phone could
   * not write the frame, though the link stands.
   */
  async ask<T extends object>(
    frame: Uint8Array,
    accept: Accept<T>,
    patience = timing.patience,
    signal?: AbortSignal,
  ): Promise<T | LinkFailure | 'unsent'> {
    const hasNoWay = () => this.isStuck || this.meantFor !== this.connection || this.isOutdated() || signal?.aborted;
    if (hasNoWay()) return 'closed';
    await sleep(PAUSE);
    if (hasNoWay()) return 'closed';
    return new Promise((resolve) => {
      let received = new Uint8Array();
      const starts: number[] = [];
      let ended = false;
      let timer = setTimeout(() => {
        this.isStuck = true;
        end('closed');
      }, WRITE_PATIENCE);
      const end = (outcome: T | LinkFailure | 'unsent') => {
        if (ended) return;
        ended = true;
        clearTimeout(timer);
        stop();
        signal?.removeEventListener('abort', close);
        if (isFailure(outcome)) this.log?.dropped(received);
        resolve(outcome);
      };
      const close = () => end('closed');
      signal?.addEventListener('abort', close);
      const stop = this.listen((bytes) => {
        starts.push(received.length);
        received = Uint8Array.from([...received, ...bytes]);
        // Something foreign or damaged can stand before the answer.
        const answer = starts
          .map((from, i) => accept(received, from, starts[i + 1] ?? received.length))
          .find((found) => found !== undefined);
        if (answer) end(answer);
      }, close);
      this.send(frame).then(
        () => {
          this.isStuck = false;
          if (ended) return;
          clearTimeout(timer);
          timer = setTimeout(() => end(received.length ? 'foreign' : 'silent'), patience);
        },
        () => {
          this.isStuck = false;
          end(this.transport.isUp?.() && !hasNoWay() ? 'unsent' : 'closed');
        },
      );
    });
  }
}
