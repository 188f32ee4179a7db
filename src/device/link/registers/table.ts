import { chargerRegisters } from './charger';
import { functionsRegisters } from './functions';
import { gridCodeRegisters } from './gridCode';
import { identityRegisters } from './identity';
import { loggerRegisters } from './logger';
import { measurementsRegisters } from './measurements';
import type { Register } from './row';
import { storageRegisters } from './storage';
import { strategyRegisters } from './strategy';

const tables = [
  identityRegisters,
  measurementsRegisters,
  functionsRegisters,
  gridCodeRegisters,
  storageRegisters,
  strategyRegisters,
  loggerRegisters,
  chargerRegisters,
];

/** Register address to register, in ascending order. */
export const registerMap: ReadonlyMap<number, Register> = new Map(tables.flat().map((register) => [register.address, register]));

/**
 * Registers whose name leads to another register or to none: a read by name reaches the data logger's clock, signal and
 * fault words, the meter's power factor and the load's power; the registers here only show up in a cloud reply.
 */
const notReachedByName = new Set([10100, 10101, 10102, 10103, 10112, 10114, 11030, 31114, 20002, 21001, 21039]);

/** Second names of registers that have one of their own. */
const otherNames = [
  ['PpvInput_Grid', 11016],
  ['deviceRTCmmss', 20002],
  ['telligenceMotionSwitch', 21039],
  ['emsDispatchMode', 50000],
] as const;

export type RegisterName = NonNullable<(typeof tables)[number][number]['name']> | (typeof otherNames)[number][0];

/** A name that is written out must be a register's; one that comes from a table at run time passes. */
export type KnownField<Name extends string> = string extends Name ? string : Name extends RegisterName ? Name : RegisterName;

/** Field name to register address. */
export const fieldAddressMap: ReadonlyMap<string, number> = new Map([
  ...[...registerMap.values()].flatMap(({ name, address }): [string, number][] =>
    name === undefined || notReachedByName.has(address) ? [] : [[name, address]],
  ),
  ...otherNames,
]);

export function getRegisterByAddress(address: number | string): Register | null {
  return registerMap.get(Number(address)) ?? null;
}

/** The address of a field, or nothing when no register goes by this name. */
export function parseProtocol(fieldName: string): number | undefined {
  return fieldAddressMap.get(fieldName);
}

/** All names under which a register's value is told: its own, and those that other pages know it by. */
export function fieldNames({ name, address }: Register): string[] {
  if (name === undefined) return [];
  return [name, ...otherNames.filter(([, other]) => other === address).map(([otherName]) => otherName)];
}

/** Writes that make the device do something: power, restart, clearing the battery's faults. Nobody reports their result. */
export const MAINTENANCE_CMD_ADDRESSES = [25008, 25009, 52604, 52614];

/** With those: restart of a smart device, start of a network, clearing and testing the arc detector, the module's reset. */
const commands = [...MAINTENANCE_CMD_ADDRESSES, 9022, 20150, 21301, 21302, 62322, 62325];

/**
 * Settings that take effect by being written, also with the number that they hold already: what puts grid values (28300) and charge periods
 * (53000) in force, the last part of a logger's or an inverter's network, and the scan for networks.
 */
const triggers = [20120, 20158, 20173, 28300, 53000, 62292, 62312, 62326];

const holdsOneOf = (addresses: readonly number[]) => (first: number, last: number) =>
  addresses.some((address) => address >= first && address <= last);

/** A write to these registers makes the device do something, once for each write. What they hold proves nothing about it. */
export const hasCommand = holdsOneOf(commands);

/** Of these registers, too, what they hold does not prove a write; but writing them again does no harm. */
export const hasTrigger = holdsOneOf(triggers);
