import { test as base, expect } from '@playwright/test';
import { testOptions } from '../../tools/browser.mjs';
import { FAULT_KINDS, lacksAfter, lacksUnder, openAlike } from './faults';
import { type Fault, type Guide, type Report, startGuide } from './guide';
import { tourStops } from './pages';
import type { Stop } from './types';

/** Set by tools/tour.mjs. */
const { faults, ...filter } = JSON.parse(process.env.TOUR ?? '{}');

const test = base.extend<object, { guide: Guide }>({
  guide: [
    async ({ browser }, use) => {
      const app = process.env.APP ?? 'dist/web';
      const guide = await startGuide(browser, faults ? { app, warmUpMs: 2000, patience: 15_000, isHurried: true } : { app });
      await use(guide);
      await guide.close();
    },
    { scope: 'worker' },
  ],
});

// Without the film of a label, which would lead every scanner on to the next page.
test.use({ launchOptions: testOptions() });

async function judge(guide: Guide, stop: Stop, report: Report, circumstances = '') {
  const picture = test.info().outputPath(`${test.info().errors.length + 1}.png`);
  if (report.problems.length) await guide.page.screenshot({ path: picture });
  expect.soft(report.problems, `${stop.screen}${circumstances} (${picture})`).toEqual([]);
  return report;
}

async function visitUnder(guide: Guide, stop: Stop, fault: Fault, sound: Report) {
  const circumstances = `, ${fault.kind} at the ${fault.at}: ${fault.calls?.join(', ') ?? 'all calls'}`;
  const report = await guide.visit(stop, fault, (sight) => lacksUnder(fault, stop, sound.sight, sight));
  await judge(guide, stop, report, circumstances);
  // Where the page has not opened, its opener is the way to try again.
  const hasOpened = fault.at === 'opening' && report.sight.route === sound.sight.route;
  if (fault.kind === 'refuse' && hasOpened && !report.problems.length) {
    const failed = { ...sound, calls: (fault.calls ?? sound.calls).filter((call) => report.calls.includes(call)) };
    await judge(guide, stop, await guide.recover((sight, calls) => lacksAfter(stop, failed, sight, calls)), circumstances);
  }
  return report;
}

/** All calls fail at first. Those that the page makes only after a reply have not been made then, and get their turn next. */
async function visitUnderFaults(guide: Guide, stop: Stop, at: Fault['at']) {
  const sound = await judge(guide, stop, await guide.visit(stop));
  if (sound.problems.length) return;
  for (let calls = sound.calls; calls.length; ) {
    const fault = { at, calls: calls === sound.calls ? undefined : calls };
    const reports = [];
    for (const kind of FAULT_KINDS) reports.push(await visitUnder(guide, stop, { ...fault, kind }, sound));
    const [refused] = reports;
    const unmet = calls.filter((call) => !refused.calls.includes(call));
    calls = unmet.length < calls.length ? unmet : [];
  }
}

const stops = tourStops(filter);
for (const stop of stops) {
  test(`${stop.feature}: ${stop.title}`, async ({ guide }, info) => {
    if (!faults) {
      await judge(guide, stop, await guide.visit(stop));
      return;
    }
    test.setTimeout(info.timeout * FAULT_KINDS.length);
    if (!stop.steps) return visitUnderFaults(guide, stop, 'opening');

    const isOpenedElsewhere = stops.find((other) => openAlike(stop, other)) !== stop;
    if (!isOpenedElsewhere) await visitUnderFaults(guide, { ...stop, steps: undefined, shows: undefined }, 'opening');
    await visitUnderFaults(guide, stop, 'step');
  });
}
