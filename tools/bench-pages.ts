// Part of npm run bench: for each page of the tour, the time from its last reply to its content, and its longest task.
import type { Browser } from '@playwright/test';
import { startGuide } from '../e2e/tour/guide';
import { tourStops } from '../e2e/tour/pages';
import { median } from './median';

const GOAL = { toContent: 300, longestTask: 100 };
const RUNS = 3;

type Timing = typeof GOAL;
const misses = ({ toContent, longestTask }: Timing) => toContent > GOAL.toContent || longestTask > GOAL.longestTask;

export async function benchPages(browser: Browser, app: string, features: string[]) {
  const stops = tourStops({ of: features });
  const guide = await startGuide(browser, { app, warmUpMs: 2000 });
  const failed: string[] = [];
  let missed = 0;
  console.log(`in ms, the median of ${RUNS} first openings; ! misses the goal of ${GOAL.toContent} and ${GOAL.longestTask}`);
  console.log('  content   task');
  for (const stop of stops) {
    const runs: Timing[] = [];
    while (runs.length < RUNS && !failed.includes(stop.title)) {
      const { problems } = await guide.visit(stop);
      if (problems.length) failed.push(stop.title);
      else runs.push(await guide.timing());
    }
    if (runs.length < RUNS) continue;
    const timing = { toContent: median(runs.map((run) => run.toContent)), longestTask: median(runs.map((run) => run.longestTask)) };
    if (misses(timing)) missed++;
    // The browser reports no task under 50 ms.
    const task = timing.longestTask ? timing.longestTask.toFixed(0) : '<50';
    console.log(`${misses(timing) ? '!' : ' '} ${timing.toContent.toFixed(0).padStart(7)} ${task.padStart(6)}  ${stop.title}`);
  }
  await guide.close();
  console.log(`${stops.length - failed.length - missed} of ${stops.length} pages meet both goals`);
  if (failed.length) throw new Error(`Not measured, because they fail the tour: ${failed.join('; ')}`);
}
