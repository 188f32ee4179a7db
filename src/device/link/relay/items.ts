import type { ParamListItem } from '../../../core/cloud/relayApi';
import { type FieldValues, writeNodes } from '../plan';
import { toHex } from '../values';

const groupsOf = (first: number, count: number, size: number, step = size) =>
  Array.from({ length: count }, (_, i) => ({ first: first + i * step, last: first + i * step + size - 1 }));

/** Registers that the device takes as a whole: charge periods 1 to 6, load time groups, charger periods 1 and 2. */
const wholeGroups = [...groupsOf(53007, 6, 7), ...groupsOf(21072, 3, 4), ...groupsOf(63251, 2, 3, 4)];

/** What is sent for the given values, and the fields that cannot be: a value does not fit, or its group is not complete. */
export function relayItems(values: FieldValues): { items: ParamListItem[]; unfit: string[] } {
  const { nodes, unfit } = writeNodes(values);
  const items = new Map<number | string, ParamListItem>();
  for (const { register, bytes } of nodes) {
    const group = wholeGroups.find(({ first, last }) => register.address >= first && register.address <= last);
    const known = group && items.get(group.first);
    if (known) known.value += toHex(bytes);
    else {
      const registerStart = group?.first ?? register.address;
      const registerEnd = group?.last ?? register.address + register.size - 1;
      items.set(group ? registerStart : `${registerStart} ${bytes}`, { registerStart, registerEnd, value: toHex(bytes) });
    }
  }
  const isWhole = ({ registerStart, registerEnd, value }: ParamListItem) => value.length === 4 * (registerEnd - registerStart + 1);
  const cut = [...items.values()].filter((item) => !isWhole(item));
  const isCut = (address: number) => cut.some(({ registerStart, registerEnd }) => address >= registerStart && address <= registerEnd);
  return {
    items: [...items.values()].filter(isWhole),
    unfit: [...unfit, ...nodes.filter(({ register }) => isCut(register.address)).map(({ register }) => register.name ?? '')],
  };
}

/** A group is taken or refused as a whole: what is reported for its first register holds for all of them. */
export function statusOfMembers<Status>(items: readonly ParamListItem[], reported: Record<string, Status>): Record<string, Status> {
  const sent = wholeGroups.filter(({ first }) => first in reported && items.some(({ registerStart }) => registerStart === first));
  return Object.fromEntries(
    sent.flatMap(({ first, last }) => Array.from({ length: last - first + 1 }, (_, i) => [first + i, reported[first]])),
  );
}
