/*
 * Checks the organisation screens' plain functions without rendering anything: tree rows and
 * search, the station and organisation ranges an account covers, the rights tables, and the values
 * an edit sends back. The tree tests read one small tree built once at the top, which they can
 * share because toggled returns a new set and the tree functions shown build new arrays and nodes.
 * The rights tables turn results into space-separated text, so a row fails on a missing flag, an
 * extra one or a changed order.
 */
import type { OrgId } from '../../core/cloud/organisationApi';
import {
  coveredBy,
  jurisdictionOf,
  markOf,
  moreRow,
  rangeOf,
  stationGroupsOf,
  stationRows,
  withRange,
  withTicked,
} from './accounts/jurisdiction';
import { createTimeText, editBody, editValues } from './company/company';
import { accountActions, orgFlags } from './orgRights';
import { matching, nodesOf, type OrgNode, orgTreeOf, toggled, visibleRows } from './tree/orgTree';

const node = (name: string, ...children: object[]) => ({ id: name, name, orgCode: `C-${name}`, email: `${name}@x.org`, children });
const reply = node('R', node('N', node('N1', node('N1a'))), node('S'));
/**
 * The cast is needed because orgTreeOf gives undefined for a reply without an id; this reply has
 * one.
 */
const root = orgTreeOf(reply) as OrgNode;
const names = (nodes: { name: string }[]) => nodes.map(({ name }) => name).join(' ');

describe('the tree', () => {
  test('closing a node closes its children, but not its grandchildren', () => {
    // The open set carries over from one call of after to the next, so the calls in the
    // expectation must keep their order.
    let open = new Set<OrgId>(['R']);
    const after = (...taps: string[]) => {
      for (const tap of taps) open = toggled(open, nodesOf(root).find(({ id }) => id === tap) as OrgNode);
      return names(visibleRows(root, open).map((row) => row.node));
    };
    // Closing R drops R, N and S from the set but leaves N1. Reopening R therefore shows N closed,
    // and opening N brings N1a back at once. Closing N itself drops N1, so the last call ends
    // without N1a.
    expect([after('N', 'N1'), after('R', 'R'), after('N'), after('N', 'N')]).toEqual(['R N N1 N1a S', 'R N S', 'R N N1 N1a S', 'R N N1 S']);
  });

  // Names match by any part and in any case, an e-mail only as a whole, and a code only exactly:
  // "C-N" finds N but not N1, and "c-n" finds nothing.
  test.each([
    ['n1', 'N1 N1a'],
    ['s@X.org', 'S'],
    ['x.org', ''],
    ['C-N', 'N'],
    ['c-n', ''],
  ])('a search for "%s" finds "%s"', (search, found) => expect(names(matching(nodesOf(root), search))).toBe(found));

  // N1 and N1a vanish too, because orgTreeOf returns at the excluded node before it visits the
  // children.
  test('an excluded organisation takes its branch with it', () => expect(names(nodesOf(orgTreeOf(reply, 'N')))).toBe('R S'));
});

describe('a jurisdiction', () => {
  test('an organisation is ticked by its own stations, whether their ids come as numbers or texts', () => {
    const groups = stationGroupsOf([{ orgId: 'N', stationList: [{ key: 11 }, { key: 12 }] }, null]);
    const [top, north] = stationRows(root, groups, () => false);
    // R has no group of its own and gets no ids from the group of N below it. N holds 11 and 12,
    // so '11' alone makes it partial.
    expect([top.ids, markOf(north.ids, new Set(['11']))]).toEqual([[], 'partial']);
    // A partly ticked row is completed by a tap and a fully ticked one is cleared, while 21, which
    // belongs to another row, stays in both cases.
    expect(withTicked(['11', 21], north.ids)).toEqual([11, 21, 12]);
    expect(withTicked(['11', 21, '12'], north.ids)).toEqual([21]);
  });

  test('what is covered without a row has one line for all of it', () => {
    // 1 and 2 already have a row, in whichever form the id comes, so only 3 remains, and it counts
    // once.
    expect(moreRow([1, '2', 3, 3], ['1', 2])).toMatchObject({ ids: [3], canOpen: false });
    expect(moreRow([1], ['1', 2])).toBeUndefined();
  });

  test('a station in two groups counts once', () => {
    const stationRanges = [{ stationList: [{ key: 1 }, { key: 2 }] }, { stationList: [{ key: 2 }] }, { stationList: null }];
    expect(jurisdictionOf({ orgRanges: null, stationRanges })).toEqual({ orgRanges: [], orgStationRanges: [1, 2] });
  });

  test('a choice stands alone where others have given the other kind meanwhile', () => {
    const [orgs, stations] = [
      { orgRanges: [2], orgStationRanges: [] },
      { orgRanges: [], orgStationRanges: [9] },
    ];
    const chosen = withRange(coveredBy(orgs), stations);
    expect(rangeOf(chosen, coveredBy(orgs))).toEqual(stations);
    // Both directions are tried, so neither kind of range may win merely by being organisations or
    // stations.
    for (const [mine, theirs] of [
      [orgs, stations],
      [stations, orgs],
    ])
      expect(rangeOf({ ...coveredBy(theirs), ...coveredBy(mine) }, coveredBy(theirs))).toEqual(mine);
  });
});

