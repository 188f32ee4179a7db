import { findReply, readRequest, WRITTEN_DATA, writeRequest } from './frames';
import { isFailure, type Line, type LinkFailure } from './line';
import { type DataSector, type FieldValues, readRuns, writeNodes, writeSectors } from './plan';
import { fieldNames, MAINTENANCE_CMD_ADDRESSES, registerMap } from './registers/table';
import { timing } from './timing';
import { decodeValue, type FieldValue, keepDecimals } from './values';

export interface ReadResult {
  /** Null where the device refused; absent where nothing came. */
  values: Record<string, FieldValue>;
  failure?: LinkFailure;
}

export interface WriteResult {
  /** 1: the device holds the value. 0: it does not, or nobody knows. */
  results: Record<string, 0 | 1>;
  failure?: LinkFailure;
}

/** `dataAt` is where the bytes of the registers from `startAddress` on begin. */
export type FrameLog = (direction: 'sent' | 'received', bytes: Uint8Array, startAddress: number, dataAt: number) => void;

/** Writes that make the device do something, the start of its network set-up among them. They are never sent twice. */
const commands = [...MAINTENANCE_CMD_ADDRESSES, 20150];

const isCommand = ({ startAddress, endAddress }: DataSector) =>
  commands.some((address) => address >= startAddress && address <= endAddress);

const namesIn = ({ startAddress, endAddress }: DataSector) => {
  const addresses = Array.from({ length: endAddress - startAddress + 1 }, (_, i) => startAddress + i);
  return addresses.flatMap((address) => {
    const register = registerMap.get(address);
    return register ? fieldNames(register) : [];
  });
};

/** Reads and writes registers by field name. */
export class DeviceLink {
  constructor(
    readonly line: Line,
    private readonly log: FrameLog = () => {},
  ) {}

  /** Fields that no register goes by are left out. Between two frames `onProgress` gets what has been read so far. */
  read(fields: string[], onProgress?: (values: ReadResult['values']) => void): Promise<ReadResult> {
    return this.line.inTurn(async () => {
      const values: ReadResult['values'] = {};
      let failure: LinkFailure | undefined;
      for (const [i, { start, count, registers }] of readRuns(fields).entries()) {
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
      for (const [i, sector] of writeSectors(nodes).entries()) {
        if (i > 0) onProgress?.(results);
        const lost = failure !== undefined && failure !== 'refused';
        const outcome = lost ? failure : await this.writeSector(sector);
        if (outcome) failure = outcome;
        for (const name of namesIn(sector)) results[name] = outcome ? 0 : 1;
      }
      return { results, failure };
    });
  }

  private async readRegisters(start: number, count: number): Promise<Uint8Array | LinkFailure> {
    const request = readRequest(start, count);
    for (let sent = 1; ; sent++) {
      const reply = await this.exchange(request, start);
      const isLost = reply === 'silent' || reply === 'foreign';
      if (!isLost || sent === timing.tries) return reply;
    }
  }

  /** Nothing when the device holds the values: it has confirmed them or, after silence, they have been read back. */
  private async writeSector(sector: DataSector): Promise<LinkFailure | undefined> {
    const { startAddress, endAddress, value } = sector;
    const request = writeRequest(startAddress, value);
    for (let sent = 1; ; sent++) {
      const reply = await this.exchange(request, startAddress);
      if (!isFailure(reply)) return undefined;
      if (reply === 'refused' || reply === 'closed') return reply;
      const held = await this.readRegisters(startAddress, endAddress - startAddress + 1);
      if (!isFailure(held) && held.every((byte, i) => byte === value[i])) return undefined;
      if (isFailure(held) && held !== 'refused') return held;
      if (isCommand(sector) || sent === timing.tries) return reply;
    }
  }

  /** Sends one frame; gives the data of its answer. */
  private async exchange(request: Uint8Array, startAddress: number): Promise<Uint8Array | LinkFailure> {
    this.log('sent', request, startAddress, WRITTEN_DATA);
    const reply = await this.line.ask(request, (received, from) => findReply(request, received, from));
    if (isFailure(reply)) return reply;
    if (reply.kind === 'refused') return 'refused';
    this.log('received', reply.data, startAddress, 0);
    return reply.data;
  }
}
