import type { FieldValues } from '../link/plan';
import { getRegisterByAddress, hasCommand, hasTrigger, parseProtocol } from '../link/registers/table';
import type { RegisterHexMap } from '../link/relay/decode';
import { encodeValue, fromHex, toHex } from '../link/values';
import { customSwitchCodes } from '../settings/groups';
import type { ResultMap, SendItem } from './types';

export const CUSTOM_SWITCH = 25006;

type Items = readonly SendItem[];

const isSwitch = ({ settingAddress, index }: SendItem) => Number(settingAddress) === CUSTOM_SWITCH && index !== undefined;

/** The items that have a row: companions are written without one. */
export const shownItems = (list: Items) => list.filter(({ enableFlag }) => !enableFlag);
const writtenItems = (list: Items) => list.filter(({ dontSend }) => !dontSend);

/** What is written in place of a row: the same register, else the whole list. */
function carriersOf(row: SendItem, list: Items) {
  const carriers = writtenItems(list);
  const mates = carriers.filter(({ settingAddress }) => settingAddress && settingAddress === row.settingAddress);
  return mates.length > 0 ? mates : carriers;
}

/** What has no row of its own, and without which the rows do not count. */
export function companionsOf(list: Items): SendItem[] {
  const carriers = new Set(list.filter(({ dontSend }) => dontSend).flatMap((row) => carriersOf(row, list)));
  return writtenItems(list).filter((item) => item.enableFlag && !carriers.has(item));
}

const companion = (settingCode: string, value: number): SendItem => ({ settingCode, value, valueName: '', enableFlag: true });

/** An export limit that looks at one meter must not go on following the other: series, then the choices that switch it off. */
const pairedChoices: Record<string, number[]> = {
  ...Object.fromEntries(['30', '31', '32'].map((series) => [series, [0, 2]])),
  ...Object.fromEntries(['40', '42', '43', '44', '46'].map((series) => [series, [2]])),
};

/** The meter choice that goes with an export limit. */
export function pairedMeter(list: Items, series = ''): SendItem[] {
  const limit = writtenItems(list).find(({ settingCode }) => settingCode === 'antiRefluxSelect');
  return limit && pairedChoices[series]?.includes(Number(limit.value)) ? [companion('thirdPowerMonitorSelect', 0)] : [];
}

/** The mode without which charge periods do not count. */
export const periodsMode: SendItem = { ...companion('economicTimeGroupEnable', 1), turn: 2 };

/** What is written for a list. */
export function valuesOf(list: Items, customSwitchValue?: number | null): FieldValues {
  const values: FieldValues = Object.fromEntries(writtenItems(list).map(({ settingCode, value }) => [settingCode, value]));
  if (customSwitchValue !== undefined && customSwitchValue !== null) {
    for (const code of customSwitchCodes) delete values[code];
    // The upper half says which switches count; as a signed number it would not fit.
    values.customSwitch = customSwitchValue >>> 0;
  }
  return values;
}

type Status = 0 | 1 | undefined;

function together(statuses: readonly Status[]): Status {
  if (statuses.includes(0)) return 0;
  return statuses.includes(undefined) ? undefined : 1;
}

/**
 * What became of each item, as far as it is known: `written` by field, and the custom-switch register as it was read back. No row is done
 * before its companions are.
 */
export function judge(list: Items, written: Record<string, Status>, switches?: number): ResultMap {
  const statusOf = (item: SendItem): Status => {
    if (isSwitch(item)) {
      if (switches === undefined) return undefined;
      return Number(item.value) === ((switches >>> Number(item.index)) & 1) ? 1 : 0;
    }
    if (!item.dontSend) return written[item.settingCode];
    const carriers = carriersOf(item, list);
    return carriers.length > 0 ? together(carriers.map(statusOf)) : undefined;
  };
  const isInForce = together(companionsOf(list).map(statusOf));
  const known = list
    .map(
      (item) => [item.settingCode, item.enableFlag || item.standsAlone ? statusOf(item) : together([statusOf(item), isInForce])] as const,
    )
    .filter(([, status]) => status !== undefined);
  return Object.fromEntries(known) as ResultMap;
}

export const isDone = (list: Items, results: ResultMap) => shownItems(list).every(({ settingCode }) => results[settingCode] === 1);

/** Silence is no success: an item without a result counts as failed. */
export const failedKeys = (list: Items, results: ResultMap) =>
  list.filter(({ settingCode }) => results[settingCode] !== 1).map(({ settingCode }) => settingCode);

/** Companions included: what follows a send must not build on one that was refused. */
export const isAllWritten = (list: Items, results: ResultMap) => failedKeys(list, results).length === 0;

const isOneOf = (holds: typeof hasCommand) => (field: string) => {
  const address = parseProtocol(field) ?? Number.NaN;
  return holds(address, address);
};
export const isCommand = isOneOf(hasCommand);
export const isTrigger = isOneOf(hasTrigger);

/** Compares what a device holds now with what it was to hold, register by register. Of a command that tells nothing. */
export function heldValues(values: FieldValues, registers: RegisterHexMap): ResultMap {
  const results: ResultMap = {};
  for (const [field, value] of Object.entries(values)) {
    if (isCommand(field)) continue;
    const register = getRegisterByAddress(parseProtocol(field) ?? Number.NaN);
    const held = register && registers[register.address];
    const wanted = register && encodeValue(register, value);
    if (held && wanted) results[field] = toHex(fromHex(held)) === toHex(wanted) ? 1 : 0;
  }
  return results;
}
