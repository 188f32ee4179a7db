import { uuid } from '../../../base/uuid';
import { failureOf, unheard } from '../../../core/cloud/failure';
import { RelayApi } from '../../../core/cloud/relayApi';
import { registerScale } from '../../settings/catalogue';
import { type FieldValues, writeNodes } from '../plan';
import { SLOT_GAIN } from '../registers/strategy';
import { getRegisterByAddress } from '../registers/table';
import { type FieldValue, toHex } from '../values';
import { parseRtu03Resp, parseSingleRegisterValue, type RegisterHexMap } from './decode';
import { retryRequest } from './retry';

// The time-of-use plan of a storage inverter travels as a whole: a list of periods, each the registers 53071 to 53084.

const POLLS = 30;
const POLL_EVERY = 20_000;

/** A period as its registers hold it. */
export type ToUTimeGroupRecord = FieldValues;

/** The first of the registers whose meaning depends on the work mode, and how many of them each mode uses. */
const FIRST_SLOT = 53079;
const LAST_SLOT = 53084;
const slotsInUse: Record<number, number> = { 1025: 3, 1026: 5, 1027: 3, 1028: 0, 1029: 3, 1030: 5 };

const TENTHS = { coefficient: SLOT_GAIN, decimals: 1 };

/** Charging from the grid says here whether the panels may generate; all other slots hold a power or a state of charge. */
const isSwitch = (mode: number, address: number) => mode === 1026 && address === 53081;

/** The values of a period as they are shown. */
export function parseRtuToU03Resp(group: RegisterHexMap): Record<string, FieldValue> {
  const isSlot = (address: string) => Number(address) >= FIRST_SLOT && Number(address) <= LAST_SLOT;
  const values = parseRtu03Resp(Object.fromEntries(Object.entries(group).filter(([address]) => !isSlot(address))), registerScale);
  const mode = Number(values.toUWorkMode);
  for (let slot = 0; slot < (slotsInUse[mode] ?? 0); slot++) {
    const address = FIRST_SLOT + slot;
    const register = getRegisterByAddress(address);
    const value = register && parseSingleRegisterValue(group[address], register, isSwitch(mode, address) ? undefined : TENTHS);
    if (register?.name && value !== undefined) values[register.name] = value;
  }
  return values;
}

/** A period as it is sent; nothing when one of its values does not fit. */
export function coverterCmd(group: ToUTimeGroupRecord): RegisterHexMap | undefined {
  const { nodes, unfit } = writeNodes(group);
  if (unfit.length > 0) return undefined;
  return Object.fromEntries(nodes.map(({ register, bytes }) => [String(register.address), toHex(bytes)]));
}

export interface TimeOfUsePlan {
  /** The periods in use of plan 1. */
  groups: Record<string, FieldValue>[];
  interval?: number;
  /** The device has no plan at all. */
  isEmpty: boolean;
}

/** Nothing when the plan could not be read. */
export async function readPlan(sn: string): Promise<TimeOfUsePlan | undefined> {
  if (!sn) return undefined;
  const reply = await RelayApi.plan(sn).catch(() => null);
  if (!reply) return undefined;
  const groups = Array.isArray(reply.params) ? reply.params.filter((group) => !!group) : [];
  const isOne = (hex: unknown) => Number(hex) === 1;
  return {
    groups: groups.filter((group) => isOne(group['53073']) && isOne(group['53071'])).map(parseRtuToU03Resp),
    interval: reply.interval ?? undefined,
    isEmpty: groups.length === 0,
  };
}

/** "SUCCESS" or "FAILED" once the device's last plan has arrived; any other text until then. */
export const monitorToUResult = RelayApi.planStatus;

/** The last status that was heard, after ten minutes at most. */
export const awaitPlan = (sn: string) =>
  retryRequest(() => monitorToUResult(sn).catch(unheard), POLLS, POLL_EVERY, 'RECV', ['SUCCESS', 'FAILED']);

export type PlanOutcome = { status: string } | { failure: 'refused' | 'closed' | 'silent'; message?: string };

/** Sends a plan, or instant manual control, and waits until the device has taken it. Only "SUCCESS" is success. */
export async function writePlan(
  sn: string,
  groups: ToUTimeGroupRecord[],
  interval: number,
  { forDynamic = false } = {},
): Promise<PlanOutcome> {
  const params = groups.map(coverterCmd).filter((group) => group !== undefined);
  if (!sn || params.length < groups.length) return { failure: 'refused' };
  const send = forDynamic ? RelayApi.sendManualControl : RelayApi.sendPlan;
  try {
    await send({ cmdId: uuid(), params, sn, '53070': '0001', interval });
  } catch (error) {
    return failureOf(error);
  }
  // From here on the plan is under way, whatever the cloud says to a question about it.
  const status = await awaitPlan(sn).catch(() => null);
  return status ? { status } : { failure: 'silent' };
}
