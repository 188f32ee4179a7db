import { logLine } from '../../base/log';
import type { FrameLog } from './link';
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

/** Writes a frame to the log file, without the passwords in it. */
export const logFrame: FrameLog = (direction, frame, startAddress, dataAt) => {
  const hex = Array.from(frame, (byte, i) =>
    i >= dataAt && isSecret(startAddress + Math.floor((i - dataAt) / 2)) ? '**' : toHex(Uint8Array.of(byte)),
  );
  logLine(`${direction} ${hex.join(' ')}`);
};
