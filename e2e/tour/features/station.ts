/*
 * Holds the tour's visits to the pages that list, create, edit and share stations, and to the
 * address and tariff pages beside them. `home` gives the visits their station id and `shareHome`
 * links an account to the same id, so the two must change together. A `before` walk ends on the
 * page itself when `arrives` is set, as for the tariff list; without it the guide opens the route
 * afterwards, as for the distributor's detail.
 */
import type { Simulator } from '../../../simulator/simulator';
import type { Visits } from '../types';

const home = { stationId: '1001' };
/**
 * Spread first into both visits of the create page, so that a field of the visit itself would win.
 */
const prefilled = { noRetry: 'The calls only preset fields that the user can pick by hand.' };

/**
 * Replaces both lists of the account, so any other site it had is gone for this visit.
 */
function shareHome({ accounts }: Simulator) {
  // When no account has this exact name, the fields land on a throwaway object and nothing is
  // thrown.
  Object.assign(accounts.find(({ userName }) => userName === 'Neighbour') ?? {}, { siteIds: ['1001'], sharedSiteIds: ['1001'] });
}

export default {
  'owner/station/manage': { seed: 'stations', shows: 'Cottage' },
  'distributor/station': [
    { shows: 'Farm' },
    { name: 'filters', steps: [{ tap: 'Filter' }], shows: 'Warranty', browserOnly: 'The panel measures its place.' },
  ],
  '/station/create': [
    { ...prefilled, shows: 'Germany' },
    { ...prefilled, name: 'installer', account: 'installer', shows: 'Sunward Solar' },
  ],
  '/station/edit': [
    { params: { ...home, type: 'edit' }, shows: 'Lindenweg 4, Munich' },
    { name: 'installer', account: 'installer', params: { stationId: '2001', type: 'edit' }, shows: 'Sunward Solar' },
  ],
  '/station/success': { params: { ...home, stationName: 'Home' }, shows: 'Added successfully' },
  '/common/station-address': {
    params: { stationAddress: { text: 'Lindenweg 4, Munich', longitude: 11.575, latitude: 48.137 } },
    shows: 'Confirm',
  },
  '/station/detail': [
    { params: home, looks: ['new'], shows: 'Lindenweg 4, Munich' },
    { name: 'shared', seed: 'stations', params: { stationId: '1002' }, looks: ['new'], shows: 'Neighbour' },
  ],
  '/distributor/station/detail': {
    before: [{ open: '/station/detail', params: home }],
    shows: 'Lindenweg 4, Munich',
  },
  '/station/share': [
    { params: { ...home, isShared: false }, looks: ['new'], prepare: shareHome, shows: 'Neighbour' },
    { name: 'sheet', params: { ...home, isShared: false }, looks: ['new'], steps: [{ tap: 'Add a visitor' }], shows: 'Share' },
  ],
  'distributor/station/editTag': { params: home, shows: 'Heat pump' },
  '/common/profitSet': {
    before: [
      { open: '/common/profitSet/edit', params: { type: 'add' } },
      { fill: 'Feed-in tariff', text: '0.08' },
      { fill: 'Price per kWh', text: '0.3' },
      { tap: 'Confirm' },
    ],
    arrives: true,
    shows: 'Price per kWh: 0.3',
  },
  '/common/profitSet/edit': { params: { type: 'add' }, shows: 'Start date' },
} satisfies Visits;
