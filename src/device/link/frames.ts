/** Modbus-RTU: read registers (03) and write registers (16). */

const READ = 0x03;
const WRITE = 0x10;
const REFUSED = 0x80;
const REFUSAL_LENGTH = 5;

/** The devices answer to any address. */
export const DEVICE_ADDRESS = 1;

export const MOST_REGISTERS_READ = 125;
export const MOST_REGISTERS_WRITTEN = 123;

const crcTable = Uint16Array.from({ length: 256 }, (_, byte) => {
  let crc = byte;
  for (let bit = 0; bit < 8; bit++) crc = crc & 1 ? (crc >>> 1) ^ 0xa001 : crc >>> 1;
  return crc;
});

export function crc16(bytes: Uint8Array, from = 0, to = bytes.length): number {
  let crc = 0xffff;
  for (let i = from; i < to; i++) crc = (crc >>> 8) ^ crcTable[(crc ^ bytes[i]) & 0xff];
  return crc;
}

/** The frame with its check bytes, low byte first. */
export function sealed(body: number[]): Uint8Array {
  const frame = Uint8Array.from([...body, 0, 0]);
  const crc = crc16(frame, 0, body.length);
  frame[body.length] = crc & 0xff;
  frame[body.length + 1] = crc >>> 8;
  return frame;
}

/** Where the data begins in a write, and in the answer to a read. */
export const WRITTEN_DATA = 7;
export const ANSWERED_DATA = 3;

const word = (value: number) => [value >>> 8, value & 0xff];

export function readRequest(start: number, count: number): Uint8Array {
  return sealed([DEVICE_ADDRESS, READ, ...word(start), ...word(count)]);
}

export function writeRequest(start: number, data: Uint8Array): Uint8Array {
  return sealed([DEVICE_ADDRESS, WRITE, ...word(start), ...word(data.length / 2), data.length, ...data]);
}

export const requestedRange = (request: Uint8Array) => ({
  isRead: request[1] === READ,
  start: (request[2] << 8) | request[3],
  count: (request[4] << 8) | request[5],
});

/** The registers in an answer; the confirmation of a write has none. */
export const answeredData = (answer: Uint8Array) => (answer[1] === READ ? answer.slice(ANSWERED_DATA, -2) : new Uint8Array());

export interface Reply {
  kind: 'answer' | 'refused';
  frame: Uint8Array;
}

/** The reply to `request` that begins at `from`, or nothing when what stands there is no whole reply to it. */
export function findReply(request: Uint8Array, received: Uint8Array, from: number): Reply | undefined {
  const whole = (kind: Reply['kind'], length: number) => {
    const end = from + length - 2;
    const isSound = end + 2 <= received.length && crc16(received, from, end) === (received[end] | (received[end + 1] << 8));
    return isSound ? { kind, frame: received.slice(from, from + length) } : undefined;
  };
  const asked = request[1];
  if (received[from + 1] === (asked | REFUSED)) {
    // The first bytes of a longer answer can be damaged into a refusal. Nothing but its own copy follows a real one.
    const standsAlone = received.subarray(from).every((byte, i, all) => byte === all[i % REFUSAL_LENGTH]);
    return standsAlone ? whole('refused', REFUSAL_LENGTH) : undefined;
  }
  if (received[from + 1] !== asked) return undefined;
  if (asked === READ) {
    const bytes = 2 * requestedRange(request).count;
    return received[from + 2] === bytes ? whole('answer', bytes + 5) : undefined;
  }
  // A write is confirmed by its start address and count.
  for (let i = 2; i < 6; i++) if (received[from + i] !== request[i]) return undefined;
  return whole('answer', 8);
}
