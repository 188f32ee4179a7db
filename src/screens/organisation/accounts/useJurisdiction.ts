/*
 * Keeps a choice made either by organisations or by stations and turns it into the rows of a tick
 * list. Two answers, the organisation tree and the station groups, feed the rows; `chosen` holds
 * the ids that count, while turned arrows and ticks on rows without ids are kept beside it. The
 * current dimension decides which answer, which ids and which default for the arrows apply.
 * Changing the dimension goes through `next` and a timer, and ends in a fresh start for that
 * state.
 */
import { useEffect, useMemo, useState } from 'react';
import { getOrgRange, getStationRange, type OrgId } from '../../../core/cloud/organisationApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { orgTreeOf } from '../tree/orgTree';
import {
  type Dimension,
  distinct,
  type Jurisdiction,
  markOf,
  moreRow,
  orgRows,
  type RangeRow,
  stationGroupsOf,
  stationRows,
  withTicked,
} from './jurisdiction';

const SWITCH_MS = 500;
const none: Jurisdiction = { orgRanges: [], orgStationRanges: [] };

export function useJurisdiction(orgId: OrgId, start: Jurisdiction) {
  const orgs = useAnswer(orgId, { load: async () => orgTreeOf(await getOrgRange({ orgId })) });
  const groups = useAnswer(orgId, { load: async () => stationGroupsOf(await getStationRange({ orgId })) });
  const [dimension, setDimension] = useState<Dimension>(start.orgStationRanges.length ? 'orgStationRanges' : 'orgRanges');
  const [chosen, setChosen] = useState(start);
  /** Organisations whose arrow is not as it was at first, and those without stations that are ticked all the same. */
  const [turned, setTurned] = useState<OrgId[]>([]);
  const [tickedEmpty, setTickedEmpty] = useState<OrgId[]>([]);

  const [next, setNext] = useState<Dimension>();
  useEffect(() => {
    if (!next) return;
    const timer = setTimeout(() => {
      setDimension(next);
      // Ids of the old dimension are dropped here, and the new one begins with what `start` held,
      // not with earlier edits.
      setChosen({ ...none, [next]: start[next] });
      setTurned([]);
      setTickedEmpty([]);
      setNext(undefined);
    }, SWITCH_MS);
    return () => clearTimeout(timer);
  }, [next, start]);

  const isByOrg = dimension === 'orgRanges';
  const root = orgs.value;
  // By organisation a row starts open, by station closed, and being in `turned` flips that: an id
  // not in it gives false !== true, so open, in the first case and false !== false, so closed, in
  // the second.
  const isOpen = (id: OrgId) => turned.includes(id) !== isByOrg;
  const selection = chosen[dimension];
  const ticked = useMemo(() => new Set(selection.map(String)), [selection]);
  const select = (ids: OrgId[]) => setChosen({ ...chosen, [dimension]: ids });

  const orgIds = root ? orgRows(root, true).map(({ id }) => id) : [];
  const listed = isByOrg ? orgIds : distinct((groups.value ?? []).flatMap(({ stations }) => stations.map(({ id }) => id)));
  // Made from `start`, not from the present selection, so the extra row stays in place while its
  // own ids are unticked. It waits until the list it is compared with has come.
  const more = root && (isByOrg || groups.value) ? moreRow(start[dimension], listed) : undefined;
  const all = [...listed, ...(more?.ids ?? [])];
  const hasAll = markOf(all, ticked) === 'checked';
  const rowsOf = () => {
    if (root && isByOrg) return orgRows(root, isOpen(root.id));
    return root && groups.value ? stationRows(root, groups.value, isOpen) : [];
  };

  return {
    source: isByOrg || !root ? orgs : groups,
    rows: more ? [...rowsOf(), more] : rowsOf(),
    dimension,
    chosen,
    count: ticked.size,
    hasAll,
    isSwitching: !!next,
    switchTo: (other: Dimension) => other !== dimension && setNext(other),
    isOpen,
    toggleOpen: (id: OrgId) => setTurned(withTicked(turned, [id])),
    markOf: ({ id, ids }: RangeRow) => (ids.length ? markOf(ids, ticked) : markOf([id], new Set(tickedEmpty.map(String)))),
    tick: ({ id, ids }: RangeRow) => (ids.length ? select(withTicked(selection, ids)) : setTickedEmpty(withTicked(tickedEmpty, [id]))),
    handleSelectAll() {
      select(hasAll ? [] : all);
      setTickedEmpty(hasAll ? [] : orgIds);
    },
  };
}
