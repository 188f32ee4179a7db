import { directConnect } from '../../base/records';
import { registerScale } from '../settings/catalogue';
import { directLink } from './direct';
import type { ReadResult, WriteResult } from './link';
import type { FieldValues } from './plan';
import { fieldNames, getRegisterByAddress, parseProtocol } from './registers/table';
import { parseRtu03Resp } from './relay/decode';
import { readRelayed, writeRelayed } from './relay/relay';
import { InfoForEveryCmdSend } from './state';
import type { FieldValue } from './values';

/** Settings of the cloud can have another scale than their register; the pages of a direct connection know the register's. */
const scaleOfRegister = (address: number) => ({ decimals: registerScale(address)?.decimals });

/** Reads fields of the connected device: over the local link or, in HTTP mode, through the cloud, with the same values. */
export async function read(fields: string[], onProgress?: (values: ReadResult['values']) => void): Promise<ReadResult> {
  if (!directConnect.httpLogin) return directLink().read(fields, onProgress);
  const relayed = await readRelayed(directConnect.sn, fields);
  return { ...relayed, values: parseRtu03Resp(relayed.registers, scaleOfRegister) };
}

/** Writes register values to the connected device; a field counts as written only when the device holds it. */
export function write(values: FieldValues, onProgress?: (results: WriteResult['results']) => void): Promise<WriteResult> {
  return directConnect.httpLogin ? writeRelayed(directConnect.sn, values) : directLink().write(values, onProgress);
}

type Handler = (result: typeof InfoForEveryCmdSend.result) => void;

/** Old answers must not stand for fields that get none this time. */
function forget(fields: string[]) {
  for (const field of fields) {
    const register = getRegisterByAddress(parseProtocol(field) ?? Number.NaN);
    for (const name of register ? fieldNames(register) : [field]) delete InfoForEveryCmdSend.result[name];
  }
}

function tell(values: Record<string, FieldValue>, finished: boolean, handler: Handler) {
  InfoForEveryCmdSend.finished = finished;
  handler(Object.assign(InfoForEveryCmdSend.result, values));
}

/**
 * Reads fields for a handler that is called after each frame; `finished` is true in the last call, which always comes.
 * A field that the device refuses is null, one that got no answer is absent.
 */
export async function prepare03Cmds(fields: string[], updateHandler: Handler): Promise<void> {
  forget(fields);
  const { values } = await read(fields, (some) => tell(some, false, updateHandler));
  tell(values, true, updateHandler);
}

/** The same for a write: 1 when the device holds the value, 0 when it does not or nobody knows. */
export async function prepare16Cmds(values: FieldValues, updateHandler: Handler): Promise<void> {
  forget(Object.keys(values));
  const { results } = await write(values, (some) => tell(some, false, updateHandler));
  tell(results, true, updateHandler);
}
