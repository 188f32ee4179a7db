import { permissionsAction } from '../../src/ui/shared/rights/permissions';
import { cottage, farm, home, island, type Site } from '../sites';
import { fleet } from './fleet';
import { demoOrg, installerOrg, manyOrganisations, type Organisation } from './organisations';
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
  /** What an ordinary account or a visitor covers: whole organisations, or single sites. */
  jurisdiction?: { orgRanges: string[]; stations: string[] };
  permissions?: { deny?: string[]; readOnly?: string[] };
  /** First-login settings that are done. */
  settled: { systemSettings: boolean; password: boolean };
  /** Further fields of the user detail. */
  detail?: Record<string, unknown>;
};

export type Seed = { accounts: Account[]; sites: Site[]; organisations?: Organisation[] };

/** Of every seeded account, of a new internal one, and after a reset. */
export const defaultPassword = 'Solar123';

const account = (name: string, more: Partial<Account> = {}): Account => ({
  account: `${name}@example.com`,
  password: defaultPassword,
  userType: 'OWNER',
  roleType: 'OWNER',
  userName: name[0].toUpperCase() + name.slice(1),
  siteIds: [home.id, farm.id],
  settled: { systemSettings: true, password: true },
  ...more,
});

const staff = (name: string, roleType: Account['roleType'], more: Partial<Account> = {}) =>
  account(name, { userType: 'DISTRIBUTOR', roleType, orgCode: installerOrg.orgCode, ...more });

const everyAction = Object.values(permissionsAction);

const accounts = [
  account('owner'),
  staff('installer', 'SUPER_ADMIN'),
  account('demo', { roleType: 'DEMO', orgCode: demoOrg.orgCode }),
  account('newcomer', { settled: { systemSettings: false, password: true } }),
  account('neighbour', { siteIds: [] }),
  staff('platform', 'SUPER_ADMIN', { userType: 'PLANT', orgCode: 'KX71BASE' }),
  staff('admin', 'ADMIN'),
  staff('technician', 'ORDINARY', { jurisdiction: { orgRanges: [installerOrg.id], stations: [] } }),
  staff('visitor', 'VISITOR', { jurisdiction: { orgRanges: [], stations: [home.id, farm.id] } }),
  staff('denied', 'ADMIN', { permissions: { deny: everyAction } }),
  staff('readonly', 'ADMIN', { permissions: { readOnly: everyAction } }),
  staff('north', 'SUPER_ADMIN', { orgCode: 'ORG00003', siteIds: [] }),
  staff('australia', 'SUPER_ADMIN', { orgCode: 'ORG00006', detail: { region: 'config.station.country.10' } }),
];

/** Home and Farm, and further stations that only staff sees who covers the installer's whole organisation. */
function withCustomers(more: Site[]): Seed {
  const seesAll = (one: Account) => one.userType !== 'OWNER' && one.roleType !== 'VISITOR' && one.siteIds.length > 0;
  const siteIds = [home, farm, ...more].map(({ id }) => id);
  return { accounts: accounts.map((one) => (seesAll(one) ? { ...one, siteIds: [...siteIds] } : one)), sites: [home, farm, ...more] };
}

export const seeds = {
  standard: withCustomers(fleet(10, [installerOrg.id], true)),
  /** 2,000 stations for the installer, of every status, with tags and in several organisations. */
  fleet: withCustomers(fleet(1998, ['2', '3', '4', '5'])),
  /** One inverter and nothing else. */
  bare: { accounts, sites: [{ ...home, batteryWattHours: 0, batteryWatts: 0, devices: home.devices.slice(0, 1) }] },
  /** Four stations for the owner: two alike, one shared, one off the grid with a generator and a charger. */
  stations: {
    accounts: accounts.map((one) => ({ ...one, siteIds: [home, cottage, farm, island].map(({ id }) => id), sharedSiteIds: [farm.id] })),
    sites: [home, cottage, farm, island],
  },
  /** Devices to connect to on site. */
  workshop: { accounts, sites: [workshop] },
  /** The same, wired wrongly. */
  miswired: { accounts, sites: [{ ...workshop, isMiswired: true }] },
  /** 2,000 organisations below the installer's. */
  branches: { accounts, sites: [home, farm], organisations: manyOrganisations },
  /** Accounts without a station. */
  empty: { accounts, sites: [] },
} satisfies Record<string, Seed>;
