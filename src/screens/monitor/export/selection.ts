import type { HistoryField } from '../shared/historyFields';

export type Tick = boolean | 'mixed';

export function tickOf(ticked: readonly string[], fields: HistoryField[]): Tick {
  const count = fields.filter(({ key }) => ticked.includes(key)).length;
  return count === fields.length || (count > 0 && 'mixed');
}

/** A tap on a field, a group or "all" ticks those fields, or unticks them when every one is ticked. */
export function toggle(ticked: readonly string[], fields: HistoryField[]): string[] {
  const keys = fields.map(({ key }) => key);
  const others = ticked.filter((key) => !keys.includes(key));
  return tickOf(ticked, fields) === true ? others : [...others, ...keys];
}

/** Each once, in the order of the menu. */
export const tickedKeys = (ticked: readonly string[], all: HistoryField[]) =>
  [...new Set(all.map(({ key }) => key))].filter((key) => ticked.includes(key));
