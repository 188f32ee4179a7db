// The tour's pages, put together so that few running apps open them all: for the benchmarks.
import type { Stop } from './types';

/** Pages that one running app can open one after the other. */
export type Walk = { name: string; stops: Stop[] };

/** What cannot change while the app runs. Only an owner chooses a look. */
const appOf = ({ account, look, edition, seed, device, role }: Stop) =>
  [account ?? 'signed out', account === 'owner' && look, edition, seed, device, role].filter(Boolean).join(', ');

/** Each screen once in each of its looks, without the steps on it. The loading page is no page to open: it starts the app anew. */
export function walksOf(stops: Stop[]): Walk[] {
  const company = (stop: Stop) => stops.filter((other) => appOf(other) === appOf(stop)).length;
  const bestFirst = stops
    .filter(({ route }) => route !== 'loading')
    .sort((one, other) => company(other) - company(one) || Number(!!one.steps) - Number(!!other.steps));
  const walks = new Map<string, Stop[]>();
  for (const stop of stops) {
    if (bestFirst.find(({ screen, look }) => screen === stop.screen && look === stop.look) !== stop) continue;
    // What the steps lead to is not shown, nor what is prepared for the owner's tabs: they have their station since the start.
    const opening = stop.steps || (stop.prepare && stop.target.name === 'owner') ? { ...stop, steps: undefined, shows: undefined } : stop;
    walks.set(appOf(stop), [...(walks.get(appOf(stop)) ?? []), opening]);
  }
  return [...walks].map(([name, stops]) => ({ name, stops })).sort((one, other) => other.stops.length - one.stops.length);
}
