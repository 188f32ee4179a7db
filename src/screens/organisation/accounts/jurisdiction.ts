import { listOf, type MaybeList } from '../../../base/lists';
import { changedFields } from '../../../base/values';
import type { OrgAccountEntry, OrgId, StationRangeGroup } from '../../../core/cloud/organisationApi';
import { isSameId, type OrgNode } from '../tree/orgTree';

/** What an account covers: organisations, or stations. */
export type Jurisdiction = { orgRanges: OrgId[]; orgStationRanges: OrgId[] };
export type Dimension = keyof Jurisdiction;
export type Mark = 'checked' | 'partial' | 'unchecked';

type Station = { id: OrgId; name: string };
export type StationGroup = { orgId: OrgId | null | undefined; stations: Station[] };

export type RangeRow = {
  kind: 'org' | 'station' | 'more';
  id: OrgId;
  name: string;
  level: number;
  /** What a tap on its box ticks; none for an organisation without stations. */
  ids: OrgId[];
  canOpen: boolean;
};

const keysOf = (list: MaybeList<{ key?: OrgId | null }>) => listOf(listOf(list).map(({ key }) => key));

export const jurisdictionOf = ({ orgRanges, stationRanges }: OrgAccountEntry): Jurisdiction => ({
  orgRanges: keysOf(orgRanges),
  orgStationRanges: distinct(listOf(stationRanges).flatMap(({ stationList }) => keysOf(stationList))),
});

/** What an account covers, each organisation and station in a field of its own: its id, or null once it was taken out. */
export type Covered = Record<string, OrgId | null>;

const DIMENSIONS = ['orgRanges', 'orgStationRanges'] as const;

export const coveredBy = (range: Jurisdiction): Covered =>
  Object.fromEntries(DIMENSIONS.flatMap((dimension) => range[dimension].map((id) => [`${dimension} ${id}`, id])));

export const withRange = (covered: Covered, range: Jurisdiction): Covered => ({
  ...Object.fromEntries(Object.keys(covered).map((name) => [name, null])),
  ...coveredBy(range),
});

/** Where others have given the account the other kind meanwhile, what was chosen since `stored` stands alone. */
export function rangeOf(covered: Covered, stored: Covered): Jurisdiction {
  const idsOf = (dimension: Dimension, fields: Partial<Covered>) =>
    listOf(Object.keys(fields).map((name) => (name.startsWith(`${dimension} `) ? fields[name] : null)));
  const chosen = changedFields(covered, stored);
  const [orgRanges, orgStationRanges] = DIMENSIONS.map((dimension) => idsOf(dimension, covered));
  if (orgRanges.length && idsOf('orgStationRanges', chosen).length) return { orgRanges: [], orgStationRanges };
  if (orgStationRanges.length && idsOf('orgRanges', chosen).length) return { orgRanges, orgStationRanges: [] };
  return { orgRanges, orgStationRanges };
}

export const stationGroupsOf = (reply: MaybeList<StationRangeGroup>): StationGroup[] =>
  listOf(reply).map(({ orgId, stationList }) => ({
    orgId,
    stations: listOf(stationList).flatMap(({ key, value }) => (key === undefined || key === null ? [] : [{ id: key, name: value ?? '' }])),
  }));

export const distinct = (ids: OrgId[]) => [...new Map(ids.map((id) => [String(id), id])).values()];

/** What an account covers beyond the organisations and stations that have a row: one line for all of it. */
export function moreRow(covered: OrgId[], listed: OrgId[]): RangeRow | undefined {
  const known = new Set(listed.map(String));
  const ids = distinct(covered).filter((id) => !known.has(String(id)));
  return ids.length ? { kind: 'more', id: 'more', name: String(ids.length), level: 0, ids, canOpen: false } : undefined;
}

export function markOf(ids: OrgId[], selection: ReadonlySet<string>): Mark {
  const ticked = ids.filter((id) => selection.has(String(id))).length;
  if (!ticked) return 'unchecked';
  return ticked === ids.length ? 'checked' : 'partial';
}

/** Takes the ids out when all of them are in the selection, else adds them. */
export function withTicked(selection: OrgId[], ids: OrgId[]): OrgId[] {
  if (markOf(ids, new Set(selection.map(String))) !== 'checked') return distinct([...selection, ...ids]);
  const removed = new Set(ids.map(String));
  return selection.filter((id) => !removed.has(String(id)));
}

/** The root and its direct children. No tick reaches downwards. */
export const orgRows = (root: OrgNode, isRootOpen: boolean): RangeRow[] =>
  [root, ...(isRootOpen ? root.children : [])].map(({ id, name }, index) => ({
    kind: 'org',
    id,
    name,
    level: index ? 1 : 0,
    ids: [id],
    canOpen: index === 0,
  }));

/** The same organisations, each with its own stations below it while it is open. */
export const stationRows = (root: OrgNode, groups: StationGroup[], isOpen: (id: OrgId) => boolean): RangeRow[] =>
  orgRows(root, true).flatMap((org) => {
    const stations = groups.find(({ orgId }) => isSameId(orgId, org.id))?.stations ?? [];
    const below = isOpen(org.id) ? stations : [];
    return [
      { ...org, ids: stations.map(({ id }) => id), canOpen: stations.length > 0 },
      ...below.map((station): RangeRow => ({ ...station, kind: 'station', level: org.level + 1, ids: [station.id], canOpen: false })),
    ];
  });