describe('rights', () => {
  // Platform super admins lose even the view of the parent in their own organisation, whereas a
  // distributor's super admin keeps it. Removing the parent takes a super admin whose own code is
  // the root's.
  test.each([
    ['SUPER_ADMIN', 'PLANT', 'KX71BASE', false, 'canEdit canShowUperOrg canEditUperOrg canRemoveUperOrg'],
    ['SUPER_ADMIN', 'PLANT', 'KX71BASE', true, 'canEdit'],
    ['SUPER_ADMIN', 'DISTRIBUTOR', 'OTHER', true, 'canEdit canShowUperOrg'],
    ['ADMIN', 'DISTRIBUTOR', 'TR58AREA', false, 'canEdit canShowUperOrg canEditUperOrg'],
    ['ADMIN', 'DISTRIBUTOR', 'TR58AREA', true, ''],
    ['ORDINARY', 'PLANT', 'KX71BASE', false, ''],
  ])('%s of %s %s, own organisation: %s', (roleType, userType, code, isOwn, expected) => {
    const flags = Object.entries(orgFlags({ roleType, userType }, isOwn, code));
    expect(flags.flatMap(([name, isOn]) => (isOn ? name : [])).join(' ')).toBe(expected);
  });

  // The acting account is "me". The first row is empty only because the e-mail equals that
  // account; an administrator would otherwise reach a visitor.
  test.each([
    ['ADMIN', 'me', 'VISITOR', false, ''],
    ['ADMIN', 'other', 'ADMIN', true, ''],
    ['ADMIN', 'other', 'SUPER_ADMIN', true, ''],
    ['ADMIN', 'other', 'SUPER_ADMIN', false, 'reset'],
    ['ADMIN', 'other', 'ADMIN', false, 'edit reset delete'],
    ['ADMIN', 'other', 'ORDINARY', true, 'edit reset delete'],
    ['ORDINARY', 'other', 'ADMIN', false, ''],
    ['ORDINARY', 'other', 'SUPER_ADMIN', false, ''],
    ['ORDINARY', 'other', 'VISITOR', true, 'edit reset delete'],
    ['VISITOR', 'other', 'VISITOR', true, ''],
    ['DEMO', 'other', 'ORDINARY', true, ''],
  ])('%s on %s, %s, own organisation: %s', (roleType, email, userRole, isOwn, actions) =>
    expect(accountActions({ account: 'me', roleType }, { email, userRole }, isOwn).join(' ')).toBe(actions),
  );
});

test("an edit sends the record's own date and an unknown platform back unchanged", () => {
  const record = { id: 7, name: 'Old', platformCode: 'NEW', countryCode: 'de', createDate: 1709622550000 };
  // The displayed date and the ticket stand for form values that must not reach the body: toEqual
  // would fail on either.
  const values = { ...editValues(record, 'none'), name: 'New', createDate: 'as shown', ticket: 1 };
  expect(editBody(values, record)).toEqual({ ...record, name: 'New', countryId: 'de', parentOrgId: '' });
});

// The offset pattern accepts any zone, and the milliseconds are built from local parts (month
// index 2 is March), so the expected clock time holds on any machine.
test.each([
  ['2024-03-05T08:09:10', /^08:09:10 05\.03\.2024 UTC[+-]\d\d:\d\d$/],
  [String(new Date(2024, 2, 5, 8, 9, 10).getTime()), /^08:09:10 05\.03\.2024 /],
  [undefined, /^--$/],
  ['soon', /^--$/],
])('the time of creation %s', (given, shown) => expect(createTimeText(given, 'DD.MM.YYYY')).toMatch(shown));
