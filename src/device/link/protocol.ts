import { directConnect } from './connection';
import { directLink, tellClosed, watchDirectDevice } from './direct';
import type { LinkFailure } from './line';
import type { ReadResult, WriteResult } from './link';
import type { FieldValues } from './plan';
import type { KnownField, RegisterName } from './registers/table';
import { fieldNames, getRegisterByAddress, parseProtocol } from './registers/table';
import { readRelayed, writeRelayed } from './relay/relay';
import { InfoForEveryCmdSend } from './state';
import type { RegisterValue } from './units';
import { type FieldValue, fromHex } from './values';

/** One device, for the length of one operation. When its link is closed or leads elsewhere, calls fail as "closed". */
export interface Target {
  /** Numbers come as they are shown: "25.0". */
  read<Name extends string>(fields: (Name & KnownField<Name>)[], onProgress?: (values: ReadResult['values']) => void): Promise<ReadResult>;
  /** What one field holds as it is: the text of a name may not give its bytes back. */
  readBytes(field: RegisterName): Promise<Uint8Array | LinkFailure>;
  /**
   * Numbers go as the registers hold them: 250, by `toRegister` or `toRegisterNumber`. A field counts as written only when the device holds it.
   */
  write<Name extends string>(
    values: { [Key in Name]: Key extends KnownField<Key> ? RegisterValue : never },
    onProgress?: (results: WriteResult['results']) => void,
  ): Promise<WriteResult>;
}

const throughCloud = (sn: string): Target => ({
  read: (fields) => readRelayed(sn, fields),
  async readBytes(field) {
    const { registers, failure } = await readRelayed(sn, [field]);
    const held = registers[parseProtocol(field) ?? Number.NaN];
    return held ? fromHex(held) : (failure ?? 'refused');
  },
  write: (values) => writeRelayed(sn, values),
});

function onSite(): Target {
  const link = directLink();
  const isStillThere = watchDirectDevice();
  return {
    async read(fields, onProgress) {
      if (isStillThere()) return link.read(fields, onProgress);
      tellClosed();
      return { values: {}, failure: 'closed' };
    },
    async readBytes(field) {
      const { address, size } = getRegisterByAddress(parseProtocol(field) ?? Number.NaN) ?? { address: 0, size: 0 };
      if (isStillThere()) return link.line.inTurn(() => link.readRegisters(address, size));
      tellClosed();
      return 'closed';
    },
    async write(values, onProgress) {
      if (isStillThere()) return link.write(values, onProgress);
      tellClosed();
      return { results: Object.fromEntries(Object.keys(values).map((field) => [field, 0])), failure: 'closed' };
    },
  };
}

/**
 * The device that is connected now: over the local link or, in HTTP mode, through the cloud, with the same values. Take it once, before
 * the first `await` of an operation, and use it for all its steps.
 */
export const takeTarget = (): Target => (directConnect.httpLogin ? throughCloud(directConnect.sn) : onSite());

/** A read that stands alone. */
export const read: Target['read'] = (fields, onProgress) => takeTarget().read(fields, onProgress);

type Handler = (result: typeof InfoForEveryCmdSend.result) => void;

/** Old answers must not stand for fields that get none this time. */
function forget(fields: string[]) {
  for (const field of fields) {
    const register = getRegisterByAddress(parseProtocol(field) ?? Number.NaN);
    for (const name of register ? fieldNames(register) : [field]) delete InfoForEveryCmdSend.result[name];
  }
}

function tell(fields: string[], values: Record<string, FieldValue>, finished: boolean, handler: Handler) {
  // Only now: requests that were ahead in the queue have put their results there.
  forget(fields);
  InfoForEveryCmdSend.finished = finished;
  handler(Object.assign(InfoForEveryCmdSend.result, values));
}

/**
 * Reads fields for a handler that is called after each frame; `finished` is true in the last call, which always comes.
 * A field that the device refuses is null, one that got no answer is absent.
 */
export async function prepare03Cmds(fields: string[], updateHandler: Handler): Promise<void> {
  const { values } = await read(fields, (some) => tell(fields, some, false, updateHandler));
  tell(fields, values, true, updateHandler);
}

/** The same for a write: 1 when the device holds the value, 0 when it does not or nobody knows. */
export async function prepare16Cmds(values: FieldValues, updateHandler: Handler): Promise<void> {
  const fields = Object.keys(values);
  const { results } = await takeTarget().write(values, (some) => tell(fields, some, false, updateHandler));
  tell(fields, results, true, updateHandler);
}
