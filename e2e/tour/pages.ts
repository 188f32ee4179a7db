// The pages of the tour. Free of Playwright and of React Native: the browser's tour and the phone's both walk this list.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { seeds } from '../../simulator/seeds/seeds';
import { routeGroups } from '../../src/navigation/routes';
import type { PageRow } from '../../src/navigation/rows';
import type { Look, Stop, Visit, Visits } from './types';

const src = join(__dirname, '../../src');
/** The workshop's hybrid with two batteries. */
const HYBRID = 'A112407030143077';
/** An edition without the new look and without a service tab. */
const PLAIN_EDITION = 'YRV';

export const features = [
  ...readdirSync(join(src, 'screens')).filter((name) => existsSync(join(src, 'screens', name, 'screens.ts'))),
  'root',
];

/** Screen key to feature. The tables are read as text: importing them would load React Native. */
const featureOf = new Map(
  features.flatMap((feature) => {
    const table = readFileSync(join(src, feature === 'root' ? '' : 'screens', feature, 'screens.ts'), 'utf8');
    return [...table.matchAll(/(?:^|[{,])\s*([A-Z]\w*):/gm)].map(([, screen]) => [screen, feature] as const);
  }),
);

/** A row of the route table, with the tabs and the tab that it lies in. */
type Place = { row: PageRow; group: string; tabs?: string; tab?: string };

export const places: Place[] = routeGroups.flatMap(({ name: group, rows }) =>
  rows.flatMap((row): Place[] =>
    'pages' in row
      ? row.pages.flatMap((page: PageRow) => [
          { row: page, group, tabs: row.name },
          ...(page.children ?? []).map((child) => ({ row: child, group, tabs: row.name, tab: page.name })),
        ])
      : [{ row, group }],
  ),
);

/** The rows of all files in features/. */
export const visitRows = readdirSync(join(__dirname, 'features')).flatMap((file) =>
  Object.entries(require(join(__dirname, 'features', file)).default as Visits).map(([key, visits]) => ({
    file,
    key,
    visits: [visits].flat(),
  })),
);

const visitsAt = (wanted?: string) => visitRows.filter(({ key }) => key === wanted).flatMap(({ visits }) => visits);
export const pathOf = ({ row, tabs }: Place) => (tabs ? `${tabs} > ${row.name}` : row.name);

function visitsOf(place: Place): Visit[] {
  const [ofTabs] = visitsAt(place.tabs);
  const own: Visit[] = [visitsAt(pathOf(place)), visitsAt(place.row.name)].find(({ length }) => length) ?? [{}];
  // Tests need titles of their own, also where a name was forgotten.
  const nameAt = (index: number) => (own.findIndex(({ name }) => name === own[index].name) < index ? `#${index + 1}` : own[index].name);
  return own.map((visit, index) => ({ ...ofTabs, ...visit, name: nameAt(index) }));
}

function defaultAccount({ row, group }: Place, isOnSite: boolean) {
  if (/^\/?login/.test(row.name) && row.look !== 'user') return null;
  return (isOnSite || group === 'DISTRIBUTOR') && row.look !== 'user' ? 'installer' : 'owner';
}

const isOwner = (name: Visit['account'], seed: Visit['seed'] = 'standard') =>
  seeds[seed].accounts.some(({ account, userType }) => account.split('@')[0] === name && userType === 'OWNER');

function looksOf({ look }: PageRow, { account, seed, edition }: Visit): Look[] {
  if (look === 'user') return isOwner(account, seed) ? ['classic', 'new'] : ['classic'];
  if (look === 'edition') return edition ? [edition === 'CRV' ? 'new' : 'classic'] : ['classic', 'new'];
  return [look];
}

function wayTo({ row, tabs, tab }: Place, params?: object): Pick<Stop, 'route' | 'target'> {
  // The first page of a tab with a stack of its own goes by another name.
  const route = row.children ? `${row.name}_stack` : row.name;
  if (!tabs) return { route, target: { name: route, params } };
  const page = { screen: route, params };
  const inside = tab || row.children ? { screen: tab ?? row.name, params: page } : page;
  return { route, target: { name: tabs, params: { ...params, ...inside } } };
}

function stopsOf(place: Place, given: Visit, feature: string): Stop[] {
  const { row } = place;
  const isOnSite = /^\/?directConnection/.test(row.name);
  const visit = { device: isOnSite ? HYBRID : null, account: defaultAccount(place, isOnSite), ...given };
  return (visit.looks ?? looksOf(row, visit)).map((look) => ({
    seed: visit.device ? 'workshop' : 'standard',
    edition: row.only === 'noService' || (row.look === 'edition' && look === 'classic') ? PLAIN_EDITION : 'CRV',
    ...visit,
    ...wayTo(place, visit.params),
    title: [pathOf(place), visit.name, look].filter(Boolean).join(', '),
    feature,
    screen: row.screen,
    look,
  }));
}

/** Every page in each of its looks. `only` keeps those whose title or screen contains it. */
export function tourStops({ of = [], only = '', look }: { of?: string[]; only?: string; look?: string } = {}): Stop[] {
  const unknown = of.find((feature) => !features.includes(feature));
  if (unknown) throw new Error(`There is no feature "${unknown}". There are: ${features.join(', ')}.`);
  return places
    .flatMap((place) => {
      const feature = featureOf.get(place.row.screen);
      if (!feature) throw new Error(`No screens.ts has the row "${place.row.screen}".`);
      if (of.length && !of.includes(feature)) return [];
      return visitsOf(place).flatMap((visit) => stopsOf(place, visit, feature));
    })
    .filter((stop) => `${stop.title} ${stop.screen}`.includes(only) && (!look || stop.look === look));
}
