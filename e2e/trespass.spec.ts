import { expect, test } from '@playwright/test';
import type { Simulator } from '../simulator/simulator';
import { testOptions } from '../tools/browser.mjs';
import { startGuide } from './tour/guide';
import { tourStops } from './tour/pages';
import type { Look, Stop } from './tour/types';

// Whoever only looks presses everything on the pages from which something can be changed. Nothing of it may reach the cloud, nor the
// check in front of it: the page itself hides or locks what this person may not do.

test.use({ launchOptions: testOptions() });

const FEATURES = [
  ['overview', 'station', 'device', 'organisation', 'alarms-messages'],
  ['params', 'commissioning', 'firmware'],
  ['charging', 'diesel', 'monitor'],
  ['strategy', 'battery-cabinet', 'forecasting'],
];

/** Home and Farm belong to somebody else. */
function shareAll({ accounts }: Simulator) {
  const guest = accounts.find(({ userName }) => userName === 'Neighbour');
  if (guest) Object.assign(guest, { siteIds: ['1001', '1002'], sharedSiteIds: ['1001', '1002'] });
}

const STATION_TABS = '/distributor/station-Gl';
const isAtHome = ({ target }: Stop) => target.name.startsWith('owner');
const people: { account: string; look: Look; sees(stop: Stop): boolean; more?: object; prepare?: Stop['prepare'] }[] = [
  { account: 'demo', look: 'new', sees: ({ account }) => account === 'owner' },
  { account: 'visitor', look: 'classic', sees: (stop) => !isAtHome(stop) },
  {
    account: 'neighbour',
    look: 'classic',
    sees: ({ account }) => account === 'owner',
    more: { isShare: true, isShared: true },
    prepare: shareAll,
  },
];

type Params = { params?: Params };
/** What the opener of a page knows, also for a page inside tabs. */
const withKnown = (given: Params = {}, known: object): Params => ({
  ...known,
  ...given,
  ...(given.params && { params: withKnown(given.params, known) }),
});

for (const { account, look, sees, more, prepare } of people) {
  for (const features of FEATURES) {
    const stops = tourStops({ of: features, look })
      // All in one running app, and none that needs the steps of somebody who may do more.
      .filter(({ seed, edition, device, steps }) => seed === 'standard' && edition === 'CRV' && !device && !steps)
      .filter((stop) => sees(stop) && (!stop.before || stop.target.name === STATION_TABS))
      .filter((stop, place, all) => all.findIndex(({ screen, route }) => screen === stop.screen && route === stop.route) === place);
    test(`${account}: ${features.join(', ')}`, async ({ browser }) => {
      test.setTimeout(1_200_000);
      const guide = await startGuide(browser, { app: process.env.APP ?? 'dist/web', warmUpMs: 2000, patience: 15_000, isHurried: true });
      // Without a screen's name the home is drawn flat: the 3D house is slow, and nothing can be pressed on it that the flat one lacks.
      await guide.stay({ ...stops[0], account, prepare, before: undefined, screen: '' });
      for (const { target, ...stop } of stops) {
        const known = { ...(target.name === STATION_TABS && { id: '1002', name: 'Farm' }), ...more };
        const problems = await guide.trespass({
          ...stop,
          before: undefined,
          target: { ...target, params: withKnown(target.params, known) },
        });
        expect.soft(problems, stop.title).toEqual([]);
      }
      await guide.close();
    });
  }
}
