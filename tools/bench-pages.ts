// Part of npm run bench: for each page of the tour, the time from its last reply to its content, and its longest task.
import type { Browser } from '@playwright/test';
import { startGuide } from '../e2e/tour/guide';
import { tourStops } from '../e2e/tour/pages';
import { walksOf } from '../e2e/tour/walks';
import { median } from './median';

const GOAL = { toContent: 300, longestTask: 100 };
const RUNS = 3;

type Timing = typeof GOAL;
const medianOf = (runs: Timing[]): Timing => ({
  toContent: median(runs.map((run) => run.toContent)),
  longestTask: median(runs.map((run) => run.longestTask)),
});
const misses = ({ toContent, longestTask }: Timing) => toContent > GOAL.toContent || longestTask > GOAL.longestTask;

function printHead(what: string) {
  console.log(`pages, in ms, ${what}; ! misses the goal of ${GOAL.toContent} and ${GOAL.longestTask}`);
  console.log('  content   task');
}

function print(timing: Timing, title: string) {
  // The browser reports no task under 50 ms.
  const task = timing.longestTask ? timing.longestTask.toFixed(0) : '<50';
  console.log(`${misses(timing) ? '!' : ' '} ${timing.toContent.toFixed(0).padStart(7)} ${task.padStart(6)}  ${title}`);
}

function printSum(timings: Timing[], failed: string[]) {
  console.log(`${timings.filter((timing) => !misses(timing)).length} of ${timings.length} pages meet both goals`);
  if (failed.length) console.log(`not measured, because they did not open: ${failed.join('; ')}`);
  if (failed.length) process.exitCode = 1;
}

/** Every page once, in apps that keep running: quick, but a page finds the code that it shares with earlier ones loaded. */
export async function benchAllPages(browser: Browser, app: string) {
  const guide = await startGuide(browser, { app, warmUpMs: 2000, patience: 15_000, isHurried: true });
  const timings: Timing[] = [];
  const failed: string[] = [];
  printHead('the first opening in a running app');
  for (const { stops } of walksOf(tourStops())) {
    await guide.stay(stops[0]);
    for (const stop of stops) {
      const { problems, timing } = await guide.openAndClose(stop);
      if (problems.length) failed.push(stop.title);
      else timings.push(timing);
      if (!problems.length && misses(timing)) print(timing, stop.title);
    }
  }
  await guide.close();
  print(medianOf(timings), 'the median');
  printSum(timings, failed);
}

/** Every stop of these features, each time in an app that has just started. */
export async function benchPages(browser: Browser, app: string, features: string[]) {
  const guide = await startGuide(browser, { app, warmUpMs: 2000 });
  const timings: Timing[] = [];
  const failed: string[] = [];
  printHead(`the median of ${RUNS} first openings`);
  for (const stop of tourStops({ of: features })) {
    const runs: Timing[] = [];
    while (runs.length < RUNS && !failed.includes(stop.title)) {
      const { problems } = await guide.visit(stop);
      if (problems.length) failed.push(stop.title);
      else runs.push(await guide.timing());
    }
    if (runs.length < RUNS) continue;
    timings.push(medianOf(runs));
    print(medianOf(runs), stop.title);
  }
  await guide.close();
  printSum(timings, failed);
}
