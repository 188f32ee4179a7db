import { MOST_REGISTERS_READ, MOST_REGISTERS_WRITTEN } from './frames';
import type { Register } from './registers/row';
import { parseProtocol, registerMap } from './registers/table';
import type { RegisterValue } from './units';
import { encodeValue } from './values';

/** Registers that touch each other and are read with one frame. */
export interface ReadRun {
  start: number;
  count: number;
  registers: Register[];
}

/** One value to write. */
export interface DataNode {
  register: Register;
  bytes: Uint8Array;
}

/** Touching registers, written with one frame. */
export interface DataSector {
  startAddress: number;
  endAddress: number;
  value: Uint8Array;
}

export type FieldValues = Record<string, RegisterValue>;

const byAddress = (a: { register: Register }, b: { register: Register }) => a.register.address - b.register.address;

function registerOf(field: string): Register | undefined {
  const address = parseProtocol(field);
  return address === undefined ? undefined : registerMap.get(address);
}

/** Joins neighbours as long as a frame holds them. */
function joined<T extends { register: Register }>(items: T[], most: number): T[][] {
  const groups: T[][] = [];
  let count = 0;
  let next = -1;
  for (const item of [...items].sort(byAddress)) {
    const { address, size } = item.register;
    if (address === next && count + size <= most) {
      groups[groups.length - 1].push(item);
      count += size;
    } else {
      groups.push([item]);
      count = size;
    }
    next = address + size;
  }
  return groups;
}

/** Fields that no register goes by are left out. */
export function readRuns(fields: string[]): ReadRun[] {
  const registers = new Set(fields.map(registerOf).filter((register) => register !== undefined));
  const groups = joined(
    [...registers].map((register) => ({ register })),
    MOST_REGISTERS_READ,
  );
  return groups.map((group) => ({
    start: group[0].register.address,
    count: group.reduce((sum, { register }) => sum + register.size, 0),
    registers: group.map(({ register }) => register),
  }));
}

/** Its second register is the one that starts the device's network set-up. */
const NEVER_WRITTEN = parseProtocol('Encryption');

/** The values as bytes in the order of their registers, and the fields whose value does not fit: those are not written. */
export function writeNodes(values: FieldValues): { nodes: DataNode[]; unfit: string[] } {
  const nodes = new Map<string, DataNode>();
  const unfit: string[] = [];
  for (const [field, value] of Object.entries(values)) {
    const register = registerOf(field);
    if (!register) continue;
    const bytes = register.address === NEVER_WRITTEN ? undefined : encodeValue(register, value);
    if (bytes) nodes.set(`${register.address} ${bytes}`, { register, bytes });
    else unfit.push(field);
  }
  return { nodes: [...nodes.values()].sort(byAddress), unfit };
}

export function writeSectors(nodes: DataNode[]): DataSector[] {
  return joined(nodes, MOST_REGISTERS_WRITTEN).map((group) => {
    const value = Uint8Array.from(group.flatMap(({ bytes }) => [...bytes]));
    const startAddress = group[0].register.address;
    return { startAddress, endAddress: startAddress + value.length / 2 - 1, value };
  });
}
