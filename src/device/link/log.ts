import { ANSWERED_DATA, requestedRange, WRITTEN_DATA } from './frames';
import { toHex } from './values';

/** Registers that hold passwords, or the check codes that reset them: first and last. */
const secret = [
  [10046, 10048],
  [20088, 20095],
  [20120, 20139],
  [60043, 60045],
  [62260, 62271],
  [62292, 62311],
];

const isSecret = (address: number) => secret.some(([first, last]) => address >= first && address <= last);

/** What a link tells the log file. */
export interface LinkLog {
  note(text: string): void;
  sent(request: Uint8Array): void;
  received(reply: Uint8Array, request: Uint8Array): void;
  /** Bytes that were taken for no answer: damaged, late, doubled or stray. */
  dropped(bytes: Uint8Array): void;
}

export const noLog: LinkLog = { note() {}, sent() {}, received() {}, dropped() {} };

/** For how many further requests the late answer to the read of a secret is reckoned with. */
const SECRET_LINGERS = 16;

const hexOf = (bytes: Uint8Array, isMasked: (at: number) => boolean) =>
  Array.from(bytes, (byte, at) => (isMasked(at) ? '**' : toHex(Uint8Array.of(byte)))).join(' ');

function touchesSecret(request: Uint8Array) {
  const { start, count } = requestedRange(request);
  return secret.some(([first, last]) => start <= last && start + count > first);
}

/** Masks the secrets in a frame, and its check bytes: a short password could be worked out from them. */
function withoutSecrets(frame: Uint8Array, request: Uint8Array, dataAt: number) {
  const { start } = requestedRange(request);
  const checkAt = frame.length - 2;
  const holdsSecret = dataAt < checkAt && touchesSecret(request);
  return hexOf(frame, (at) => holdsSecret && at >= dataAt && (at >= checkAt || isSecret(start + Math.floor((at - dataAt) / 2))));
}

/** Words what happens on one link, without the passwords in it. */
export function linkLog(write: (line: string) => void): LinkLog {
  let sinceSecret = SECRET_LINGERS;
  return {
    note: write,
    sent(request) {
      sinceSecret = touchesSecret(request) ? 0 : sinceSecret + 1;
      write(`sent ${withoutSecrets(request, request, WRITTEN_DATA)}`);
    },
    received(reply, request) {
      write(`received ${withoutSecrets(reply, request, requestedRange(request).isRead ? ANSWERED_DATA : reply.length)}`);
    },
    dropped(bytes) {
      // Nobody knows what they answer.
      if (bytes.length > 0) write(`dropped ${hexOf(bytes, () => sinceSecret < SECRET_LINGERS)}`);
    },
  };
}
