/*
 * Gathers the visits to organisations, accounts, station ranges and the nomination requests. The
 * account decides what may be seen, so each visit names one: installer, platform or australia. The
 * two editing pages are not opened with parameters but from the organisation's detail page, by the
 * button that leads to them.
 */
import type { Step, Visits } from '../types';

const account = 'installer';
/**
 * Here orgId and the id in originOrgInfo are the same, 2. In branch below they differ, 4 against
 * 1, so the two constants cannot be swapped.
 */
const own = { orgId: '2', originOrgInfo: { id: '2', code: 'TR58AREA' } };
const branch = { orgId: '4', originOrgInfo: { id: '1', code: 'KX71BASE' } };
/**
 * Used with the platform account, whereas editAccount goes with the installer. The button is
 * looked for on the detail page, so the account must be one that gets to see it.
 */
const editBranch: Step[] = [{ open: 'org/detail', params: branch }, { tap: 'Edit organisation' }];
const editAccount: Step[] = [{ open: 'org/detail', params: own }, { tap: 'Edit account' }];

/**
 * Tapping 'Expand Sunward North' has to come first in the tree of organisations: 'Sunward South'
 * is the text to be seen after it.
 */
export default {
  'org/management': { account, steps: [{ tap: 'Expand Sunward North' }], shows: 'Sunward South' },
  'org/detail': { account, params: own, shows: 'Internal accounts' },
  'org/new': {
    noRetry: 'The button beside the code fetches a new one.',
    account: 'platform',
    params: { parentOrgCode: 'KX71BASE', parentOrgId: '1', platformCode: { text: 'Corvane', value: 'CRV' } },
  },
  'org/company/info/edit': { account: 'platform', before: editBranch, arrives: true, shows: 'Delete organisation' },
  'account/new': { account, before: editAccount, arrives: true, shows: 'Administrator' },
  '/common/settings/jurisdiction': [
    { account, params: { orgId: '2' }, shows: 'Sunward North' },
    {
      name: 'stations',
      account,
      params: { orgId: '2', orgStationRanges: ['1001'] },
      steps: [{ tap: 'Expand Sunward Solar' }],
      shows: 'Sunward North',
    },
  ],
  '/common/organize': { account, params: { orgId: { text: 'Sunward North', value: '3' } }, shows: 'Sunward South' },
  '/common/option': { account, params: { routeKey: 'platformCode', platformCode: 'YRV' }, shows: 'Yorvel' },
  '/setting/dex-nomination': [
    { account: 'australia', shows: 'Wattle Street 1' },
    { name: 'new request', account: 'australia', steps: [{ tap: 'New request' }], shows: 'Submit' },
  ],
} satisfies Visits;
