import { listOf } from '../../../base/lists';
import type { RealTimeGroup, RealTimeItem } from '../../../core/cloud/deviceRecords';
import { hasValue } from './infoRows';

/** The group of flags, which is never shown. */
export const HIDDEN_GROUP = 2 ** 31 - 1;

export const contentsOf = (group: RealTimeGroup | undefined): RealTimeItem[] => listOf(group?.contents);

/** An item or a sub-group by its order; an empty one when there is none. */
export const entryOf = (group: RealTimeGroup | undefined, order: number): RealTimeItem =>
  contentsOf(group).find((one) => one.order === order) ?? {};

export const exists = (entry: RealTimeItem) => entry.order !== undefined;

/** A device's real-time reply. The first two groups count by their position, all others by their order. */
export function readReply(groups: readonly (RealTimeGroup | null)[]) {
  const body = listOf(groups.slice(2));
  const base = groups[0] ?? {};
  const group = (order: number): RealTimeGroup => body.find((one) => one.order === order) ?? {};
  const item = (groupOrder: number, order: number) => entryOf(groupOrder === 0 ? base : group(groupOrder), order);
  return {
    base: contentsOf(base),
    body,
    group,
    item,
    updateTime: contentsOf(groups[1] ?? {})[0]?.value,
    status: String(item(2, -10).value ?? ''),
    flag: (label: string) => contentsOf(group(HIDDEN_GROUP)).find((one) => one.label === label)?.value,
  };
}

export type RealTimeReply = ReturnType<typeof readReply>;

export const hasAnyValue = (groups: readonly (RealTimeGroup | null)[]) => listOf(groups).some((group) => contentsOf(group).some(hasValue));
