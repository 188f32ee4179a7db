import { registerText } from '../../../device/identity/communicationModule';
import { bleLink } from '../../../device/link/ble';
import { isFailure, type LinkFailure } from '../../../device/link/line';
import { heldName, upToZero } from '../../../device/link/networkName';
import { parseProtocol } from '../../../device/link/registers/table';
import { bytesToText } from '../../../device/link/values';
import type { LoggerRegisters } from '../registers';
import { isLinked } from '../shared/loggerLink';
import type { LoggerDevice } from '../shared/params';
import { BLOCK_BYTES, FIELD_BYTES, parseScanResult } from './networks';
import type { WifiNetwork } from './recentWifi';

const BLOCKS = 10;

/** Names are read as bytes: the text of a register may not give them back, and a letter may lie on the border of two blocks. */
async function readBytes(device: LoggerDevice | undefined, field: string, count: number, tries = 2): Promise<Uint8Array | LinkFailure> {
  if (!isLinked(device)) return 'closed';
  const data = await bleLink.line.inTurn(() => bleLink.readRegisters(parseProtocol(field) ?? 0, count));
  return data === 'refused' && tries > 1 ? readBytes(device, field, count, tries - 1) : data;
}

/** The networks that the logger sees, block after block. Nothing when it falls silent or nobody waits any more. */
export async function fetchWiFi(device: LoggerDevice, { scanResult }: LoggerRegisters, isWanted: () => boolean) {
  const bytes: number[] = [];
  for (let block = 1; block <= BLOCKS; block++) {
    if (!isWanted()) return undefined;
    const data = await readBytes(device, `${scanResult}${block}`, BLOCK_BYTES / 2);
    // What follows a gap would run into the name before it.
    if (data === 'refused') break;
    if (isFailure(data)) return undefined;
    bytes.push(...data);
  }
  return parseScanResult(Uint8Array.from(bytes));
}

/** The network that the logger holds. Its password stands right behind the name. */
export async function readNetwork(device: LoggerDevice | undefined, registers: LoggerRegisters) {
  // Two fields, and two bytes a register.
  const data = await readBytes(device, registers.name, FIELD_BYTES);
  const held = isFailure(data) ? new Uint8Array() : data;
  const values: WifiNetwork = {
    ...heldName(held.subarray(0, FIELD_BYTES)),
    password: registerText(bytesToText(upToZero(held.subarray(FIELD_BYTES)))),
  };
  return { values, failure: isFailure(data) ? data : undefined };
}
