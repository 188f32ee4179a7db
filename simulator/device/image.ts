import { getRegisterByAddress, parseProtocol, registerMap } from '../../src/device/link/registers/table';
import { bytesToText, encodeValue, toHex } from '../../src/device/link/values';
import type { LiveValues } from './types';

const bytesOf = (word: number) => [word >>> 8, word & 0xff];

/** What a device holds: a word for each register. The local link and the cloud relay look at the same image. */
export class RegisterImage {
  private readonly words = new Map<number, number>();

  set(values: LiveValues) {
    for (const [name, value] of Object.entries(values)) {
      const register = getRegisterByAddress(parseProtocol(name) ?? Number(name));
      const bytes = register && encodeValue(register, typeof value === 'number' ? value * register.gain : value);
      if (!bytes) throw new Error(`The device has no register for ${name} = ${value}.`);
      this.write(register.address, bytes);
    }
  }

  /** What a text register holds, without the zeros that fill it up. */
  text(name: string): string {
    const register = getRegisterByAddress(parseProtocol(name) ?? Number.NaN);
    return register ? bytesToText(this.read(register.address, register.size)).replaceAll('\0', '') : '';
  }

  read(address: number, count: number): Uint8Array {
    return Uint8Array.from(Array.from({ length: count }, (_, i) => bytesOf(this.words.get(address + i) ?? 0)).flat());
  }

  write(address: number, bytes: Uint8Array) {
    for (let i = 0; i < bytes.length; i += 2) this.words.set(address + i / 2, (bytes[i] << 8) | bytes[i + 1]);
  }

  /** First address of each value that the device has to its hex text. */
  toHexMap(): Record<string, string> {
    const held = [...registerMap.values()].filter(({ address }) => this.words.has(address));
    return Object.fromEntries(held.map(({ address, size }) => [String(address), toHex(this.read(address, size))]));
  }
}
