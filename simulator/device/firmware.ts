import { crc16, sealed } from '../../src/device/link/frames';
import type { LiveValues } from './types';

const HEADER = 0x41;
const ACTIVATION = 0x43;
const LOCAL = 0xfc;
const LOCAL_DATA_SIZE = 512;
const USUAL_SIZE = 60_000;

/** The file of a version, such as "V1-1000-0500" or a module's "V1.24.00". It starts with that text and its size. */
export function firmwareFile(version: string, size = USUAL_SIZE): Uint8Array {
  const file = Uint8Array.from({ length: size }, (_, at) => at * 31 + (at >>> 8));
  file.set(Buffer.from(`${version} ${size} `).subarray(0, size));
  return file;
}

/** What the version registers hold with this firmware. */
export function versionRegisters(version: string): LiveValues {
  const numbers = (version.slice(3).match(/\d\d/g) ?? []).map(Number);
  if (numbers.length === 2) return { ModuleFirmwareVersionMain: numbers[0], ModuleFirmwareVersionInner: numbers[1] };
  const [mainARM, subARM, mainDSP, subDSP] = numbers;
  const word = (arm: number, dsp: number) => arm * 2 ** 24 + dsp * 2 ** 16;
  return { firmwareVersion: word(mainARM, mainDSP) + 6, internalFirmwareVersion: word(subARM, subDSP) };
}

/** The other way round. */
export function versionText(main: number, inner: number, isModule = false) {
  const two = (value: number) => String(value & 0xff).padStart(2, '0');
  return isModule ? `V1.${two(main)}.${two(inner)}` : `V1-${two(main >>> 24)}${two(inner >>> 24)}-${two(main >>> 16)}${two(inner >>> 16)}`;
}

export type UpgradeFaults = {
  /** "confirmation": it takes the activation without a word, and refuses the next one. */
  silent?: 'header' | 'activation' | 'confirmation';
  /** The index of a data frame. */
  refusesFrame?: number;
  hangsUpAtFrame?: number;
  /** It restarts with the old firmware. */
  keepsVersion?: boolean;
};

type Reaction = { answer?: Uint8Array; hangsUp?: boolean; installs?: string };

/** The part of a device that takes a firmware: it checks order and check bytes, and installs only a file that is the cloud's, byte for byte. */
export class FirmwareReceiver {
  faults: UpgradeFaults = {};
  /** The file so far. */
  received: number[] = [];
  /** The kind of each frame that came. */
  kinds: number[] = [];
  /** Absent before a header and after a bad frame. */
  private nextIndex?: number;

  take(frame: Uint8Array): Reaction {
    const [first, second, kind] = frame;
    const answer = (isWell: boolean) => sealed([first, second, kind, 0, 0, isWell ? 0 : 1]);
    const index = (frame[3] << 8) | frame[4];
    const payload = frame.subarray(7, -2);
    const isSound = crc16(frame) === 0 && payload.length === ((frame[5] << 8) | frame[6]);
    this.kinds.push(kind);

    if (kind === HEADER) {
      this.received = [...payload];
      this.nextIndex = isSound ? 0 : undefined;
      return this.faults.silent === 'header' ? {} : { answer: answer(isSound) };
    }
    if (kind === ACTIVATION) {
      if (this.faults.silent === 'activation') return {};
      const version = isSound ? this.wholeVersion() : undefined;
      if (version && this.faults.silent === 'confirmation') {
        this.nextIndex = undefined;
        return {};
      }
      return { answer: answer(!!version), hangsUp: !!version, installs: this.faults.keepsVersion ? undefined : version };
    }
    if (index === this.faults.hangsUpAtFrame) return { hangsUp: true };
    if (!isSound || index !== this.nextIndex || index === this.faults.refusesFrame) {
      this.nextIndex = undefined;
      return { answer: answer(false) };
    }
    this.nextIndex++;
    this.received.push(...payload);
    // The local upgrade has no activation: its short frame is the end.
    return second === LOCAL && payload.length < LOCAL_DATA_SIZE ? { installs: this.wholeVersion() } : {};
  }

  private wholeVersion() {
    const file = Buffer.from(this.received);
    const [, version, size] = /^(V1\S+) (\d+) /.exec(file.toString('latin1', 0, 32)) ?? [];
    return this.nextIndex !== undefined && version && file.equals(firmwareFile(version, Number(size))) ? version : undefined;
  }
}
