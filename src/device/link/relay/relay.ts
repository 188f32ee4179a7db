import { watchAbsence } from '../../../base/away';
import { uuid } from '../../../base/uuid';
import { failureOf, unheard } from '../../../core/cloud/failure';
import { RelayApi } from '../../../core/cloud/relayApi';
import { registerScale } from '../../settings/catalogue';
import type { WriteResult } from '../link';
import type { FieldValues } from '../plan';
import { fieldNames, getRegisterByAddress, MAINTENANCE_CMD_ADDRESSES, parseProtocol } from '../registers/table';
import type { FieldValue } from '../values';
import { parseRtu03Resp, type RegisterHexMap } from './decode';
import { relayItems, statusOfMembers } from './items';
import { retryRequest } from './retry';

const POLLS = 20;
const POLL_EVERY = 3000;

export interface RelayedRead {
  /** Everything that the cloud knows of the device, not only what was asked. */
  values: Record<string, FieldValue>;
  /** The same as it came. */
  registers: RegisterHexMap;
  failure?: 'refused' | 'closed' | 'silent';
}

export interface RelayedWrite extends WriteResult {
  /** What the server says about a failure. */
  message?: string;
  /** The cloud has taken the write, but nobody has heard what became of it: asks once more. */
  askAgain?: () => Promise<WriteResult['results'] | undefined>;
}

/** Reads a device through the cloud. */
export async function readRelayed(sn: string, fields: string[]): Promise<RelayedRead> {
  const addresses = fields.map(parseProtocol).filter((address) => address !== undefined);
  try {
    const registers = await RelayApi.query(sn, [...new Set(addresses)].map(String).sort());
    if (!registers) return { values: {}, registers: {}, failure: 'silent' };
    return { values: parseRtu03Resp(registers, registerScale), registers };
  } catch (error) {
    return { values: {}, registers: {}, failure: failureOf(error).failure };
  }
}

/** Hands a command to the cloud and tells whether the cloud took it, without waiting for the device. Rejects like any request. */
export async function sendRelayed(sn: string, values: FieldValues): Promise<boolean> {
  const { items, unfit } = relayItems(values);
  if (!sn || unfit.length > 0) return false;
  await RelayApi.send({ cmdId: uuid(), paramList: items, sn });
  return true;
}

const isMaintenance = (field: string) => MAINTENANCE_CMD_ADDRESSES.includes(parseProtocol(field) ?? Number.NaN);

/** Writes to a device through the cloud, and waits until the device has taken it or refused. */
export async function writeRelayed(sn: string, values: FieldValues): Promise<RelayedWrite> {
  const part = (ofMaintenance: boolean) =>
    Object.fromEntries(Object.entries(values).filter(([field]) => isMaintenance(field) === ofMaintenance));
  const [settings, commands] = [part(false), part(true)];
  if (Object.keys(settings).length === 0 || Object.keys(commands).length === 0) return writeTogether(sn, values);
  // Nobody reports the result of a command, nor of what travels with it: the settings go first.
  const wasAway = watchAbsence();
  const written = await writeTogether(sn, settings);
  const unsent = Object.fromEntries(Object.keys(commands).map((field) => [field, 0 as const]));
  const commanded = written.failure || wasAway() ? { results: unsent } : await writeTogether(sn, commands);
  return { ...written, ...commanded, results: { ...written.results, ...commanded.results } };
}

async function writeTogether(sn: string, values: FieldValues): Promise<RelayedWrite> {
  const { items, unfit } = relayItems(values);
  const all = (status: 0 | 1) => Object.fromEntries(Object.keys(values).map((field) => [field, status]));
  const refused = Object.fromEntries(unfit.map((field) => [field, 0 as const]));
  if (items.length === 0 || !sn) return { results: all(0) };
  const cmdId = uuid();
  try {
    await RelayApi.send({ cmdId, paramList: items, sn });
  } catch (error) {
    return { results: all(0), ...failureOf(error) };
  }
  // The device is busy with the command itself: nobody reports a result.
  if (items.some(({ registerStart }) => MAINTENANCE_CMD_ADDRESSES.includes(registerStart))) return { results: { ...all(1), ...refused } };
  const resultsIn = (status: Awaited<ReturnType<typeof RelayApi.result>> | undefined) => {
    if (!status || typeof status !== 'object') return undefined;
    const results: WriteResult['results'] = {};
    for (const [address, value] of Object.entries({ ...statusOfMembers(items, status), ...status })) {
      const register = getRegisterByAddress(address);
      if (register) for (const name of fieldNames(register)) results[name] = Number(value) === 1 ? 1 : 0;
    }
    return { ...results, ...refused };
  };
  const askAgain = () =>
    RelayApi.result(cmdId, sn).then(
      (status) => resultsIn(status),
      () => undefined,
    );
  // From here on the write is under way, whatever the cloud says to a question about it.
  const answer = retryRequest(() => RelayApi.result(cmdId, sn).catch(unheard), POLLS, POLL_EVERY, 'RECV');
  const status = await answer.catch(() => null);
  const results = resultsIn(status);
  // "silent": nobody has told the result in time, or the question got lost. The device may hold the values all the same.
  return results ? { results } : { results: all(0), failure: status === null ? 'closed' : 'silent', askAgain };
}
