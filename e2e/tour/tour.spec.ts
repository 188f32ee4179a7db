import { test as base, expect } from '@playwright/test';
import { launchOptions } from '../../tools/browser.mjs';
import { type Guide, startGuide } from './guide';
import { tourStops } from './pages';
import type { Sight } from './probe';

/** Set by tools/tour.mjs. */
const { faults, ...filter } = JSON.parse(process.env.TOUR ?? '{}');
const FAULTS = ['refuse', 'drop', 'empty', 'nulls', 'hollow'] as const;

const test = base.extend<object, { guide: Guide }>({
  guide: [
    async ({ browser }, use) => {
      const guide = await startGuide(browser, { app: process.env.APP ?? 'dist/web', warmUpMs: faults ? 1000 : 0 });
      await use(guide);
      await guide.close();
    },
    { scope: 'worker' },
  ],
});

// Without the film of a label, which would lead every scanner on to the next page.
test.use({ launchOptions: launchOptions() });

/** A page that has lost most of its content shows a message in its place, and that needs a way on. */
const deadEnd = (sound: Sight) => (broken: Sight) =>
  broken.content.length < sound.content.length / 2 && !broken.hasWayOn ? ['the content is gone, and there is no way on'] : [];

for (const stop of tourStops(filter)) {
  test(`${stop.feature}: ${stop.title}`, async ({ guide }, info) => {
    test.skip(!!stop.skip, stop.skip);
    if (faults) test.setTimeout(info.timeout * FAULTS.length);

    async function visit(fault?: (typeof FAULTS)[number], sound?: Sight) {
      const report = await guide.visit(stop, fault, sound && deadEnd(sound));
      const picture = info.outputPath(`${fault ?? 'page'}.png`);
      if (report.problems.length) await guide.page.screenshot({ path: picture });
      expect.soft(report.problems, `${stop.screen}${fault ? `, calls: ${fault}` : ''} (${picture})`).toEqual([]);
      return report;
    }

    const { sight, calls, problems } = await visit();
    if (!faults || !calls || problems.length) return;
    for (const fault of FAULTS) await visit(fault, sight);
  });
}
