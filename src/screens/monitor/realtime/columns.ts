import type { RealTimeItem } from '../../../core/cloud/deviceRecords';
import { asNumber, type InfoRow } from '../shared/infoRows';

// A sub-group holds one value for each phase or PV route, and its unit stands once, beside its name.

export const counted = (count: number, prefix: string) => Array.from({ length: count }, (_, index) => `${prefix}${index + 1}`);

export const valueAt = (subGroup: RealTimeItem, index: number): RealTimeItem => subGroup.contents?.[index] ?? {};

export function nameWithUnit(subGroup: RealTimeItem, name = subGroup.groupName ?? '') {
  const { unit } = valueAt(subGroup, 0);
  return unit ? `${name} (${unit})` : name;
}

export const heads = (cells: string[]): InfoRow => ({ kind: 'heads', cells });

/** The values of a sub-group side by side. */
export const across = (subGroup: RealTimeItem, count: number, name?: string): InfoRow => ({
  kind: 'columns',
  label: nameWithUnit(subGroup, name),
  cells: Array.from({ length: count }, (_, index) => asNumber(valueAt(subGroup, index))),
});

/** A row for each PV route, with a column for each sub-group. */
export const byRoute = (subGroups: RealTimeItem[], names: string[], routes: number): InfoRow[] => [
  { kind: 'heads', cells: names, isNarrow: true },
  ...counted(routes, 'PV').map((label, route): InfoRow => {
    return { kind: 'columns', label, cells: subGroups.map((one) => asNumber(valueAt(one, route))), isNarrow: true };
  }),
];
