// Part of npm run bench: ten minutes of the owner's overview on a clock that runs as fast as the app can follow.
import type { Browser, Page } from '@playwright/test';
import { signIn } from '../e2e/session';
import { startSimulator } from '../simulator/server';
import { heap } from './heap';

const POLL_MS = 3000;
const POLLS = 200;
/** The first minute belongs to the start. */
const WARM = 20;

type Measured = { latencies: number[]; tasks: number[] };

/**
 * Runs in the page before the app and before the false clock: notes when a reply has come, and when its value has been drawn.
 * No function in it has a name: tsx would mark it with a helper that the page lacks.
 */
function watch() {
  const now = performance.now.bind(performance);
  const frame = window.requestAnimationFrame.bind(window);
  const later = window.setTimeout.bind(window);
  const measured: Measured = { latencies: [], tasks: [] };
  Object.assign(window, { measured });
  new PerformanceObserver((list) => measured.tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
    type: 'longtask',
  });
  let replied = 0;
  const send = XMLHttpRequest.prototype.send;
  XMLHttpRequest.prototype.send = function (...given) {
    this.addEventListener('readystatechange', () => {
      if (this.readyState === 4 && this.responseURL.includes('stationCurrentInfo')) replied = now();
    });
    send.apply(this, given);
  };
  new MutationObserver((changes) => {
    if (!replied || !changes.some(({ target }) => target.parentElement?.closest('[data-testid^="node-"]'))) return;
    const from = replied;
    replied = 0;
    // The frame's picture is there when the next task runs.
    frame(() => later(() => measured.latencies.push(now() - from)));
  }).observe(document, { subtree: true, characterData: true, childList: true });
}

const taken = (page: Page) => page.evaluate(() => (window as never as { measured: Measured }).measured);

export async function benchLive(browser: Browser, app: string) {
  const { url, simulator, close } = await startSimulator({ port: 0, app });
  const context = await browser.newContext({ viewport: { width: 375, height: 812 } });
  try {
    let time = Date.parse('2026-06-15T10:00:00Z');
    simulator.reset({ time });
    const page = await context.newPage();
    await page.addInitScript(watch);
    await page.clock.install({ time });
    await page.goto(`${url}/_simulator/mails`);
    await signIn(page, simulator);
    await page.goto(url);
    const control = await context.newCDPSession(page);

    let start = { bytes: 0, latencies: 0, tasks: 0 };
    for (let poll = 0; poll < POLLS; poll++) {
      const reply = page.waitForResponse((one) => one.url().includes('stationCurrentInfo'));
      time += POLL_MS;
      simulator.setTime(time);
      await page.clock.runFor(POLL_MS);
      await reply;
      await page.waitForTimeout(20);
      if (poll !== WARM) continue;
      const { latencies, tasks } = await taken(page);
      start = { bytes: await heap(control), latencies: latencies.length, tasks: tasks.length };
    }
    const all = await taken(page);
    const more = (await heap(control)) - start.bytes;
    const latencies = all.latencies.slice(start.latencies).sort((one, other) => one - other);
    const longest = Math.max(0, ...all.tasks.slice(start.tasks));
    const at = (part: number) => latencies[Math.floor((latencies.length - 1) * part)]?.toFixed(0);
    console.log(`live view, ten minutes, ${latencies.length} new values:`);
    console.log(`  from the reply to the picture: ${at(0.5)} ms, slowest of a hundred ${at(0.99)} ms (goal 100 ms)`);
    console.log(`  longest task: ${longest ? `${longest.toFixed(0)} ms` : 'under 50 ms'} (goal 50 ms)`);
    console.log(`  memory: ${(more / 1000).toFixed(0)} kB more of ${(start.bytes / 1e6).toFixed(1)} MB (goal 0)`);
  } finally {
    await context.close();
    close();
  }
}
