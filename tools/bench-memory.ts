// Part of npm run bench: what stays in memory when a running app has opened and closed every page, round after round.
import { mkdirSync } from 'node:fs';
import type { Browser } from '@playwright/test';

import { browserPhone } from '../e2e/session';
import { startGuide } from '../e2e/tour/guide';
import { tourStops } from '../e2e/tour/pages';
import type { Probe } from '../e2e/tour/probe';
import { type Walk, walksOf } from '../e2e/tour/walks';
import { heap } from './heap';

declare const probe: Probe;

const ROUNDS = 3;
const SIDE_BY_SIDE = 4;
/** Toasts, press guards and the like have ended by then. */
const CALM_MS = 60_000;
const SNAPSHOTS = 'dist/bench/heaps';

async function measure(browser: Browser, app: string, { name, stops }: Walk) {
  const guide = await startGuide(browser, { app, warmUpMs: 2000, patience: 15_000, isHurried: true });
  const { page } = guide;
  // A watched console keeps all that was logged.
  await page.addInitScript('console.log = console.info = console.warn = () => {}');
  const control = await page.context().newCDPSession(page);
  // Painting takes most of the time, and nobody looks.
  await control.send('Emulation.setDeviceMetricsOverride', { ...browserPhone.viewport, deviceScaleFactor: 0.2, mobile: false });
  const failed = new Map<string, string>();
  const rounds = [];
  await guide.stay(stops[0]);
  for (let round = 1; round <= ROUNDS; round++) {
    for (const stop of stops.filter(({ title }) => !failed.has(title))) {
      const { problems } = await guide.openAndClose(stop);
      if (problems.length) failed.set(stop.title, problems[0].split('\n')[0]);
    }
    await page.evaluate((ms) => probe.skip(ms), CALM_MS);
    await page.evaluate(() => probe.rest());
    const bytes = await heap(control, `${SNAPSHOTS}/${name.replace(/\W+/g, '-')}-${round}.heapsnapshot`);
    rounds.push({ bytes, ...(await control.send('Memory.getDOMCounters')), intervals: await page.evaluate(() => probe.intervals()) });
  }
  await guide.close();

  const [before, last] = rounds.slice(-2);
  const more = (key: keyof typeof last) => last[key] - before[key];
  console.log(`${name}: ${stops.length - failed.size} pages, ${rounds.map(({ bytes }) => (bytes / 1e6).toFixed(2)).join(', ')} MB`);
  console.log(
    `  the last round adds ${(more('bytes') / 1000).toFixed(0)} kB, ${more('nodes')} nodes, ${more('jsEventListeners')} listeners,`,
    `${more('documents')} documents, ${more('intervals')} intervals`,
  );
  for (const [title, problem] of failed) console.log(`  not opened: ${title}: ${problem}`);
}

export async function benchMemory(browser: Browser, app: string, features: string[]) {
  const waiting = walksOf(tourStops({ of: features }));
  mkdirSync(SNAPSHOTS, { recursive: true });
  console.log(`memory after each of ${ROUNDS} rounds through all pages (goal: the last adds nothing); snapshots in ${SNAPSHOTS}`);
  const work = async () => {
    for (let walk = waiting.shift(); walk; walk = waiting.shift()) await measure(browser, app, walk);
  };
  await Promise.all(Array.from({ length: SIDE_BY_SIDE }, work));
}
