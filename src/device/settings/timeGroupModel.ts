import { type RegisterNumber, toRegisterNumber } from '../link/units';
import { formaTime, readTimePair, switchesOf, timeToMinutes } from './timeGroups';
import type { DeviceValues } from './types';

// A few numbered ranges of the day, each with a block of registers and a bit in a common mask.

type Time = 'start' | 'end';

export interface TimeGroupLayout<Field extends string = never> {
  count: number;
  /** The register whose bit N - 1 switches group N on. */
  mask: string;
  /** The field that must be 1 for the groups to count. */
  mode?: string;
  /** The registers of a group, named without its number, in the order of their addresses. */
  registers: Record<Field | Time, string>;
  /** Whether a group that ends at 10:00 is in the way of one that starts then. */
  touchingOverlaps: boolean;
}

/** What the registers of a group hold, in their own units; null for one that was not told. */
export type GroupWords<Field extends string = never> = Record<Field | Time, RegisterNumber | null>;

export interface TimeGroup<Field extends string = never> {
  /** From 1. */
  number: number;
  isOn: boolean;
  words: GroupWords<Field>;
}

const registersOf = <Field extends string>({ registers }: TimeGroupLayout<Field>, number: number) =>
  Object.entries<string>(registers).map(([field, stem]) => [field as Field | Time, stem + number] as const);

const numbersOf = ({ count }: { count: number }) => Array.from({ length: count }, (_, index) => index + 1);

/** The fields to read. */
export const timeGroupFields = <Field extends string>(layout: TimeGroupLayout<Field>): string[] => [
  ...numbersOf(layout).flatMap((number) => registersOf(layout, number).map(([, register]) => register)),
  layout.mask,
  ...(layout.mode ? [layout.mode] : []),
];

/** The groups in a read; none without the mask, because no switch could be shown or written. */
export function readTimeGroups<Field extends string>(layout: TimeGroupLayout<Field>, values: DeviceValues): TimeGroup<Field>[] {
  const mask = toRegisterNumber(layout.mask, values[layout.mask]);
  if (mask === null) return [];
  return numbersOf(layout).map((number) => ({
    number,
    isOn: ((switchesOf(mask) >> (number - 1)) & 1) === 1,
    words: Object.fromEntries(
      registersOf(layout, number).map(([field, register]) => [field, toRegisterNumber(register, values[register])]),
    ) as GroupWords<Field>,
  }));
}

/**
 * Whether the groups have still to be put in force: some are on, but the device does not follow them; or it does, and nobody has confirmed
 * the last step of a write (`isUnconfirmed`). Who has ended the mode since has ended that, too.
 */
export function isLeftOpen(
  { mode }: Pick<TimeGroupLayout, 'mode'>,
  values: DeviceValues,
  groups: readonly Pick<TimeGroup, 'isOn'>[],
  isUnconfirmed: boolean,
): boolean {
  const isOff = !!mode && toRegisterNumber(mode, values[mode]) === 0;
  return isOff ? groups.some(({ isOn }) => isOn) : isUnconfirmed;
}

/** Bits above those of the groups are 0. */
export const maskOf = (groups: readonly Pick<TimeGroup, 'number' | 'isOn'>[]) =>
  groups.reduce((mask, { number, isOn }) => (isOn ? mask | (1 << (number - 1)) : mask), 0);

export const withSwitch = <Group extends TimeGroup>(groups: readonly Group[], number: number, isOn: boolean): Group[] =>
  groups.map((group) => (group.number === number ? { ...group, isOn } : group));

/** "08:30"; "--:--" for what is no time of day. */
export const timeText = (word: number | null) => (word === null ? '--:--' : formaTime(readTimePair(word)));
export const rangeText = ({ words }: TimeGroup) => `${timeText(words.start)} - ${timeText(words.end)}`;

/** The minutes that a group covers: two stretches when it runs over midnight. */
function stretches({ words }: TimeGroup): [from: number, to: number][] {
  const [start, end] = [words.start, words.end].map((word) => timeToMinutes(timeText(word)));
  if (end >= start) return [[start, end]];
  if (!(end < start)) return [];
  return end === 0
    ? [[start, 1440]]
    : [
        [start, 1440],
        [0, end],
      ];
}

/** Whether a group shares time with another one that is switched on. */
export function overlapsAnother(
  layout: Pick<TimeGroupLayout, 'touchingOverlaps'>,
  group: TimeGroup,
  groups: readonly TimeGroup[],
): boolean {
  const isBefore = (one: number, other: number) => (layout.touchingOverlaps ? one <= other : one < other);
  const others = groups.filter(({ number, isOn }) => isOn && number !== group.number).flatMap(stretches);
  return stretches(group).some(([start, end]) => others.some(([from, to]) => isBefore(start, to) && isBefore(from, end)));
}

/** The whole block of a group, to be written at once. Nothing while one of its words is unknown. */
export function groupWrites<Field extends string>(layout: TimeGroupLayout<Field>, { number, words }: TimeGroup<Field>) {
  const writes = registersOf(layout, number).flatMap(([field, settingCode]) => {
    const value = words[field];
    return value === null ? [] : [{ field, settingCode, value: value as RegisterNumber }];
  });
  return writes.length === Object.keys(layout.registers).length ? writes : undefined;
}
