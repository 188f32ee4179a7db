import { Exchange } from './exchange';
import { readRequest, writeRequest } from './frames';
import { isFailure, type Line, type LinkFailure } from './line';
import { type LinkLog, noLog } from './log';
import { type DataSector, type FieldValues, readRuns, writeNodes, writeSectors } from './plan';
import { fieldNames, hasCommand, hasTrigger, registerMap } from './registers/table';
import { timing } from './timing';
import { decodeValue, type FieldValue, keepDecimals } from './values';

export interface ReadResult {
  /** Null where the device refused; absent where nothing came. */
  values: Record<string, FieldValue>;
  failure?: LinkFailure;
}

export interface WriteResult {
  /** 1: the device holds the value, or has done what it was told. 0: it does not, or nobody knows. */
  results: Record<string, 0 | 1>;
  failure?: LinkFailure;
}

const namesIn = ({ startAddress, endAddress }: DataSector) => {
  const addresses = Array.from({ length: endAddress - startAddress + 1 }, (_, i) => startAddress + i);
  return addresses.flatMap((address) => {
    const register = registerMap.get(address);
    return register ? fieldNames(register) : [];
  });
};

const asFailure = (reply: LinkFailure | 'doubtful') => (reply === 'doubtful' ? 'foreign' : reply);

/** A device can refuse for a moment what it tells otherwise: it is asked for that once more. */
export async function readPatiently(read: (fields: string[]) => Promise<ReadResult>, fields: readonly string[]): Promise<ReadResult> {
  const first = await read([...fields]);
  if (first.failure !== 'refused') return first;
  const again = await read(fields.filter((field) => first.values[field] === null));
  return { values: { ...first.values, ...again.values }, failure: again.failure };
}

/** Reads and writes registers by field name. */
export class DeviceLink {
  private readonly log: LinkLog;
  private readonly exchange: Exchange;

  /** `onRead` hears the data of every read that was answered. */
  constructor(
    readonly line: Line,
    private readonly onRead?: (start: number, data: Uint8Array) => void,
  ) {
    this.log = line.log ?? noLog;
    this.exchange = new Exchange(line, this.log);
  }

  /** Fields that no register goes by are left out. Between two frames `onProgress` gets what has been read so far. */
  read(fields: string[], onProgress?: (values: ReadResult['values']) => void): Promise<ReadResult> {
    return this.line.inTurn(async () => {
      const values: ReadResult['values'] = {};
      let failure: LinkFailure | undefined;
      const runs = readRuns(fields);
      this.log.note(`read ${fields.join(' ')}: ${runs.map(({ start, count }) => `${start}+${count}`).join(' ')}`);
      for (const [i, { start, count, registers }] of runs.entries()) {
        if (i > 0) onProgress?.(values);
        const data = await this.readRegisters(start, count);
        if (isFailure(data)) failure = data;
        if (isFailure(data) && data !== 'refused') break;
        let at = 0;
        for (const register of registers) {
          const end = at + 2 * register.size;
          const value = isFailure(data) ? null : keepDecimals(decodeValue(register.type, data.subarray(at, end)), register);
          for (const name of fieldNames(register)) values[name] = value;
          at = end;
        }
      }
      return { values, failure };
    });
  }

  /** Values that do not fit their register are not sent. Between two frames `onProgress` gets the results so far. */
  write(fields: FieldValues, onProgress?: (results: WriteResult['results']) => void): Promise<WriteResult> {
    return this.line.inTurn(async () => {
      const { nodes, unfit } = writeNodes(fields);
      const results: WriteResult['results'] = {};
      for (const field of unfit) results[field] = 0;
      let failure: LinkFailure | undefined;
      const sectors = writeSectors(nodes);
      const ranges = sectors.map(({ startAddress, value }) => `${startAddress}+${value.length / 2}`);
      this.log.note(`write ${Object.keys(fields).join(' ')}: ${ranges.join(' ')}`);
      if (unfit.length > 0) this.log.note(`does not fit: ${unfit.join(' ')}`);
      for (const [i, sector] of sectors.entries()) {
        if (i > 0) onProgress?.(results);
        const lost = failure !== undefined && failure !== 'refused';
        const outcome = lost ? failure : await this.writeSector(sector);
        if (outcome) failure = outcome;
        for (const name of namesIn(sector)) results[name] = outcome ? 0 : 1;
      }
      return { results, failure };
    });
  }

  /** Call it in turn. */
  async readRegisters(start: number, count: number): Promise<Uint8Array | LinkFailure> {
    // It changes nothing: however long the phone has slept, the page still wants it.
    this.line.goOn();
    const request = readRequest(start, count);
    for (let sent = 1; ; sent++) {
      const failure = await this.exchange.getInStep(request);
      if (failure) return failure;
      const reply = await this.exchange.send(request);
      if (typeof reply !== 'string') {
        this.onRead?.(start, reply);
        return reply;
      }
      if (reply === 'refused' || reply === 'closed') return reply;
      if (sent === timing.tries) return asFailure(reply);
    }
  }

  /** Nothing when the device has confirmed the values or, where that proves a write, they have been read back. */
  private async writeSector({ startAddress, endAddress, value }: DataSector): Promise<LinkFailure | undefined> {
    const isCommand = hasCommand(startAddress, endAddress);
    const isTrigger = hasTrigger(startAddress, endAddress);
    const count = endAddress - startAddress + 1;
    const request = writeRequest(startAddress, value);
    for (let sent = 1; ; sent++) {
      const failure = await this.exchange.getInStep(request);
      // A command that was never sent must not pass for one that has silenced the device.
      if (failure) return isCommand && failure === 'silent' ? 'foreign' : failure;
      const reply = await this.exchange.send(request);
      if (reply !== 'closed') this.line.goOn();
      if (typeof reply !== 'string') return undefined;
      if (reply === 'refused' || reply === 'closed') return reply;
      if (isCommand || isTrigger) {
        const silence = await this.exchange.getInStep(readRequest(startAddress, count));
        if (!silence && this.exchange.hasAnsweredLate(request)) return undefined;
        // Only whether the device still answers matters, not what it holds.
        if (isCommand) return silence === 'closed' || (silence === 'silent' && reply === 'silent') ? silence : 'foreign';
        if (silence) return silence;
      }
      const held = await this.readRegisters(startAddress, count);
      if (!isTrigger && !isFailure(held) && held.every((byte, i) => byte === value[i])) return undefined;
      if (isFailure(held) && held !== 'refused') return held;
      if (sent === timing.tries) return asFailure(reply);
    }
  }
}
