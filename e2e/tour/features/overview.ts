/*
 * Collects the visits to the owner's and the distributor's overview, across looks, brands and
 * amounts of equipment. Small functions alter the simulator's sites or accounts beforehand, and
 * edition and seed account for the rest of the differences. Visits without a text to look for are
 * those for the barest and fullest scenes.
 */
import type { Simulator } from '../../../simulator/simulator';
import type { Visits } from '../types';

/**
 * Changes the first site only. The braces keep the assignment from becoming a return value.
 */
const byPrices = ({ sites }: Simulator) => {
  sites[0].intelligentMode = true;
};
const offline = ({ sites }: Simulator) => {
  sites[0].offlineSince = '2026-06-13T08:30:00Z';
};
/**
 * Leaves each account, not just the owner's, with the sites marked offGrid; if there were none,
 * siteIds would be empty. Both visits that use it also name the 'stations' seed, so the sites are
 * filtered from that set.
 */
const onlyIsland = ({ accounts, sites }: Simulator) => {
  for (const account of accounts) account.siteIds = sites.filter(({ offGrid }) => offGrid).map(({ id }) => id);
};
/**
 * The two visits to a distributor's station share these parameters, so the same station is seen
 * with and without the other edition.
 */
const home = { id: '1001', name: 'Home', isOverView: true };

export default {
  'owner/overview': [
    { shows: 'Home' },
    { name: 'run by prices', prepare: byPrices, shows: 'Instant manual control' },
    { name: 'menu', looks: ['new'], steps: [{ tap: 'Menu' }], shows: 'Home page' },
    { name: 'other brand', edition: 'YRV', looks: ['classic'], prepare: byPrices, shows: 'System strategy' },
    { name: 'other brand, barest', edition: 'QKS', looks: ['classic'], seed: 'bare' },
    { name: 'other brand, fullest', edition: 'WXM', looks: ['classic'], seed: 'stations', prepare: onlyIsland },
    { name: 'fullest', looks: ['new'], seed: 'stations', prepare: onlyIsland },
    { name: 'barest', looks: ['new'], seed: 'bare' },
    { name: 'other brand, offline', edition: 'VDR', looks: ['classic'], prepare: offline, shows: 'Offline' },
  ],
  overview_main: { shows: 'Home' },
  'distributor/overview': { shows: '(kWp)' },
  '/distributor/station/overview': [
    { params: home, prepare: byPrices, shows: 'Normal' },
    { name: 'other brand', edition: 'DRK', params: home, shows: 'Work Mode' },
  ],
} satisfies Visits;
