import { cottage, farm, home, island, type Site } from '../sites';
import { workshop } from './workshop';

export type Account = {
  account: string;
  password: string;
  userType: 'OWNER' | 'DISTRIBUTOR' | 'PLANT';
  roleType: 'OWNER' | 'SUPER_ADMIN' | 'ADMIN' | 'ORDINARY' | 'VISITOR' | 'DEMO';
  userName: string;
  siteIds: string[];
  /** Those of them that somebody else shares with this account. */
  sharedSiteIds?: string[];
  orgCode?: string;
  /** First-login settings that are done. */
  settled: { systemSettings: boolean; password: boolean };
  /** Further fields of the user detail. */
  detail?: Record<string, unknown>;
};

export type Seed = { accounts: Account[]; sites: Site[] };

const account = (name: string, more: Partial<Account> = {}): Account => ({
  account: `${name}@example.com`,
  password: 'Solar123',
  userType: 'OWNER',
  roleType: 'OWNER',
  userName: name[0].toUpperCase() + name.slice(1),
  siteIds: [home.id, farm.id],
  settled: { systemSettings: true, password: true },
  ...more,
});

const accounts = [
  account('owner'),
  account('installer', { userType: 'DISTRIBUTOR', roleType: 'SUPER_ADMIN', orgCode: 'TR58AREA' }),
  account('demo', { roleType: 'DEMO' }),
  account('newcomer', { settled: { systemSettings: false, password: true } }),
];

export const seeds = {
  standard: { accounts, sites: [home, farm] },
  /** One inverter and nothing else. */
  bare: { accounts, sites: [{ ...home, batteryWattHours: 0, batteryWatts: 0, devices: home.devices.slice(0, 1) }] },
  /** Four stations for the owner: two alike, one shared, one off the grid with a generator and a charger. */
  stations: {
    accounts: accounts.map((one) => ({ ...one, siteIds: [home, cottage, farm, island].map(({ id }) => id), sharedSiteIds: [farm.id] })),
    sites: [home, cottage, farm, island],
  },
  /** Devices to connect to on site. */
  workshop: { accounts, sites: [workshop] },
  /** Accounts without a station. */
  empty: { accounts, sites: [] },
} satisfies Record<string, Seed>;
