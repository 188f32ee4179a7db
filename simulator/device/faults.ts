import type { DeviceFault } from './types';

/** One packet of an answer, and when it leaves. */
export interface Packet {
  after: number;
  bytes: Uint8Array;
}

const between = (low: number, high: number, random: () => number) => low + random() * (high - low);

/** One burst of at most 16 bits, in the order of the wire: of each byte the lowest bit first. */
function damage(bytes: Uint8Array, random: () => number): Uint8Array {
  const damaged = Uint8Array.from(bytes);
  const first = Math.floor(random() * (8 * bytes.length - 16));
  const burst = 1 | Math.floor(random() * 0x10000);
  for (let bit = 0; bit < 16; bit++) if ((burst >> bit) & 1) damaged[(first + bit) >> 3] ^= 1 << ((first + bit) & 7);
  return damaged;
}

/** Delivers each packet after its delay, but never before an earlier one: neither a device nor a connection changes their order. */
export function inOrder(deliver: (bytes: Uint8Array) => void): (packet: Packet) => void {
  const waiting: { bytes: Uint8Array; isDue: boolean }[] = [];
  return ({ after, bytes }) => {
    const packet = { bytes, isDue: false };
    waiting.push(packet);
    const release = () => {
      packet.isDue = true;
      while (waiting[0]?.isDue) deliver(waiting.splice(0, 1)[0].bytes);
    };
    if (after > 0) setTimeout(release, after);
    else release();
  };
}

/** What becomes of an answer on its way. */
export function disturbed(answer: Uint8Array, fault: DeviceFault | undefined, random = Math.random): Packet[] {
  switch (fault?.kind) {
    case 'late':
      return [{ after: fault.ms ?? between(1500, 2900, random), bytes: answer }];
    case 'lost':
      return [];
    case 'damaged':
      return [{ after: 0, bytes: damage(answer, random) }];
    case 'split': {
      const cut = 1 + Math.floor(random() * (answer.length - 1));
      return [
        { after: 0, bytes: answer.slice(0, cut) },
        { after: fault.ms ?? between(1, 50, random), bytes: answer.slice(cut) },
      ];
    }
    case 'doubled':
      return [
        { after: 0, bytes: answer },
        { after: fault.ms ?? between(0, 100, random), bytes: answer },
      ];
    default:
      return [{ after: 0, bytes: answer }];
  }
}
