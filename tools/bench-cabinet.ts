// npm run bench -- --cabinet: all cells of a pack for a day, and ten minutes of a cabinet's live line.
import type { Browser, Page } from '@playwright/test';
import { tap, tapTab, tapText, text } from '../e2e/actions';
import { openRoute, pause, signIn } from '../e2e/session';
import { startSimulator } from '../simulator/server';
import type { Simulator } from '../simulator/simulator';
import { farm } from '../simulator/sites';
import { heap } from './heap';

const START = Date.parse('2026-06-15T10:00:00Z');
/**
 * An odd number, so that the median is a measured value.
 */
const DAYS = 9;
const POLL_MS = 3000;
/**
 * 200 polls of 3 seconds are the ten minutes in the report.
 */
const POLLS = 200;
/**
 * Two minutes of polls pass before the first heap reading, so that what the page builds up at the
 * start does not count as growth.
 */
const WARM = 40;
const sn = farm.devices[6].sn;

/** Runs in the page and in the chart's frame. No function in it has a name: tsx would mark it with a helper that the page lacks. */
function watch() {
  // Each request gets a listener that stamps the moment its history reply is complete. Date.now
  // serves here and in the frame because performance.now counts from a different origin in each.
  const send = XMLHttpRequest.prototype.send;
  XMLHttpRequest.prototype.send = function (...given) {
    this.addEventListener('readystatechange', () => {
      if (this.readyState === 4 && this.responseURL.endsWith('/detail/history')) Object.assign(window, { replied: Date.now() });
    });
    send.apply(this, given);
  };
  // The top window only records replies; the listener for chart messages belongs in the frame.
  if (window === window.top) return;
  window.addEventListener('message', ({ data }) => {
    // The frame's picture is there when the next task runs.
    if (String(data).includes('(#16)')) requestAnimationFrame(() => setTimeout(() => console.log(`drawn ${Date.now()}`)));
  });
}

async function cells(page: Page) {
  await openRoute(page, '/batteryCabinet/batterPack/overview', { sn, packIndex: 2 });
  await tapTab(page, 'Historical info');
  await tapText(page, 'Values');
  for (let cell = 4; cell <= 16; cell++) await tapText(page, `#${String(cell).padStart(2, '0')}`);
  // Cuts off "drawn " and leaves the frame's time stamp in milliseconds.
  const drawn = async () => Number((await page.waitForEvent('console', (line) => line.text().startsWith('drawn'))).text().slice(6));
  // The wait for the console line starts before the tap, or a quick picture could be missed.
  await Promise.all([drawn(), tap(page, /^(Yes|Confirm)$/)]);
  const times: number[] = [];
  for (let day = 0; day < DAYS; day++) {
    await pause(page);
    const [at] = await Promise.all([drawn(), tap(page, 'Previous')]);
    // The reply's stamp is read after the picture is there, so it is that of the day just drawn.
    // The network's share of the time is left out.
    times.push(at - (await page.evaluate(() => (window as never as { replied: number }).replied)));
  }
  times.sort((one, other) => one - other);
  // Of nine sorted times, index 4 is the median and index 8 the slowest.
  console.log(`16 cells of a day, from the reply to the picture: ${times[DAYS >> 1]} ms, slowest ${times[DAYS - 1]} ms (goal 300 ms)`);
}

async function liveLine(page: Page, simulator: Simulator) {
  await openRoute(page, 'batteryCabinet', { screen: '/batteryCabinet/overview', params: { sn, name: 'Cabinet' } });
  await text(page, 'Present power').waitFor();
  const control = await page.context().newCDPSession(page);
  let before = 0;
  for (let poll = 1; poll <= WARM + POLLS; poll++) {
    const reply = page.waitForResponse((one) => one.url().endsWith('/currentPower'));
    // The simulator's clock moves first, so that the poll which the page's clock then sets off
    // meets the new time: poll 1 is answered for START plus 3 seconds.
    simulator.setTime(START + poll * POLL_MS);
    await page.clock.runFor(POLL_MS);
    await reply;
    await page.waitForTimeout(20);
    // The baseline is taken once, after poll 40; the 200 polls that follow make up the difference.
    if (poll === WARM) before = await heap(control);
  }
  const more = (await heap(control)) - before;
  console.log(`live line, ten minutes: ${(more / 1000).toFixed(0)} kB more of ${(before / 1e6).toFixed(1)} MB (goal 0)`);
}

export async function benchCabinet(browser: Browser, app: string) {
  const { url, simulator, close } = await startSimulator({ port: 0, app });
  try {
    for (const measure of [cells, liveLine]) {
      simulator.reset({ time: START });
      const page = await browser.newPage({ viewport: { width: 375, height: 812 } });
      // Both must be in place before the first page loads. The cell measurement needs real time
      // and the watcher, while the live line runs on an installed clock that the loop moves on by
      // hand.
      await (measure === cells ? page.addInitScript(watch) : page.clock.install({ time: START }));
      await page.goto(`${url}/_simulator/mails`);
      await signIn(page, simulator, { look: 'new', homeStyle: 'classic' });
      await page.goto(url);
      await page.getByTestId('node-PV').waitFor();
      await measure(page, simulator);
      await page.close();
    }
  } finally {
    close();
  }
}
